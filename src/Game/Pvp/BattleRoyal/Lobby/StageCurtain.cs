using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.Pvp;

/// <summary>Two halves of a curtain, which open as soon as there is company.</summary>
public sealed class StageCurtain : UiPart
{
    private const float Seconds = 0.9f, Peek = 70;

    private UiBox left = null!, right = null!;
    private float share;
    private bool isCurtainOpen_;

    public void Open() => Move(true, ESOUND_EFFECT.battleroyal_curtain_open);

    public void Close() => Move(false, ESOUND_EFFECT.battleroyal_curtain_close);

    protected override void Build()
    {
        left = AddHalf("Left");
        right = AddHalf("Right");
        Draw(0);
    }

    private UiBox AddHalf(string name)
    {
        var half = this.AddBox(name).Fill();
        half.AddImage("curtain").Untouchable().Fill();
        return half;
    }

    private void Move(bool isOpen, ESOUND_EFFECT sound)
    {
        if (isCurtainOpen_ == isOpen) return;
        isCurtainOpen_ = isOpen;
        SoundManager.PlayOneShot(sound);
        Object.CancelTweens();
        Object.Vary(share, isOpen ? 1 : 0, Seconds, Draw).Ease(Ease.InOutCubic);
    }

    /// <summary>Closed, it is a narrow frame: the stage behind it fills the window.</summary>
    private void Draw(float open)
    {
        share = open;
        var width = float.Lerp(0.045f, 0, open);
        left.Fill(new Rect(0, 0, width, 1), new Margins(-Peek * open, 0, 0, 0));
        right.Fill(new Rect(1 - width, 0, width, 1), new Margins(0, 0, -Peek * open, 0));
    }
}
