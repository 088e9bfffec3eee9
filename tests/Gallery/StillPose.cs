namespace GameLib.Gallery;

/// <summary>Keeps avatars in single moments of their motions, to be looked at.</summary>
internal sealed class StillPose : Component, IUpdated
{
    private readonly Dictionary<MAvatar, (MotionClip Motion, float Seconds)> held = [];

    /// <param name="share">How far the motion has come, from 0 to 1.</param>
    public void Hold(MAvatar avatar, MotionClip motion, float share) => held[avatar] = (motion, share * motion.Length / motion.FramesPerSecond);

    /// <summary>Removes all avatars.</summary>
    public void Clear()
    {
        foreach (var avatar in held.Keys) avatar.Object.Destroy();
        held.Clear();
    }

    public void Update()
    {
        foreach (var (avatar, (motion, seconds)) in held) avatar.animator.Hold(motion, seconds);
    }
}
