/*
 * Plays effects and music through SoundManager and reads the outcome from the mixer, the players,
 * the beat and the stored volumes. The constructor sets the playlists and limits in
 * SoundSupporter. Tests of music then write tracks as bundles of silence and wait until they are
 * loaded, because a requested track arrives only after some frames. Positions and fades follow
 * from simulated time, so the order of requests and the seconds between them are part of what is
 * checked.
 */
namespace GameLib.Tests;

[HasNoPictures]
public sealed class SoundManagerTests : GameFixture
{
    private readonly SoundMixer mixer;

    public SoundManagerTests()
    {
        mixer = World.Single<SoundMixer>();
        // Two effects may sound in a window, and "reward" is exempt from that limit. No file is
        // written for the track "Missing", so asking for music in a play fails unless a test sets
        // another list.
        SoundSupporter.Use(new SoundSupporter { sfxPlayCount = 2, uncndPlaySound = ["reward"], mainBgmNames = ["One"], ingameBgmNames = ["Missing"] });
        // Effects are silent in the launcher, so the tests start in a play.
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
    }

    [Fact]
    public void EffectSoundsOnceInAWindowAndOnlySoManyAtOnce()
    {
        for (var i = 0; i < 10; i++) Play("a");
        Assert.Equal(1, mixer.OneShotCount);
        // The repeated "a" counted once. Now "b" fills the second place, "c" is refused and
        // "reward" sounds regardless, which makes 3.
        Play("b", "c", "reward");
        Assert.Equal(3, mixer.OneShotCount);
        // After four frames the window is still closed and "a" is refused. The fifth opens it.
        for (var i = 0; i < 4; i++) Frame();
        Play("a");
        Assert.Equal(3, mixer.OneShotCount);
        Frame();
        // Both places are free again: "a" and "c" take them and "b" is refused, so the count goes
        // from 3 to 5.
        Play("a", "c", "b");
        Assert.Equal(5, mixer.OneShotCount);
    }

