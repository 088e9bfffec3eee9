using System.Numerics;

namespace GameLib.Engine;

/// <summary>Reads poses out of a clip for one skeleton.</summary>
internal sealed class MotionPlayback
{
    private readonly MotionClip clip;

    /// <summary>For each track the bone that it moves; -1 for one that the skeleton lacks.</summary>
    private readonly int[] bones;

    public MotionPlayback(MotionClip clip, RigSkeleton skeleton)
    {
        this.clip = clip;
        bones = [.. clip.Tracks.Select(track => skeleton.Find(track.Bone))];
    }

    /// <summary>Poses the bones that the clip moves. <paramref name="pose"/> must hold the rest pose before.</summary>
    public void Read(float frame, Span<BonePose> pose)
    {
        var from = (int)frame;
        var to = from + 1 < clip.FrameCount ? from + 1 : clip.IsLooping ? 0 : from;
        var share = frame - from;
        for (var i = 0; i < bones.Length; i++)
        {
            if (bones[i] < 0) continue;
            ref var bone = ref pose[bones[i]];
            var track = clip.Tracks[i];
            if (track.Turns.Length > 0) bone.Turn = track.Turns.Length == 1 ? track.Turns[0] : Quaternion.Lerp(track.Turns[from], track.Turns[to], share);
            if (track.Places.Length > 0) bone.Place = track.Places.Length == 1 ? track.Places[0] : Vector3.Lerp(track.Places[from], track.Places[to], share);
            if (track.Scales.Length > 0) bone.Scale = track.Scales.Length == 1 ? track.Scales[0] : float.Lerp(track.Scales[from], track.Scales[to], share);
        }
    }
}
