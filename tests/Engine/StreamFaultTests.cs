/*
 * Checks that a failing listener or service is reported through World.Faulted and stops nothing
 * else.
 */
using R3;

namespace GameLib.Tests;

public sealed class StreamFaultTests
{
    [Fact]
    public void AListenerThatFailsIsHeardOf()
    {
        using var world = new World();
        var o = new SceneObject("o");
        o.On<int>().Subscribe(static _ => throw new InvalidOperationException("broken"));
        // Without a Faulted handler the exception leaves Send; with one, set below, Send returns
        // normally.
        Assert.Contains("broken", Assert.ThrowsAny<Exception>(() => o.Send(1)).Message);
        var faults = 0;
        world.Faulted = (_, _) => faults++;
        o.Send(1);
        Assert.Equal(1, faults);
    }

    [Fact]
    public void WhatCantEndKeepsNothingElseFromSaving()
    {
        var faults = 0;
        var world = new World { Faulted = (_, _) => faults++ };
        var stream = new MemoryStream();
        world.Register(new Broken());
        world.Register(stream);
        world.Dispose();
        // A MemoryStream can't be written once disposed, so false proves that the world got past
        // the broken service.
        Assert.Equal((1, false), (faults, stream.CanWrite));
    }

    private sealed class Broken : IDisposable
    {
        public void Dispose() => throw new IOException("locked");
    }
}
