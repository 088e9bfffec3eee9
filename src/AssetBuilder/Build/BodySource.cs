using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

/// <summary>Models, clips and what belongs to them, made for one bundle.</summary>
/// <param name="Folder">The folder of this project whose code makes them: when that changes, they are made again.</param>
/// <param name="AddTo">Adds them, with their textures as pages and pictures.</param>
public sealed record BodySource(string Bundle, string Folder, Action<BundleWriter> AddTo)
{
    /// <summary>Further folders that have a part in them.</summary>
    public string[] Others { get; init; } = [];
}
