using System.Numerics;

namespace GameLib.AssetBuilder.Places;

/// <summary>Finds out what is seen along a ray.</summary>
/// <param name="palesFrom">The distance at which things begin to pale, in metres.</param>
internal sealed class Painter(Place place, float palesFrom = 7)
{
    /// <summary>How many samples are needed to see all of the light.</summary>
    public const int Looks = 16;

    /// <summary>How many samples are needed to see all that a rough mirror blurs.</summary>
    public const int Smears = 81;

    private const float Far = 400;

    /// <summary>Over how many metres distant things pale.</summary>
    private const float PalesOver = 8;

    /// <summary>How much of the haze's colour the most distant things have.</summary>
    private const float FarHaze = 0.33f;

    /// <summary>How far dark corners reach, in metres.</summary>
    private const float Corner = 0.9f;

    /// <summary>
    /// Where each sample looks for light: at another part of a lamp, and in another direction for dark corners. Together they make soft
    /// shadows without noise.
    /// </summary>
    private static readonly Vector3[] offsets = [.. Enumerable.Range(0, Looks).Select(static i => Direction(i, Looks))];

    /// <summary>The directions in which a rough mirror blurs its reflection: evenly up and down, and hardly to the sides.</summary>
    private static readonly Vector3[] smears = [.. Enumerable.Range(0, Smears).Select(static i => Smear((i * 31 % Smears + 0.5f) * 2 / Smears - 1, i * 0.618034f % 1 - 0.5f))];

    private readonly Solid things = place.Build();
    private readonly Lamp[] lamps = [.. place.Lamps.Where(static lamp => lamp.Size > 0)];
    private readonly Shine shine = new(place.Lamps.Where(static lamp => lamp.Size == 0));

    /// <summary>Whether nothing is painted where only the sky is.</summary>
    public bool LeavesOutSky { get; init; }

    /// <param name="ray">From the camera.</param>
    /// <param name="look">The number of the sample, below <see cref="Looks"/>.</param>
    /// <param name="smear">The number of the direction in rough mirrors, below <see cref="Smears"/>; null if their reflection is already known.</param>
    public Glance Look(in Ray ray, int look, int? smear = null)
    {
        var hit = new Hit { Distance = Far };
        if (!things.Meets(ray, ref hit))
        {
            var sky = LeavesOutSky ? default : new Vector4(place.Sky(ray.Way), 1);
            return new(sky, Tone(sky.AsVector3()));
        }
        var (at, matter, gloss) = (ray.At(hit.Distance), hit.Matter, Gloss(ray, hit));
        var paint = Paint(at, hit);
        var (light, surface) = (Shade(at, hit, paint, look, isMirrored: false), Surface(hit, paint));
        var far = Math.Clamp((hit.Distance - palesFrom) / PalesOver, 0, 1) * FarHaze;
        var clear = MathF.Exp(-place.Thickness * hit.Distance) * (1 - far);
        if (gloss <= 0.01f)
        {
            gloss = 0;
        }
        else if (matter.Rough == 0)
        {
            // A smooth mirror shows the edges of what it reflects, so that counts as part of its surface. Rough mirrors blur them.
            var (image, there) = Mirrored(ray, at, hit, hit.Normal, look);
            (light, surface, gloss) = (light + gloss * image, surface * 1000003 + there, 0);
        }
        var mirrored = gloss > 0 && smear is { } number ? Mirrored(ray, at, hit, Vector3.Normalize(hit.Normal + smears[number] * matter.Rough), look).Light : default;
        return new(new(Vector3.Lerp(place.Haze, light, clear), 1), surface, gloss * clear, mirrored);
    }

    private static Vector3 Direction(int index, int count)
    {
        // A spiral over the upper half of a ball.
        var height = (index * 7 % count + 0.5f) / count;
        var angle = index * 2.39996f;
        var radius = MathF.Sqrt(1 - height * height);
        return new Vector3(radius * MathF.Cos(angle), height, radius * MathF.Sin(angle));
    }

