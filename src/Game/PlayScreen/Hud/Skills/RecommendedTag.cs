using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>Marks the skill that helps most in a stage.</summary>
public sealed class RecommendedTag : UiPart
{
    protected override void Build()
    {
        this.Size(70, 32).AddImage("badge_count").Untouchable().Fill();
        this.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Fill(new Margins(6, 1, 6, 3)).Say("puzzle_skill_recommended").MinSize = 10;
    }
}
