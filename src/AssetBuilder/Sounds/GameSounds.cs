namespace GameLib.AssetBuilder.Sounds;

/// <summary>Every sound that ships.</summary>
public static class GameSounds
{
    /// <summary>The bundle that holds all short sounds.</summary>
    public const string EffectBundle = "effect";

    public static IEnumerable<SoundSource> All() => [.. Effects(), .. Setlist.Songs().Select(Track)];

    private static IEnumerable<SoundSource> Effects() =>
        ((IEnumerable<Effect>)[.. Taps.All(), .. Matches.All(), .. Bombs.All(), .. Obstacles.All(), .. Rewards.All(), .. Fanfares.All()])
        .Select(effect => new SoundSource(EffectBundle, effect.Name, 1, effect.Render));

    /// <summary>A track has a bundle of its own, so that only what plays is in memory.</summary>
    private static SoundSource Track(Song song) => new(song.Name.ToLowerInvariant(), song.Name, 2, song.Render) { IsMusic = true };
}
