using System.Numerics;
using System.Text.Json;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Films;

/// <summary>
/// The short films of the game; those that aren't part of a play are in Films.Ceremonies. Each is shot on a set of its own far below the
/// board. The performers wait elsewhere, and the film brings them before the camera, which is called the eye. It looks along -z from where
/// the places are photographed, or from nearer.
/// </summary>
public static partial class Films
{
    /// <summary>The name by which the game knows the track that moves the camera.</summary>
    public const string Eye = "Eye";

    /// <summary>The name by which the game knows a track with the poses of a performer.</summary>
    public const string Avatar = "Avatar", Player = "Player_Avatar", Other = "Other_Avatar";

    /// <summary>The name by which the game knows a track that moves the place where a performer stands.</summary>
    public const string Front = "Fx_Avatar_1", Back = "Fx_Avatar_2";

    /// <summary>How far below the board the sets stand, in units.</summary>
    public const float Depth = -300;

    /// <summary>Where the camera stands when it sees the whole set, with the performer at the set's origin.</summary>
    private const float EyeX = 1.5f, EyeY = 0.85f, EyeZ = 4.6f;

    /// <summary>How far the middle of the window is to the right of the set's origin, where a single performer stands.</summary>
    private const float Middle = 1.5f;

    /// <summary>
    /// A place that isn't seen however wide the window is. Performers wait here while half of them, or a hand, would show in a close-up of
    /// somebody else.
    /// </summary>
    private const float Aside = 8;

    public static IReadOnlyDictionary<string, Timeline> All { get; } = new Dictionary<string, Timeline>
    {
        ["tml_puzzle_dance_time"] = DanceTime(),
        ["tml_puzzle_gameover"] = GameOver(),
        ["tml_puzzle_npcbattle_intro"] = BattleIntro(),
        ["tml_puzzle_npcbattle_ko"] = BattleKo(),
        ["tml_pvp_winning"] = Winning(),
        ["tml_master_token_obtain"] = TokenObtained(),
        ["tml_master_token_extort"] = TokenLost(),
        ["tml_upgrade_confirm"] = GradeConfirmed(),
        ["tml_DancerUpgrade"] = GradeRaised(),
        ["tml_battleroyale_intro"] = BattleRoyalIntro(),
        ["tml_battleroyale_winner"] = BattleRoyalWinner(),
        ["tml_SupportPack"] = PackFilms.Opening(),
        ["tml_SupportPack_S"] = PackFilms.FinestOpening(),
    }.ToDictionary(static film => film.Key, static film => Blend(film.Value));

    /// <summary>Each film has a bundle to itself, named like it.</summary>
    public static IEnumerable<BodySource> Sources() =>
        All.Select(static film => new BodySource(film.Key.ToLowerInvariant(), ["src/AssetBuilder/Films", "src/Engine/Timelines", "src/Engine/Motion"],
            bundle => bundle.AddText(film.Key, JsonSerializer.Serialize(film.Value))));

    /// <summary>Blends each pose into the next one, except where the picture cuts.</summary>
    private static Timeline Blend(Timeline film)
    {
        const float seconds = 0.15f;
        var cuts = film.Tracks.Where(static track => track.Name == Eye).SelectMany(static track => track.Clips).Select(static shot => shot.Start).ToHashSet();
        return film with
        {
            Tracks = [.. film.Tracks.Select(track =>
            track with { Clips = [.. track.Clips.Select(clip => clip is PoseClip pose && !cuts.Contains(pose.Start)
            ? pose with { Fade = seconds } : clip)] })]
        };
    }

