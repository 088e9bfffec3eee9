/*
 * Builds the two films of a pack being opened from one recipe. Make derives the hush from the
 * burst and hands both, with the end, to the methods for the pack, the lights, the camera and the
 * sounds, so that they agree on each moment. Everything up to the third stir happens at fixed
 * times, and what follows is mostly measured back or forward from the burst. Swell, Pulse and
 * Shake return short runs of keys that are spliced into longer curves. Keys count from the Start
 * of their clip, which is why many times have First subtracted.
 */
using GameLib.Engine;

namespace GameLib.AssetBuilder.Films;

/// <summary>
/// A pack is opened: it falls into the light, swells to the beat, holds its breath and bursts. Lengths are metres; the
/// pack stands on the floor, and the eye looks along -z.
/// </summary>
internal static class PackFilms
{
    /// <summary>When the pack lands, in seconds.</summary>
    private const float Landed = 0.5f;

    /// <summary>One of the three times when the pack stirs, in seconds.</summary>
    private const float First = 1.05f, Second = 1.5f, Third = 1.95f;

    /// <summary>Where the pack stands.</summary>
    private const float PackX = 0.42f;

    /// <summary>Where the player's avatar stands.</summary>
    private const float DancerX = -0.66f;

    /// <summary>
    /// The height at which the eye rests. The jolts of the landing and the burst swing around it,
    /// and in between the eye sinks to 0.64 as it comes closer.
    /// </summary>
    private const float EyeY = 0.80f;

    /// <summary>When the pack's heart beats in the dark, in seconds. It is heard, and seen.</summary>
    private static readonly float[] heart = [2.45f, 2.95f, 3.45f];

    /// <summary>How many colours of confetti there are.</summary>
    private const int Confetti = 4;

    /// <summary>
    /// Here the hush begins at 2.8 - 0.42 = 2.38, just after the light of the third stir has
    /// settled at 1.95 + 0.4 = 2.35.
    /// </summary>
    public static Timeline Opening() => Make(burst: 2.8f, end: 4.4f, isFinest: false);

    /// <summary>The film for a pack with something of the highest grade: the lights go out, and gold shines through the foil.</summary>
    public static Timeline FinestOpening() => Make(burst: 4.0f, end: 6.0f, isFinest: true);

    /// <summary>
    /// The end must leave room for what the burst sets off. The strip flies longest, 1.3 seconds,
    /// and the two films leave 1.6 and 2 seconds after the burst.
    /// </summary>
    private static Timeline Make(float burst, float end, bool isFinest)
    {
        // The moment in which nothing moves.
        var hush = burst - 0.42f;
        // Each pose begins where the one before it ends: idle_1 until 0.5, hop until 1.0, plead
        // until 0.05 after the burst. Dancer holds the place and the turning, Avatar only the
        // poses. The Eye track has a single clip, so Films.Blend finds no cut later on and fades
        // these poses into each other.
        return new Timeline
        {
            Length = end,
            Tracks =
            [
                .. Pack(burst, hush, end, isFinest),
                .. Lights(burst, hush, end, isFinest),
                new("Dancer", new MoveClip { X = Still(DancerX), Z = Still(0.05f), Yaw = new(new(0, 26), new(burst, 32), new(burst + 0.3f, 4, Ease.OutQuad)) }),
                new("Avatar",
                    new PoseClip("idle_1") { Length = Landed },
                    new PoseClip("hop") { Start = Landed, Length = First - Landed - 0.05f },
                    new PoseClip("plead") { Start = First - 0.05f, Length = burst - First + 0.1f },
                    new PoseClip(isFinest ? "leap" : "clap") { Start = burst + 0.05f, Length = end - burst }),
                Eye(burst, hush, end, isFinest),
                Sounds(burst, hush, isFinest),
            ],
        };
    }

