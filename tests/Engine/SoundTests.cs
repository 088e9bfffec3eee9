/*
 * Checks the bookkeeping of SoundMixer and SoundPlayer without making a sound. The test class is
 * itself the output and the voice that they drive, and writes their calls into heard. World time
 * moves only through Run and Step, so lengths and fades can be checked exactly. Most clips last
 * one second, on which the times in the tests rest.
 */
namespace GameLib.Tests;

public sealed class SoundTests : IDisposable, ISoundOutput, ISoundVoice
{
    private const int Rate = 8000;

    private readonly World world = new();
    private readonly List<string> heard = [];
    /// <summary>
    /// What a voice tells of its progress. While it is null, a player reckons its position from the
    /// frames; otherwise it follows this value.
    /// </summary>
    private double? played;

    float ISoundVoice.Volume { set => heard.Add($"volume {value:0.00}"); }

    public void Dispose() => world.Dispose();

    ISoundVoice? ISoundOutput.Start(SoundClip clip, bool isLooping, float volume, double from)
    {
        heard.Add($"start {clip.Name}");
        // One object stands for all voices, so a "stop" line doesn't tell which clip it belongs
        // to.
        return this;
    }

    void ISoundVoice.Pause() => heard.Add("pause");

    void ISoundVoice.Resume() => heard.Add("resume");

    void ISoundVoice.Stop() => heard.Add("stop");

    double? ISoundVoice.Heard => played;

    [Fact]
    public void TooManyAtOnceEndTheOldest()
    {
        var mixer = world.Single<SoundMixer>();
        // There is no output yet, so these sounds count but have no voice. That is why ending the
        // oldest one below leaves no "stop" line.
        for (var i = 0; i < SoundMixer.MaxOneShots; i++) mixer.PlayOnce(Clip("pop"));
        mixer.Output = this;
        mixer.PlayOnce(Clip("last"));
        mixer.PlayOnce(null);
        Assert.Equal((SoundMixer.MaxOneShots, "start last"), (mixer.OneShotCount, string.Join(' ', heard)));
        // Longer than the clips' one second, so all run out, and "last", the one with a voice, is
        // stopped.
        world.Run(1.1f);
        Assert.Equal((0, "stop"), (mixer.OneShotCount, heard[^1]));
    }

    /// <summary>A device has a thread, which must not be there when the program has ended.</summary>
    [Fact]
    public void ADeviceEndsWithItsPlace()
    {
        var (mixer, device) = (world.Single<SoundMixer>(), new Device());
        mixer.Output = device;
        // Replacing an output disposes of the one before.
        mixer.Output = null;
        Assert.True(device.IsClosed);
    }

    [Fact]
    public void PausedEffectGoesOnWhereItWas()
    {
        var mixer = world.Single<SoundMixer>();
        mixer.Output = this;
        mixer.PlayOnce(Clip("long"));
        world.Run(0.5f);
        // Only time outside the pauses counts: 0.5 + 2 * 0.2 = 0.9 s of a clip of 1 s, so it is
        // still there. The 0.2 s after the loop end it. What is asked for during a pause is
        // dropped, not put off.
        for (var pause = 0; pause < 2; pause++)
        {
            mixer.IsPaused = true;
            mixer.PlayOnce(Clip("unheard"));
            world.Run(3);
            mixer.IsPaused = false;
            world.Run(0.2f);
        }
        Assert.Equal((1, 0), (mixer.OneShotCount, heard.Count(static line => line is "stop" or "start unheard")));
        world.Run(0.2f);
        Assert.Equal((0, "stop"), (mixer.OneShotCount, heard[^1]));
    }

    [Fact]
    public void WhatIsTunedDownIsHeardToItsEnd()
    {
        var mixer = world.Single<SoundMixer>();
        mixer.Output = this;
        mixer.PlayOnce(Clip("low"), fit: new SoundFit(-5, 0.1f));
        // The clip is 1 s long as recorded. It must still count after 1.4 s and be gone after 1.5
        // s, so the mixer has to reckon with its stretched length.
        world.Run(1.4f);
        Assert.Equal(1, mixer.OneShotCount);
        world.Run(0.1f);
        Assert.Equal(0, mixer.OneShotCount);
    }

    [Fact]
    public void MusicStandsWhereItIsHeard()
    {
        world.Single<SoundMixer>().Output = this;
        var player = new SceneObject().Add(new SoundPlayer());
        player.Play(Clip("song"), isLooping: true);
        // The voice has begun but nothing is heard yet, so the position stays at 0 while frames
        // pass.
        played = 0;
        world.Run(0.3f);
        Assert.Equal(0, player.Position);
        // A long frame doesn't hold up the speakers.
        played = 1.25;
        world.Step(0.1f);
        // 1.25 s heard of a looping clip of 1 s is 0.25 s into its second round, although the
        // frame took only 0.1 s.
        Assert.Equal(0.25, player.Position, 0.001);
    }

