using System.Text.Json;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Dances;

/// <summary>The animation controllers, which lead an avatar from one clip to the next: one for each kind of place where avatars stand.</summary>
public static class Controllers
{
    private const string Motion = "MotionFrame";
    private const float Quick = 0.1f, Soft = 0.3f;

    /// <summary>Returns to rest when a motion stops. A gesture is shown once; a dance goes on until something else is chosen.</summary>
    private static readonly AnimatorTransition stop = new("Idle", "Motion", Soft) { AtStop = true };

    /// <summary>Repeats the motion, since dancers in a contest go on posing while they are judged.</summary>
    private static readonly AnimatorTransition again = stop with { To = "Motion" };

    private static readonly string[] soloPoses = ["emotion_wave", "dialog_cheer", "win_1", "idle_2"], duoDances = ["stage_groove", "stage_bounce", "dance_basic_2"];

    /// <summary>Gestures that people on the street make by themselves.</summary>
    private static readonly string[] streetPoses = ["emotion_wave", "hop", "clap", "win_2", "emotion_heart"];

    /// <summary>Gestures of people who stand on the street, when somebody asks them for a heart.</summary>
    private static readonly string[] thanks = ["emotion_heart", "emotion_wave", "emotion_bow", "clap", "hop"];

    /// <summary>Gestures of people who sit on the street, when somebody asks them for a heart.</summary>
    private static readonly string[] seatedThanks = ["street_sit_wave", "street_sit_heart"];

    /// <summary>Names that stand for clips which the game chooses.</summary>
    public static readonly string[] Slots = [Motion, "PuzzleSkill", "MMotionA", "MMotionB", "MMotionC", "AnimFrame", "ReadyA", "LoopA", "ReadyB", "LoopB"];

