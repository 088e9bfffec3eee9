using GameLib.Puzzle;

namespace GameLib.Packs;

/// <summary>
/// The animations of a drawn card: it drops face down, then turns over. The finer the card, the longer it waits before it turns, while it
/// swells in its own light. The rays and particles go on after the end.
/// </summary>
internal static class PackCardFilms
{
    public const float Length = 1.5f;

    /// <summary>When the card lies there face down.</summary>
    private const float LandedSeconds = 0.22f;

    /// <summary>How long the card turns. It turns only once, since several turns would flash.</summary>
    private const float TurningSeconds = 0.26f;

    private static readonly Timeline plain = Make(0.42f, 0), fine = Make(0.64f, 0.5f), finest = Make(0.86f, 1);

    public static Timeline Of(int grade) => grade switch
    {
        PackGrade.Finest => finest,
        PackGrade.Fine => fine,
        _ => plain,
    };

    /// <param name="start">When it begins to turn.</param>
    /// <param name="shine">From 0 for a plain card to 1 for the finest.</param>
    private static Timeline Make(float start, float shine)
    {
        var isFinest = shine == 1;
        // It stands edge on, and from here on shows its front.
        var seen = start + TurningSeconds / 2;
        var swollen = 1 + 0.12f * shine;
        var waiting = start - LandedSeconds;
        // The finest card moves aside, to make room for the avatar that wears its garment.
        Curve place = new(new(0, 0), new(seen, 0), new(seen + 0.28f, isFinest ? 190 : 0, Ease.OutCubic));
        return new Timeline
        {
            Length = Length,
            Tracks =
            [
                new("Card", new MoveClip
                {
                    X = place,
                    Y = new(
                        new(0, 480), new(LandedSeconds, 0, Ease.InQuad), new(LandedSeconds + 0.16f, 0),
                        new(start, 16 * shine, Ease.InOutSine), new(seen, 34, Ease.OutQuad), new(seen + 0.2f, 0, Ease.InQuad)),
                    Angle = new(
                        new(0, -24), new(LandedSeconds, 2.5f), new(LandedSeconds + 0.12f, -1.5f),
                        new(LandedSeconds + waiting * 0.6f, 5 * shine, Ease.InOutSine), new(start, -4 * shine, Ease.InOutSine), new(seen, 0)),
                    ScaleX = new(
                        new(0, 1.5f), new(LandedSeconds, 1), new(LandedSeconds + 0.05f, 1.08f, Ease.OutQuad), new(LandedSeconds + 0.16f, 1),
                        new(start, swollen, Ease.InQuad), new(seen, 1.14f, Ease.OutQuad),
                        new(seen + 0.2f, 1, Ease.InQuad), new(seen + 0.25f, 1.04f), new(seen + 0.35f, 1)),
                    ScaleY = new(
                        new(0, 1.5f), new(LandedSeconds, 1), new(LandedSeconds + 0.05f, 0.92f, Ease.OutQuad), new(LandedSeconds + 0.16f, 1),
                        new(start, swollen, Ease.InQuad), new(seen, 1.14f, Ease.OutQuad),
                        new(seen + 0.2f, 1, Ease.InQuad), new(seen + 0.25f, 0.96f), new(seen + 0.35f, 1)),
                }),
                new("Turn", new MoveClip
                {
                    ScaleX = new(
                        new(start, 1), new(seen, 0, Ease.InSine),
                        new(start + TurningSeconds, 1.1f, Ease.OutSine), new(start + TurningSeconds + 0.1f, 1, Ease.InOutSine)),
                }),
                new("Back", new ShowClip { Length = seen }),
                new("Front", new ShowClip { Start = seen, Length = Length - seen }),
                new("Halo", new MoveClip
                {
                    Scale = new(new(LandedSeconds, 0.7f), new(seen, 1.05f, Ease.InQuad), new(seen + 0.15f, 1.7f, Ease.OutQuad), new(Length, 1.35f)),
                    Opacity = new(new(LandedSeconds, 0), new(seen, 0.75f, Ease.InQuad), new(seen + 0.04f, 1), new(Length, 0.6f)),
                }),
                new("Rays", new MoveClip
                {
                    X = place,
                    Scale = new(new(seen, 0.2f), new(seen + 0.3f, 1, Ease.OutBack), new(Length, 1.06f)),
                    Opacity = new(new(seen - 0.01f, 0), new(seen, 0.9f), new(Length, 0.5f)),
                }),
                new("Dust", new PlayCue { Start = LandedSeconds }),
                new("Burst", new PlayCue { Start = seen }),
                new("Flash", new MoveClip { Opacity = new(new(seen - 0.04f, 0), new(seen + 0.08f, 0.1f + 0.45f * shine, Ease.OutSine), new(seen + 0.5f, 0, Ease.InOutSine)) }),
                // The finer the card, the darker the background.
                new("Shade", new MoveClip { Opacity = new(new(LandedSeconds, 0), new(start, 0.75f * shine, Ease.InOutSine), new(seen, 0.75f * shine), new(seen + 0.25f, 0)) }),
                new("Stamp", new ShowClip { Start = seen + 0.16f, Length = Length }, new MoveClip
                {
                    Start = seen + 0.16f,
                    Scale = new(new(0, 3.2f), new(0.12f, 0.88f, Ease.InQuad), new(0.2f, 1, Ease.OutQuad)),
                    Angle = new(new(0, 50), new(0.12f, -10)),
                }),
                new("Wearer", new MoveClip { Start = seen, X = new(new(0, -1000), new(0.32f, -230, Ease.OutBack)) }),
                new(Track.Audio,
                    new SoundCue(isFinest ? nameof(ESOUND_EFFECT.pack_card_gold) : nameof(ESOUND_EFFECT.pack_card)),
                    new SoundCue(isFinest ? nameof(ESOUND_EFFECT.secret_box_card_open_2)
                        : shine > 0 ? nameof(ESOUND_EFFECT.secret_box_card_open_1)
                        : nameof(ESOUND_EFFECT.secret_box_card_open_0)) { Start = seen - 0.05f }),
            ],
        };
    }
}