    [Fact]
    public void MusicGoesOnWhileTimeStandsStillAndEndsWhenHidden()
    {
        var mixer = world.Single<SoundMixer>();
        mixer.Output = this;
        var player = new SceneObject("Music").Add(new SoundPlayer { Volume = 0.5f });
        world.Clock.Scale = 0;
        player.Play(Clip("song"), true);
        mixer.MusicVolume = 0.4f;
        world.Run(1.5f);
        // The scale of 0 doesn't hold up music: 1.5 s in a loop of 1 s is at 0.5. The last line
        // shows that a new MusicVolume reaches a voice that is already playing.
        Assert.Equal((true, 0.5, "volume 0.11"), (player.IsPlaying, Math.Round(player.Position, 2), heard[^1]));
        player.Pause();
        world.Run(1);
        player.Resume();
        Assert.Equal(["pause", "resume"], heard[^2..]);
        Assert.Equal(0.5, player.Position, 2);
        player.Object.IsShown = false;
        Assert.Equal((false, "stop"), (player.IsPlaying, heard[^1]));
        // A hidden player doesn't begin to play.
        player.Play();
        Assert.False(player.IsPlaying);
    }

    [Fact]
    public void ASoundFadesAndAPieceRingsOutBesideTheNext()
    {
        world.Single<SoundMixer>().Output = this;
        var player = new SceneObject().Add(new SoundPlayer { FadeSeconds = 0.8f });
        player.Play(Clip("first"), true);
        world.Run(0.5f);
        heard.Clear();
        player.Play(new SoundClip("piece", 1, Rate, 5 * Rate, static () => []) { Open = static () => null! });
        // No "stop" appears, because the first song fades beside the piece. Its 0.8 s are over by
        // the next check.
        Assert.Equal("start piece", string.Join(' ', heard));
        world.Run(0.9f);
        Assert.Equal((true, 1), (player.IsPlaying, heard.Count(static line => line == "stop")));
        world.Run(0.7f);
        // The piece lasts 5 s, yet the player already counts as finished after 1.6 s. Its voice
        // rings on and is stopped only in the run of RingOutSeconds below.
        Assert.Equal((false, 1), (player.IsPlaying, heard.Count(static line => line == "stop")));
        world.Run((float)SoundPlayer.RingOutSeconds);
        Assert.Equal(2, heard.Count(static line => line == "stop"));
    }

    [Fact]
    public void ManyBombsAtOnceAreHardlyLouderThanOneAndTheMusicMakesWay()
    {
        var mixer = world.Single<SoundMixer>();
        (mixer.Output, mixer.Leads) = (this, static name => name == "bomb");
        var player = new SceneObject().Add(new SoundPlayer());
        player.Play(Clip("song"));
        var bomb = Loud("bomb");
        mixer.PlayOnce(bomb);
        Assert.InRange(mixer.EffectLevel, 0.6f, 0.85f);
        for (var i = 0; i < 9; i++) mixer.PlayOnce(bomb);
        world.Run(0.2f);
        var (effect, music) = (mixer.EffectLevel, mixer.MusicLevel);
        Assert.True(10 * effect + music < 1.5f, $"{10 * effect + music} is more than a limiter can hide");
        // Relative to the usual 0.85, a drop of 3 to 4 decibels puts the music between about 0.54
        // and 0.60.
        Assert.InRange(20 * MathF.Log10(music / 0.85f), -4, -3);
        world.Run(1.5f);
        Assert.Equal((0.85f, 0.85f), (mixer.EffectLevel, mixer.MusicLevel));
    }

    private static SoundClip Loud(string name)
    {
        // Two bytes of 0x7F make the sample 0x7F7F, or 32639 of at most 32767, so the clip is
        // almost as loud as possible throughout.
        var clip = new SoundClip(name, 1, Rate, Rate, static () => [.. Enumerable.Repeat((byte)0x7F, 2 * Rate)]);
        clip.Prepare();
        return clip;
    }

    /// <summary>
    /// One second of silence: Rate samples of two bytes each.
    /// </summary>
    private static SoundClip Clip(string name) => new(name, 1, Rate, Rate, () => new byte[2 * Rate]);

    private sealed class Device : ISoundOutput
    {
        public bool IsClosed { get; private set; }

        public ISoundVoice? Start(SoundClip clip, bool isLooping, float volume, double from) => null;

        public void Dispose() => IsClosed = true;
    }
}
