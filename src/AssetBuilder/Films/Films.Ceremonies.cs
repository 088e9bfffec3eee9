using GameLib.Engine;

namespace GameLib.AssetBuilder.Films;

/// <summary>
/// The films between plays: about exams, and about a token that is won and lost. The token, the judges' lamps and the words are parts of
/// the window that shows the film. Where a film waits for the player, its clips of poses end, and the performers go on moving by
/// themselves.
/// </summary>
public static partial class Films
{
    /// <summary>How long an exam's verdict takes.</summary>
    private const float JudgedSeconds = 9.7f;

    /// <summary>The token comes down to whoever has won every stage. From 4 seconds on the film waits to be confirmed.</summary>
    private static Timeline TokenObtained() => new()
    {
        Length = 7,
        Tracks =
        [
            // The player stands in the middle of the hall, which seems to lean when it is seen from elsewhere.
            new(Front, Stand(Middle, 0), new MoveClip { Yaw = new(new(0, 24), new(2.4f, 0, Ease.OutQuad)) }),
            new("Lamps", new MoveClip { X = Still(Middle) }),
            new(Player, new PoseClip("plead") { Length = 1.9f }, new PoseClip("leap") { Start = 1.9f, Length = 0.9f }, new PoseClip("triumph") { Start = 2.8f, Length = 1.2f }),
            // The camera is so high that the token is seen above the hair of the leaping player.
            new(Eye, Look(0, 1.9f, Middle, 4.4f, 3.8f), Look(1.9f, 2.1f, Middle, 4.1f, 3.8f), Look(4, 3, Middle, 3.8f, 4.2f), new MoveClip { Y = Still(0.94f) }),
            new("Token",
                new MoveClip { Y = new(new(0, 520), new(1.9f, 285, Ease.OutQuad)), Scale = new(new(0, 0.4f), new(1.9f, 1, Ease.OutQuad)) },
                new MoveClip { Start = 1.9f, Scale = new(new(0, 1), new(0.14f, 2.3f, Ease.OutQuad), new(0.6f, 1.1f, Ease.OutBack)), Y = new(new(0, 285), new(0.14f, 240), new(0.6f, 292)) }),
            new("Shine", new ShowClip { Start = 1.9f, Length = 5.1f }, new MoveClip { Start = 1.9f, Scale = new(new(0, 0), new(0.3f, 2, Ease.OutBack), new(1.1f, 1, Ease.InOutSine)) }),
            new("Burst", new PlayCue { Start = 1.95f }),
            new(Track.Audio, new SoundCue("secret_box_card_open_0") { Start = 0.3f }, new SoundCue("ingame_clear") { Start = 1.9f }, new SoundCue("contest_user_firework") { Start = 2.6f }),
        ],
    };

    /// <summary>The rival of the last stage takes the token away again. From 5 seconds on the film waits for the player.</summary>
    private static Timeline TokenLost() => new()
    {
        Length = 7,
        Tracks =
        [
            new(Front, Stand(-0.3f, 0), Stand(Aside, 0) with { Start = 1.3f }, Stand(-0.3f, 0) with { Start = 2.5f },
                new MoveClip { Yaw = new(new(0, 8), new(2.2f, 8), new(2.6f, 34, Ease.OutQuad)) }),
            new(Back, Stand(Aside, 0.1f), Stand(1.2f, 0.1f) with { Start = 1.3f }, new MoveClip { Yaw = new(new(0, -26), new(3.4f, -26), new(3.9f, 0, Ease.OutQuad)) }),
            new(Player, new PoseClip("clap") { Length = 2.5f }, new PoseClip("worry") { Start = 2.5f, Length = 1.3f }, new PoseClip("defeat") { Start = 3.8f, Length = 1.2f }),
            new(Other, new PoseClip("boss_pose") { Length = 3.8f }, new PoseClip("win_3") { Start = 3.8f, Length = 1.2f }),
            new(Eye, Look(0, 1.3f, -0.3f, 2.9f, 2.6f), Look(1.3f, 1.2f, 1.2f, 2.3f, 1.8f), Look(2.5f, 4.5f, 0.9f, 3.2f, 3.7f)),
            new("Token",
                new ShowClip { Length = 1.3f }, new ShowClip { Start = 2.5f, Length = 4.5f },
                new MoveClip { X = Still(0), Y = Still(290), Scale = Still(0.8f) },
                new MoveClip { Start = 2.5f, X = new(new(0, -465), new(0.5f, -450), new(1.1f, 108, Ease.InOutSine)),
                    Y = new(new(0, 232), new(0.8f, 315, Ease.OutQuad), new(1.1f, 280, Ease.InQuad)),
                Scale = new(new(0, 0.8f), new(1.1f, 0.8f), new(1.25f, 1.15f), new(1.45f, 0.8f)) }),
            // The name leaves before the words appear in its place, at 5 seconds.
            new("Name", new ShowClip { Start = 1.3f, Length = 3.6f }, new MoveClip { Start = 1.3f, X = new(new(0, 900), new(0.3f, 330, Ease.OutBack), new(3.3f, 330), new(3.6f, 900, Ease.InCubic)) }),
            new(Track.Audio, new SoundCue("ingame_1vs1_dance_2nd") { Start = 1.3f }, new SoundCue("pvp_obstacles_set") { Start = 3.2f }, new SoundCue("ingame_fail") { Start = 3.7f }),
        ],
    };

