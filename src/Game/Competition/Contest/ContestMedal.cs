using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Competition;

/// <summary>What one of the three best gets: a medal of gold, silver or bronze with the place on it.</summary>
public sealed class ContestMedal : UiPart
{
    private Image medal = null!;
    private Label number = null!;

    /// <param name="place">From 1.</param>
    public void Set(int place)
    {
        medal.Tint(RankingLook.MedalOf(place) ?? Vector4.One);
        number.Text = "{0}".With(place);
    }

    protected override void Build()
    {
        medal = this.Size(72, 72).AddImage("icon_medal").Untouchable().Fill();
        number = this.AddLabel("", HudStyles.Number with { Size = 25 }).At(0, -8).Size(50, 34);
    }
}
