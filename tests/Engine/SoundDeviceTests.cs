using System.Diagnostics;

namespace GameLib.Tests;

public sealed class SoundDeviceTests
{
    /// <summary>Whether there are speakers or not.</summary>
    [Fact]
    public async Task MusicGoesOnWhileTheLoopStandsAndWaitsWhilePaused()
    {
        var packed = PackedMusic.Pack(new float[PackedMusic.SampleRate * 5], 1);
        var clip = new SoundClip("song", 1, PackedMusic.SampleRate, PackedMusic.SampleRate * 5, static () => []) { Open = () => new MusicReader(packed, 1, PackedMusic.SampleRate * 5) };
        using var device = new SoundDevice();
        var voice = device.Start(clip, true, 1)!;
        Assert.True(SpinWait.SpinUntil(() => voice.Heard > 0.2, 10000));
        var (start, clock) = (voice.Heard!.Value, Stopwatch.StartNew());
        await Task.Delay(2500);
        Assert.Equal(clock.Elapsed.TotalSeconds, voice.Heard!.Value - start, 0.1);
        voice.Pause();
        var paused = voice.Heard;
        await Task.Delay(300);
        Assert.Equal(paused, voice.Heard);
        voice.Resume();
        await Task.Delay(300);
        Assert.True(voice.Heard > paused);
        voice.Stop();
    }
}