    /// <summary>
    /// Three of the player's own dances, ten seconds in all. The camera shows the whole dancer, then the face for one bar, and the whole
    /// dancer again. The game moves the cuts onto bars of its music.
    /// </summary>
    private static Timeline DanceTime()
    {
        const float cut = 10 / 3f, bar = 2;
        return new Timeline
        {
            Tracks =
            [
                new(Front,
                    Stand(0, 0),
                    new MoveClip { Yaw = new(new(0, 20), new(cut, 4, Ease.OutQuad)) },
                    new MoveClip { Start = cut, Yaw = new(new(0, -18), new(bar, -4, Ease.OutQuad)) },
                    new MoveClip { Start = cut + bar, Yaw = Still(6) }),
                new(Avatar, new PoseClip("dance_slot_1") { Length = cut }, new PoseClip("dance_slot_2") { Start = cut, Length = cut }, new PoseClip("dance_slot_3") { Start = 2 * cut, Length = cut }),
                new(Eye, Whole(0, 4.2f, 3.75f, 1.2f), Bust(cut, 2.2f, 1.9f, bar), Whole(cut + bar, 3.6f, 3.8f, 2)),
                new("Card_1", Card(0, cut)),
                new("Card_2", Card(cut, cut)),
                new("Card_3", Card(2 * cut, cut)),
                new("Grade_1", new ShowClip { Length = cut }),
                new("Grade_2", new ShowClip { Start = cut, Length = cut }),
                new("Grade_3", new ShowClip { Start = 2 * cut, Length = cut }),
                new("Bonus", new ShowClip { Start = 2.6f, Length = 1.4f }, AddToScore(2.6f, 1.4f)),
            ],
        };
    }

    /// <summary>
    /// The camera sinks to the floor, so that the loser stands high in the picture and the choices have room below. From the middle on the
    /// film waits for a decision. Then the camera goes back together with the counters, which lie above the dancer.
    /// </summary>
    private static Timeline GameOver()
    {
        const float x = 1.62f, y = 0.36f, z = 4.95f;
        return new Timeline
        {
            Length = 3,
            Tracks =
            [
                new(Front, Stand(0, 0), new MoveClip { Yaw = Still(14) }),
                new(Eye, Go(0, new(EyeX, EyeY, EyeZ), new(x, y, z), 1.2f), Go(1.6f, new(x, y, z), new(EyeX, EyeY, EyeZ), 0.4f)),
            ],
        };

        static MoveClip Go(float start, Vector3 from, Vector3 to, float seconds) => new()
        {
            Start = start,
            X = new(new(0, from.X), new(seconds, to.X, Ease.OutCubic)),
            Y = new(new(0, from.Y), new(seconds, to.Y, Ease.OutCubic)),
            Z = new(new(0, from.Z), new(seconds, to.Z, Ease.OutCubic)),
        };
    }

    /// <summary>Shows one rival, then the other, then both with lightning between them.</summary>
    private static Timeline BattleIntro() => new()
    {
        Length = 4,
        Tracks =
        [
            new(Front, Stand(Middle - 1.15f, 0), new MoveClip { Yaw = new(new(0, 10), new(4, 24)) }),
            new(Back, Stand(Middle + 1.15f, 0), new MoveClip { Yaw = new(new(0, -10), new(4, -24)) }),
            new(Player, new PoseClip("win_1") { Length = 2.5f }, new PoseClip("boss_pose") { Start = 2.5f, Length = 1.5f }),
            new(Other, new PoseClip("boss_pose") { Length = 2.5f }, new PoseClip("win_3") { Start = 2.5f, Length = 1.5f }),
            // The last shot is taken from lower down, so that the names don't lie on the rivals' shoes.
            new(Eye, Look(0, 1.25f, Middle - 1.15f, 1.9f, 1.75f), Look(1.25f, 1.25f, Middle + 1.15f, 1.9f, 1.75f), Look(2.5f, 1.5f, Middle, 3.4f, EyeZ) with { Y = Still(0.74f) }),
            new("Name_1", new ShowClip { Length = 1.25f }, new ShowClip { Start = 2.5f, Length = 1.5f }, new MoveClip { X = new(new(0, -900), new(0.35f, -330, Ease.OutBack)) }),
            new("Name_2", new ShowClip { Start = 1.25f, Length = 2.75f }, new MoveClip { Start = 1.25f, X = new(new(0, 900), new(0.35f, 330, Ease.OutBack)) }),
            Word("Versus", 2.5f, 1.5f),
            new(Track.Audio, new SoundCue("ingame_1vs1_dance_1st"), new SoundCue("ingame_1vs1_dance_1st") { Start = 1.25f }, new SoundCue("ingame_hit_lightning") { Start = 2.5f }),
        ],
    };