    public static IReadOnlyDictionary<string, AnimatorController> All { get; } = new Dictionary<string, AnimatorController>
    {
        ["ac_PuzzleAvatar"] = Puzzle(),
        ["ac_PuzzleFailAvatar"] = Make(
            [new("Idle", "plead"), .. Numbered("Fail", "fail_", 5), new("Relief", "clap")],
            [On("restart", "Relief", Quick), .. Enumerable.Range(1, 5).Select(static i => When("State", i, $"Fail{i}", "Idle"))]),
        ["ac_PuzzleWinningFxAvatar"] = Make(
            [
                new("Idle", "idle_1"), .. Numbered("Win", "win_", 3), .. Numbered("Lose", "lose_", 3),
                new("Strike", "strike"), new("Pose", "result"), new("Cheer", "triumph"), new("Fall", "ko"), new("Floored", "ko_rest"), new("Flee", "street_run"),
            ],
            [On("strike", "Strike", Quick), End("Strike", "Pose"), End("Pose", "Cheer"), On("fall", "Fall", Quick), End("Fall", "Floored"),
                On("flee", "Flee", Quick), .. Enumerable.Range(1, 3).SelectMany(static i => (AnimatorTransition[])
            [
                On("winning", $"Win{i}") with { When = new() { ["state"] = i - 1 } },
                On("losing", $"Lose{i}") with { When = new() { ["state"] = i - 1 } },
            ])]),
        ["ac_MainMenuAvatar"] = Make(
            [new("Idle", "idle_1"), new("Look", "idle_2"), new("Jump", "jump"), new("Motion", Motion)],
            [On("Idle", "Idle"), On("Jump", "Jump", Quick), On("avatar_motion", "Motion"), End("Idle", "Look"), End("Look", "Idle"), End("Jump", "Idle"), End("Motion", "Idle")]),
        ["ac_WardrobeAvatar"] = Wardrobe(),
        ["ac_BasicAvatar"] = Calm("idle_1"),
        ["ac_EventTowerAvatar"] = Calm("idle_1"),
        ["ac_StyleShopNPCAvatar"] = Calm("dialog_idle"),
        ["ac_BattleRoyalAvatar"] = Calm("idle_1"),
        ["ac_LauncherCreateAvatar"] = Cheering("Select", "win_2"),
        ["ac_LicenseCenterAvatar"] = Cheering("Falldown", "land"),
        ["ac_QuestAvatar"] = Cheering("Reward", "clap"),
        ["ac_SupportPackNPCAvatar"] = Calm("dialog_talk"),
        ["ac_SecretBoxAvatar"] = Cheering("Open", "leap"),
        ["ac_ContestAvatar"] = Make(
            [new("Idle", "idle_1"), new("Motion", Motion), new("Win", "win_1"), new("Lose", "lose_1")],
            [On("exit", "Idle"), On("win", "Win"), On("lose", "Lose"), On("avatar_motion", "Motion"), again]),
        ["ac_ContestResultAvatar"] = Make(
            [new("Idle", "idle_1"), new("Low", "lose_1"), new("Middle", "win_2"), new("High", "triumph")],
            [On("idle", "Idle"), On("low", "Low"), On("middle", "Middle"), On("high", "High")]),
        ["ac_RankingAvatar"] = Make(
            [new("Idle", "idle_1"), new("Experience", "win_1"), new("Fashion", "win_2"), new("Battle", "win_3"), new("Reward", "dialog_cheer")],
            [On("exp", "Experience"), On("fp", "Fashion"), On("bp", "Battle"), On("Reward", "Reward"), End("Reward", "Idle")]),
        ["ac_FriendAvatar"] = Make(
            [new("Idle", "idle_1"), .. Named("Solo", soloPoses), .. Named("Duo", duoDances)],
            [.. Chosen("Solo", soloPoses), .. Chosen("Duo", duoDances), .. soloPoses.Select(static (_, i) => End($"Solo{i}", "Idle"))]),
        ["ac_StreetPlayerAvatar"] = Make(
            [new("Idle", "idle_1"), new("Run", "street_run"), .. Named("Motion", streetPoses)],
            [On("Idle", "Idle"), On("Run", "Run", Quick), .. Chosen("Motion", streetPoses, "MotionIdx"), .. streetPoses.Select(static (_, i) => End($"Motion{i}", "Idle"))]),
        ["ac_StreetOtherAvatar"] = Make(
            [new("Idle", "idle_1"), new("Sit", "street_sit"), new("Motion", Motion), .. Named("Heart", thanks), .. Named("SitMotion_", seatedThanks)],
            [
                On("Idle", "Idle"), On("Sit", "Sit"), On("avatar_motion", "Motion"), End("Motion", "Idle"),
                .. thanks.Select(static (_, i) => On("HeartMotion", $"Heart{i}") with { When = new() { ["HeartMotion"] = i } }), .. thanks.Select(static (_, i) => End($"Heart{i}", "Idle")),
                .. seatedThanks.Select(static (_, i) => On("SitMotion", $"SitMotion_{i}") with { When = new() { ["SitMotion"] = i } }),
                .. seatedThanks.Select(static (_, i) => End($"SitMotion_{i}", "Sit")),
            ]),
        ["ac_StreetVendorAvatar"] = Cheering("dinga", "dialog_cheer"),
        ["ac_WorldBossAvatar"] = Make([new("Idle", "boss_pose"), new("Anim", "AnimFrame")], [On("UI", "Anim")]),
        ["ac_StoryAvatar"] = Make(
            [new("Idle", "dialog_idle"), new("ReadyA", "ReadyA"), new("LoopA", "LoopA"), new("ReadyB", "ReadyB"), new("LoopB", "LoopB")],
            [On("EnterA", "ReadyA"), On("EnterB", "ReadyB"), End("ReadyA", "LoopA"), End("ReadyB", "LoopB")]),
    };

    /// <summary>Each controller has a bundle to itself, named like it.</summary>
    public static IEnumerable<BodySource> Sources() =>
        All.Select(static controller => new BodySource(controller.Key.ToLowerInvariant(), ["src/AssetBuilder/Dances"], bundle =>
            bundle.AddText(controller.Key, JsonSerializer.Serialize(controller.Value))));

