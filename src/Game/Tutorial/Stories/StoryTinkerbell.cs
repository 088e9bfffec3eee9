using System.Numerics;
using GameLib.Foundation;

namespace GameLib.Tutorial;

/// <summary>Shows the place of a story, turns it dark and bright, and writes words on the dark screen.</summary>
public sealed class StoryTinkerbell : UiPart
{
    private const float FadeSeconds = 0.3f, WordsSeconds = 0.5f, WordsStay = 1.5f, ZoomSeconds = 2.5f, BarSeconds = 0.15f;

    /// <summary>Height of a letterbox bar.</summary>
    private const float Bar = 62;

    /// <summary>How much the place is enlarged when a zoom begins, with the airship over the square of stars in view.</summary>
    private const float DetailScale = 8.5f;

    private static readonly Vector3 detail = new(-550, -680, 0);

    private readonly Image[] bars = new Image[2];
    private Image imgFade = null!, tempTV = null!;
    private Label txtNarration = null!;

    public required Image imgBackground { get; init; }

    /// <summary>Whether the screen is black.</summary>
    public bool isFadeIn => imgFade.Tint.W == 1;

    /// <summary>Makes the screen black at once, for a story that begins in the dark and must not show its place before.</summary>
    public void BeginBlack() => imgFade.Opacity(1);

    public IEnumerator<Wait> BarEnter()
    {
        yield return Wait.For(Object.Vary(0, Bar, BarSeconds, height =>
        {
            bars[0].Along(Edge.Top, height);
            bars[1].Along(Edge.Bottom, height);
        }));
    }

    /// <summary>Shows another place. A name without a picture leaves the place as it is.</summary>
    public void SetBackground(string? name)
    {
        if (string.IsNullOrEmpty(name) || name == "0" || ResourcesLoader.GetStoryBackground(name) is not { } picture) return;
        imgBackground.Picture = picture;
        tempTV.Hidden();
    }

    /// <param name="type">The kind of fade.</param>
    /// <param name="words">The text on the dark screen; may be empty.</param>
    /// <param name="place">The place afterwards.</param>
    /// <param name="isDetail">Whether a zoom follows.</param>
    public IEnumerator<Wait> SetFade(EStoryFadeType type, string words, string? place, bool isDetail)
    {
        if (type is EStoryFadeType.FadeIn or EStoryFadeType.FadeInOut) yield return Wait.For(SetFadeInOut(true));
        if (type == EStoryFadeType.FadeOut) imgFade.Opacity(1);
        if (type != EStoryFadeType.FadeNarration) SetBackground(place);
        if (isDetail)
        {
            Zoom(DetailScale);
            tempTV.Shown(true).Picture = ResourcesLoader.GetStoryBackground("frame_tv");
        }
        if (words.Length > 0 && type != EStoryFadeType.FadeInOut) yield return Wait.For(Narrate(words));
        if (type is EStoryFadeType.FadeOut or EStoryFadeType.FadeInOut) yield return Wait.For(SetFadeInOut(false));
    }

    /// <summary>Turns the screen black or back. Before it turns back, it waits for the picture of the place.</summary>
    public IEnumerator<Wait> SetFadeInOut(bool isIn)
    {
        var isReady = isIn || imgBackground.Picture == null;
        if (!isReady) World.Single<Uploads>().Prepare([imgBackground.Picture!], () => isReady = true);
        yield return Wait.Until(() => isReady);
        yield return Wait.For(imgFade.FadeTo(isIn ? 1 : 0, FadeSeconds));
    }

    /// <summary>
    /// Draws back from a detail to the whole place. The scale changes by the same factor in each moment, or nearly everything would come
    /// into view in the last.
    /// </summary>
    public IEnumerator<Wait> SetZoomOut()
    {
        yield return Wait.For(imgBackground.Object.Vary(1, 0, ZoomSeconds, share => Zoom(MathF.Pow(DetailScale, share))).Ease(Ease.InOutSine));
    }

    protected override void Build()
    {
        tempTV = imgBackground.AddImage(null, "TV").Untouchable().Fill(Margins.Of(0, Bar)).Hidden();
        for (var i = 0; i < bars.Length; i++) bars[i] = this.AddFill(Colour.Black).Untouchable().Along(i == 0 ? Edge.Top : Edge.Bottom, 0);
        imgFade = this.AddFill(Colour.Black with { W = 0 }).Untouchable().Fill();
        txtNarration = this.AddLabel("", Styles.Body with { Size = 52 }).Fill(120).Opacity(0);
    }

    private void Zoom(float scale) =>
        (imgBackground.Object.LocalPosition, imgBackground.Object.LocalScale) = (detail * (scale - 1) / (DetailScale - 1), new Vector3(scale));

    private IEnumerator<Wait> Narrate(string words)
    {
        txtNarration.Text = words;
        yield return Wait.For(txtNarration.FadeTo(1, WordsSeconds));
        yield return Wait.Seconds(WordsStay);
        yield return Wait.For(txtNarration.FadeTo(0, WordsSeconds));
    }
}
