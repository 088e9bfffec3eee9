using GameLib.Engine;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>One sound that ships: the bundle and name it is asked for by, and the function that makes its wave.</summary>
/// <param name="Make">Gives interleaved samples between -1 and 1 at <see cref="SampleRate"/>.</param>
public sealed record SoundSource(string Bundle, string Name, int Channels, Func<float[]> Make)
{
    /// <summary>Whether it is a long piece, which is stored compressed, and decompressed as it is played.</summary>
    public bool IsMusic { get; init; }

    public const int SampleRate = PackedMusic.SampleRate;
}
