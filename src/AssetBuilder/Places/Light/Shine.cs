/*
 * Sums the light of a fixed set of lamps at a point with eight-lane vector arithmetic. The
 * constructor reads the lamps once and packs them into groups, so a lamp added to the source later
 * has no effect. At then adds up all groups without tracing a ray, which is why nothing can block
 * this light.
 */
using System.Numerics;
using System.Runtime.Intrinsics;

namespace GameLib.AssetBuilder.Places;

/// <summary>
/// The light that all neon of a place throws on things nearby, computed for eight lamps at a time. It reaches round corners and makes no
/// shadows.
/// </summary>
internal sealed class Shine(IEnumerable<Lamp> lamps)
{
    private const int Several = 8;

    private readonly Group[] groups = [.. lamps.Chunk(Several).Select(static some => new Group(some))];

    public Vector3 At(Vector3 place, Vector3 normal)
    {
        var (red, green, blue) = (Vector256<float>.Zero, Vector256<float>.Zero, Vector256<float>.Zero);
        foreach (var group in groups)
        {
            var (x, y, z) = (group.X - Vector256.Create(place.X), group.Y - Vector256.Create(place.Y), group.Z - Vector256.Create(place.Z));
            var square = x * x + y * y + z * z;
            var facing = (x * normal.X + y * normal.Y + z * normal.Z) / Vector256.Sqrt(square);
            // A surface that faces the lamp gets 0.6 + 0.4 = 1, one seen edge-on 0.4, and the
            // light ends at a cosine of -2/3. This needs a normal of length one. Lamp.Nearest
            // keeps the divisor from shrinking to zero close to a lamp.
            var strength = Vector256.MaxNative(Vector256<float>.Zero, facing * 0.6f + Vector256.Create(0.4f)) / (square + Vector256.Create(Lamp.Nearest));
            red += group.Red * strength;
            green += group.Green * strength;
            blue += group.Blue * strength;
        }
        return new(Vector256.Sum(red), Vector256.Sum(green), Vector256.Sum(blue));
    }

    private sealed class Group(Lamp[] lamps)
    {
        public Vector256<float> X { get; } = Each(lamps, static lamp => lamp.At.X);
        public Vector256<float> Y { get; } = Each(lamps, static lamp => lamp.At.Y);
        public Vector256<float> Z { get; } = Each(lamps, static lamp => lamp.At.Z);
        public Vector256<float> Red { get; } = Each(lamps, static lamp => lamp.Light.X);
        public Vector256<float> Green { get; } = Each(lamps, static lamp => lamp.Light.Y);
        public Vector256<float> Blue { get; } = Each(lamps, static lamp => lamp.Light.Z);

        /// <summary>
        /// Chunk may leave the last group short. Its spare lanes stay 0, in the colours too, so
        /// they add no light.
        /// </summary>
        private static Vector256<float> Each(Lamp[] lamps, Func<Lamp, float> measure)
        {
            var all = new float[Several];
            for (var i = 0; i < lamps.Length; i++) all[i] = measure(lamps[i]);
            return Vector256.Create(all);
        }
    }
}
