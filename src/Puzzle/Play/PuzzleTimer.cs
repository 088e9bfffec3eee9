using R3;

namespace GameLib.Puzzle;

/// <summary>
/// Counts whole seconds down to zero. They are measured from the start by one clock, so that no frame's length adds up.
/// It may be started anew from its own callbacks.
/// </summary>
public sealed class PuzzleTimer : Component
{
    /// <summary>When the timer starts with a fraction of a second, a fraction shorter than this is not counted.</summary>
    private const float CountedPart = 0.5f;

    private const float LeastPart = 0.001f;

    private Routine? timeElapsedCrt;
    private int runs;
    private Action? elapsedCallbackFunc_, endCallbackFunc_;
    private double interval = 1;

    public bool isRunning => timeElapsedCrt != null;

    /// <summary>Keeps the time standing, whoever starts, pauses or resumes it meanwhile. The second that was begun is counted anew.</summary>
    public bool isHeld { get; set; }

    /// <summary>The time of the last start, which may have a fraction.</summary>
    public float startTimeSec { get; private set; }

    public ReactiveProperty<int> remainedTimeSec { get; } = new(0);

    /// <summary>Gives the time in seconds; by default the world's.</summary>
    public Func<double>? clock { get; set; }

    private double Now => clock?.Invoke() ?? World.Clock.FullTime;

    /// <param name="_elapsed_callback">Runs after each counted second.</param>
    /// <param name="_end_callback">Runs once, when none are left.</param>
    public void StartTimer(float _time_sec, Action? _elapsed_callback = null, Action? _end_callback = null)
    {
        StopTimer();
        startTimeSec = _time_sec;
        remainedTimeSec.Value = (int)MathF.Round(_time_sec);
        var part = _time_sec - MathF.Truncate(_time_sec);
        interval = part > LeastPart ? part : 1;
        (elapsedCallbackFunc_, endCallbackFunc_) = (_elapsed_callback, _end_callback);
        Run();
    }

    public void StopTimer()
    {
        runs++;
        timeElapsedCrt?.Stop();
        timeElapsedCrt = null;
    }

    public void PauseTimer() => StopTimer();

    /// <summary>Resumes the count. A second that was interrupted is counted anew.</summary>
    public void ResumeTimer()
    {
        if (!isRunning) Run();
    }

    protected override void OnHide() => StopTimer();

    protected override void OnDestroy() => remainedTimeSec.Dispose();

    private void Run()
    {
        var started = Start(TimeElapsed());
        // With nothing left to count the routine has ended already, and a callback may have started a new one.
        if (started.IsRunning) timeElapsedCrt = started;
    }

    private IEnumerator<Wait> TimeElapsed()
    {
        var run = ++runs;
        var due = Now;
        while (remainedTimeSec.Value > 0)
        {
            due += interval;
            while (isHeld || Now < due)
            {
                if (isHeld) due = Now + interval;
                yield return Wait.Frame;
            }
            var isCounted = interval >= CountedPart;
            interval = 1;
            if (!isCounted) continue;
            remainedTimeSec.Value--;
            if (run == runs) elapsedCallbackFunc_?.Invoke();
            // A callback may have stopped or restarted the timer.
            if (run != runs) yield break;
        }
        timeElapsedCrt = null;
        endCallbackFunc_?.Invoke();
    }
}