    private static IEnumerable<Track> Pack(float burst, float hush, float end, bool isFinest)
    {
        // Empty in the ordinary film, so the spreads below add no keys and the same curves serve
        // both films.
        var beats = isFinest ? heart : [];
        // The first clip fixes the place; the second carries all the motion. Width and height go
        // opposite ways where the pack is hit or springs: 1.24 wide and 0.74 high just after
        // landing, then 1.28 by 0.72 as it crouches before the burst and 0.86 by 1.25 as it shoots
        // up 0.11 seconds later. When it merely stirs, both grow together, a little more each
        // time. Falls use InQuad and rises OutQuad, as gravity would have it.
        yield return new("Pack",
            new MoveClip { X = Still(PackX), Z = Still(0.1f) },
            new MoveClip
            {
                Y = new(new(0, 2.9f), new(Landed, 0, Ease.InQuad), new(Landed + 0.16f, 0.13f, Ease.OutQuad), new(Landed + 0.32f, 0, Ease.InQuad),
                    new(burst - 0.04f, 0), new(burst + 0.2f, 0.42f, Ease.OutCubic), new(end, 0.34f, Ease.InOutSine)),
                ScaleX = new([new(Landed, 1), new(Landed + 0.05f, 1.24f), new(Landed + 0.16f, 0.95f), new(Landed + 0.34f, 1.08f), new(Landed + 0.46f, 1),
                    .. Swell(First, 1.05f), .. Swell(Second, 1.10f), .. Swell(Third, 1.17f), .. beats.SelectMany(static at => Swell(at, 1.12f)),
                    new(hush, 1.1f), new(burst - 0.05f, 1.28f, Ease.OutQuad), new(burst + 0.06f, 0.86f), new(burst + 0.3f, 1.06f), new(burst + 0.45f, 1)]),
                ScaleY = new([new(Landed, 1), new(Landed + 0.05f, 0.74f), new(Landed + 0.16f, 1.06f), new(Landed + 0.34f, 0.92f), new(Landed + 0.46f, 1),
                    .. Swell(First, 1.04f), .. Swell(Second, 1.08f), .. Swell(Third, 1.13f), .. beats.SelectMany(static at => Swell(at, 1.1f)),
                    new(hush, 1.06f), new(burst - 0.05f, 0.72f, Ease.OutQuad), new(burst + 0.06f, 1.25f), new(burst + 0.3f, 0.96f), new(burst + 0.45f, 1)]),
                Angle = new([new(0, -26), new(Landed, 3), new(Landed + 0.2f, -4), new(Landed + 0.36f, 0),
                    .. Shake(First, 4, 4), .. Shake(Second, 6, 5), .. Shake(Third, 8, isFinest ? 6 : 4), new(burst, 0), new(burst + 0.25f, -7, Ease.OutQuad), new(end, -3, Ease.InOutSine)]),
                Yaw = new(new(0, -200), new(Landed, -16, Ease.OutQuad), new(burst, -14), new(burst + 0.4f, 4, Ease.OutQuad)),
            });
        // The closed and the open pack change places exactly at the burst, without gap or overlap,
        // while the flash is already rising.
        yield return new("Pack_Closed", new ShowClip { Length = burst });
        yield return new("Pack_Open", new ShowClip { Start = burst, Length = end - burst });
        // The strip along its top flies off.
        yield return new("Pack_Strip", new MoveClip
        {
            Start = burst,
            X = new(new(0, 0), new(1.2f, 0.85f, Ease.OutQuad)),
            Y = new(new(0, 0.783f), new(0.45f, 1.75f, Ease.OutQuad), new(1.3f, -0.6f, Ease.InQuad)),
            Z = new(new(0, 0), new(1.2f, 0.7f)),
            Angle = new(new(0, 0), new(1.3f, -540)),
        });
        // Lands 0.22 seconds after the pack, at 0.72, and bounces once. The burst tosses it up to
        // 0.5, then it bounces to 0.24 and lies still one second after the burst.
        yield return new("Extra", new MoveClip
        {
            X = Still(PackX + 0.62f),
            Z = Still(0.3f),
            Y = new(new(0, 2.4f), new(Landed + 0.22f, 0, Ease.InQuad), new(Landed + 0.38f, 0.12f, Ease.OutQuad), new(Landed + 0.54f, 0, Ease.InQuad),
                new(burst, 0), new(burst + 0.28f, 0.5f, Ease.OutQuad), new(burst + 0.56f, 0, Ease.InQuad), new(burst + 0.78f, 0.24f, Ease.OutQuad), new(burst + 1, 0, Ease.InQuad)),
            Angle = new([new(Landed + 0.2f, 10), new(Landed + 0.5f, -6), .. Shake(Second + 0.1f, 5, 3), new(burst, -6), new(burst + 0.5f, 12), new(burst + 1, -6)]),
        });
    }

