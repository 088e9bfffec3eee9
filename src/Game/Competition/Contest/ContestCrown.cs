using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Competition;

/// <summary>What one of the three best wears above the name: a crown of gold, silver or bronze with the place on it.</summary>
public sealed class ContestCrown : UiPart
{
    private Image crown = null!;
    private Label number = null!;

    /// <param name="place">From 1.</param>
    public void Set(int place)
    {
        crown.Tint(RankingLook.MedalOf(place) ?? Vector4.One);
        number.Text = "{0}".With(place);
    }

    protected override void Build()
    {
        crown = this.Size(64, 64).AddImage("icon_crown").Untouchable().Fill();
        number = this.AddLabel("", HudStyles.Number with { Size = 25 }).At(0, -8).Size(50, 34);
    }
}
