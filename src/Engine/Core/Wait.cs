namespace GameLib.Engine;

/// <summary>The condition that a routine waits for before its next step.</summary>
public readonly struct Wait
{
    internal enum Reason : byte { Frames, Seconds, RealSeconds, Condition, FrameEnd, Nested, Routine, Tween, Task }

    private Wait(Reason why, float amount = 0, object? target = null, long id = 0)
    {
        Why = why;
        Amount = amount;
        Target = target;
        Id = id;
    }

    internal Reason Why { get; }

    internal float Amount { get; }

    internal object? Target { get; }

    internal long Id { get; }

    /// <summary>Goes on in the next frame, at any time scale.</summary>
    public static Wait Frame => new(Reason.Frames, 1);

    /// <summary>Goes on after everything of this frame has been drawn.</summary>
    public static Wait FrameEnd => new(Reason.FrameEnd);

    public static Wait Frames(int count) => new(Reason.Frames, count);

    /// <summary>Waits in game time, which may stand still or race.</summary>
    public static Wait Seconds(float seconds) => new(Reason.Seconds, seconds);

    public static Wait RealSeconds(float seconds) => new(Reason.RealSeconds, seconds);

    /// <summary>Waits until the condition holds; it is first tested in the next frame, after all movement.</summary>
    public static Wait Until(Func<bool> condition) => new(Reason.Condition, 0, condition);

    /// <summary>Runs steps inside this routine. Their end resumes it in the same frame.</summary>
    public static Wait For(IEnumerator<Wait> steps) => new(Reason.Nested, 0, steps);

    /// <summary>Waits for another routine, however it ends.</summary>
    public static Wait For(Routine routine) => new(Reason.Routine, 0, routine);

    /// <summary>Waits for a tween, whether it ends or is cancelled.</summary>
    public static Wait For(Tween tween) => new(Reason.Tween, 0, null, tween.Id);

    /// <summary>Waits for work on another thread. Read its result or its exception from the task.</summary>
    public static Wait For(Task task) => new(Reason.Task, 0, task);
}
