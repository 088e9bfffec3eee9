/*
 * Checks the life of scene objects: the order of their callbacks, how scenes replace each other,
 * places relative to parents, messages, pooled objects and pointer input. Objects join the current
 * world when constructed, so every test has a world of its own. Probes write into the shared log,
 * and tests clear it where the lines of the setup would get in the way. Starts and updates wait
 * for a step, while showing, hiding and destroying act at once.
 */
using System.Numerics;
using R3;

namespace GameLib.Tests;

public sealed class SceneTreeTests : IDisposable
{
    private readonly World world = new();
    private readonly List<string> log = [];

    public void Dispose() => world.Dispose();

    [Fact]
    public void AllWakesOfASceneComeBeforeAllStarts()
    {
        world.Scenes.SceneLoaded += _ => log.Add("loaded");
        world.Scenes.Define("Stage", () =>
        {
            new SceneObject("a").Add(new Probe("a", log));
            new SceneObject("b", shown: false).Add(new Probe("b", log));
            new SceneObject("c").Add(new Probe("c", log));
        });
        world.Scenes.Open("Stage");
        world.Step(0.03f);
        // The hidden b is absent altogether: an object that was never shown doesn't wake. Starts
        // wait for the step, after "loaded".
        Assert.Equal(["a wake", "a show", "c wake", "c show", "loaded", "a start", "c start", "a update", "c update"], log);

        log.Clear();
        world.Scenes.Active.Find("b")!.IsShown = true;
        world.Scenes.Active.Find("a")!.IsShown = false;
        world.Step(0.03f);
        // The first showing wakes b at once, but its start waits for the step. It updates after c,
        // which started a step earlier, although b was created first.
        Assert.Equal(["b wake", "b show", "a hide", "b start", "c update", "b update"], log);
    }

    [Fact]
    public void OpeningASceneDestroysAllButTheKept()
    {
        world.Scenes.Define("Next", () => { });
        var kept = new SceneObject("kept");
        kept.KeepAcrossScenes();
        var gone = new SceneObject("gone");
        new SceneObject("child", gone).Add(new Probe("child", log));
        log.Clear();

        world.Scenes.Open("Next");

        // Code that still refers to a destroyed object can't put it back into its scene.
        gone.SiblingIndex = 0;
        Assert.True(kept.IsAlive);
        Assert.Null(gone.Live());
        Assert.DoesNotContain(gone, gone.Scene.Roots);
        // The probe sits on the child, so these lines show that destroying a parent hides its
        // children and then destroys them.
        Assert.Equal(["child hide", "child destroy"], log);
    }

    [Fact]
    public void ASceneInStepsReportsProgressAndAFailedOneLeavesNothing()
    {
        world.Scenes.Define("Slow", Steps);
        var load = world.Scenes.AddInSteps("Slow");
        world.Step(0.03f);
        Assert.Equal((0.5f, false), (load.Progress, load.IsDone));
        // This step resumes the builder, which throws. The fault ends up in load.Error instead of
        // leaving Step, and the scene goes together with its object "half".
        world.Step(0.03f);
        Assert.True(load is { IsDone: true, Error: not null });
        Assert.Null(world.Scenes.Find("Slow"));

        static IEnumerable<float> Steps()
        {
            _ = new SceneObject("half");
            yield return 0.5f;
            throw new InvalidDataException("no more");
        }
    }

    /// <summary>Otherwise the rest of a match would appear over the menu to which the player has gone back.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AHalfBuiltSceneThatHadToGoDoesNotComeBack(bool isReplaced)
    {
        world.Scenes.Define("Slow", static () => [0.3f, 0.6f, 0.9f]);
        world.Scenes.Define("Next", static () => { });
        var load = world.Scenes.AddInSteps("Slow");
        // One step takes only the first value, so the scene is still being built when it is
        // replaced or unloaded.
        world.Step(0.03f);
        if (isReplaced) world.Scenes.Open("Next");
        else world.Scenes.Unload("Slow");
        world.Run(1);
        Assert.True(load is { IsDone: true, Progress: < 1 });
        Assert.Null(world.Scenes.Find("Slow"));
    }

