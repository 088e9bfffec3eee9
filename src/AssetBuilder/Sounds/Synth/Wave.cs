namespace GameLib.AssetBuilder.Sounds;

/// <summary>One played note. Both sides share an array when the note is mono.</summary>
public readonly record struct Wave(float[] Left, float[] Right)
{
    public Wave(float[] mono) : this(mono, mono)
    {
    }
}
