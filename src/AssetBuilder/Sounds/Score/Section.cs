namespace GameLib.AssetBuilder.Sounds;

/// <summary>A stretch of a song: its chords ("Dm7 G7 | Cmaj7", repeated as needed) and everyone who plays in it.</summary>
public sealed record Section(int Bars, string Chords, params Line[] Lines)
{
    /// <summary>Half-tones by which the whole section stands above the song's key.</summary>
    public int Lift { get; init; }

    /// <summary>Gives the chord that sounds at a tick, counted from the section's start.</summary>
    public Func<int, Chord> Harmony()
    {
        var bars = Chords.Split('|')
            .Select(bar => bar.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => Chord.Parse(name).Lifted(Lift)).ToArray())
            .ToArray();
        return tick =>
        {
            var bar = bars[tick / Stroke.TicksPerBar % bars.Length];
            return bar[tick % Stroke.TicksPerBar * bar.Length / Stroke.TicksPerBar];
        };
    }
}
