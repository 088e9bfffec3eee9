/*
 * Checks when routines started on a component go on, wait and end, relative to the steps of the
 * world. Each test starts iterators on one owner, moves time with Step or Run, and compares the
 * log that the iterators wrote. The world is a field initializer, so it exists before the
 * constructor makes the owner's object.
 */
namespace GameLib.Tests;

public sealed class RoutineTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> log = [];
    /// <summary>
    /// Its probe gets a list of its own, so that wake and show lines don't mix with what the
    /// routines write into log.
    /// </summary>
    private readonly Probe owner;

    public RoutineTests() => owner = new SceneObject().Add(new Probe("o", []));

    public void Dispose() => world.Dispose();

    [Fact]
    public void TheEndOfANestedRoutineResumesItsParentInTheSameStep()
    {
        // Start runs the body, and the routine nested in it, up to the first wait for a frame, so
        // two lines are there before any step.
        owner.Start(Outer());
        Assert.Equal(["begin", "inner"], log);
        world.Step(0.03f);
        Assert.Equal(["begin", "inner", "inner end", "outer"], log);

        IEnumerator<Wait> Outer()
        {
            log.Add("begin");
            yield return Wait.For(Inner());
            log.Add("outer");
        }

        IEnumerator<Wait> Inner()
        {
            log.Add("inner");
            yield return Wait.Frame;
            log.Add("inner end");
        }
    }

    [Fact]
    public void AWaiterStartedEarlierStillResumesInTheStepInWhichTheOtherEnds()
    {
        Routine? awaited = null;
        owner.Start(Waiter());
        awaited = owner.Start(Steps("x", 3));
        world.Run(0.1f);
        Assert.Equal(["x", "waiter"], log);

        IEnumerator<Wait> Waiter()
        {
            // The body runs up to here inside Start, when awaited is still null. The frame of
            // waiting lets the assignment below happen before it is read.
            yield return Wait.Frame;
            yield return Wait.For(awaited!);
            log.Add("waiter");
        }
    }

    [Fact]
    public void NothingGoesOnInASceneThatWasLeft()
    {
        owner.Start(Steps("before", 2));
        owner.Object.After(0.1f, () => log.Add("call"));
        owner.Object.Scene.IsLeft = true;
        owner.Start(Steps("after", 2));
        world.Run(1);
        Assert.Empty(log);
    }

    [Fact]
    public void HidingTheOwnerEndsItsRoutinesAndRunsTheirFinallyBlocks()
    {
        // Hiding disposes of the suspended iterator, which runs its finally block. Showing the
        // owner again revives nothing, though a run of 1 s exceeds the 0.5 s wait.
        var routine = owner.Start(Guarded());
        owner.Object.IsShown = false;
        owner.Object.IsShown = true;
        world.Run(1);
        Assert.False(routine.IsRunning);
        Assert.Equal(["cleaned"], log);

        IEnumerator<Wait> Guarded()
        {
            try
            {
                yield return Wait.Seconds(0.5f);
                log.Add("never");
            }
            finally
            {
                log.Add("cleaned");
            }
        }
    }

    [Fact]
    public void FramesGoOnWhileTheGamesTimeStandsStill()
    {
        world.Clock.Scale = 0;
        owner.Start(Then(Wait.Seconds(0.01f), "game time"));
        owner.Start(Then(Wait.Frames(2), "frames"));
        owner.Start(Then(Wait.RealSeconds(0.1f), "real time"));
        world.Run(0.5f);
        Assert.Equal(["frames", "real time"], log);
        world.Clock.Scale = 1;
        world.Run(0.1f);
        Assert.Equal("game time", log[^1]);
    }

    [Fact]
    public void ConditionsAreTestedAfterAllMovementAndTweensCanBeAwaited()
    {
        var moved = false;
        // The condition sees the change in the same step in which the call is made; the routine
        // that awaits the tween itself goes on one step later.
        var tween = owner.Object.After(0.05f, () => moved = true);
        owner.Start(Then(Wait.Until(() => moved), "moved"));
        owner.Start(Then(Wait.For(tween), "tween"));
        world.Step(0.05f);
        Assert.Equal(["moved"], log);
        world.Step(0.05f);
        Assert.Equal(["moved", "tween"], log);
    }

    [Fact]
    public void AConditionThatFailsEndsItsRoutineAndNothingElse()
    {
        var faults = 0;
        world.Faulted = (_, _) => faults++;
        owner.Start(Then(Wait.Until(static () => throw new InvalidOperationException()), "never"));
        owner.Start(Then(Wait.Until(static () => true), "other"));
        world.Run(0.2f);
        // A count of one over several frames shows that a failed condition isn't tested again.
        Assert.Equal((1, "other"), (faults, Assert.Single(log)));
    }

    /// <summary>
    /// Yields one time less than frames. With 3 it yields twice, and as Start already reaches the
    /// first yield, the name is logged in the second step.
    /// </summary>
    private IEnumerator<Wait> Steps(string name, int frames)
    {
        for (var i = 1; i < frames; i++) yield return Wait.Frame;
        log.Add(name);
    }

    private IEnumerator<Wait> Then(Wait wait, string name)
    {
        yield return wait;
        log.Add(name);
    }
}
