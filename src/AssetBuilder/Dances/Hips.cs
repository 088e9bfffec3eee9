using System.Numerics;

namespace GameLib.AssetBuilder.Dances;

/// <param name="Move">In metres.</param>
/// <param name="Tilt">In degrees.</param>
public readonly record struct Hips(Vector3 Move, Vector3 Tilt)
{
    public static Hips Mix(Hips a, Hips b, float share) => new(Vector3.Lerp(a.Move, b.Move, share), Vector3.Lerp(a.Tilt, b.Tilt, share));
}
