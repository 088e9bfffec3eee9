/*
 * Plays clips on the machine's own sound system through SoundDevice, without a world. Sound goes
 * on by itself there, so the tests poll with time limits instead of stepping, and compare what a
 * voice reports as heard with a real clock. The first test is skipped if no effect ever gets a
 * voice.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;

namespace GameLib.Tests;

public sealed class SoundDeviceTests
{
    // Selects silent speakers, for machines without any. The sound library reads the variable from the system itself, where .NET doesn't write it.
    static SoundDeviceTests()
    {
        // The final 0 keeps a value that is already set, so the environment can still choose
        // another driver.
        if (OperatingSystem.IsLinux()) _ = SetVariable("ALSOFT_DRIVERS", "null", 0);
    }

    [Fact]
    public void ADamagedSongSilencesNothingElse()
    {
        const int more = 80;
        var opened = 0;
        var damaged = new SoundClip("damaged", 1, PackedMusic.SampleRate, PackedMusic.SampleRate, static () => []) { Open = Open };
        // 80 samples of two bytes at 8000 a second make 10 ms of silence.
        var effect = new SoundClip("effect", 1, 8000, 80, static () => new byte[160]);
        using var device = new SoundDevice();
        // Start may return null until the device is ready, so it is tried again for up to 5 s. The
        // voice gained by the trial is stopped at once.
        if (!SpinWait.SpinUntil(() => device.Start(effect, false, 1) is { } voice && Stop(voice), 5000)) Assert.Skip("There are no speakers.");
        var songs = Enumerable.Range(0, more).Select(_ => device.Start(damaged, true, 1)!).ToList();
        Assert.True(SpinWait.SpinUntil(() => opened >= more, 15000));
        Assert.True(SpinWait.SpinUntil(() => songs.TrueForAll(static song => song.Heard > 0), 5000), "The time of a song stands still.");
        // The count is exact: a song that failed to open isn't opened again, though its time goes
        // on.
        Assert.Equal(more, opened);
        Assert.NotNull(device.Start(effect, false, 1));

        MusicReader Open()
        {
            opened++;
            throw new IOException("unreadable");
        }

        static bool Stop(ISoundVoice voice)
        {
            voice.Stop();
            return true;
        }
    }

    /// <summary>This holds with and without speakers.</summary>
    [Fact]
    public async Task MusicGoesOnWhileTheLoopStandsAndWaitsWhilePaused()
    {
        var packed = PackedMusic.Pack(new float[PackedMusic.SampleRate * 5], 1);
        var clip = new SoundClip("song", 1, PackedMusic.SampleRate, PackedMusic.SampleRate * 5, static () => []) { Open = () => new MusicReader(packed, 1, PackedMusic.SampleRate * 5) };
        using var device = new SoundDevice();
        var voice = device.Start(clip, true, 1)!;
        Assert.True(SpinWait.SpinUntil(() => voice.Heard > 0.2, 10000));
        // The position and the clock are taken together, so that only their progress is compared.
        var (start, clock) = (voice.Heard!.Value, Stopwatch.StartNew());
        await Task.Delay(2500);
        // On a crowded machine the speakers may be late for a moment, and make up for it.
        Assert.True(SpinWait.SpinUntil(() => Math.Abs(clock.Elapsed.TotalSeconds - (voice.Heard!.Value - start)) < 0.1, 5000), "The time of the music isn't the clock's.");
        voice.Pause();
        var paused = voice.Heard;
        await Task.Delay(300);
        Assert.Equal(paused, voice.Heard);
        voice.Resume();
        await Task.Delay(300);
        Assert.True(voice.Heard > paused);
        voice.Stop();
    }

    /// <summary>
    /// Changes the environment of the process through the C library. Its caller makes sure that the
    /// system is Linux.
    /// </summary>
    [DllImport("libc", EntryPoint = "setenv")]
    private static extern int SetVariable(string name, string value, int replaces);
}