    /// <summary>How far one sample turns the normal of a rough mirror. Most turn it only a little, so that reflections blur softly, without an edge.</summary>
    private static Vector3 Smear(float share, float aside)
    {
        var way = MathF.CopySign(1 - MathF.Sqrt(1 - MathF.Abs(share)), share) * 1.4f;
        return new Vector3(aside * 0.15f, way, way);
    }

    private static float Gloss(in Ray ray, in Hit hit)
    {
        if (hit.Matter.Gloss <= 0) return 0;
        var flat = 1 - MathF.Abs(Vector3.Dot(ray.Way, hit.Normal));
        return hit.Matter.Gloss + (1 - hit.Matter.Gloss) * 0.5f * flat * flat * flat * flat;
    }

    /// <summary>The share of the light that a place returns, and its own light.</summary>
    private static (Vector3 Colour, Vector3 Glow) Paint(Vector3 at, in Hit hit)
    {
        var pattern = hit.Matter.Pattern?.Invoke(at) ?? Vector3.One;
        var (colour, glow) = (hit.Matter.Colour * pattern, hit.Matter.Glow * pattern);
        if (hit.Paint is not { } paint) return (colour, glow);
        return (colour * paint.AsVector3() * MathF.Max(0, 1 - paint.W), glow + paint.AsVector3() * colour * paint.W);
    }

    /// <summary>A number for one side of a thing and its colour there.</summary>
    private static long Surface(in Hit hit, (Vector3 Colour, Vector3 Glow) paint)
    {
        var side = Vector3.Round(hit.Normal) + Vector3.One;
        return (hit.Thing.Number * 27L + (long)(side.X * 9 + side.Y * 3 + side.Z) << 24) + Tone(paint.Colour + paint.Glow);
    }

    /// <summary>A number that is the same for colours that nobody can tell apart.</summary>
    private static long Tone(Vector3 colour)
    {
        var steps = Vector3.Round(Vector3.SquareRoot(colour) * 32);
        return ((long)steps.X << 16) + ((long)steps.Y << 8) + (long)steps.Z;
    }

    private (Vector3 Light, long Surface) Mirrored(in Ray ray, Vector3 at, in Hit mirror, Vector3 normal, int look)
    {
        var mirrored = new Ray(at + mirror.Normal * 2e-3f, Vector3.Reflect(ray.Way, normal));
        var hit = new Hit { Distance = Far };
        if (!things.Meets(mirrored, ref hit)) return (place.Sky(mirrored.Way), 0);
        var there = mirrored.At(hit.Distance);
        var paint = Paint(there, hit);
        return (Shade(there, hit, paint, look, isMirrored: true), Surface(hit, paint));
    }

    private Vector3 Shade(Vector3 at, in Hit hit, (Vector3 Colour, Vector3 Glow) paint, int look, bool isMirrored)
    {
        if (paint.Colour == Vector3.Zero) return paint.Glow;
        var start = at + hit.Normal * 2e-3f;
        var light = Vector3.Lerp(place.Below, place.Above, hit.Normal.Y * 0.5f + 0.5f) * 0.85f;
        if (!isMirrored) light *= Openness(start, hit.Normal, look);
        light += shine.At(at, hit.Normal);
        foreach (var lamp in lamps)
        {
            var more = lamp.Reaches(at, hit.Normal);
            if (more.X + more.Y + more.Z < 0.004f) continue;
            if (!isMirrored && IsHidden(start, lamp.At + offsets[(look * 3 + 1) % Looks] * lamp.Size)) continue;
            light += more;
        }
        return paint.Glow + paint.Colour * light;
    }

    private bool IsHidden(Vector3 from, Vector3 to)
    {
        var distance = Vector3.Distance(from, to);
        return things.Hides(new Ray(from, (to - from) / distance), distance);
    }

    private float Openness(Vector3 from, Vector3 normal, int look)
    {
        var way = Vector3.Normalize(offsets[look] * new Vector3(1, look % 2 == 0 ? 1 : -1, 1) + normal * 1.02f);
        var hit = new Hit { Distance = Corner };
        return things.Meets(new Ray(from, way), ref hit) ? hit.Distance / Corner : 1;
    }
}
