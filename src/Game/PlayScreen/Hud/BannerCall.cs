using GameLib.Foundation;

namespace GameLib.PlayScreen;

/// <summary>A line over the board that says what happens to it, and disappears by itself.</summary>
/// <param name="icon">The icon beside the text.</param>
/// <param name="text">The key of the text.</param>
/// <param name="turns">Whether the icon rotates, as the one for shuffling does. Others swing.</param>
/// <param name="seconds">How long the line is shown.</param>
public sealed class BannerCall(string icon, string text, bool turns = false, float seconds = 1.2f) : UiPart
{
    private static readonly Curve swing = new(
        new(0, 0), new(0.1f, 18, Ease.OutSine), new(0.3f, -18, Ease.InOutSine), new(0.5f, 14, Ease.InOutSine), new(0.7f, -9, Ease.InOutSine), new(0.9f, 0, Ease.InOutSine));

    protected override void Build()
    {
        this.Hidden();
        this.AddSparks(HudSparks.Burst with { Count = 24, Life = seconds, Speed = 520, Radius = 160 }, true);
        var band = this.AddBox("Band").Size(540, 96);
        band.AddImage("banner_title").Untouchable().Fill();
        band.AddImage(icon).Untouchable().At(-205, 0).Size(56, 56).Named("Icon");
        band.AddLabel(LanguageDataTable.GetSystemLanguage(text), Styles.Heading).Fill(new Margins(110, 8, 36, 8)).MinSize = 20;
        this.PassWith(Film(turns ? new(new(0, 0), new(seconds, -360, Ease.InOutSine)) : swing));
    }

    private Timeline Film(Curve angle) => new()
    {
        Tracks =
        [
            new("Band", new MoveClip
            {
                Scale = new(new(0, 0.5f), new(0.2f, 1, Ease.OutBack), new(seconds - 0.2f, 1), new(seconds, 0.7f, Ease.InBack)),
                Opacity = new(new(0, 0), new(0.1f, 1), new(seconds - 0.2f, 1), new(seconds, 0)),
            }),
            new("Icon", new MoveClip { Angle = angle }),
        ],
    };
}
