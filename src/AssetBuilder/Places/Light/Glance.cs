using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>What is seen along a ray.</summary>
/// <param name="Light">With 1 behind it; all 0 where nothing is painted.</param>
/// <param name="Surface">The same for places that look alike but for the light on them, which is soft.</param>
/// <param name="Gloss">How much of what a rough mirror shows is still to be added.</param>
/// <param name="Mirrored">One of the many things that it smears.</param>
internal readonly record struct Glance(Vector4 Light, long Surface, float Gloss = 0, Vector3 Mirrored = default);
