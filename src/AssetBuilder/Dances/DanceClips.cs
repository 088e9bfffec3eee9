using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Build;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Dances;

/// <summary>Turns dances into the clips that the game plays. Each clip is in the bundle named like the folder of its dance.</summary>
public static class DanceClips
{
    public const int FramesPerBeat = 16;

    /// <summary>The pace of dances without music, and of those danced once.</summary>
    private const float BeatsPerSecond = 2;

    /// <summary>The swinging of hair and skirts needs smaller steps than the clips have.</summary>
    private const int StepsPerFrame = 2;

    public static IEnumerable<BodySource> All(string folder) =>
    [
        new("avatar_body", ["src/AssetBuilder/Dances", "src/AssetBuilder/Bodies", "assets/dances"], static bundle => bundle.AddSkeleton("avatar", BodySkeleton.Make())),
        .. Directory.EnumerateFiles(folder, "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(static file => new BodySource(Path.GetFileName(Path.GetDirectoryName(file)!), ["src/AssetBuilder/Dances", "src/AssetBuilder/Bodies", "assets/dances"], bundle =>
            {
                var clip = Make(DanceFile.Read(file));
                bundle.AddClip(clip.Name, clip);
            })),
    ];

    public static MotionClip Make(Dance dance)
    {
        var frames = Frames(dance, FramesPerBeat * StepsPerFrame).Where((_, index) => index % StepsPerFrame == 0).ToArray();
        var places = PoseSolver.Solve(frames, dance.IsLooping);
        return new MotionClip(dance.Name, frames.Length, FramesPerBeat * BeatsPerSecond)
        {
            Beats = dance.IsLooping ? dance.Beats : 0,
            IsLooping = dance.IsLooping,
            Tracks = [.. Enum.GetValues<Bone>().Where(static bone => Skeleton.Limb(bone) == null).Select(bone => Track(bone, places, frames))],
            Events = [.. dance.Events.Select(static moment => new MotionEvent(moment.Beat * FramesPerBeat, moment.Name))],
            Switches =
            [.. new[]
            {
                Switches(frames, BodySwitch.Face, static pose => (ushort)pose.Face),
                Switches(frames, BodySwitch.LeftHand, static pose => (ushort)pose.Left.Shape),
                Switches(frames, BodySwitch.RightHand, static pose => (ushort)pose.Right.Shape),
                Switches(frames, BodySwitch.EmptyHands, static pose => pose.HasEmptyHands ? (ushort)1 : (ushort)0),
            }.SelectMany(static keys => keys).OrderBy(static key => key.Frame)],
        };
    }

    /// <summary>All poses of a dance with its hair and skirt swinging. If it doesn't loop, its very last pose is included.</summary>
    public static Pose[] Frames(Dance dance, int perBeat)
    {
        var frames = new Pose[(int)MathF.Round(dance.Beats * perBeat) + (dance.IsLooping ? 0 : 1)];
        for (var i = 0; i < frames.Length; i++) frames[i] = dance.At(i / (float)perBeat);
        new Swing(frames, perBeat * BeatsPerSecond).Run(dance.IsLooping);
        HairWay.Make(frames, perBeat * BeatsPerSecond, dance.IsLooping);
        return frames;
    }

    private static BoneTrack Track(Bone bone, BonePlace[][] places, Pose[] frames)
    {
        var parent = Skeleton.Parent(bone);
        var turns = new Quaternion[places.Length];
        var ways = new Vector3[places.Length];
        for (var i = 0; i < places.Length; i++)
        {
            var (place, above) = (places[i][(int)bone], parent is { } named ? places[i][(int)named] : new BonePlace(Quaternion.Identity, Vector3.Zero));
            var back = Quaternion.Conjugate(above.Turn);
            turns[i] = back * place.Turn;
            if (i > 0 && Quaternion.Dot(turns[i], turns[i - 1]) < 0) turns[i] = -turns[i];
            ways[i] = Vector3.Transform(place.At - above.At, back);
        }
        return new BoneTrack(bone.ToString())
        {
            Turns = turns,
            // All other bones keep their distance from the parent, except cloth that is drawn over a lap.
            Places = bone is Bone.Bip01 or Bone.ArmL or Bone.ArmR or Bone.Prop || bone >= Bone.HemF && ways.Any(way => IsDrawn(bone, way)) ? ways : [],
            Scales = bone == Bone.Prop ? Array.ConvertAll(frames, static pose => MathF.Max(pose.Heart, 0)) : [],
        };
    }

    private static bool IsDrawn(Bone hem, Vector3 way) => way.Length() > Vector3.Distance(Skeleton.Joint(hem), Skeleton.Joint(Skeleton.Parent(hem)!.Value)) + 0.002f;

    private static IEnumerable<SwitchKey> Switches(Pose[] frames, BodySwitch which, Func<Pose, ushort> value)
    {
        for (var i = 0; i < frames.Length; i++)
            if (i == 0 || value(frames[i]) != value(frames[i - 1])) yield return new SwitchKey(i, which, value(frames[i]));
    }
}