    /// <summary>
    /// Three judges light their lamps. At 6 seconds the film waits until the player dares to look at the verdict: then the last lamp, the joy, and
    /// the word follow each other.
    /// </summary>
    private static Timeline GradeConfirmed() => new()
    {
        Length = JudgedSeconds,
        Tracks =
        [
            new(Front, Stand(0, 0), new MoveClip { Yaw = new(new(0, 0), new(6, 14)) }),
            new(Player, new PoseClip("emotion_bow") { Length = 2.2f }, new PoseClip("worry") { Start = 2.2f, Length = 1.8f },
                new PoseClip("plead") { Start = 4, Length = 2 }, new PoseClip("leap") { Start = 6.8f, Length = 0.9f },
            new PoseClip("triumph") { Start = 7.7f, Length = JudgedSeconds - 7.7f }),
            new(Eye, Look(0, 2.2f, 0, 3.8f, 3.2f), Look(2.2f, 4.6f, 0, 2.6f, 1.9f), Look(6.8f, JudgedSeconds - 6.8f, 0, 2.6f, 3.6f)),
            Judge(1, 2.4f), Judge(2, 3.5f), Judge(3, 6.05f),
            Word("Passed", 7.2f, JudgedSeconds - 7.2f),
            new(Track.Audio, new SoundCue("contest_user_mark") { Start = 2.4f }, new SoundCue("contest_user_mark") { Start = 3.5f }, new SoundCue("contest_user_mark") { Start = 6.05f },
                new SoundCue("ingame_missionclear") { Start = 6.8f }, new SoundCue("sfx_Fx_PerfectStamp") { Start = 7.4f }),
        ],
    };

    /// <summary>The player's dance after a new grade.</summary>
    private static Timeline GradeRaised() => new()
    {
        Length = 8,
        Tracks =
        [
            new(Front, Stand(0, 0), new MoveClip { Yaw = new(new(0, 26), new(2.6f, 4, Ease.OutQuad)) },
                new MoveClip { Start = 2.6f, Yaw = new(new(0, -30), new(2.6f, -6, Ease.OutQuad)) }, new MoveClip { Start = 5.2f, Yaw = Still(0) }),
            new(Player, new PoseClip("dance_basic_1") { Length = 2.6f }, new PoseClip("dance_basic_3") { Start = 2.6f, Length = 2.6f }, new PoseClip("result") { Start = 5.2f, Length = 2.8f }),
            new(Eye, Look(0, 2.6f, 0, 2.0f, 2.6f), Look(2.6f, 2.6f, 0, 3.8f, 2.4f), Look(5.2f, 2.8f, 0, 2.2f, 3.2f)),
            new("Shine", new ShowClip { Start = 5.4f, Length = 2.6f }, new MoveClip { Start = 5.4f, Scale = new(new(0, 0), new(0.4f, 1, Ease.OutBack)), Angle = new(new(0, 0), new(2.6f, 40)) }),
            new("Grade", new ShowClip { Start = 5.4f, Length = 2.6f }, new MoveClip { Start = 5.4f, Scale = new(new(0, 4), new(0.28f, 1.9f, Ease.InQuad), new(0.4f, 2.2f), new(0.55f, 2)) }),
            // The game's music is silent meanwhile. Each cue lasts a second.
            new(Track.Audio, [.. Enumerable.Range(0, 5).Select(static second => new SoundCue("ingame_bgm") { Start = second }), new SoundCue("character_levelup") { Start = 5.32f }]),
        ],
    };

    private static Track Judge(int number, float at) => new($"Judge_{number}",
        new ShowClip { Start = at, Length = JudgedSeconds - at },
        new MoveClip { Start = at, Scale = new(new(0, 0), new(0.3f, 1, Ease.OutBack)) });
}
