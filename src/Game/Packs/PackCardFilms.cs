using GameLib.Puzzle;

namespace GameLib.Packs;

/// <summary>
/// The animations of a drawn card: it drops face down, then turns over. Higher grades turn more often. The rays and
/// particles go on after the end.
/// </summary>
internal static class PackCardFilms
{
    public const float Length = 1.5f;

    private const float landed = 0.22f;

    private static readonly Timeline plain = Make(0.42f, [0.24f]), fine = Make(0.40f, [0.15f, 0.13f, 0.22f]), finest = Make(0.38f, [0.16f, 0.14f, 0.11f, 0.1f, 0.2f]);

    public static Timeline Of(int grade) => grade switch
    {
        PackGrade.Finest => finest,
        PackGrade.Fine => fine,
        _ => plain,
    };

    /// <param name="start">When it begins to turn.</param>
    /// <param name="turns">The length of each half turn; after the last one the face stays up.</param>
    private static Timeline Make(float start, float[] turns)
    {
        var isFinest = turns.Length > 3;
        var width = new List<CurveKey> { new(0, 1) };
        List<Clip> back = [new ShowClip { Length = start + turns[0] / 2 }], front = [];
        var at = start;
        for (var i = 0; i < turns.Length; i++)
        {
            var edge = at + turns[i] / 2;
            width.AddRange([new(at, 1), new(edge, 0, Ease.InSine), new(at + turns[i], i == turns.Length - 1 ? 1.1f : 1, Ease.OutSine)]);
            var until = i == turns.Length - 1 ? Length : at + turns[i] + turns[i + 1] / 2;
            (i % 2 == 0 ? front : back).Add(new ShowClip { Start = edge, Length = until - edge });
            at += turns[i];
        }
        width.Add(new(at + 0.1f, 1, Ease.InOutSine));
        // From here on the front stays visible.
        var seen = at - turns[^1] / 2;
        return new Timeline
        {
            Length = Length,
            Tracks =
            [
                new("Card", new MoveClip
                {
                    X = new(new(0, 0), new(seen, 0), new(seen + 0.28f, isFinest ? 190 : 0, Ease.OutCubic)),
                    Y = new(new(0, 480), new(landed, 0, Ease.InQuad), new(start, 0), new(seen, 34, Ease.OutQuad), new(seen + 0.2f, 0, Ease.InQuad)),
                    Angle = new(new(0, -24), new(landed, 2.5f), new(landed + 0.12f, -1.5f), new(start, 0)),
                    ScaleX = new(new(0, 1.5f), new(landed, 1), new(landed + 0.05f, 1.08f, Ease.OutQuad), new(landed + 0.16f, 1), new(start, 1), new(seen, 1.14f, Ease.OutQuad), new(seen + 0.2f, 1, Ease.InQuad), new(seen + 0.25f, 1.04f), new(seen + 0.35f, 1)),
                    ScaleY = new(new(0, 1.5f), new(landed, 1), new(landed + 0.05f, 0.92f, Ease.OutQuad), new(landed + 0.16f, 1), new(start, 1), new(seen, 1.14f, Ease.OutQuad), new(seen + 0.2f, 1, Ease.InQuad), new(seen + 0.25f, 0.96f), new(seen + 0.35f, 1)),
                }),
                new("Turn", new MoveClip { ScaleX = new([.. width]) }),
                new("Back", [.. back]),
                new("Front", [.. front]),
                new("Halo", new MoveClip
                {
                    Scale = new(new(landed, 0.7f), new(seen, 1.05f, Ease.InQuad), new(seen + 0.15f, 1.7f, Ease.OutQuad), new(Length, 1.35f)),
                    Opacity = new(new(landed, 0), new(seen, 0.75f, Ease.InQuad), new(seen + 0.04f, 1), new(Length, 0.6f)),
                }),
                new("Rays", new MoveClip
                {
                    Scale = new(new(seen, 0.2f), new(seen + 0.3f, 1, Ease.OutBack), new(Length, 1.06f)),
                    Opacity = new(new(seen - 0.01f, 0), new(seen, 0.9f), new(Length, 0.5f)),
                }),
                new("Dust", new PlayCue { Start = landed }),
                new("Burst", new PlayCue { Start = seen }),
                new("Flash", new MoveClip { Opacity = new(new(seen - 0.01f, 0), new(seen + 0.02f, isFinest ? 0.95f : turns.Length > 1 ? 0.5f : 0.16f), new(seen + 0.3f, 0, Ease.OutQuad)) }),
                // The finer the card, the darker the background.
                new("Shade", new MoveClip { Opacity = new(new(landed, 0), new(start + 0.1f, isFinest ? 0.75f : turns.Length > 1 ? 0.4f : 0), new(seen, isFinest ? 0.8f : 0.4f * (turns.Length - 1) / 2), new(seen + 0.05f, 0)) }),
                new("Stamp", new ShowClip { Start = seen + 0.16f, Length = Length },
                    new MoveClip { Start = seen + 0.16f, Scale = new(new(0, 3.2f), new(0.12f, 0.88f, Ease.InQuad), new(0.2f, 1, Ease.OutQuad)), Angle = new(new(0, 50), new(0.12f, -10)) }),
                new("Wearer", new MoveClip { Start = seen, X = new(new(0, -1000), new(0.32f, -230, Ease.OutBack)) }),
                new(Track.Audio,
                    new SoundCue(isFinest ? nameof(ESOUND_EFFECT.pack_card_gold) : nameof(ESOUND_EFFECT.pack_card)),
                    new SoundCue(isFinest ? nameof(ESOUND_EFFECT.secret_box_card_open_2) : turns.Length > 1 ? nameof(ESOUND_EFFECT.secret_box_card_open_1) : nameof(ESOUND_EFFECT.secret_box_card_open_0)) { Start = seen - 0.05f }),
            ],
        };
    }
}
