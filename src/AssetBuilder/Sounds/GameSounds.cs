namespace GameLib.AssetBuilder.Sounds;

/// <summary>Every sound that ships.</summary>
public static class GameSounds
{
    public static IEnumerable<SoundSource> All() => Setlist.Songs().Select(Track);

    /// <summary>A track has a bundle of its own, so that only what plays is in memory.</summary>
    private static SoundSource Track(Song song) => new(song.Name.ToLowerInvariant(), song.Name, 2, song.Render);
}
