/*
 * Checks that the puzzle timer counts whole seconds, keeps to real time on a slow machine, and
 * copes with pauses and with callbacks that start it again. The tests drive it by running the
 * world, so time passes only as they say.
 */
using Microsoft.Extensions.Time.Testing;

namespace GameLib.Tests;

public sealed class TimerTests
{
    /// <summary>
    /// A start of 3.7 shows 4 and ticks four times, the last at 3.7 seconds; 3.3 shows 3. A start
    /// of 0.3 shows 0 and ends at once without a tick.
    /// </summary>
    [Theory]
    [InlineData(30, 30, 30, 30)]
    [InlineData(3.7f, 4, 4, 3.7f)]
    [InlineData(3.3f, 3, 3, 3.3f)]
    [InlineData(30.5f, 30, 30, 29.5f)]
    [InlineData(0.3f, 0, 0, 0)]
    public void CountsWholeSeconds(float start, int shown, int ticks, float end)
    {
        using var world = new World();
        var timer = new SceneObject("Timer").Add<PuzzleTimer>();
        var (counted, ended) = (0, -1.0);
        timer.StartTimer(start, () => counted++, () => ended = world.Clock.Time);
        Assert.Equal(shown, timer.remainedTimeSec.CurrentValue);
        world.Run(end + 1, 0.07f);
        Assert.Equal(ticks, counted);
        // The end is noticed up to one frame of 0.07 late. If it never came, the -1 would fail
        // here.
        Assert.InRange(ended, end, end + 0.071);
        Assert.False(timer.isRunning);
    }

    /// <summary>At four frames a second, the game only plays a part of each frame's time. The timer still counts a minute as a minute.</summary>
    [Fact]
    public void ASlowMachineGivesNoMoreTime()
    {
        using var world = new World();
        var machine = new FakeTimeProvider();
        var frames = new FrameClock(world, machine);
        var timer = new SceneObject("Timer").Add<PuzzleTimer>();
        timer.StartTimer(60);
        // 238 frames of 0.25 make 59.5 seconds, so 59 have been counted and one is left.
        for (var seconds = 0.0; seconds < 59.5; seconds += 0.25)
        {
            machine.Advance(TimeSpan.FromSeconds(0.25));
            world.Step(frames.Next());
        }
        Assert.Equal(1, timer.remainedTimeSec.Value);
        // The machine was asleep for an hour, which doesn't count.
        machine.Advance(TimeSpan.FromHours(1));
        world.Step(frames.Next());
        Assert.True(timer.isRunning);
    }

    [Fact]
    public void APauseDropsThePartOfASecondAndACallbackMayStartAnew()
    {
        using var world = new World();
        var timer = new SceneObject("Timer").Add<PuzzleTimer>();
        var ends = 0;
        timer.StartTimer(10);
        world.Run(1.6f);
        timer.PauseTimer();
        world.Run(5);
        timer.ResumeTimer();
        // The 0.6 seconds before the pause are lost: 0.9 isn't a whole second yet, but 1.1 is.
        world.Run(0.9f);
        Assert.Equal(9, timer.remainedTimeSec.CurrentValue);
        world.Run(0.2f);
        Assert.Equal(8, timer.remainedTimeSec.CurrentValue);

        // The first tick replaces the timer with one that ends at once, so ends becomes 1 and the
        // old end never adds its 10.
        timer.StartTimer(2, () => timer.StartTimer(0.2f, null, () => ends++), () => ends += 10);
        world.Run(5);
        Assert.Equal(1, ends);
        // The new timer starts at 1 second and has ticked once by 2.1.
        timer.StartTimer(1, null, () => timer.StartTimer(5));
        world.Run(2.1f);
        Assert.True(timer.isRunning);
        Assert.Equal(4, timer.remainedTimeSec.CurrentValue);
    }
}