    /// <summary>Light comes through the foil, a little more each time the pack stirs, and then all at once.</summary>
    private static IEnumerable<Track> Lights(float burst, float hush, float end, bool isFinest)
    {
        var beats = isFinest ? heart : [];
        // X keeps the rays behind the pack as the eye sees it. At the burst the eye is at x 0.12
        // and z 2.6, and the pack at 0.42 and 0.1, so the line through both meets the wall at 0.12
        // + 0.3 * 6.4 / 2.5 = 0.89, close to the key of 0.9. Both the rays and the eye jump back
        // at burst + 0.02; if one of these keys moves, the other must too.
        yield return new("Rays",
            new ShowClip { Start = First, Length = end - First },
            // The rays are on the wall far behind the pack, so they must move with the camera.
            new MoveClip
            {
                X = new(new(0, 0.72f), new(Third, 0.86f, Ease.InOutSine), new(hush, 0.95f, Ease.InOutSine), new(burst, 0.9f),
                new(burst + 0.02f, 0.72f)),
                Y = Still(0.55f),
                Z = Still(-3.8f)
            },
            new MoveClip
            {
                Start = First,
                Scale = new([new(0, 0.3f), .. Pulse(0.05f, 0.7f), .. Pulse(Second - First, 1), .. Pulse(Third - First, 1.35f),
                    .. beats.SelectMany(static at => Pulse(at - First, 2)), new(hush - First, isFinest ? 1.4f : 0.8f),
                    new(burst - First - 0.05f, isFinest ? 0.5f : 0.2f, Ease.InQuad), new(burst - First + 0.2f, 2.8f, Ease.OutBack), new(end - First, 3.4f)]),
                Opacity = new([new(0, 0), .. Pulse(0.05f, 0.5f), .. Pulse(Second - First, 0.65f), .. Pulse(Third - First, 0.85f),
                    new(hush - First, isFinest ? 0.9f : 0.3f), new(burst - First, 0.6f), new(burst - First + 0.05f, 1)]),
                Angle = new(new(0, 0), new(burst - First, 40), new(end - First, 110)),
            });
        // Grows with the stirs like the rays, then shrinks to 0.4 at the burst, so that the flare
        // to 1.9 in the next 0.2 seconds looks stronger.
        yield return new("Mouth",
            new ShowClip { Start = First, Length = end - First },
            new MoveClip
            {
                Start = First,
                // The glow is behind the foil, so that it shines round its edges, and so high that the floor doesn't cut it off.
                Z = Still(-0.2f),
                Y = new(new(0, 0.62f), new(Second - First, 0.8f), new(Third - First, 1), new(burst - First, 1.05f), new(burst - First + 0.1f, 1.35f)),
                Scale = new([new(0, 0.1f), .. Pulse(0.05f, 0.7f), .. Pulse(Second - First, 0.95f), .. Pulse(Third - First, 1.3f),
                    .. beats.SelectMany(static at => Pulse(at - First, 1.5f)), new(hush - First, isFinest ? 1.2f : 0.6f), new(burst - First, 0.4f),
                new(burst - First + 0.2f, 1.9f, Ease.OutQuad), new(end - First, 1.6f)]),
            });
        // Keys count from the burst here. The shaft opens from a thin line and keeps an opacity of
        // 0.55 to the end.
        yield return new("Shaft",
            new ShowClip { Start = burst, Length = end - burst },
            new MoveClip
            {
                Start = burst,
                Y = Still(0.74f),
                ScaleX = new(new(0, 0.15f), new(0.18f, 1.5f, Ease.OutBack), new(end - burst, 1.9f)),
                ScaleY = new(new(0, 0.1f), new(0.14f, 1.15f, Ease.OutQuad), new(end - burst, 1.2f)),
                Opacity = new(new(0, 1), new(0.5f, 0.7f), new(end - burst, 0.55f)),
            });
        // One ring serves the landing and the burst. The clip without a Start lays it flat, just
        // above the floor, for both. Each fade lasts as long as its ShowClip, so the ring has
        // vanished before it is hidden.
        yield return new("Ring",
            new ShowClip { Start = Landed, Length = 0.5f },
            new ShowClip { Start = burst, Length = 0.7f },
            new MoveClip { X = Still(PackX), Y = Still(0.03f), Z = Still(0.1f), Pitch = Still(-90) },
            new MoveClip { Start = Landed, Scale = new(new(0, 0.2f), new(0.5f, 1.1f, Ease.OutQuad)), Opacity = new(new(0, 0.8f), new(0.5f, 0)) },
            new MoveClip { Start = burst, Scale = new(new(0, 0.3f), new(0.7f, 3.4f, Ease.OutQuad)), Opacity = new(new(0, 1), new(0.7f, 0)) });
        yield return new("Sparks", new PlayCue { Start = First }, new PlayCue { Start = Second }, new PlayCue { Start = Third });
        yield return new("Burst", new PlayCue { Start = burst });
        // The colours follow each other by 0.05 seconds, from burst + 0.05 to burst + 0.2, under
        // the names Confetti_1 to Confetti_4.
        for (var colour = 1; colour <= Confetti; colour++) yield return new($"Confetti_{colour}", new PlayCue { Start = burst + 0.05f * colour });
        // The signal comes at 2.37, together with the pack_gold sound, the start of the extra
        // flash and the moment when Ground has dimmed to 0.22. Move all four together.
        if (isFinest) yield return new("Gold", new PlayCue { Start = Third + 0.45f }, new SignalCue("gold") { Start = Third + 0.42f });
        // The lamps of the house go out before the burst, and leave the pack in its own light.
        yield return new("Ground", new MoveClip
        {
            Opacity = isFinest
                ? new(new(0.12f, 0), new(0.18f, 1), new(Third + 0.3f, 1), new(Third + 0.42f, 0.22f), new(hush, 0.3f), new(burst - 0.04f, 0.06f), new(burst + 0.3f, 1))
                : new(new(0.12f, 0), new(0.18f, 1), new(hush, 1), new(hush + 0.08f, 0.15f), new(burst - 0.02f, 0.06f), new(burst + 0.3f, 1)),
        });
        // The film opens almost dark until 0.12, when pack_light is heard. A short dip to 0.35
        // just before the burst makes the flash look brighter.
        yield return new("Shade", new MoveClip { Opacity = new(new(0, 0.94f), new(0.12f, 0.94f), new(0.2f, 0), new(hush, 0), new(burst - 0.04f, 0.35f, Ease.InQuad), new(burst, 0)) });
        // In the last 0.45 seconds the flash rises to full opacity while the eye rushes in from
        // 4.1 to 3.2, so the film ends with the picture covered.
        yield return new("Flash", new MoveClip
        {
            Opacity = new([new(0.12f, 0), new(0.2f, 0.3f), new(0.5f, 0), .. isFinest ? (CurveKey[])[new(Third + 0.42f, 0), new(Third + 0.5f, 0.5f), new(Third + 0.9f, 0)] : [],
                new(burst - 0.04f, 0), new(burst + 0.08f, 0.6f, Ease.OutSine), new(burst + 0.6f, 0, Ease.InOutSine), new(end - 0.45f, 0), new(end, 1, Ease.InQuad)]),
        });
    }

