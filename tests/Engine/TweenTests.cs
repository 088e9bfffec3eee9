/*
 * Runs tweens on a scene object in a small world of its own and checks where the object stands
 * once a given time has passed. A test starts tweens on the box, lets the world run for some
 * seconds, in places with a fixed frame length, and then compares values or counts callbacks. The
 * expected numbers follow from the elapsed share of a movement.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class TweenTests : IDisposable
{
    private readonly World world = new();
    private readonly SceneObject box = new("box");

    public void Dispose() => world.Dispose();

    [Fact]
    public void EveryEaseArrivesOrComesBack()
    {
        foreach (var ease in Enum.GetValues<Ease>())
        {
            // Punch and Shake come back to 0, the other eases end at 1. In between, an ease may
            // leave the range from 0 to 1, but not the wider one below.
            Assert.Equal(0, ease.At(0), 3);
            Assert.Equal(ease is Ease.Punch or Ease.Shake ? 0 : 1, ease.At(1), 3);
            for (var t = 0f; t <= 1; t += 0.01f) Assert.InRange(ease.At(t), -1.2f, 2f);
        }
    }

    [Fact]
    public void AMovementStartsFromWhereItsTargetIsAfterTheDelay()
    {
        var (begun, ended) = (0, 0);
        box.MoveLocal(new(10, 0, 0), 1).Delay(0.5f).OnBegin(() => begun++).OnEnd(() => ended++);
        world.Run(0.4f);
        // The delay still has 0.1 s to go, so the start is read later, at 4. After 1 s in all,
        // half of the way from 4 to 10 is done, which is 7.
        box.LocalPosition = new(4, 0, 0);
        world.Run(0.6f, 0.1f);
        Assert.Equal(7, box.LocalPosition.X, 2);
        world.Run(1);
        Assert.Equal((10f, 1, 1), (box.LocalPosition.X, begun, ended));
        // The next movement is stored in the place of this one, and must not call its callbacks.
        box.MoveLocal(new(0, 0, 0), 1).OnBegin(() => begun++);
        world.Run(1.5f);
        Assert.Equal((0f, 2, 1), (box.LocalPosition.X, begun, ended));
    }

    /// <summary>A movement without any length would fit into a frame endlessly often.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1e-6f)]
    [InlineData(1e-5f)]
    public void AMovementWithoutLengthDoesNotHoldUpTheFrame(float seconds)
    {
        box.ScaleTo(3, seconds).PingPong(-1);
        world.Run(0.1f, 0.05f);
        // The endless tween must still be there after two frames, not merely have returned.
        Assert.Equal(1, world.Tweens.Count);
    }

    [Fact]
    public void LoopsPingPongsAndSplines()
    {
        box.ScaleTo(3, 1).PingPong(2);
        // One way takes 1 s, so 1.5 s is halfway back from 3 to 1.
        world.Run(1.5f, 0.1f);
        Assert.Equal(2, box.LocalScale.X, 2);
        world.Run(1);
        Assert.Equal((1f, 0), (box.LocalScale.X, world.Tweens.Count));

        // The outer points only shape the curve, which runs from 0 to 5. Half the time gives 2.5,
        // so progress goes by length and not by point. After 1.8 s, a fifth of the way is left: 1.
        var path = new Spline(new(-1, 0, 0), new(0, 0, 0), new(1, 0, 0), new(5, 0, 0), new(6, 0, 0));
        box.MoveAlong(path, 1).PingPong(2);
        world.Run(0.5f, 0.1f);
        Assert.Equal(2.5f, box.LocalPosition.X, 1);
        world.Run(1.3f, 0.1f);
        Assert.Equal(1, box.LocalPosition.X, 1);
    }

    [Fact]
    public void ACancelledTweenIsSilentAndItsHandleNeverReachesAnother()
    {
        var calls = 0;
        var first = box.After(0.1f, () => calls++);
        first.Cancel();
        world.Run(0.2f);
        var second = box.After(0.1f, () => calls += 10);
        // The old handle is used again on purpose, while another tween is running. It must not
        // stop that one.
        first.Cancel();
        Assert.True(second.IsRunning);
        world.Run(0.2f);
        Assert.Equal(10, calls);

        box.After(0.1f, () => calls++);
        box.Destroy();
        world.Run(0.2f);
        Assert.Equal(10, calls);
    }

    [Fact]
    public void CallbacksMayStartAndCancelOthers()
    {
        var log = new List<string>();
        Tween later = default;
        box.After(0.1f, () =>
        {
            // Both are due at the same time, and the one started first cancels the other before
            // its turn.
            later.Cancel();
            box.After(0, () => log.Add("next"));
        });
        later = box.After(0.1f, () => log.Add("cancelled"));
        world.Run(0.3f);
        Assert.Equal(["next"], log);
    }

    [Fact]
    public void RealTimeTweensRunWhileTheGameStandsStill()
    {
        world.Clock.Scale = 0;
        box.MoveLocal(Vector3.One, 0.1f);
        box.TurnTo(90, 0.1f).RealTime();
        world.Run(0.2f);
        Assert.Equal((0f, 90f), (box.LocalPosition.X, MathF.Round(box.Angle, 2)));
    }
}