    /// <summary>
    /// The winner leaps at the loser, who is thrown through the air and falls, and the letters land above both. In the end the loser runs
    /// off the stage, because the result shows the winner alone. Their poses don't come from the film, so that they don't freeze when it
    /// stops.
    /// </summary>
    private static Timeline BattleKo()
    {
        const float leap = 0.5f, blow = 0.85f, thrown = blow + 0.08f, drops = thrown + 0.45f, lying = 1.6f, wide = 2.5f, first = wide + 0.15f,
            second = first + 0.35f, lands = 0.18f, flees = 4.7f, leaves = 5.75f, end = 6.2f;
        const float waist = 0.8f, follows = blow + 0.32f, aside = Middle + 0.35f;
        return new Timeline
        {
            Length = 7,
            Tracks =
            [
                new(Front,
                    Stand(Middle - 1.05f, 0.2f), new MoveClip { Yaw = new(new(0, 30), new(leap, 12, Ease.OutQuad)) },
                    new MoveClip { Start = leap, X = new(new(0, Middle - 0.95f), new(blow - leap, Middle - 0.42f, Ease.InCubic)), Yaw = Still(34) },
                    new MoveClip { Start = lying, X = Still(Aside) },
                    new MoveClip { Start = wide, X = Still(Middle - 1.05f), Yaw = Still(12) }),
                new(Back,
                    Stand(Aside, 0), Stand(Middle + 0.32f, 0) with { Start = leap }, new MoveClip { Yaw = Still(-30) },
                    new MoveClip
                    {
                        Start = thrown,
                        X = new(new(0, Middle + 0.36f), new(0.5f, Middle + 1.15f, Ease.OutQuad)),
                        Y = new(new(0, Depth), new(0.2f, Depth + 0.26f, Ease.OutQuad), new(0.45f, Depth, Ease.InQuad)),
                        Yaw = new(new(0, -50), new(0.5f, -20, Ease.OutQuad)),
                    },
                    new MoveClip { Start = flees, X = new(new(0, Middle + 1.15f), new(0.25f, Middle + 1.15f), new(end - flees, Middle + 5.5f, Ease.InQuad)),
                        Yaw = new(new(0, -20), new(0.3f, 80, Ease.OutQuad)) }),
                new(Eye,
                    Look(0, leap, Middle - 1.05f, 2.5f, 1.9f),
                    // The camera shows both in full and follows the one who flies.
                    Look(leap, lying - leap, Middle, 3.2f, 2.9f) with { X = new(new(0, Middle - 0.3f), new(blow - leap, Middle, Ease.InQuad)), Y = Still(waist) },
                    Shake(blow, Middle, waist, 0.20f),
                    new MoveClip { Start = follows, X = new(new(0, Middle), new(drops - follows, aside, Ease.OutQuad)) }, Shake(drops, aside, waist, 0.07f),
                    Look(lying, wide - lying, Middle + 1.15f, 2.2f, 2.45f) with { Y = new(new(0, 1), new(0.3f, 1), new(0.8f, 0.65f, Ease.InOutSine)) },
                    Look(wide, 4.5f, Middle, 4.3f, 3.6f), Shake(first + lands, Middle, EyeY, 0.07f), Shake(second + lands, Middle, EyeY, 0.12f)),
                new("Blow", new ShowClip { Start = blow, Length = 1.2f }),
                new("Blow_Light", new ShowClip { Start = blow, Length = 0.3f }, new MoveClip { Start = blow, Opacity = new(new(0, 0.9f), new(0.3f, 0, Ease.OutQuad)) }),
                Letter("Ko_1", first),
                Letter("Ko_2", second),
                new(Track.Audio,
                    new SoundCue("ingame_1vs1_dance_1st"), new SoundCue("ingame_hit_lightning") { Start = blow }, new SoundCue("ingame_boom_5match_double") { Start = drops },
                    new SoundCue("ingame_boom_5match_double") { Start = first + lands }, new SoundCue("ingame_boom_5match_double") { Start = second + lands }),
            ],
        };

        static Track Letter(string name, float start) => new(name, new ShowClip { Start = start, Length = end - start },
            new MoveClip { Start = start, Scale = new(new(0, 2.2f), new(lands, 1, Ease.InQuad), new(lands + 0.1f, 0.88f), new(lands + 0.3f, 1, Ease.OutBack)) },
            new MoveClip { Start = leaves, Scale = new(new(0, 1), new(end - leaves, 0, Ease.InQuad)) });
    }

