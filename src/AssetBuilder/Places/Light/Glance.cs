using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>What is seen along a ray.</summary>
/// <param name="Light">The light, followed by a 1; all 0 where nothing is painted.</param>
/// <param name="Surface">A number that is the same for places that look alike, apart from the soft light on them.</param>
/// <param name="Gloss">How much of a rough mirror's reflection is still to be added.</param>
/// <param name="Mirrored">One sample of that reflection, which is blurred from many.</param>
internal readonly record struct Glance(Vector4 Light, long Surface, float Gloss = 0, Vector3 Mirrored = default);
