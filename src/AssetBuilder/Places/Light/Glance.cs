using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>What is seen along a ray.</summary>
/// <param name="Light">With 1 behind it; all 0 where nothing is painted.</param>
/// <param name="Surface">The same for places that look alike but for the light on them, which is soft.</param>
internal readonly record struct Glance(Vector4 Light, long Surface);