    [Fact]
    public void EffectsAreSilentInTheLauncherAndWhenSwitchedOff()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.LAUNCHER);
        Play("a");
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        // The scene now allows effects, so the silence that follows comes from the switch alone.
        SoundManager.ToggleEffect();
        Play("a");
        Assert.Equal(0, mixer.OneShotCount);
        SoundManager.ToggleEffect();
        Play("a");
        Assert.Equal(1, mixer.OneShotCount);
    }

    [Fact]
    public void StartGoesOnWithoutMusicAndAMissingTrackIsNotAskedForEveryFrame()
    {
        Install();
        var isReady = false;
        // The callback must come although there is no music to load, or the start of the game
        // would hang on it.
        SoundManager.InitLoadBgm(() => isReady = true);
        Until(() => isReady && SoundManager.instance.isBgmLoadComplete, "the start");
        SoundManager.PlayBGM(ESOUND_BGM.Ingame);
        Until(() => SoundManager.instance.isBgmLoadComplete, "the failed track");
        // Another attempt at the missing track would set isBgmLoadComplete back to false, so it
        // must stay true in each frame.
        for (var i = 0; i < 5; i++)
        {
            Frame();
            Assert.True(SoundManager.instance.isBgmLoadComplete);
        }
    }

    [Fact]
    public void PlaylistGoesOnAndVolumeFadesByRealTime()
    {
        Install();
        AddTrack("One", 1);
        World.Single<LocalStore>().Set("app_sound_bgm_volume", 0.5f);
        World.Single<LocalStore>().Set("app_sound_sfx_volume", 0.2f);
        SoundManager.instance.InitVolume();
        // A pause from before must not hold back music that is asked for later.
        SoundManager.PauseBGM(true);
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        var player = SoundManager.instance.Object.Get<SoundPlayer>()!;
        Until(() => player.IsPlaying, "the track when it comes");
        Assert.Equal("One", SoundManager.instance.currBgmFileName);
        var playlist = SoundSupporter.instance.mainBgmNames;
        playlist.Add("Two");
        // "One" is playing, so the choice must fall on the other track. Twenty draws make it very
        // unlikely that a random choice passes by luck.
        for (var i = 0; i < 20; i++) Assert.Equal("Two", SoundSupporter.GetMainBgmName());
        playlist.Remove("Two");
        // The track lasts one second. After 1.5 seconds it must have begun again, as the list
        // holds nothing else.
        World.Run(1.5f);
        Assert.True(player.IsPlaying && player.Position < 1);

        SoundManager.ToggleBGM();
        // Asked for while the music is off, this stays silent. Switching on again brings back the
        // main music.
        SoundManager.PlayBGM(ESOUND_BGM.Ingame);
        World.Run(0.2f);
        Assert.False(player.IsPlaying);
        SoundManager.ToggleBGM();
        Assert.Equal((true, ESOUND_BGM.Main), (player.IsPlaying, SoundManager.instance.currBgmType));

        // With game time stopped, a fade that followed it would never move. It must end within 1.1
        // real seconds, and come back to the stored 0.5 rather than to full volume.
        World.Clock.Scale = 0;
        SoundManager.VolumeFade(true);
        World.Run(1.1f);
        Assert.Equal(0, player.Volume);
        SoundManager.VolumeFade(false);
        World.Run(1.1f);
        Assert.Equal(0.5f, player.Volume);

        // The next scene's music doesn't wait for the end of the loading screen, nor does it begin anew when the scene asks for it, too.
        Ways.instance.CoverUp();
        SoundManager.VolumeFade(true);
        // The fade out is still under way when the next music is asked for.
        World.Run(0.7f);
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        World.Run(0.9f);
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        World.Run(0.2f);
        // No time passes between this call and the check, so the volume has to be at 0.5 without a
        // further fade. The effects keep their own 0.2 through all of this.
        SoundManager.VolumeFade(false);
        Assert.Equal((0.5f, 0.2f), (player.Volume, mixer.EffectVolume));
    }

    [Fact]
    public void WhoWaitsForAPlayHearsMusicAndFindsThatOfTheMenuWhereItWas()
    {
        Install();
        foreach (var name in (ReadOnlySpan<string>)["One", "Two", "Room", "EncoreTonight"]) AddTrack(name, 60);
        (SoundSupporter.instance.ingameBgmNames, SoundSupporter.instance.createBgmName) = (["Two"], "Room");
        SoundManager.InitLoadBgm(null);
        var sound = SoundManager.instance;
        Until(() => sound.isBgmLoadComplete, "the first tracks");
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        World.Run(5);
        // Fading out the menu's music is what starts the track for waiting, so "Room" is heard
        // once the fade is over.
        SoundManager.VolumeFade(true);
        Hears("Room", 1.2f);
        // The loading screen closes before the board is full, and its music plays on until then.
        SoundManager.PauseBGM(true);
        SoundManager.VolumeFade(false);
        Hears("Room", 1.2f);
        SoundManager.PlayBGM(ESOUND_BGM.Ingame);
        Hears("Two", 0.2f);

        SoundManager.PlayBGM(ESOUND_BGM.Main);
        Hears("One", 0.2f);
        // The track had played for 5 seconds before the fade began. A position near 0 would mean
        // that it had started again.
        Assert.InRange(sound.currBgmPosition, 5, 10);
        // If the menu's music is asked for while it plays, another piece begins.
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        // "One" is alone in its list, so the next piece is the same track from its beginning.
        Assert.Equal(0, sound.currBgmPosition);
        // The launcher has only one song. Both the way there and its opening ask for it, and it must not begin anew.
        for (var i = 0; i < 2; i++)
        {
            SoundManager.PlayBGM(ESOUND_BGM.Lancher);
            Until(() => sound.currBgmPosition > i, "the launcher's song");
        }

        void Hears(string track, float after)
        {
            World.Run(after);
            Assert.Equal((track, true), (sound.Heard.Clip?.Name, sound.Heard.IsPlaying));
        }
    }

    [Fact]
    public void ASongOfPlaysGoesOnAtThePhraseWhereItWasCutOff()
    {
        Install();
        foreach (var name in (ReadOnlySpan<string>)["One", "Two"]) AddTrack(name, 60);
        SoundSupporter.instance.ingameBgmNames = ["Two"];
        // Four bars last eight seconds.
        BgmDataTable.Use(new BgmDataTable { tableBgm = [new SBgmInfo { id = "Two", bpm = 120 }] });
        SoundManager.InitLoadBgm(null);
        var sound = SoundManager.instance;
        Until(() => sound.isBgmLoadComplete, "the first tracks");
        Hears(0);
        // Each phrase is 8 seconds long, so 21 seconds reach into the third, which began at 16.
        // The song goes on from there.
        World.Run(21);
        Leave();
        Hears(16);
        // Switching the music off cuts the song off, too.
        World.Run(10);
        // From 16 the song has played on to 26, in the phrase that began at 24.
        SoundManager.ToggleBGM();
        SoundManager.ToggleBGM();
        Hears(24, isOn: true);
        // 24 and 13 make 37 of 60 seconds. The phrase there began at 32, but the song isn't taken
        // up again that late.
        World.Run(13);
        Leave();
        // Little of the song is left, so it starts from the beginning.
        Hears(0);

        void Leave()
        {
            SoundManager.PlayBGM(ESOUND_BGM.Main);
            World.Run(3);
        }

        void Hears(double place, bool isOn = false)
        {
            // After the toggles the song is already playing again, so it must not be asked for a
            // second time.
            if (!isOn) SoundManager.PlayBGM(ESOUND_BGM.Ingame);
            Assert.Equal(("Two", place), (sound.currBgmFileName, sound.currBgmPosition));
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(6, 6)]
    [InlineData(-3, -5, 0, 2)]
    [InlineData(-4, 5, 0, 3)]
    [InlineData(3, 1, 4, 2)]
    public void EffectsTakeTheShortestWayIntoTheKeyOfTheMusic(int shift, params int[] key)
    {
        Install();
        AddTrack("One", 60);
        // A song without an entry has no known key, and effects then keep their pitch.
        if (key.Length > 0) SoundSupporter.instance.keys["One"] = key;
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        Until(static () => SoundManager.instance.currBgmPosition > 0, "the music");
        // Plays into the fifth bar, in which the key of a song may change.
        World.Run(9);
        // In the rows with three numbers, the shift in the fifth bar is the first plus the third:
        // -5 and 2 give -3. For 5 and 3 the sum is 8, and going down 4 is shorter than going up 8,
        // since an octave has 12 steps.
        Assert.Equal(shift, World.Single<MusicBeat>().Fit.Shift);
    }

    [Fact]
    public void LightsLeaveOutBeatsOfMusicThatIsTooFastForTheEyes()
    {
        Install();
        AddTrack("One", 60);
        BgmDataTable.Use(new BgmDataTable { tableBgm = [new SBgmInfo { id = "One", bpm = 240 }] });
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        Until(static () => SoundManager.instance.currBgmPosition > 0, "the music");
        var (before, flashes) = (0f, 0);
        // Two seconds at 240 beats a minute hold eight beats. At most six flashes may be seen, so
        // some beats have to be left out, but at least three show that the lights still follow the
        // music.
        for (var frame = 0; frame < 120; frame++)
        {
            World.Run(1 / 60f, 1 / 60f);
            var hit = World.Single<MusicBeat>().Hit;
            // Counts only a sudden rise from one frame to the next, so the slow fall of a flash
            // isn't counted.
            if (hit > before + 0.5f) flashes++;
            before = hit;
        }
        Assert.InRange(flashes, 3, 6);
    }

    /// <summary>Music and effects can only be switched off in a play, and the menu has sliders for them instead.</summary>
    [Fact]
    public void WhatWasSwitchedOffInAPlayComesBackWithItsSlider()
    {
        Install();
        AddTrack("One", 60);
        var store = World.Single<LocalStore>();
        foreach (var key in (string[])[SoundManager.BgmVolumeKey, SoundManager.SfxVolumeKey]) store.Set(key, 0.8f);
        SoundManager.instance.InitVolume();
        SoundManager.PlayBGM(ESOUND_BGM.Main);
        Until(static () => SoundManager.instance.currBgmPosition > 0, "the menu's music");
        SoundManager.PlayBGM(ESOUND_BGM.Ingame);
        SoundManager.ToggleBGM();
        SoundManager.ToggleEffect();
        // The player leaves the play with both still switched off.
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var option = CommonUIInstance.instance.option;
        option.Show();
        var sliders = option.Object.AllBelow<Slider>();
        Frame();
        Assert.Equal((false, false), (SoundManager.isEnableBGM, SoundManager.isEnaleEffect));
        // While music and effects are off, their sliders stand at 0, although the stored volumes
        // are 0.8.
        Assert.Equal([0, 0], sliders.Select(static slider => slider.Value));
        // Closing the settings without moving a slider must not save those zeros.
        CommonUIInstance.instance.ForceUIExitAll();
        float[] volumes = [store.GetFloat(SoundManager.BgmVolumeKey), store.GetFloat(SoundManager.SfxVolumeKey), SoundManager.instance.Heard.Volume, mixer.EffectVolume];
        Assert.All(volumes, static volume => Assert.Equal(0.8f, volume));

        option.Show();
        // Moving a slider switches its sound on again. The menu's music must come, not that of the
        // play in which it was switched off.
        foreach (var slider in sliders) slider.Value = 0.5f;
        Assert.Equal((true, true, ESOUND_BGM.Main), (SoundManager.isEnableBGM, SoundManager.isEnaleEffect, SoundManager.instance.currBgmType));
        // Gives the music time to reach its new volume.
        World.Run(1.5f);
        Assert.Equal(0.5f, SoundManager.instance.Heard.Volume);
        CommonUIInstance.instance.ForceUIExitAll();
        Assert.Equal(0.5f, store.GetFloat(SoundManager.BgmVolumeKey));

        // The sliders can also be reached while a play is interrupted.
        SoundManager.PlayBGM(ESOUND_BGM.Ingame);
        SoundManager.ToggleBGM();
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        // The scene is a play this time, so switching on must bring back the play's music.
        SoundManager.SwitchOnBGM();
        Assert.Equal(ESOUND_BGM.Ingame, SoundManager.instance.currBgmType);
    }

    /// <summary>
    /// If the window is closed while music and effects are off, their volumes must not be saved as 0, or they would stay silent at every
    /// later start.
    /// </summary>
    [Fact]
    public void WhoClosesTheWindowOverTheSettingsKeepsWhatIsOffAndWhatWasMoved()
    {
        // Creates the settings before the sound manager, as the game does. They are then destroyed after it.
        var option = CommonUIInstance.instance.option;
        var store = World.Single<LocalStore>();
        foreach (var key in (string[])[SoundManager.BgmVolumeKey, SoundManager.SfxVolumeKey]) store.Set(key, 0.8f);
        SoundManager.ToggleBGM();
        SoundManager.ToggleEffect();
        option.Show();
        // Moves only the slider for effects. The one for music stays at 0 because the music is
        // off.
        option.Object.AllBelow<Slider>()[1].Value = 0.5f;
        GameStart.TakeLeave();
        World.Dispose();
        // The untouched music keeps its 0.8, while the effects take the moved 0.5 although the
        // settings were never closed.
        Assert.Equal((0.8f, 0.5f), (store.GetFloat(SoundManager.BgmVolumeKey), store.GetFloat(SoundManager.SfxVolumeKey)));
    }

    /// <summary>
    /// Writes a bundle with one silent track: 8000 samples a second of two bytes each. The file is
    /// named after the track in lower case, while the sound inside keeps its spelling.
    /// </summary>
    private void AddTrack(string name, int seconds)
    {
        var bundle = new BundleWriter();
        bundle.AddSound(name, 1, 8000, new byte[8000 * 2 * seconds]);
        File.WriteAllBytes(Path.Combine(World.Single<BundleFolders>().Installed, name.ToLowerInvariant()), bundle.ToArray());
    }

    private static void Play(params string[] names)
    {
        // The clip yields no samples, which is enough because these tests only count how many
        // effects the mixer starts.
        foreach (var name in names) SoundManager.PlayOneShot(new SoundClip(name, 1, 8000, 80000, () => []));
    }
}
