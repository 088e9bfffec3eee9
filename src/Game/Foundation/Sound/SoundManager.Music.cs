namespace GameLib.Foundation;

public sealed partial class SoundManager
{
    private const string LauncherBgmName = "EncoreTonight";

    private const float FadeSeconds = 1, CrossfadeSeconds = 0.8f;

    /// <summary>The loaded track for each kind of music; for a playlist, the one that plays next.</summary>
    private readonly Dictionary<ESOUND_BGM, SoundClip> bgm = [];

    private SoundPlayer bgmPlayer = null!;
    private Tween fade;
    private bool isMusicOn = true, isMusicPaused, isWatching;
    private int loads;

    /// <summary>The track that the menu played when other music began, and the position it had reached.</summary>
    private (SoundClip? Clip, double Place) left;

    /// <summary>Where a song was cut off in a play, in seconds, by the song's name.</summary>
    private readonly Dictionary<string, double> cuts = [];

    /// <summary>Whether the music is fading out, or has faded out, for a change of scene.</summary>
    private bool isSinking;

    /// <summary>Whether the next scene's music has begun before the loading screen has gone.</summary>
    private bool isEarly;

    public static bool isEnableBGM => instance.isMusicOn;

    public static bool isPauseBGM => instance.isMusicPaused;

    /// <summary>The kind of music that was asked for last.</summary>
    public ESOUND_BGM currBgmType { get; private set; }

    public bool isBgmLoadComplete => loads == 0;

    public string currBgmFileName => bgmPlayer.Clip?.Name ?? "";

    public string nextBgmFileName => bgm.GetValueOrDefault(ESOUND_BGM.Main)?.Name ?? "";

    /// <summary>Seconds into the track.</summary>
    public double currBgmPosition => bgmPlayer.Position;

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>The volume for music that is part of a film: as loud as the player wants any music.</summary>
    public static float FilmVolume => isEnableBGM ? StoredVolume : 0;

    private static float StoredVolume => Store.GetFloat(BgmVolumeKey, 1);

    /// <summary>Fetches the first tracks. The callback runs when the main menu's is there, or can't be had.</summary>
    public static void InitLoadBgm(Action? _callback)
    {
        InitLoadBgmAsync(ESOUND_BGM.Create);
        instance.Fetch(ESOUND_BGM.Main, "", _callback);
        InitLoadBgmAsync(ESOUND_BGM.Ingame);
        InitLoadBgmAsync(ESOUND_BGM.BattleRoyal);
    }

    public static void InitLoadBgmAsync(ESOUND_BGM _bgm) => instance.Fetch(_bgm, "", null);

    /// <summary>Loads the track at once; the frame waits for it.</summary>
    public static void InitLoadBgmSync(ESOUND_BGM _bgm)
    {
        if (ResourcesLoader.GetBGM(PickTrack(_bgm)) is { } clip) instance.bgm[_bgm] = clip;
    }

    /// <summary>
    /// Plays music of a kind as soon as its track is loaded. When the player comes back to the menu, its track goes on where it was; asking
    /// for the menu's music while there starts its next track. In plays, a song goes on where an earlier play cut it off.
    /// </summary>
    public static void PlayBGM(ESOUND_BGM _bgm)
    {
        var player = instance;
        if (!player.isMusicOn) return;
        // A change of scene and the screen that it leads to may ask for the same music. The launcher does so when its loading screen has gone.
        var isAgain = player.currBgmType == _bgm && player.bgmPlayer.IsPlaying && !player.isSinking;
        if (isAgain && (_bgm == ESOUND_BGM.Lancher || CommonModulesInstance.instance.isSceneLoadBlocking_)) return;
        player.NoteCut();
        if (player.currBgmType == ESOUND_BGM.Main) player.left = (player.bgmPlayer.Clip, player.bgmPlayer.Position);
        var isBack = _bgm == ESOUND_BGM.Main && player.left.Clip != null
            && (player.currBgmType != _bgm || CommonModulesInstance.instance.isSceneLoadBlocking_);
        player.bgmPlayer.FadeOut();
        if (player.isSinking)
        {
            // The next scene's music is heard at once, and not only when the loading screen has gone.
            VolumeFade(false);
            player.isEarly = true;
        }
        else if (isBack)
        {
            player.Fade(0, StoredVolume);
        }
        if (isBack) player.GoOn();
        else player.Begin(_bgm);
    }

