namespace GameLib.AssetBuilder.Sounds;

/// <summary>Names of notes.</summary>
public static class Pitch
{
    private static readonly int[] major = [0, 2, 4, 5, 7, 9, 11];
    private static readonly int[] minor = [0, 2, 3, 5, 7, 8, 10];
    private const int LowestTonic = 57;

    /// <summary>"C4" is 60.</summary>
    public static int Parse(string name) => Class(name, out var octave) + 12 * (octave[0] - '0' + 1);

    /// <summary>How many half-tones above C the note is with which a name begins.</summary>
    public static int Class(string name, out string rest)
    {
        var letter = "C.D.EF.G.A.B".IndexOf(name[0]);
        if (letter < 0 || name[0] == '.')
            throw new FormatException($"\"{name}\" doesn't begin with a note.");
        var sign = name.Length > 1 ? name[1] : ' ';
        rest = name[(sign is '#' or 'b' ? 2 : 1)..];
        return letter + (sign == '#' ? 1 : sign == 'b' ? -1 : 0);
    }

    /// <summary>The pitch of a step (1 is the tonic) in a key like "F" or "Dm".</summary>
    public static int InKey(string key, int step)
    {
        var tonic = Class(key, out var mode);
        var scale = mode == "m" ? minor : major;
        return Lift(tonic, LowestTonic) + scale[(step - 1) % 7] + 12 * ((step - 1) / 7);
    }

    /// <summary>The lowest pitch of a pitch class that isn't below a given pitch.</summary>
    public static int Lift(int pitchClass, int lowest) => lowest + ((pitchClass - lowest) % 12 + 12) % 12;
}
