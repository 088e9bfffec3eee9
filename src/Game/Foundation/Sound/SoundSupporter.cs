namespace GameLib.Foundation;

/// <summary>The music of each place, and the number of effects that may sound at once.</summary>
public sealed class SoundSupporter : DataTable<SoundSupporter>, IDataTable<SoundSupporter>
{
    /// <summary>How many effects may start within a few frames.</summary>
    public int sfxPlayCount;

    /// <summary>Effects that play even when too many sound already.</summary>
    public List<string> uncndPlaySound = [];

    /// <summary>Effects during which the music is quieter.</summary>
    public List<string> leadingSounds = [];

    /// <summary>Effects that play in the key of the music and on its beat.</summary>
    public List<string> tunedSounds = [];

    /// <summary>
    /// For each track, the shift in half-tones that brings effects into its key. Where the key changes, pairs follow: a bar, and what is
    /// added to the shift from there on.
    /// </summary>
    public Dictionary<string, int[]> keys = [];

    public string createBgmName = "";
    public List<string> mainBgmNames = [];
    public List<string> ingameBgmNames = [];
    public List<string> battleRoyalBgmNames = [];
    public string starSquareVendorBgmName = "";
    public string starSquareWorldBossBgmName = "";

    public static SoundSupporter? Load() => ResourcesLoader.LoadTable<SoundSupporter>("soundsupporter");

    public static bool TryUncndPlaySound(string _sound_name) => instance.uncndPlaySound.Contains(_sound_name);

    public static string GetCreateBgmName() => instance.createBgmName;

    public static string GetMainBgmName() => Any(instance.mainBgmNames);

    public static string GetIngameBgmName() => Any(instance.ingameBgmNames);

    public static string GetBattleRoyalBgmName() => Any(instance.battleRoyalBgmNames);

    public static string GetStarSquareVendorBgm() => instance.starSquareVendorBgmName;

    public static string GetStarSquareWorldBossBgm() => instance.starSquareWorldBossBgmName;

    /// <summary>A random name, if possible not that of the track that plays now: whoever asks for the next song doesn't want to hear this one again.</summary>
    private static string Any(List<string> names)
    {
        var playing = SoundManager.instance.currBgmFileName;
        if (names.FindAll(name => name != playing) is { Count: > 0 } others) names = others;
        // Not from the world's random numbers: the choice of music must not change a play.
        return names.Count == 0 ? "" : names[World.Current.LooksRandom.Next(names.Count)];
    }
}
