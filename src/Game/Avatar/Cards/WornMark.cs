namespace GameLib.Avatar;

/// <summary>The tick on the card of a garment that the avatar wears. It lies above the garment's picture.</summary>
public sealed class WornMark : UiPart
{
    protected override void Build()
    {
        this.At(Anchor.TopRight, 3, 3).Size(34, 34);
        this.AddImage("badge_count_cyan").Untouchable().Fill();
        this.AddImage("icon_check").Untouchable().Size(24, 24);
    }
}
