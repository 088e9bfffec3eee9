using GameLib.Engine;

namespace GameLib.AssetBuilder.Build;

/// <summary>Models, clips and what belongs to them, made for one bundle.</summary>
/// <param name="MadeFrom">
/// The files and folders whose code and texts they are made from, as paths from the root. When one of them changes, they are made again.
/// </param>
/// <param name="AddTo">Adds them, with their textures as pages and pictures.</param>
public sealed record BodySource(string Bundle, string[] MadeFrom, Action<BundleWriter> AddTo);
