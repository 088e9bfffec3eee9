using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Pvp;

/// <summary>A text that pops up, rises and fades.</summary>
/// <param name="rise">How far it floats up.</param>
/// <param name="size">The factor by which it is enlarged as it appears.</param>
/// <param name="isOnPlate">Whether it lies on a dark ground, so that it is read first.</param>
public sealed class UIHintText(float rise, float size, bool isOnPlate = false) : UiPart
{
    private const float RiseSeconds = 1;

    private Label txt = null!;
    private UiGroup look = null!;

    public void Set(string _text, float _timer, Action _callback)
    {
        Object.CancelTweens();
        Object.IsShown = true;
        txt.Text = _text;
        Object.LocalPosition = default;
        Object.LocalScale = new Vector3(size);
        look.Opacity(1);
        Object.ScaleTo(1, _timer).Ease(Ease.InBack).OnEnd(() =>
        {
            Object.Vary(1, 0, RiseSeconds, opacity => look.Opacity(opacity)).Ease(Ease.InQuad);
            Object.MoveLocal(new Vector3(0, rise, 0), RiseSeconds).Ease(Ease.OutQuad).OnEnd(_callback);
        });
    }

    protected override void Build()
    {
        this.Hidden();
        look = this.Group();
        if (isOnPlate) this.AddImage("panel_counter").Untouchable().Fill(new Margins(0, 1, 0, 1));
        txt = this.AddLabel("", isOnPlate ? Styles.Gold with { Size = 22 } : HudStyles.Gain with { Size = 34 }).Fill(isOnPlate ? new Margins(12, 0, 12, 3) : default);
        (txt.Wraps, txt.MinSize) = (!isOnPlate, isOnPlate ? 12 : 16);
    }
}