    /// <summary>Shows beside the board who leads a duel: the leader stands in front, the other one a step behind.</summary>
    private static Timeline Winning() => new()
    {
        Length = 4.7f,
        Tracks =
        [
            new(Front, Stand(-0.12f, 0.35f), new MoveClip { Yaw = new(new(0, -24), new(1.4f, 12, Ease.OutQuad)) }),
            new(Back, Stand(0.34f, -0.9f), new MoveClip { Yaw = Still(-12) }),
            new(Eye, Whole(0, 3.9f, 4.2f, 1.6f), Whole(1.6f, 4.2f, 4.5f, 3.1f)),
        ],
    };

    /// <summary>Four players show themselves one after another, and then stand together, with the game's own player in front.</summary>
    private static Timeline BattleRoyalIntro()
    {
        const float closeUp = 0.75f, together = 3 * closeUp;
        (float X, float Z, float Yaw, string Pose)[] others = [(-1.55f, -1.1f, 16, "win_2"), (0.35f, -1.5f, 0, "boss_pose"), (1.6f, -1.0f, -16, "win_3")];
        return new Timeline
        {
            Tracks =
            [
                new(Front, Stand(Aside, 0.35f), Stand(Middle - 0.35f, 0.35f) with { Start = together }, new MoveClip { Yaw = new(new(0, -14), new(4.5f, 4)) }),
                new(Player, new PoseClip("idle_1") { Length = together }, new PoseClip("win_1") { Start = together, Length = 2.25f }),
                .. others.SelectMany(static (one, i) => (Track[])
                [
                    new($"Royal_{i + 1}",
                        Stand(Aside, one.Z), Stand(Middle + one.X, one.Z) with { Start = i * closeUp },
                        Stand(Aside, one.Z) with { Start = (i + 1) * closeUp }, Stand(Middle + one.X, one.Z) with { Start = together }, new MoveClip { Yaw = Still(one.Yaw) }),
                    new($"Royal_Avatar_{i + 1}", new PoseClip(one.Pose) { Length = 4.5f }),
                ]),
                new(Eye,
                    Look(0, closeUp, Middle + others[0].X, 1.1f, 0.9f), Look(closeUp, closeUp, Middle + others[1].X, 0.8f, 0.6f),
                    Look(2 * closeUp, closeUp, Middle + others[2].X, 1.2f, 1.0f), Look(together, 2.25f, Middle, 3.2f, 4.7f)),
                Word("Royal", 2.5f, 2),
                new(Track.Audio, new SoundCue("ingame_1vs1_dance_1st"), new SoundCue("ingame_hit_lightning") { Start = 2.5f }),
            ],
        };
    }

    /// <summary>The winner: first the face, then the whole figure, which dances on while everybody reads the name. The film is longer than the applause.</summary>
    private static Timeline BattleRoyalWinner() => new()
    {
        Length = 12,
        Tracks =
        [
            new(Front, Stand(Middle, 0.2f), new MoveClip { Yaw = new(new(0, 38), new(1.6f, 0, Ease.OutQuad)) }),
            new(Player, new PoseClip("win_3") { Length = 1.8f }, new PoseClip("triumph") { Start = 1.8f, Length = 2.4f }, new PoseClip("dance_basic_2") { Start = 4.2f, Length = 7.8f }),
            new(Eye, Look(0, 1.8f, Middle, 2.1f, 1.7f) with { Yaw = Still(0) }, Around(1.8f, 10.2f, Middle, 4.5f, -0.08f, 0.08f)),
            Word("Winner", 1.9f, 10.1f),
            new("Winner_Name", new ShowClip { Start = 2.2f, Length = 9.8f }, new MoveClip { Start = 2.2f, Scale = new(new(0, 0), new(0.3f, 1, Ease.OutBack)) }),
            new(Track.Audio, new SoundCue("ingame_missionclear") { Start = 1.9f }),
        ],
    };

