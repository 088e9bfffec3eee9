/*
 * Drives a stack of step enumerators, the innermost on top. Resume pulls waits from the top one
 * until a wait can't pass at once, and stores it in wait and until; TryResume, polled by Routines,
 * goes on once IsReady finds that wait over. However the routine ends, its whole stack is
 * disposed, and an end inside Resume also resumes the routines in waiters.
 */
namespace GameLib.Engine;

/// <summary>A method that runs over many frames, a step at a time, owned by a component.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator<Wait>> steps = new(2);
    private Wait wait;
    /// <summary>
    /// A frame number or a time in seconds, depending on the reason of the current wait.
    /// </summary>
    private double until;
    private bool isStepping;
    private List<Routine>? waiters;

    internal Routine(Component owner, IEnumerator<Wait> first)
    {
        Owner = owner;
        steps.Push(first);
    }

    public bool IsRunning { get; private set; } = true;

    internal Component Owner { get; }

    internal Wait.Reason Waiting => wait.Why;

    /// <summary>Ends the routine. One that stops itself still runs to its next wait.</summary>
    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        // During a step the loop in Resume still uses the top enumerator, so its finally block
        // closes the stack instead.
        if (!isStepping) Close();
    }

    internal void TryResume(World world)
    {
        if (Owner.Object.Scene.IsLeft)
        {
            Stop();
            return;
        }
        try
        {
            if (!IsReady(world)) return;
        }
        catch (Exception exception)
        {
            // A failed routine must not run again each frame, nor keep later ones from running.
            Stop();
            Fail(world, exception);
            return;
        }
        Resume(world);
    }

    internal void Resume(World world)
    {
        isStepping = true;
        try
        {
            while (IsRunning)
            {
                if (!steps.Peek().MoveNext())
                {
                    // The end of nested steps uncovers their caller, which goes on in the next
                    // turn of this loop without losing a frame.
                    steps.Pop().Dispose();
                    if (steps.Count == 0) IsRunning = false;
                    continue;
                }
                wait = steps.Peek().Current;
                if (wait.Why == Wait.Reason.Nested) steps.Push((IEnumerator<Wait>)wait.Target!);
                else if (!PassesAtOnce(world)) break;
            }
        }
        catch (Exception exception)
        {
            IsRunning = false;
            Fail(world, exception);
        }
        finally
        {
            isStepping = false;
            if (!IsRunning) Close();
        }
        if (IsRunning || waiters == null) return;
        // Routines that wait for this one to end go on in the same step.
        foreach (var waiter in waiters)
        {
            // A waiter may have been stopped since it joined the list, or may wait for something
            // else by now.
            if (waiter.IsRunning && waiter.wait.Target == this)
                waiter.Resume(world);
        }
    }

    private void Fail(World world, Exception exception) =>
        world.Fault($"Routine of {Owner.GetType().Name} on \"{Owner.Object.Name}\"", exception);

    private bool PassesAtOnce(World world)
    {
        // At frame 10, Frames(3) gives 13. A condition gets the next frame, so the late pass of
        // this frame doesn't test it yet. These waits end the step even with an amount of 0; a
        // tween or routine that has already ended passes at once.
        until = wait.Why switch
        {
            Wait.Reason.Frames => world.Clock.Frame + wait.Amount,
            Wait.Reason.Seconds => world.Clock.Time + wait.Amount,
            Wait.Reason.RealSeconds => world.Clock.RealTime + wait.Amount,
            Wait.Reason.Condition => world.Clock.Frame + 1,
            _ => 0,
        };
        if (wait.Why == Wait.Reason.Tween) return !world.Tweens.IsRunning(wait.Id);
        if (wait.Why != Wait.Reason.Routine) return false;
        var awaited = (Routine)wait.Target!;
        if (awaited.IsRunning) (awaited.waiters ??= []).Add(this);
        return !awaited.IsRunning;
    }

    /// <summary>
    /// Game time must also be moving, so Seconds(0) doesn't pass while the clock stands still.
    /// FrameEnd falls to the last case, as its pass alone decides when it is over.
    /// </summary>
    private bool IsReady(World world) => wait.Why switch
    {
        Wait.Reason.Frames => world.Clock.Frame >= until,
        // The tolerance keeps rounding errors from costing a whole frame.
        Wait.Reason.Seconds => world.Clock.Time >= until - 1e-5 && world.Clock.Delta > 0,
        Wait.Reason.RealSeconds => world.Clock.RealTime >= until - 1e-5,
        Wait.Reason.Condition => world.Clock.Frame >= until && ((Func<bool>)wait.Target!)(),
        Wait.Reason.Routine => !((Routine)wait.Target!).IsRunning,
        Wait.Reason.Tween => !world.Tweens.IsRunning(wait.Id),
        Wait.Reason.Task => world.HasEnded((Task)wait.Target!),
        _ => true,
    };

    /// <summary>
    /// Goes from the innermost steps outwards, so that the finally blocks of unfinished iterators
    /// run in that order.
    /// </summary>
    private void Close()
    {
        while (steps.Count > 0) steps.Pop().Dispose();
    }
}
