using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>A text that pops up, rises and fades.</summary>
/// <param name="rise">How far it floats up.</param>
/// <param name="size">How large it appears, in times of its own size.</param>
public sealed class UIHintText(float rise, float size) : UiPart
{
    private const float RiseSeconds = 1;

    private Label txt = null!;

    public void Set(string _text, float _timer, Action _callback)
    {
        Object.CancelTweens();
        Object.IsShown = true;
        (txt.Text, Object.LocalPosition, Object.LocalScale) = (_text, default, new Vector3(size));
        txt.Opacity(1);
        Object.ScaleTo(1, _timer).Ease(Ease.InBack).OnEnd(() =>
        {
            Object.Vary(1, 0, RiseSeconds, opacity => txt.Opacity(opacity)).Ease(Ease.InQuad);
            Object.MoveLocal(new Vector3(0, rise, 0), RiseSeconds).Ease(Ease.OutQuad).OnEnd(_callback);
        });
    }

    protected override void Build()
    {
        this.Hidden();
        txt = this.AddLabel("", HudStyles.Gain with { Size = 34 }).Fill();
        txt.MinSize = 16;
    }
}
