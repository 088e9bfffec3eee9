using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Finds out what is seen along a ray.</summary>
/// <param name="palesFrom">The distance from which on things pale, in metres.</param>
internal sealed class Painter(Place place, float palesFrom = 7)
{
    private const float Far = 400;

    /// <summary>Over how many metres things pale, and how much of the haze's colour they have behind.</summary>
    private const float PalesOver = 8, FarHaze = 0.33f;

    /// <summary>How far dark corners reach, in metres.</summary>
    private const float Corner = 0.9f;

    /// <summary>Each of the rays of a pixel asks another part of a lamp, and other directions for corners: together they make soft shadows without noise.</summary>
    private static readonly Vector3[] offsets = [.. Enumerable.Range(0, 16).Select(static i => Direction(i, 16))];

    public Vector3 Look(Ray ray, int sample)
    {
        var hit = new Hit { Distance = Far };
        if (!place.Meets(ray, ref hit)) return place.Sky(ray.Way);
        var light = Shade(ray, hit, sample, isMirrored: false);
        var (gloss, matter) = (Gloss(ray, hit), hit.Matter);
        if (gloss > 0.01f)
        {
            // Each pixel asks in all directions, since between mirrored lights the least difference shows as a pattern.
            for (var i = sample % 4; i < offsets.Length; i += 4)
            {
                var normal = Vector3.Normalize(hit.Normal + offsets[i] * matter.Rough * new Vector3(0.3f, 1, 1));
                var mirrored = new Ray(ray.At(hit.Distance) + hit.Normal * 2e-3f, Vector3.Reflect(ray.Way, normal));
                var second = new Hit { Distance = Far };
                light += gloss / 4 * (place.Meets(mirrored, ref second) ? Shade(mirrored, second, sample, isMirrored: true) : place.Sky(mirrored.Way));
            }
        }
        var far = Math.Clamp((hit.Distance - palesFrom) / PalesOver, 0, 1) * FarHaze;
        return Vector3.Lerp(place.Haze, light, MathF.Exp(-place.Thickness * hit.Distance) * (1 - far));
    }

    private static Vector3 Direction(int index, int count)
    {
        // A spiral over the half of a ball that looks up.
        var height = (index * 7 % count + 0.5f) / count;
        var angle = index * 2.39996f;
        var radius = MathF.Sqrt(1 - height * height);
        return new Vector3(radius * MathF.Cos(angle), height, radius * MathF.Sin(angle));
    }

    private static float Gloss(in Ray ray, in Hit hit)
    {
        if (hit.Matter.Gloss <= 0) return 0;
        var flat = 1 - MathF.Abs(Vector3.Dot(ray.Way, hit.Normal));
        return hit.Matter.Gloss + (1 - hit.Matter.Gloss) * 0.5f * flat * flat * flat * flat;
    }

    private Vector3 Shade(in Ray ray, in Hit hit, int sample, bool isMirrored)
    {
        var at = ray.At(hit.Distance);
        var pattern = hit.Matter.Pattern?.Invoke(at) ?? Vector3.One;
        var (colour, glow) = (hit.Matter.Colour * pattern, hit.Matter.Glow * pattern);
        if (hit.Paint is { } paint)
        {
            glow += new Vector3(paint.X, paint.Y, paint.Z) * colour * paint.W;
            colour *= new Vector3(paint.X, paint.Y, paint.Z) * MathF.Max(0, 1 - paint.W);
        }
        if (colour == Vector3.Zero) return glow;

        var start = at + hit.Normal * 2e-3f;
        var light = Vector3.Lerp(place.Below, place.Above, hit.Normal.Y * 0.5f + 0.5f);
        light *= 0.85f;
        if (!isMirrored) light *= Openness(start, hit.Normal, sample);
        foreach (var lamp in place.Lamps)
        {
            var shine = lamp.Reaches(at, hit.Normal, out _, out _);
            if (shine.X + shine.Y + shine.Z < 0.004f) continue;
            if (lamp.Size > 0 && !isMirrored && IsHidden(start, lamp.At + offsets[(sample * 3 + 1) % 16] * lamp.Size)) continue;
            light += shine;
        }
        return glow + colour * light;
    }

    private bool IsHidden(Vector3 from, Vector3 to)
    {
        var distance = Vector3.Distance(from, to);
        var hit = new Hit { Distance = distance };
        return place.Meets(new Ray(from, (to - from) / distance), ref hit) && hit.Matter.Glow == Vector3.Zero;
    }

    private float Openness(Vector3 from, Vector3 normal, int sample)
    {
        var open = 0f;
        for (var i = 0; i < 2; i++)
        {
            var way = Vector3.Normalize(offsets[(sample * 2 + i) % 16] * new Vector3(1, i == 0 ? 1 : -1, 1) + normal * 1.02f);
            var hit = new Hit { Distance = Corner };
            open += place.Meets(new Ray(from, way), ref hit) ? hit.Distance / Corner : 1;
        }
        return open / 2;
    }
}