    /// <summary>Begins the track again.</summary>
    public static void ReplayCurrBGM()
    {
        if (isEnableBGM) instance.bgmPlayer.Play();
        else SwitchOnBGM();
    }

    /// <summary>
    /// Switches the music back on after the player has switched it off in a play. The menu has no switch of its own, so choosing a song or
    /// a volume there calls this, too.
    /// </summary>
    public static void SwitchOnBGM()
    {
        if (isEnableBGM) return;
        instance.isMusicOn = true;
        PlayBGM(CommonModulesInstance.instance.sceneType == ESCENE_TYPE.INGAME ? instance.currBgmType : ESOUND_BGM.Main);
    }

    public static void ToggleBGM()
    {
        var player = instance;
        player.isMusicOn = !player.isMusicOn;
        if (player.isMusicOn)
        {
            PlayBGM(player.currBgmType);
            return;
        }
        player.NoteCut();
        player.bgmPlayer.Stop();
    }

    public static void PauseBGM(bool _is_pause)
    {
        var player = instance;
        player.isMusicPaused = _is_pause;
        if (_is_pause) player.bgmPlayer.Pause();
        else if (player.isMusicOn) player.bgmPlayer.Resume();
    }

    /// <summary>Called while the player chooses the volume. It ends a running fade, which would lead back to the stored volume.</summary>
    public static void SetBgmVolume(float _volume)
    {
        instance.fade.Cancel();
        instance.bgmPlayer.Volume = _volume;
    }

    /// <summary>Fades the music out with true, or in with false. From silence it can only fade in.</summary>
    public static void VolumeFade(bool _is_in)
    {
        var player = instance;
        var isEarly = player.isEarly && !_is_in;
        player.isEarly = false;
        if (isEarly) return;
        var stored = StoredVolume;
        player.isSinking = _is_in && player.bgmPlayer.Volume != 0;
        var (from, to) = player.isSinking ? (stored, 0f) : (0f, stored);
        player.Fade(from, to);
    }

    public void InitVolume()
    {
        bgmPlayer.Volume = StoredVolume;
        SetSfxVolume(Store.GetFloat(SfxVolumeKey, 1));
    }

    /// <summary>Plays the current track, and meanwhile fetches the next one of a playlist.</summary>
    public void PlayBGM()
    {
        bgmPlayer.PlayFrom(TakeCut());
        isWatching = bgmPlayer.Clip != null;
        if (isWatching && IsPlaylist(currBgmType)) Fetch(currBgmType, currBgmFileName.ToLowerInvariant(), null);
    }

    /// <summary>Forgets the track of a kind, and releases its bundle with everything in it.</summary>
    public void ForceUnloadBGM(ESOUND_BGM _bgm)
    {
        if (bgm.Remove(_bgm, out var clip)) ResourcesLoader.ForceUnloadAssetBundle(clip.Name.ToLowerInvariant(), true);
    }

    /// <summary>Fetches a track in the background, and releases the bundle of another when it is there.</summary>
    /// <param name="_failed">Runs in place of the callback when there is no such track.</param>
    public void LoadAsyncBgm(string _unload_clip_name, string _clip_name, Action<SoundClip> _callback, Action? _failed = null)
    {
        loads++;
        ResourcesLoaderAsync.LoadAsset<SoundClip>(_clip_name.ToLowerInvariant(), _clip_name, true, BundlePriority.Scene, clip =>
        {
            loads--;
            ResourcesLoader.ForceUnloadAssetBundle(_unload_clip_name, false);
            _callback(clip);
        }, () =>
        {
            loads--;
            _failed?.Invoke();
        });
    }

