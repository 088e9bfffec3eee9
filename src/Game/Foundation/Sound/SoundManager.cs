using GameLib.Puzzle;

namespace GameLib.Foundation;

/// <summary>
/// The one player of sound. Effects overlap, but the same one doesn't start twice within a few frames, and not too many sound at once.
/// Every switch is on at the start of a run; only the volumes are remembered.
/// </summary>
public sealed partial class SoundManager : PersistentComponent<SoundManager>, IUpdated
{
    /// <summary>The bundle of all effects.</summary>
    public const string EffectBundle = "effect";

    /// <summary>Keys in the local store.</summary>
    public const string BgmVolumeKey = "app_sound_bgm_volume", SfxVolumeKey = "app_sound_sfx_volume";

    /// <summary>For how many frames a started effect can't start again, and counts towards the limit.</summary>
    private const int Window = 5;

    private static readonly string[] names = Enum.GetNames<ESOUND_EFFECT>();

    private readonly List<(string Name, int Until)> playSfx_ = [];
    internal Dictionary<string, SoundClip> dicEffectClips { get; } = [];

    public static bool isEnaleEffect => instance.isEffectOn;

    public static bool isPauseEffect => instance.isEffectPaused;

    /// <summary>Whether each effect that starts is written to the log.</summary>
    public bool isSFxLog { get; set; }

    private bool isEffectOn = true, isEffectPaused;

    private SoundMixer Mixer => World.Single<SoundMixer>();

    /// <summary>Fetches all effects in the background. Until they are there, none can be heard.</summary>
    public static void LoadEffects() => instance.Start(instance.ReadEffects());

    /// <param name="_sound_id">The sound.</param>
    /// <param name="_lift">By how many half-tones a sound that follows the music's key differs from its own note.</param>
    public static void PlayOneShot(ESOUND_EFFECT _sound_id, int _lift = 0)
    {
        if (instance.dicEffectClips.TryGetValue(names[(int)_sound_id], out var clip)) PlayOneShot(clip, _lift);
    }

    /// <inheritdoc cref="PlayOneShot(ESOUND_EFFECT, int)"/>
    public static void PlayOneShot(SoundClip _audio_clip, int _lift = 0)
    {
        var player = instance;
        if (!player.isEffectOn || CommonModulesInstance.instance.sceneType == ESCENE_TYPE.LAUNCHER) return;
        var started = player.playSfx_;
        var frame = player.World.Clock.Frame;
        for (var i = started.Count - 1; i >= 0; i--)
        {
            if (started[i].Until <= frame) started.RemoveAt(i);
            else if (started[i].Name == _audio_clip.Name) return;
        }
        if (started.Count >= SoundSupporter.instance.sfxPlayCount && !SoundSupporter.TryUncndPlaySound(_audio_clip.Name)) return;
        started.Add((_audio_clip.Name, frame + Window));
        if (player.isSFxLog) Log.Info($"Sound {_audio_clip.Name}");
        player.Mixer.PlayOnce(_audio_clip, fit: SoundSupporter.instance.tunedSounds.Contains(_audio_clip.Name) ? player.World.Single<MusicBeat>().FitOf(_lift) : default);
    }

    /// <summary>Switches the effects on or off. Those that sound already go on.</summary>
    public static void ToggleEffect()
    {
        var player = instance;
        player.isEffectOn = !player.isEffectOn;
        if (player.isEffectOn) player.Mixer.IsPaused = player.isEffectPaused;
    }

    /// <summary>Holds the effects for a while. They go on only while they are switched on.</summary>
    public static void PauseEffect(bool _is_pause)
    {
        var player = instance;
        player.isEffectPaused = _is_pause;
        if (_is_pause || player.isEffectOn) player.Mixer.IsPaused = _is_pause;
    }

    public static void SetSfxVolume(float _volume) => instance.Mixer.EffectVolume = _volume;

    /// <summary>Has the sounds of a timeline follow the volume of the effects.</summary>
    public static void SetTimelineAudioTrack(TimelinePlayer _timeline) => _timeline.Bind(Track.Audio, null);

    private IEnumerator<Wait> ReadEffects()
    {
        yield return Wait.For(ResourcesLoaderAsync.LoadAsyncAssetBundleFile(EffectBundle, false, BundlePriority.Kept));
        if (ResourcesLoader.instance.resContainer_.GetValueOrDefault(EffectBundle).assetBundle is not { } bundle) yield break;
        var clips = bundle.LoadAll<SoundClip>();
        foreach (var clip in clips) dicEffectClips[clip.Name] = clip;
        // Unpacked ahead, so that no first sound stalls a frame.
        yield return Wait.For(Task.Run(() => Array.ForEach(clips, static clip => _ = clip.Samples)));
    }
}
