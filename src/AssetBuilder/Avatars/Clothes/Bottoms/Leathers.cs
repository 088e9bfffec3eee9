/*
 * Makes two pieces that move with the trousers: the legs, and a chain hanging at one side. The
 * chain is laid against the same Shape that forms the cloth, so it follows when the cut or the
 * physique changes. Its links are worked out once, before the meshing that reads them through
 * Chain. Belt, studs, seams and shine are only painted.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Avatars.Fields;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Slim stage trousers: glossy, with a studded belt, a swinging chain and shining seams.</summary>
internal static class Leathers
{
    private const int Links = 15;

    public static Garment Sew(Physique physique, Dyes dyes)
    {
        // Dividing by a float spreads the links evenly from 0 to 1, both ends included: link 7 of
        // 0 to 14 is at 0.5.
        Vector3[] chain = [.. Enumerable.Range(0, Links).Select(static i => i / (Links - 1f)).Select(Link)];
        return new Garment()
            .Add(Trousers.Sew(Shape, Paint), Drape.Trousers)
            .Add(Tailor.Small("chain", Chain, (_, _) => dyes.Trimming, new(0.10f, 0.645f, 0.02f), new(0.06f, 0.075f, 0.085f), 560), Drape.Trousers);

        float Shape(Vector3 place)
        {
            var at = Physique.OnLeg(place);
            var knee = new Vector3(0.055f, 0.355f, 0.005f);
            var leg = Join(Limb(at, new(0.054f, 0.620f, 0), knee, 0.054f, 0.041f), Limb(at, knee, Trousers.Ankle, 0.041f, Trousers.AnkleRadius), 0.03f);
            leg = Join(leg, Ellipsoid(at, new(0.055f, 0.360f, 0.022f), new(0.027f, 0.042f, 0.028f)), 0.006f); // knee pads
            return Trousers.Seat(physique, place, at, Trousers.Ended(leg, at));
        }

        float Chain(Vector3 place)
        {
            var near = float.MaxValue;
            // Beads of 5.6 mm sit on a cord of 3 mm. Counting starts at 1 because each step also
            // needs the link before it, so the first link has cord but no bead.
            for (var i = 1; i < Links; i++) near = MathF.Min(near, MathF.Min((place - chain[i]).Length() - 0.0056f, Limb(place, chain[i - 1], chain[i], 0.0030f, 0.0030f)));
            return near;
        }

        // Where a link of the chain lies: it is moved from the side until it touches the cloth.
        Vector3 Link(float t)
        {
            var at = new Vector3(0.16f, 0.698f - 0.075f * MathF.Sin(t * MathF.PI) - 0.004f * t, Mix(-0.040f, 0.054f, t));
            // Each step goes 80% of the way to a gap of 5 mm from the cloth: at a distance of
            // 0.055 it moves 0.040 inwards. The lower limit of 0 keeps a link from being pushed
            // out again.
            for (var i = 0; i < 40; i++) at.X -= MathF.Max(0, Shape(at) - 0.005f) * 0.8f;
            return at;
        }

        Vector4 Paint(Vector3 place, Vector3 normal)
        {
            var at = Physique.OnLeg(place);
            if (at.Y > 0.720f)
            {
                var stud = MathF.Atan2(place.X, place.Z) * 5;
                // Leaves the distance from the middle of a stud, -0.5 to 0.5. A value of 2.3
                // becomes -0.2, which is 3.6 mm at 0.018 a step.
                stud -= MathF.Floor(stud) + 0.5f;
                return at.Z > 0 && MathF.Abs(place.X) < 0.016f || Length(stud * 0.018f, at.Y - 0.735f) < 0.0045f ? dyes.Trimming : Colours.Matt(dyes.Second);
            }
            if (at.X > 0.04f && MathF.Abs(at.Z - 0.002f) < 0.0035f) return dyes.Trimming;
            // Deeper than the pad in Shape but slightly smaller in outline, so the pad's surface
            // lies inside it and a narrow rim stays uncoloured.
            if (at.Z > 0.02f && Ellipsoid(at, new(0.055f, 0.360f, 0.03f), new(0.026f, 0.041f, 0.05f)) < 0) return Colours.Matt(dyes.Second);
            // The factors are multiplied, so any of them can end the wavy streak: it fades out
            // near ankle and hip, and breaks off round the knee.
            var shine = at.Z > 0 ? Ramp(0.0085f, 0.0060f, MathF.Abs(at.X - 0.040f - 0.004f * MathF.Sin(at.Y * 40)))
                * Ramp(0.15f, 0.22f, at.Y) * Ramp(0.62f, 0.55f, at.Y) * Ramp(0.02f, 0.05f, MathF.Abs(at.Y - 0.36f)) : 0;
            return Cloth.Trousers(Vector3.Lerp(dyes.Main, dyes.Light, shine * 0.5f), at);
        }
    }
}
