/*
 * Tests the shipped clips, controllers and films, and the reader of dance files. Clips takes the
 * list of clips from the game's own tables, and Open finds the bundles beside the test program.
 * For the checks of movement, Pose works out where the bones are in a frame, and Watch compares
 * that frame with the one before it and hands faults to a list, so that one run reports them
 * together. Films are sampled in small steps of time instead, and mistakes in dance files are
 * provoked with short temporary files.
 */
using System.Numerics;
using System.Text.Json;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;

namespace GameLib.Tests;

/// <summary>Checks every clip that ships for faults that would spoil a dance, and that every clip the game asks for exists.</summary>
public class DancesTests
{
    /// <summary>
    /// Must stay above the skeleton: static fields are set in the order of the text, and opening
    /// the skeleton's bundle needs this path.
    /// </summary>
    private static readonly string folder = Path.Combine(AppContext.BaseDirectory, "bundles");
    private static readonly RigSkeleton skeleton = Bundle.Open(Path.Combine(folder, "avatar_body")).Load<RigSkeleton>("avatar")!;

    /// <summary>The cores of head and chest, as ellipsoids. A hand that lies on the body stays outside of them; one inside has gone through the body.</summary>
    private static readonly (string Bone, Vector3 Middle, Vector3 Size)[] flesh =
        [("Head", new(0, 0.120f, 0), new(0.115f, 0.125f, 0.115f)), ("Chest", new(0, 0, 0), new(0.090f, 0.130f, 0.070f))];

    /// <summary>The round ends and the middle of a shoe's sole, seen from the ankle, and half its width.</summary>
    private static readonly (Vector3 Place, float Half)[] sole = [(new(0, -0.08f, -0.033f), 0.040f), (new(0, -0.08f, 0.025f), 0.043f), (new(0, -0.08f, 0.083f), 0.047f)];

    /// <summary>
    /// Several clips may share a bundle, so Distinct keeps a bundle from being tested more than
    /// once.
    /// </summary>
    public static TheoryData<string> Bundles => new(Clips().Select(static clip => clip.Bundle).Distinct());