    [Fact]
    public void PlacesFollowTheParent()
    {
        // The child's offset of (1, 0) is doubled to (2, 0) and turned by 90 degrees to (0, 2), so
        // it stands at (10, 2). With the parent at (0, 5) it stands at (0, 7).
        var parent = new SceneObject { LocalPosition = new(10, 0, 0), LocalScale = new(2), Angle = 90 };
        var child = new SceneObject("", parent) { LocalPosition = new(1, 0, 0) };
        Assert.Equal(2, child.Position.Y, 4);
        parent.LocalPosition = new(0, 5, 0);
        Assert.Equal(7, child.Position.Y, 4);
        // Setting the world position works backwards: (4, 5) less the parent's (0, 5) is (4, 0),
        // turned back (0, -4), and halved (0, -2).
        child.Position = new Vector3(4, 5, 0);
        Assert.Equal(-2, child.LocalPosition.Y, 4);
        // With true the object keeps its place and angle in the world, so the local values become
        // the world's.
        child.SetParent(null, true);
        Assert.Equal(4, child.LocalPosition.X, 4);
        Assert.Equal(90, child.Angle, 3);
        // The new parent is itself a child of the object, so accepting it would close a circle.
        Assert.Throws<InvalidOperationException>(() => parent.SetParent(new SceneObject("", parent)));
    }

    [Fact]
    public void MessagesReachComponentsAndStreamsWhichEndWithTheObject()
    {
        var o = new SceneObject();
        // Nobody listens yet, and a message without listeners must do no harm.
        o.Send(1);
        o.Add(new Probe("a", log));
        o.Add(new Probe("b", log));
        log.Clear();
        using var heard = o.On<int>().Subscribe(log, static (n, l) => l.Add($"heard {n}"), static (_, l) => l.Add("over"));
        o.Send(2);
        o.Destroy();
        Assert.Equal(["a got 2", "b got 2", "heard 2"], log[..3]);
        // The stream completes after the probes have written their hide and destroy lines.
        Assert.Equal("over", log[^1]);
    }

    [Fact]
    public void StreamsCountTheWorldsFramesAndEndWithTheirOwner()
    {
        var owner = new SceneObject().Add(new Probe("x", log));
        var frames = 0;
        Observable.EveryUpdate(World.Current.Frames).Subscribe(_ => frames++).AddTo(owner);
        world.Run(0.1f);
        Assert.Equal(3, frames);
        owner.Object.Destroy();
        world.Run(0.1f);
        Assert.Equal(3, frames);
    }

    [Fact]
    public void AReturnedObjectIsNoLongerTheRentalOfBefore()
    {
        var pool = new Pool<Probe>(() => new SceneObject().Add(new Probe("p", log)));
        var first = pool.Rent();
        // A rental refers to this one period of use, not just to the instance, so it can be told
        // apart from a later one.
        var rental = Rental.Of(first);
        Assert.True(rental.IsCurrent);
        pool.Return(first);
        // The second return has no effect. Otherwise the pool would hold the probe twice and could
        // rent it to two users.
        pool.Return(first);
        Assert.Equal((1, false, false), (pool.IdleCount, rental.IsCurrent, first.Object.IsShown));
        Assert.Same(first, pool.Rent());
        Assert.False(rental.IsCurrent);
        Assert.True(Rental.Of(first).IsCurrent);
    }

    [Fact]
    public void APressAndReleaseInOneFrameAreBothSeen()
    {
        world.Input.ReportDown(new(5, 6));
        // Both reports come before a step, yet the release is held back until the next one, so
        // that a quick tap isn't lost.
        world.Input.ReportUp(new(5, 6));
        world.Step(0.03f);
        Assert.Equal((true, false), (world.Input.PointerPressed, world.Input.PointerReleased));
        world.Step(0.03f);
        Assert.Equal((false, true), (world.Input.PointerPressed, world.Input.PointerReleased));
    }
}
