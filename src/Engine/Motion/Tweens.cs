namespace GameLib.Engine;

/// <summary>All movements of a world, stepped once a frame after the routines.</summary>
public sealed class Tweens
{
    /// <summary>A shorter movement counts as one without length: it would have more rounds in a frame than can be counted.</summary>
    private const float ShortestSeconds = 1e-4f;

    private readonly List<Motion> running = [];
    private readonly Stack<Motion> spare = new();
    private long lastId;

    public int Count => running.Count;

    public bool IsRunning(long id)
    {
        foreach (var motion in running)
        {
            if (motion.Id == id)
                return id != 0;
        }
        return false;
    }

    /// <summary>Cancels everything that moves an object or was started in its name.</summary>
    public void Cancel(SceneObject owner)
    {
        foreach (var motion in running)
        {
            if (motion.Owner == owner)
                Cancel(motion);
        }
    }

    public void CancelAll()
    {
        foreach (var motion in running) Cancel(motion);
    }

    // The state stays in the list until the next step clears it away, so cancelling is safe at any moment.
    internal static void Cancel(Motion motion)
    {
        motion.Id = 0;
        motion.Owner = null;
    }

    internal Motion Add(Motion.Kind kind, SceneObject? owner, float seconds)
    {
        if (!spare.TryPop(out var motion))
        {
            motion = new Motion();
            motion.Clear();
        }
        motion.Id = ++lastId;
        motion.What = kind;
        motion.Owner = owner;
        motion.Duration = seconds < ShortestSeconds ? 0 : seconds;
        running.Add(motion);
        return motion;
    }

    internal void Step(World world)
    {
        for (int i = 0, count = running.Count; i < count; i++)
        {
            var motion = running[i];
            if (motion.Owner is { IsAlive: false } || motion is { What: Motion.Kind.Call, Owner.Scene.IsLeft: true }) Cancel(motion);
            if (motion.Id == 0) continue;
            try
            {
                Step(motion, motion.IsRealTime ? world.Clock.RealDelta : world.Clock.Delta);
            }
            catch (Exception exception)
            {
                Cancel(motion);
                world.Fault("A tween", exception);
            }
        }
        Sweep();
    }

    private static void Step(Motion motion, float seconds)
    {
        if (motion.Delay > 0)
        {
            motion.Delay -= seconds;
            if (motion.Delay > 1e-5f) return;
            // A rounding error may leave a little of the delay, which must not count as negative time.
            seconds = MathF.Max(0, -motion.Delay);
            motion.Delay = 0;
        }
        var id = motion.Id;
        if (!motion.IsBegun) motion.Begin();
        if (motion.Id != id) return;
        motion.Elapsed += seconds;
        while (motion.Elapsed >= motion.Duration - 1e-5f)
        {
            if (motion.Rounds > 0 && --motion.Rounds == 0)
            {
                End(motion);
                return;
            }
            // A movement without length would start over for ever within this frame.
            motion.Elapsed = motion.Duration <= 0 ? 0 : MathF.Max(0, motion.Elapsed - motion.Duration);
            if (motion.IsPingPong) (motion.From, motion.To) = (motion.To, motion.From);
            if (motion.Duration <= 0) break;
        }
        motion.Apply(motion.Duration <= 0 ? 1 : motion.Elapsed / motion.Duration);
    }

    private static void End(Motion motion)
    {
        var id = motion.Id;
        motion.Apply(1);
        if (motion.Id != id) return;
        var onEnd = motion.OnEnd;
        Cancel(motion);
        onEnd?.Invoke();
    }

    private void Sweep()
    {
        var kept = 0;
        for (var i = 0; i < running.Count; i++)
        {
            var motion = running[i];
            if (motion.Id != 0)
            {
                running[kept++] = motion;
                continue;
            }
            motion.Clear();
            spare.Push(motion);
        }
        running.RemoveRange(kept, running.Count - kept);
    }
}