    [Theory]
    [MemberData(nameof(Bundles))]
    public void DancersKeepTheirFeetOnTheFloorAndTheirHandsToThemselves(string bundle)
    {
        var faults = new List<string>();
        foreach (var name in Clips().Where(clip => clip.Bundle == bundle).Select(static clip => clip.Name)) Watch(Open(bundle).Load<MotionClip>(name)!, faults);

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));
    }

    [Theory]
    [InlineData("beats")]
    [InlineData("groove")]
    [InlineData("feet")]
    [InlineData("hips")]
    [InlineData("chest")]
    [InlineData("head")]
    [InlineData("left")]
    [InlineData("right")]
    [InlineData("face")]
    public void APartThatADanceLeavesOutIsNamed(string missing)
    {
        (string Part, string Word)[] row = [("feet", "wide"), ("hips", "mid"), ("chest", "mid"), ("head", "mid"), ("left", "hip"), ("right", "hip"), ("face", "Smile")];
        // Without hips, for example, the file has the heading "beat feet chest head left right
        // face" and the row "0 wide mid mid hip hip Smile". For beats and groove the columns stay
        // complete, and their own line is left empty.
        var kept = row.Where(cell => cell.Part != missing).ToArray();
        string[] lines = [missing == "beats" ? "" : "beats 4", missing == "groove" ? "" : "groove .02",
            $"beat {string.Join(' ', kept.Select(static cell => cell.Part))}", $"0 {string.Join(' ', kept.Select(static cell => cell.Word))}"];
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllLines(file, lines);
            var mistake = Assert.Throws<SourceException>(() => DanceFile.Read(file)).Message;
            Assert.Contains(Path.GetFileName(file), mistake);
            Assert.EndsWith($"needs {missing}", mistake);
        }
        finally
        {
            File.Delete(file);
        }
    }

    /// <summary>A comma could be taken for a thousands separator, so that 1,5 would count as fifteen.</summary>
    [Fact]
    public void ADecimalCommaIsRefused()
    {
        var file = Path.GetTempFileName();
        try
        {
            File.WriteAllText(file, "beats 4\ngroove 1,5");
            Assert.EndsWith("(2): error CONTENT: 1,5 is no number, such as 1.5", Assert.Throws<SourceException>(() => DanceFile.Read(file)).Message);
        }
        finally
        {
            File.Delete(file);
        }
    }

    [Fact]
    public void ControllersAndTablesNameClipsThatExist()
    {
        var clips = Clips().Select(static clip => clip.Name).ToArray();

        // Loading gives null for a name that the bundle doesn't hold, so this finds rows of the
        // table without a clip behind them.
        Assert.Empty(Clips().Where(static clip => Open(clip.Bundle).Load<MotionClip>(clip.Name) == null).Select(static clip => clip.Name));
        Assert.Empty(Rows("avatar_motion", "tableAvatarMotion").Select(static row => row.GetProperty("partsName").GetString()).Except(clips));
        // A state may also name one of the slots, which aren't clips in the table.
        Assert.Empty(Controllers.All.SelectMany(static controller => controller.Value.States).Select(static state => state.Clip).Except(clips).Except(Controllers.Slots));
        foreach (var (name, controller) in Controllers.All)
        {
            // A transition may have no From. Its To is then taken twice, so that no null turns up
            // among the names of missing states.
            Assert.Empty(controller.Transitions.SelectMany(static way => new[] { way.To, way.From ?? way.To })
                .Except(controller.States.Select(static state => state.Name)).Select(state => $"{name}: {state}"));
        }
    }

    [Fact]
    public void TwoWhoWaitInDifferentWaysDontBlinkTogether()
    {
        var (one, other) = (Blinks("idle_1"), Blinks("idle_2"));

        // Without these two checks, a dance that has lost its blinks would pass, since nothing
        // overlaps with an empty list.
        Assert.NotEmpty(one);
        Assert.NotEmpty(other);
        Assert.Empty(one.Intersect(other));

        // Both dances repeat themselves after this many beats.
        static int[] Blinks(string name)
        {
            const int beats = 16;
            var dance = DanceFile.Read(Path.Combine(ContentBuild.FindRoot(), "assets", "dances", "anim_avatar", name + ".txt"));
            // Frames are turned into beats and wrapped at the dance's own length: in a dance of 8
            // beats, beat 9.5 is read at 1.5. Thus both lists cover the same span and their frame
            // numbers can be compared.
            return [.. Enumerable.Range(0, beats * DanceClips.FramesPerBeat).Where(frame => dance.At(frame / (float)DanceClips.FramesPerBeat % dance.Beats).Face == Expression.Blink)];
        }
    }

    [Fact]
    public void NobodyStandsStillAtTheEndOfAClip()
    {
        // A clip that doesn't loop holds nothing more once it is over, so a state that plays one
        // needs a transition of its own that leaves at the end. One without a From doesn't count
        // here.
        var ending = Clips().Where(static clip => !Open(clip.Bundle).Load<MotionClip>(clip.Name)!.IsLooping).Select(static clip => clip.Name).ToHashSet();

        // This clip may come to its end, since the film after a lost play ends sooner.
        Assert.Equal(["ac_PuzzleFailAvatar: Relief"], Controllers.All.SelectMany(pair => pair.Value.States
            .Where(state => ending.Contains(state.Clip) && !Array.Exists(pair.Value.Transitions, way => way.From == state.Name && way.AtEnd)).Select(state => $"{pair.Key}: {state.Name}")));
    }

    /// <summary>At a certain moment of each film the game does something, so the film must last until then. It must not last much longer.</summary>
    [Theory]
    [InlineData("tml_puzzle_dance_time", 10, 10)]
    [InlineData("tml_puzzle_gameover", 2, 4)]
    [InlineData("tml_puzzle_npcbattle_intro", 3, 5)]
    [InlineData("tml_puzzle_npcbattle_ko", 4.2f, 7)]
    [InlineData("tml_pvp_winning", 4.5f, 5)]
    [InlineData("tml_battleroyale_intro", 4, 5)]
    [InlineData("tml_battleroyale_winner", 9.7f, 12)]
    [InlineData("tml_master_token_obtain", 6, 9)]
    [InlineData("tml_master_token_extort", 6, 9)]
    [InlineData("tml_upgrade_confirm", 7, 10)]
    [InlineData("tml_DancerUpgrade", 7, 9)]
    public void FilmsLastAsLongAsThePlayNeedsThem(string name, float shortest, float longest)
    {
        // Bundles are named in lower case, while the film inside keeps its capitals:
        // tml_DancerUpgrade lies in tml_dancerupgrade.
        var film = Timeline.Parse(Open(name.ToLowerInvariant()).Load<string>(name)!)!;

        // The hundredth of a second allows for rounding, so a film that must last exactly 10
        // seconds may have 9.99 to 10.01.
        Assert.InRange(film.Length, shortest - 0.01f, longest + 0.01f);
        Assert.Contains(film.Tracks, static track => track.Name == "Fx_Avatar_1");
        var motions = film.Tracks.SelectMany(static track => track.Clips).OfType<PoseClip>().Select(static clip => clip.Motion);
        // Only the film of dance time uses the player's own dances.
        string[] own = name == "tml_puzzle_dance_time" ? ["dance_slot_1", "dance_slot_2", "dance_slot_3"] : [];
        Assert.Empty(motions.Except(own).Except(Clips().Select(static clip => clip.Name)));
    }

    /// <summary>In a film, whoever stands still is seen with both hands or not at all, also in a wide window.</summary>
    [Theory]
    [InlineData("tml_puzzle_npcbattle_intro")]
    [InlineData("tml_puzzle_npcbattle_ko")]
    [InlineData("tml_battleroyale_intro")]
    [InlineData("tml_master_token_extort")]
    public void NobodyIsCutOffByTheEdgeOfAFilm(string name)
    {
        // How far an ordinary and a wide window show to each side, for each metre of distance from the camera; and how far arms and trunk reach.
        const float ordinary = 0.49f, wide = 0.64f, arms = 0.5f, trunk = 0.2f;
        var film = Timeline.Parse(Open(name.ToLowerInvariant()).Load<string>(name)!)!;
        // The && binds more tightly than the ||. Tracks of avatars are taken whatever they hold,
        // but Royal_ tracks just when their first clip is a move.
        var performers = film.Tracks.Where(static track => track.Name.StartsWith("Fx_Avatar_") || track.Name.StartsWith("Royal_") && track.Clips[0] is MoveClip);
        var faults = new List<string>();
        foreach (var performer in performers)
        {
            for (var time = 0f; time < film.Length; time += 0.05f)
            {
                // Whoever has moved by the next step is walking in or out, and may cross the edge.
                if (Place(performer, time) != Place(performer, time + 0.05f)) continue;
                var away = Place(film.Tracks.First(static track => track.Name == "Eye"), time) - Place(performer, time);
                foreach (var share in (float[])[ordinary, wide])
                {
                    // The Y of these vectors holds Z, the distance to the camera. At 4 m an
                    // ordinary window shows 1.96 m to each side. A performer 1.9 m aside has -0.06
                    // and is cut off; at 1.7 m (-0.26) the whole figure is seen, and at 2.5 m
                    // (0.54) nothing of it.
                    var beyond = MathF.Abs(away.X) - away.Y * share;
                    if (beyond > -trunk && beyond < arms) faults.Add($"{performer.Name} at {time:0.00} s, {beyond:0.00} m beyond the edge");
                }
            }
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults));

        // Goes through the moves that have begun, in the order of the track, so the last one
        // decides. A move without a curve for X or Z leaves that value as the earlier moves set
        // it, and before the first move the place is zero.
        static Vector2 Place(Track track, float time)
        {
            var place = default(Vector2);
            foreach (var clip in track.Clips.OfType<MoveClip>().Where(clip => clip.Start <= time))
                place = new(clip.X?.At(time - clip.Start) ?? place.X, clip.Z?.At(time - clip.Start) ?? place.Y);
            return place;
        }
    }

    private static (string Bundle, string Name)[] Clips() =>
        [.. Rows("avataranim", "tableAvatarAnimation").Select(static row => (row.GetProperty("assetID").GetString()!, row.GetProperty("resName").GetString()!))];

    /// <summary>
    /// A table is stored as JSON text in the bundle game_data, with its rows in an array under the
    /// name of the list.
    /// </summary>
    private static IEnumerable<JsonElement> Rows(string table, string list) =>
        JsonDocument.Parse(Open("game_data").Load<string>(table)!).RootElement.GetProperty(list).EnumerateArray();

    private static Bundle Open(string name) => Bundle.Open(Path.Combine(folder, name));

    /// <summary>How far one shoe may get into the other in passing, in metres.</summary>
    private const float Touch = 0.012f;

    /// <summary>
    /// Adds a fault for each broken rule in a frame. Lengths are in metres and angles in degrees.
    /// The limits for sliding, leaping and jerking hold from one frame to the next, so they depend
    /// on the frame rate of the clips.
    /// </summary>
    private static void Watch(MotionClip clip, List<string> faults)
    {
        const float floor = 0.004f, slide = 0.009f, twist = 80, leap = 0.32f, kneeling = 0.07f, lying = 0.12f;
        var chest = flesh[1];
        // A looping clip is compared with its own last frame first, so that a jump at the seam is
        // found too. Any other clip starts against itself, where nothing can have moved.
        var before = Pose(clip, clip.IsLooping ? clip.FrameCount - 1 : 0);
        for (var frame = 0; frame < clip.FrameCount; frame++)
        {
            var now = Pose(clip, frame);
            // While the whole body turns, the toes have to sweep over the floor, so sliding isn't
            // counted then.
            var isTurning = Degrees(now["Bip01"].Turn, before["Bip01"].Turn) > 1;
            foreach (var side in (string[])["L", "R"])
            {
                // The tip of the sole, 8 cm below the ankle and 11.8 cm in front of it, carried
                // along by the foot.
                var (toe, toeBefore) = (At(now["Foot" + side], new(0, -0.08f, 0.118f)), At(before["Foot" + side], new(0, -0.08f, 0.118f)));
                if (toe.Y < -0.02f) Add($"foot {side} is under the floor");
                // The shin begins at the knee and the foot at the ankle. Someone who kneels has
                // both low; an ankle above 12 cm with the knee below 7 cm means that the shin
                // sticks up into the air.
                if (now["Shin" + side].Place.Y < kneeling && now["Foot" + side].Place.Y > lying) Add($"knee {side} is on the floor, and its shin isn't");
                // The toe must be down in both frames, or the landing and lifting of an ordinary
                // step would count as sliding.
                if (!isTurning && toe.Y < floor && toeBefore.Y < floor && Vector3.Distance(toe, toeBefore) > slide) Add($"foot {side} slides");
                var hand = now["Acc_Hands_" + side].Place;
                if (Vector3.Distance(hand, before["Acc_Hands_" + side].Place) > leap) Add($"hand {side} leaps");
                if (IsBetweenThighs(now, hand)) Add($"hand {side} hangs between the thighs");
                foreach (var egg in flesh)
                    if (IsIn(now[egg.Bone], egg, hand)) Add($"hand {side} is in {egg.Bone}");
            }
            // Looks at three points of the ponytail: where its bone Tail3 begins, and 9 and 18 cm
            // further down along it.
            foreach (var down in (float[])[0, 0.09f, 0.18f])
                if (IsIn(now[chest.Bone], chest, At(now["Tail3"], new(0, -down, 0)))) Add("the ponytail is in the chest");
            // Two frames in a row are needed, so shoes that brush past each other within one frame
            // are let through.
            if (AreMelting(now) && AreMelting(before)) Add("both shoes melt into one");
            // Turns include those of the parents, so a bone can also be reported because what it
            // hangs on has turned too fast.
            foreach (var (bone, place) in now)
                if (Degrees(place.Turn, before[bone].Turn) > twist) Add($"{bone} jerks");
            before = now;

            void Add(string fault) => faults.Add($"{clip.Name} {frame / (float)DanceClips.FramesPerBeat:0.00}: {fault}");
        }
    }

    /// <summary>
    /// Undoes the bone's place and turn, then divides by the half axes, which makes the ellipsoid a
    /// ball of radius 1. A hand 0.10 m in front of the head's middle gives 0.10 / 0.115 = 0.87 and
    /// is inside; at 0.12 m it gives 1.04 and is outside.
    /// </summary>
    private static bool IsIn((Vector3 Place, Quaternion Turn) bone, (string Bone, Vector3 Middle, Vector3 Size) egg, Vector3 place) =>
        ((Vector3.Transform(place - bone.Place, Quaternion.Conjugate(bone.Turn)) - egg.Middle) / egg.Size).Length() < 1;

    /// <summary>Whether a hand is between the thighs of somebody who squats or sits. Only then are both thighs nearly level.</summary>
    private static bool IsBetweenThighs(Dictionary<string, (Vector3 Place, Quaternion Turn)> pose, Vector3 hand)
    {
        const float level = 0.14f, top = 0.06f, knee = 0.03f;
        var (left, right) = (pose["ShinL"].Place, pose["ShinR"].Place);
        // The thigh starts at the hip and the shin at the knee. A hip more than 14 cm above its
        // knee means that this leg isn't bent enough.
        if (pose["ThighL"].Place.Y - left.Y > level || pose["ThighR"].Place.Y - right.Y > level) return false;
        var across = Vector3.Normalize(left - right);
        // Measured along the line from knee to knee, the hand must be over 3 cm inwards from both,
        // so knees less than 6 cm apart have no room for it. It must also be lower than 6 cm above
        // the lower knee.
        return hand.Y < MathF.Min(left.Y, right.Y) + top && Vector3.Dot(left - hand, across) > knee && Vector3.Dot(hand - right, across) > knee;
    }

    /// <summary>
    /// Compares the three circles of one sole with the three of the other. Two heels, for example,
    /// melt when their middles are nearer than 0.040 + 0.040 - 0.012 = 0.068 m.
    /// </summary>
    private static bool AreMelting(Dictionary<string, (Vector3 Place, Quaternion Turn)> pose) =>
        sole.Any(left => sole.Any(right => Vector3.Distance(At(pose["FootL"], left.Place), At(pose["FootR"], right.Place)) < left.Half + right.Half - Touch));

    private static Vector3 At((Vector3 Place, Quaternion Turn) bone, Vector3 place) => bone.Place + Vector3.Transform(place, bone.Turn);

    /// <summary>
    /// A quaternion and its negative are the same turn, hence Abs. Clamp keeps a product that
    /// rounding has pushed above 1 from giving NaN, which would pass every limit. A product of 0.5
    /// gives 2 * 60 = 120 degrees.
    /// </summary>
    private static float Degrees(Quaternion a, Quaternion b) => float.RadiansToDegrees(2 * MathF.Acos(Math.Clamp(MathF.Abs(Quaternion.Dot(a, b)), 0, 1)));

    /// <summary>
    /// Gives place and turn of the bones in the space of the whole body. Parents must come before
    /// their children in the skeleton, as a child looks up its parent's finished pose.
    /// </summary>
    private static Dictionary<string, (Vector3 Place, Quaternion Turn)> Pose(MotionClip clip, int frame)
    {
        var pose = new Dictionary<string, (Vector3 Place, Quaternion Turn)>();
        foreach (var bone in skeleton.Bones)
        {
            var track = Array.Find(clip.Tracks, track => track.Bone == bone.Name);
            // A bone without a track, or whose track has no places or no turns, keeps the resting
            // value for what is missing. Otherwise the list needs an entry for the frame.
            var (place, turn) = (track?.Places is { Length: > 0 } places ? places[frame] : bone.Place, track?.Turns is { Length: > 0 } turns ? turns[frame] : bone.Turn);
            if (bone.Parent >= 0)
            {
                var parent = pose[skeleton.Bones[bone.Parent].Name];
                (place, turn) = (At(parent, place), parent.Turn * turn);
            }
            pose[bone.Name] = (place, turn);
        }
        return pose;
    }
}