    /// <summary>The camera goes closer with each beat, and is thrown back by the burst.</summary>
    private static Track Eye(float burst, float hush, float end, bool isFinest) => new("Eye", new MoveClip
    {
        X = new(new(0, 0), new(Third, 0), new(hush, 0.05f, Ease.InOutSine), new(burst, 0.12f, Ease.InQuad), new(burst + 0.02f, 0), new(end, -0.04f)),
        Y = new([new(0, EyeY), new(Landed, EyeY), new(Landed + 0.04f, EyeY - 0.05f), new(Landed + 0.12f, EyeY + 0.02f), new(Landed + 0.2f, EyeY),
            new(First, EyeY), new(hush, 0.68f, Ease.InOutSine), new(burst, 0.64f),
            new(burst + 0.02f, EyeY - 0.08f), new(burst + 0.07f, EyeY + 0.07f), new(burst + 0.12f, EyeY - 0.05f), new(burst + 0.18f, EyeY + 0.03f), new(burst + 0.25f, EyeY), new(end, EyeY + 0.03f)]),
        Z = new(new(0, 4.3f), new(First, 4.0f, Ease.InOutSine), new(Second, 3.5f, Ease.OutCubic), new(Third, 3.1f, Ease.OutCubic), new(hush, 2.75f, Ease.InOutSine), new(burst, 2.6f, Ease.InQuad),
            new(burst + 0.02f, 3.7f), new(burst + 0.5f, 4.3f, Ease.OutCubic), new(end - 0.45f, 4.1f), new(end, 3.2f, Ease.InQuad)),
    });

