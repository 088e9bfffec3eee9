namespace GameLib.AssetBuilder.Sounds;

/// <summary>How the signs of a line become pitches.</summary>
public enum Role
{
    Beat,
    Bass,
    Chords,
    Arpeggio,
    Melody,
}
