namespace GameLib.AssetBuilder.Sounds;

/// <summary>A chord as a song sheet names it: "Fmaj7", "Bbm9", "G13", "C/E".</summary>
/// <param name="Bass">Pitch class of the lowest tone.</param>
/// <param name="Tones">Half-tones above the root.</param>
public sealed record Chord(int Root, int Bass, int[] Tones)
{
    private const int LowestBass = 31;
    private const int LowestKey = 55;

    public static Chord Parse(string name)
    {
        var slash = name.Split('/');
        var root = Pitch.Class(slash[0], out var rest);
        int[] tones = rest switch
        {
            "" => [0, 4, 7],
            "m" => [0, 3, 7],
            "5" => [0, 7],
            "6" => [0, 4, 7, 9],
            "m6" => [0, 3, 7, 9],
            "7" => [0, 4, 7, 10],
            "maj7" => [0, 4, 7, 11],
            "m7" => [0, 3, 7, 10],
            "9" => [0, 4, 7, 10, 14],
            "maj9" => [0, 4, 7, 11, 14],
            "m9" => [0, 3, 7, 10, 14],
            "add9" => [0, 4, 7, 14],
            "13" => [0, 4, 10, 14, 21],
            "sus4" => [0, 5, 7],
            "7sus4" => [0, 5, 7, 10],
            "9sus4" => [0, 5, 7, 10, 14],
            "7b9" => [0, 4, 7, 10, 13],
            "m7b5" => [0, 3, 6, 10],
            "dim7" => [0, 3, 6, 9],
            _ => throw new FormatException($"Unknown chord \"{name}\"."),
        };
        return new Chord(root, slash.Length > 1 ? Pitch.Class(slash[1], out _) : root, tones);
    }

    /// <summary>
    /// The keys to press. All tones stay in the same octave, so that the hands barely move from chord to chord. Chords of more than three
    /// tones leave their root to the bass.
    /// </summary>
    public int[] Keys()
    {
        int[] keys = [.. Tones.Skip(Tones.Length > 3 ? 1 : 0).Select(tone => Pitch.Lift(Root + tone, LowestKey)).Order()];
        for (var i = 1; i < keys.Length; i++)
        {
            if (keys[i] - keys[i - 1] == 1)
                Spread(ref keys[i - 1], ref keys[i]);
        }
        return [.. keys.Order()];
    }

    public Chord Lifted(int by) => this with { Root = (Root + by) % 12, Bass = (Bass + by) % 12 };

    public int LowestTone() => Pitch.Lift(Bass, LowestBass);

    /// <summary>Half-tones from the root to its third, fifth, seventh...; a chord without that tone answers with the nearest that fits it.</summary>
    public int Step(int number) => number switch
    {
        1 => 0,
        2 => 2,
        3 => Tones.FirstOrDefault(tone => tone is 3 or 4 or 5, 12),
        5 => Tones.FirstOrDefault(tone => tone is 6 or 7, 7),
        6 => 9,
        7 => Tones.FirstOrDefault(tone => tone is 10 or 11, 10),
        8 => 12,
        _ => throw new FormatException($"No chord has a tone {number}."),
    };

    public bool Contains(float pitch) => Tones.Any(tone => ((int)pitch - Root - tone) % 12 == 0);

    /// <summary>
    /// Moves one of two neighbouring half-tones by an octave, as they sound harsh side by side. The one that moves is the one that stays
    /// nearer to the others.
    /// </summary>
    private static void Spread(ref int lower, ref int upper)
    {
        if (lower < LowestKey + 6)
            lower += 12;
        else
            upper -= 12;
    }
}