    /// <summary>
    /// The cues use the same constants as the pictures, so a changed time moves sound and motion
    /// together. The finest film adds one cue and has a burst sound of its own.
    /// </summary>
    private static Track Sounds(float burst, float hush, bool isFinest) => new(Track.Audio,
    [
        new SoundCue("pack_light") { Start = 0.12f },
        new SoundCue("pack_land") { Start = Landed },
        new SoundCue("pack_stir_1") { Start = First },
        new SoundCue("pack_stir_2") { Start = Second },
        new SoundCue("pack_stir_3") { Start = Third },
        .. isFinest ? (Clip[])[new SoundCue("pack_gold") { Start = Third + 0.42f }] : [],
        new SoundCue("pack_breath") { Start = hush },
        new SoundCue(isFinest ? "pack_burst_gold" : "pack_burst") { Start = burst },
    ]);

    /// <summary>
    /// Starts and ends at 1, so it can be put into a scale curve without leaving the pack bigger.
    /// It takes 0.34 seconds, and the stirs are 0.45 apart.
    /// </summary>
    private static CurveKey[] Swell(float at, float size) => [new(at, 1), new(at + 0.09f, size, Ease.OutQuad), new(at + 0.34f, 1, Ease.InOutSine)];

    /// <summary>
    /// Unlike Swell it doesn't return to where it began: it starts at half the size and settles at
    /// 62 percent, so that light remains between the stirs. A size of 1 gives 0.5, 1 and 0.62.
    /// </summary>
    private static CurveKey[] Pulse(float at, float size) => [new(at, size * 0.5f), new(at + 0.09f, size, Ease.OutQuad), new(at + 0.4f, size * 0.62f, Ease.InOutSine)];

    /// <summary>Turns something to and fro a few times, less each time.</summary>
    private static IEnumerable<CurveKey> Shake(float at, float degrees, int times)
    {
        yield return new(at, 0);
        // The sign alternates and the reach shrinks evenly. Four times 4 degrees gives 4, -3.2,
        // 2.4 and -1.6, at steps of 0.06 seconds. The f in 1f matters: whole-number division would
        // give 0 and the shaking wouldn't die down.
        for (var i = 0; i < times; i++) yield return new(at + 0.06f * (i + 1), degrees * (i % 2 == 0 ? 1 : -1) * (1 - i / (times + 1f)));
        // Ends upright one step after the last swing, so four times take 0.3 seconds in all.
        yield return new(at + 0.06f * (times + 1), 0);
    }

    private static Curve Still(float value) => new(new CurveKey(0, value));
}
