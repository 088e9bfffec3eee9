using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Dances;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Moments out of the dances, for photographs.</summary>
internal static class Posing
{
    private const int PerBeat = 16;

    /// <summary>The poses in which hanging cloth bends most: sitting, squatting, and kneeling on either knee.</summary>
    public static IReadOnlyList<Matrix4x4[]> Deepest { get; } =
        [.. new[] { ("sit", "sit", 0.25f), ("wide", "down*4.5", 0), ("kneelL", "down*4.6", 0), ("kneelR", "down*4.6", 0) }.Select(static pose => Bones(Take(pose.Item1, pose.Item2, pose.Item3)))];

    /// <param name="folder">The folder of the dances.</param>
    public static Pose[] Dance(string folder, string name)
    {
        var file = Directory.EnumerateFiles(folder, name + ".txt", SearchOption.AllDirectories).SingleOrDefault() ?? throw new FileNotFoundException($"There is no dance {name}.txt in {folder}");
        return DanceClips.Frames(DanceFile.Read(file), PerBeat);
    }

    public static Pose Moment(string folder, string name, float beat)
    {
        var frames = Dance(folder, name);
        return frames[Math.Min((int)(beat * PerBeat), frames.Length - 1)];
    }

    private static Pose Take(string feet, string hips, float seat)
    {
        var (left, right) = Words.Feet(feet);
        return new Pose { Left = Words.Arm("down"), Right = Words.Arm("down"), FootL = left, FootR = right, Hips = Words.Hips(hips), Seat = seat };
    }

    /// <summary>For each bone the matrix that moves what hangs on it from its place at rest.</summary>
    public static Matrix4x4[] Bones(Pose pose) => Bones(PoseSolver.Solve(pose));

    /// <inheritdoc cref="Bones(Pose)"/>
    public static Matrix4x4[] Bones(BonePlace[] places) => [.. places.Select(static (place, bone) =>
        Matrix4x4.CreateTranslation(-Skeleton.Joint((Bone)bone)) * Matrix4x4.CreateFromQuaternion(place.Turn) * Matrix4x4.CreateTranslation(place.At))];
}
