using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Dances;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Moments out of the dances, for photographs.</summary>
internal static class Posing
{
    private const int perBeat = 16;

    /// <param name="folder">The folder of the dances.</param>
    public static Pose[] Dance(string folder, string name)
    {
        var file = Directory.EnumerateFiles(folder, name + ".txt", SearchOption.AllDirectories).Single();
        return DanceClips.Frames(DanceFile.Read(file), perBeat);
    }

    public static Pose Moment(string folder, string name, float beat)
    {
        var frames = Dance(folder, name);
        return frames[Math.Min((int)(beat * perBeat), frames.Length - 1)];
    }

    /// <summary>Where each bone takes what hangs on it.</summary>
    public static Matrix4x4[] Bones(Pose pose) => Bones(PoseSolver.Solve(pose));

    /// <inheritdoc cref="Bones(Pose)"/>
    public static Matrix4x4[] Bones(BonePlace[] places) => [.. places.Select(static (place, bone) =>
        Matrix4x4.CreateTranslation(-Skeleton.Joint((Bone)bone)) * Matrix4x4.CreateFromQuaternion(place.Turn) * Matrix4x4.CreateTranslation(place.At))];
}