    /// <summary>Brings a performer onto the set.</summary>
    private static MoveClip Stand(float x, float z) => new() { X = Still(x), Y = Still(Depth), Z = Still(z) };

    /// <summary>Shows the performer from the hair to the soles, with room for the name of the dance below.</summary>
    private static MoveClip Whole(float start, float from, float to, float seconds) => Beside(start, from, to, seconds, 0.20f, 0);

    private static MoveClip Bust(float start, float from, float to, float seconds) => Beside(start, from, to, seconds, 0, 1.12f);

    /// <summary>Shows the performer at the origin left of the board, while the camera goes from one distance to another.</summary>
    /// <param name="high">How high the camera is for each metre of its distance, above <paramref name="ground"/>.</param>
    private static MoveClip Beside(float start, float from, float to, float seconds, float high, float ground) => new()
    {
        Start = start,
        X = new(new(0, EyeX / EyeZ * from), new(seconds, EyeX / EyeZ * to, Ease.OutCubic)),
        Y = new(new(0, ground + high * from), new(seconds, ground + high * to, Ease.OutCubic)),
        Z = new(new(0, from), new(seconds, to, Ease.OutCubic)),
    };

    /// <summary>Looks straight at a place, while the camera goes from one distance to another.</summary>
    private static MoveClip Look(float start, float seconds, float x, float from, float to) => new()
    {
        Start = start,
        X = Still(x),
        Y = Still(from < 3 ? 1.0f : EyeY),
        Z = new(new(0, from), new(seconds, to, Ease.OutCubic)),
    };

    /// <summary>Moves the camera on an arc around a place, from one angle to another.</summary>
    private static MoveClip Around(float start, float seconds, float x, float away, float from, float to)
    {
        const int steps = 8;
        return new MoveClip
        {
            Start = start,
            X = Along(angle => x + away * MathF.Sin(angle)),
            Y = Still(EyeY),
            Z = Along(angle => away * MathF.Cos(angle)),
            Yaw = Along(static angle => float.RadiansToDegrees(angle)),
        };

        Curve Along(Func<float, float> place) => new([.. Enumerable.Range(0, steps + 1).Select(i => new CurveKey(seconds * i / steps, place(float.Lerp(from, to, (float)i / steps))))]);
    }

    /// <summary>Shakes the camera, less and less.</summary>
    private static MoveClip Shake(float start, float x, float y, float reach)
    {
        return new MoveClip { Start = start, X = Tremble(x, 1), Y = Tremble(y, -0.6f) };

        Curve Tremble(float around, float way) => new([.. ((float[])[0, 1, -0.8f, 0.55f, -0.35f, 0.2f, -0.1f, 0]).Select((share, i) => new CurveKey(i * 0.045f, around + share * way * reach))]);
    }

    /// <summary>Shows a big word. How it arrives isn't part of the film.</summary>
    private static Track Word(string name, float start, float length) => new(name, new ShowClip { Start = start, Length = length });

    private static Curve Still(float value) => new(new CurveKey(0, value));

    /// <summary>The points pop up, can be read, and fade on their way to the score above, before they cover it.</summary>
    private static MoveClip AddToScore(float start, float seconds) => new()
    {
        Start = start,
        Scale = new(new(0, 0), new(0.35f, 1, Ease.OutBack)),
        Y = new(new(0, 0), new(seconds - 0.35f, 0), new(seconds, 16, Ease.InQuad)),
        Opacity = new(new(0, 1), new(seconds - 0.35f, 1), new(seconds, 0)),
    };

    /// <summary>Shows the card with the name of one dance.</summary>
    private static Clip[] Card(float start, float seconds) =>
        [new ShowClip { Start = start, Length = seconds }, new MoveClip { Start = start, Scale = new(new(0, 0.6f), new(0.3f, 1, Ease.OutBack)) }];
}