    /// <summary>Goes on with the playlist after an interruption.</summary>
    public void SoundStartCoroutine()
    {
        if (!bgmPlayer.IsPlaying && isMusicOn) bgmPlayer.Play();
        isWatching = bgmPlayer.Clip != null;
    }

    public void SoundStopCoroutine() => isWatching = false;

    /// <summary>Starts the next track when one has ended.</summary>
    public void Update()
    {
        FillSilence();
        if (isWatching && isMusicOn && !isMusicPaused && !bgmPlayer.IsPlaying) Begin(currBgmType);
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        bgmPlayer = Object.Add(new SoundPlayer { FadeSeconds = CrossfadeSeconds });
        waitingPlayer = Object.Add(new SoundPlayer { FadeSeconds = CrossfadeSeconds });
        Mixer.Leads = static name => SoundSupporter.instance.leadingSounds.Contains(name);
        Mixer.Find = name => isEffectOn ? dicEffectClips.GetValueOrDefault(name) : null;
    }

    private static bool IsPlaylist(ESOUND_BGM kind) => kind is ESOUND_BGM.Main or ESOUND_BGM.Ingame or ESOUND_BGM.BattleRoyal;

    private static string PickTrack(ESOUND_BGM kind) => kind switch
    {
        ESOUND_BGM.Lancher => LauncherBgmName,
        ESOUND_BGM.Create => SoundSupporter.GetCreateBgmName(),
        ESOUND_BGM.Main => SoundSupporter.GetMainBgmName(),
        ESOUND_BGM.Ingame => SoundSupporter.GetIngameBgmName(),
        ESOUND_BGM.BattleRoyal => SoundSupporter.GetBattleRoyalBgmName(),
        ESOUND_BGM.StarSquareVendor => SoundSupporter.GetStarSquareVendorBgm(),
        ESOUND_BGM.StarSquareWorldBoss => SoundSupporter.GetStarSquareWorldBossBgm(),
        _ => "",
    };

    private void Fetch(ESOUND_BGM kind, string unload, Action? done) => LoadAsyncBgm(unload, PickTrack(kind), clip =>
    {
        bgm[kind] = clip;
        done?.Invoke();
    }, done);

    private void Begin(ESOUND_BGM kind)
    {
        currBgmType = kind;
        // A restarted track must not stay paused, or the playlist would stop after it.
        isMusicPaused = isWatching = false;
        bgmPlayer.Clip = bgm.GetValueOrDefault(kind);
        bgmPlayer.IsLooping = !IsPlaylist(kind);
        if (bgmPlayer.Clip != null) PlayBGM();
        else Fetch(kind, "", () => PlayLate(kind));
    }

    private void NoteCut()
    {
        if (currBgmType == ESOUND_BGM.Ingame && currBgmPosition > 0) cuts[currBgmFileName] = currBgmPosition;
    }

    /// <summary>
    /// Where the present song goes on, in seconds: at the beginning of the phrase that was cut off. When little of the song is left, it
    /// starts from the beginning.
    /// </summary>
    private double TakeCut()
    {
        const double least = 25, beatsPerPhrase = 16;
        if (!cuts.Remove(currBgmFileName, out var cut) || cut > bgmPlayer.Clip!.Seconds - least) return 0;
        return BgmDataTable.GetBgmInfo(currBgmFileName).bpm is > 0 and var bpm ? cut - cut % (beatsPerPhrase * 60 / bpm) : 0;
    }

    private void GoOn()
    {
        currBgmType = ESOUND_BGM.Main;
        isMusicPaused = false;
        isWatching = true;
        (bgmPlayer.Clip, bgmPlayer.IsLooping) = (left.Clip, false);
        bgmPlayer.PlayFrom(left.Place);
    }

    private void Fade(float from, float to)
    {
        SetBgmVolume(from);
        fade = Object.Vary(from, to, FadeSeconds, volume => bgmPlayer.Volume = volume).RealTime();
    }

    private void PlayLate(ESOUND_BGM kind)
    {
        if (currBgmType == kind && !bgmPlayer.IsPlaying && bgm.ContainsKey(kind)) PlayBGM(kind);
    }
}
