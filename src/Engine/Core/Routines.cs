/*
 * Holds the started routines in one list and polls them in three passes, chosen by what each waits
 * for: StepLate takes conditions, StepEnd takes frame ends and Step takes the rest. Each pass
 * fixes its count first, so a routine started meanwhile, which Start has already run to its first
 * wait, isn't polled again in it. Ended routines stay listed until Step drops them after its loop,
 * which keeps the indexes valid.
 */
namespace GameLib.Engine;

/// <summary>Steps every routine once a frame, in the order in which they were started.</summary>
public sealed class Routines
{
    private readonly List<Routine> running = [];

    /// <summary>Runs the steps to their first wait and keeps them going from the next frame on.</summary>
    public Routine Start(Component owner, IEnumerator<Wait> steps)
    {
        var routine = new Routine(owner, steps);
        var isLeft = owner.Object.Scene.IsLeft;
        if (isLeft || !owner.IsAlive || !owner.Object.IsVisible)
        {
            if (!isLeft) Log.Warning($"{owner.GetType().Name} on \"{owner.Object.Name}\" is hidden and can't run a routine.");
            routine.Stop();
            return routine;
        }
        // Listed before its first step, so that StopAll finds it even when called from within that
        // step.
        running.Add(routine);
        routine.Resume(owner.World);
        return routine;
    }

    public void StopAll(Component owner)
    {
        for (var i = running.Count - 1; i >= 0; i--)
        {
            if (i < running.Count && running[i].Owner == owner)
                running[i].Stop();
        }
    }

    internal void Step(World world)
    {
        for (int i = 0, count = running.Count; i < count; i++)
        {
            // The reason is read at this moment, so a routine already resumed by the end of
            // another is judged by its new wait.
            if (running[i] is { IsRunning: true, Waiting: not (Wait.Reason.Condition or Wait.Reason.FrameEnd) } routine)
                routine.TryResume(world);
        }
        running.RemoveAll(static r => !r.IsRunning);
    }

    internal void StepLate(World world) => StepThose(world, Wait.Reason.Condition);

    internal void StepEnd(World world) => StepThose(world, Wait.Reason.FrameEnd);

    private void StepThose(World world, Wait.Reason waiting)
    {
        for (int i = 0, count = running.Count; i < count; i++)
        {
            if (running[i] is { IsRunning: true } routine && routine.Waiting == waiting)
                routine.TryResume(world);
        }
    }
}
