using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;

namespace GameLib.Tests;

/// <summary>
/// Checks the hands in all dances. Where a word of the dance names a part of the body, the hand must be there, however the dancer leans;
/// and hands that are to meet must do so.
/// </summary>
public class HandsTests
{
    /// <summary>How far a hand may be from the place that it touches, in metres: hands are thick, and hair and cloth lie below them.</summary>
    private const float Near = 0.060f;

    /// <summary>How near to the middle of an eye a hand covers it, in metres.</summary>
    private const float Eye = 0.030f;

    /// <summary>How near the middles of both hands may come to each other, in metres. Any nearer, one has gone through the other.</summary>
    private const float Through = 0.020f;

    /// <summary>The places on the left side of a resting body that the words stand for: on the skin, or on the hair over it.</summary>
    private static readonly Dictionary<string, (Bone Bone, Vector3 Place)> spots = new()
    {
        ["cheek"] = (Bone.Head, new(0.085f, 1.095f, 0.060f)),
        ["eyes"] = (Bone.Head, new(0.050f, 1.157f, 0.100f)),
        ["nose"] = (Bone.Head, new(0, 1.115f, 0.115f)),
        ["kiss"] = (Bone.Head, new(0, 1.090f, 0.102f)),
        ["chin"] = (Bone.Head, new(0, 1.065f, 0.090f)),
        ["draw"] = (Bone.Head, new(0.080f, 1.080f, 0.070f)),
        ["ear"] = (Bone.Head, new(0.160f, 1.150f, 0.030f)),
        ["salute"] = (Bone.Head, new(0.090f, 1.200f, 0.140f)),
        ["wipe"] = (Bone.Head, new(0.050f, 1.205f, 0.150f)),
        ["hair"] = (Bone.Head, new(0.150f, 1.230f, 0.060f)),
        ["chest"] = (Bone.Chest, new(0, 0.870f, 0.075f)),
        ["belly"] = (Bone.Chest, new(0.040f, 0.790f, 0.070f)),
        ["hip"] = (Bone.Bip01, new(0.100f, 0.705f, 0.010f)),
        ["pat"] = (Bone.Bip01, new(0.110f, 0.640f, 0.010f)),
    };

    /// <summary>The words for hands that meet, and how near they then are. Those of a heart touch with bent fingers.</summary>
    private static readonly Dictionary<string, float> pairs = new() { ["clap"] = 0.050f, ["plead"] = 0.050f, ["pleadUp"] = 0.050f, ["heart"] = 0.110f };

    private static readonly string folder = Path.Combine(ContentBuild.FindRoot(), "assets", "dances");

    [Fact]
    public void HandsAreWhereTheWordsSay()
    {
        var faults = new List<string>();
        foreach (var dance in Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal).Select(DanceFile.Read))
        {
            for (var beat = 0f; beat < dance.Beats; beat += 1f / DanceClips.FramesPerBeat)
            {
                var places = PoseSolver.SolveBody(dance.At(beat));
                if (Gap(places) < Through) faults.Add($"{dance.Name} {beat:0.00}: one hand goes through the other");
            }
            foreach (var (beat, word, isLeft) in Held(dance, dance.Left).Select(static held => (held.Beat, held.Word, true))
                .Concat(Held(dance, dance.Right).Select(static held => (held.Beat, held.Word, false))))
            {
                var places = PoseSolver.SolveBody(dance.At(beat));
                if (pairs.TryGetValue(word, out var together) && Held(dance, isLeft ? dance.Right : dance.Left).Contains((beat, word)) && Gap(places) > together) Add("the hands don't meet");
                if (!spots.TryGetValue(word, out var spot)) continue;
                var (wrist, tips) = Hand(places, isLeft, spot.Bone);
                if (isLeft ? Distance(spot.Place, wrist, tips) > Near : Distance(Skeleton.Mirrored(spot.Place), wrist, tips) > Near) Add("the hand is elsewhere");
                if (spot.Bone == Bone.Head && word != "eyes" && MathF.Min(FromEye(1), FromEye(-1)) < Eye) Add("the hand covers an eye");

                void Add(string fault) => faults.Add($"{dance.Name} {beat:0.00}, {(isLeft ? "left" : "right")} {word}: {fault}");
                float FromEye(int side) => Distance(new(0.050f * side, 1.157f, 0), wrist with { Z = 0 }, tips with { Z = 0 });
            }
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults.Prepend($"{faults.Count}").Take(40)));
    }

    /// <summary>The beats at which an arm reaches the place of each word, and at which it leaves it.</summary>
    private static List<(float Beat, string Word)> Held(Dance dance, Column<Arm> column)
    {
        var held = new List<(float, string)>();
        for (var i = 0; i < column.Keys.Count; i++)
        {
            var (key, next) = (column.Keys[i], i + 1 < column.Keys.Count ? column.Keys[i + 1] : column.Keys[0] with { Beat = dance.Beats + (dance.IsLooping ? column.Keys[0].Beat : 100) });
            var word = Words.Arms.First(arm => arm.Value == key.Value).Key;
            var late = column.Keys[0].Pace.Late;
            held.Add((key.Beat + late, word));
            var leaving = MathF.Min(next.Beat - MathF.Min(next.Pace.Length, next.Beat - key.Beat) + late, dance.Beats);
            if (leaving > key.Beat + late) held.Add((leaving, word));
        }
        return held;
    }

    /// <summary>Where the wrist and the finger tips are, seen from a bone at rest.</summary>
    private static (Vector3 Wrist, Vector3 Tips) Hand(BonePlace[] places, bool isLeft, Bone seenFrom)
    {
        var hand = isLeft ? Bone.HandL : Bone.HandR;
        var along = isLeft ? Skeleton.ArmDirection : Skeleton.Mirrored(Skeleton.ArmDirection);
        return (At(0.015f), At(0.095f));

        Vector3 At(float way) => places[(int)seenFrom].Rest(seenFrom, places[(int)hand].Carry(hand, Skeleton.Joint(hand) + along * way));
    }

    private static float Gap(BonePlace[] places)
    {
        var (left, right) = (Hand(places, isLeft: true, Bone.Chest), Hand(places, isLeft: false, Bone.Chest));
        return Enumerable.Range(0, 9).Min(i => Distance(Vector3.Lerp(left.Wrist, left.Tips, i / 8f), right.Wrist, right.Tips));
    }

    private static float Distance(Vector3 place, Vector3 from, Vector3 to) =>
        Vector3.Distance(place, Vector3.Lerp(from, to, Math.Clamp(Vector3.Dot(place - from, to - from) / (to - from).LengthSquared(), 0, 1)));
}