    /// <summary>
    /// The dancer beside the board, who dances three clips in a row. When the third ends, the game chooses three others; until they are
    /// there, the dancer moves to the beat. Reactions to the play end in the same way.
    /// </summary>
    private static AnimatorController Puzzle()
    {
        string[] dances = ["DanceA", "DanceB", "DanceC", "Groove"];
        (string Trigger, string Clip)[] answers = [("Hop", "hop"), ("Clap", "clap"), ("Leap", "leap"), ("Worry", "worry"), ("PerfSkill", "PuzzleSkill")];
        // Clips by the place in a battle royal, from proud to crushed.
        string[] places = ["win_1", "win_2", "worry", "fail_5"];
        return Make(
        [
            new("Idle", "idle_1"), new("DanceA", "MMotionA"), new("DanceB", "MMotionB"), new("DanceC", "MMotionC"), new("Groove", "stage_groove"),
            .. answers.Select(static answer => new AnimatorState(answer.Trigger, answer.Clip)),
            new("Result", "result"), new("Triumph", "triumph"), new("Plead", "plead"), new("Defeat", "defeat"), new("Ko", "ko"), new("Floored", "ko_rest"),
            .. Named("Place", places),
        ],
        [
            On("Restart", "Idle"), On("Result", "Result", Quick), On("Triumph", "Triumph"), On("Plead", "Plead", Soft), On("NpcDefeat", "Defeat", Soft), On("NpcKo", "Ko", Quick),
            .. Chosen("Place", places, "BattleResult"),
            .. answers.SelectMany(answer => dances.Select(dance => On(answer.Trigger, answer.Trigger, Quick) with { From = dance })),
            // A skill doesn't wait for the end of a smaller reaction.
            .. answers[..^1].Select(static answer => On("PerfSkill", "PerfSkill", Quick) with { From = answer.Trigger }),
            .. dances.Prepend("Idle").Select(static state => On("Enter", "DanceA", Soft) with { From = state }),
            End("DanceA", "DanceB"), End("DanceB", "DanceC"), End("DanceC", "Groove"), End("Result", "Triumph"), End("Ko", "Floored"),
            .. answers.Select(static answer => End(answer.Trigger, "Groove")),
            // Older games send no trigger after a reaction, so the groove leads back to the dance by itself.
            End("Groove", "DanceA"),
        ]);
    }

    private static AnimatorController Wardrobe()
    {
        (string State, string Clip, string[] Triggers)[] groups =
        [
            ("Hair", "try_hair", ["clothes_face", "clothes_hair", "clothes_hairAcc", "clothes_faceAcc", "clothes_ambient"]),
            ("Back", "try_back", ["clothes_backAcc"]),
            ("Top", "try_top", ["clothes_jacket"]),
            ("Bottom", "try_bottom", ["clothes_pants", "clothes_set"]),
            ("Hand", "try_hand", ["clothes_glove", "clothes_handsAcc", "clothes_htail"]),
            ("Shose", "try_shoes", ["clothes_shose", "clothes_hosiery"]),
        ];
        return Make(
            [new("Idle", "idle_1"), new("Look", "idle_2"), .. groups.Select(static group => new AnimatorState(group.State, group.Clip)), new("Motion", Motion)],
            [
                .. groups.SelectMany(static group => group.Triggers.Select(trigger => On(trigger, group.State))),
                On("avatar_motion", "Motion"),
                .. groups.Select(static group => End(group.State, "Idle")),
                End("Idle", "Look"), End("Look", "Idle"), stop,
            ]);
    }

    private static AnimatorController Calm(string clip) => Make(
        [new("Idle", clip), new("Motion", Motion)], [On("avatar_motion", "Motion"), On("Idle", "Idle"), stop]);

    private static AnimatorController Cheering(string trigger, string clip) => Make(
        [new("Idle", "dialog_idle"), new("Cheer", clip), new("Motion", Motion)], [On(trigger, "Cheer"), On("avatar_motion", "Motion"), End("Cheer", "Idle"), stop]);

    private static AnimatorController Make(AnimatorState[] states, AnimatorTransition[] transitions) => new()
    {
        States = states,
        Transitions = transitions,
        Triggers = [.. transitions.Select(static way => way.Trigger).OfType<string>().Distinct()],
    };

    private static IEnumerable<AnimatorState> Numbered(string name, string clip, int count) =>
        Enumerable.Range(1, count).Select(i => new AnimatorState(name + i, clip + i));

    /// <summary>A state for each clip, with a number from 0 on.</summary>
    private static IEnumerable<AnimatorState> Named(string name, string[] clips) => clips.Select((clip, i) => new AnimatorState(name + i, clip));

    /// <summary>The transitions to numbered states. They start with a trigger of the states' name, and a number chooses between them.</summary>
    private static IEnumerable<AnimatorTransition> Chosen(string name, string[] clips, string number = "Motion") =>
        clips.Select((_, i) => On(name, name + i) with { When = new() { [number] = i } });

    private static AnimatorTransition On(string trigger, string to, float fade = 0.15f) => new(to, Fade: fade) { Trigger = trigger };

    private static AnimatorTransition When(string number, int value, string to, string from) => new(to, from) { When = new() { [number] = value } };

    private static AnimatorTransition End(string from, string to) => new(to, from, Soft, AtEnd: true);
}
