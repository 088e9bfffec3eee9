/*
 * Adds street furniture to a Place that the caller passes in; the builders keep no state of their
 * own. Most take a position along the street and fix the depth themselves, so that things line up.
 * What glows is only a bright surface, so lanterns, chains and the stall also add a Lamp for the
 * light they cast. Wire hangs the bulbs of Chain and the lanterns of PaperLanterns, and Leaves
 * paints the green of Flowers and Grass. Shapes vary by Noise of an index and mostly a position,
 * which makes neighbours differ.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>What stands on the pavement of the town's streets, and what hangs above it.</summary>
internal static class StreetFurniture
{
    /// <summary>Where lamp posts stand.</summary>
    private const float Posts = -0.85f;

    /// <summary>The height of a lantern's post, without the lamp.</summary>
    private const float Neck = 1.62f;

    /// <summary>The height of a pole, without what crowns it.</summary>
    private const float PoleHeight = 2.07f;

    /// <summary>Where wires are tied to a lantern.</summary>
    public static Vector3 Tie(float x) => new(x, Neck - 0.03f, Posts);

    /// <summary>
    /// The parts overlap from the foot up: the bulb spans 0.02 to 0.26 above the neck, between a
    /// socket that ends at 0.04 and a cap that starts at 0.25.
    /// </summary>
    public static void Lantern(this Place place, float x, uint colour = 0xFFE0A0)
    {
        place.Add(
            new Drum(new(x, 0, Posts), 0.09f, 0.07f, Iron),
            new Pipe(new(x, 0, Posts), new(x, Neck, Posts), 0.03f, Iron),
            new Drum(new(x, Neck, Posts), 0.07f, 0.04f, Iron),
            new Ball(new(x, Neck + 0.14f, Posts), 0.12f, Matter.Neon(colour, 2.4f)),
            new Drum(new(x, Neck + 0.25f, Posts), 0.05f, 0.03f, Iron));
        // The light starts 0.25 before the bulb's middle, outside its radius of 0.12, so the bulb
        // doesn't enclose it.
        place.Lamps.Add(new Lamp(x, Neck + 0.1f, Posts + 0.25f, colour, 1.5f) { Size = 0 });
    }

    /// <summary>A chain of bulbs from one thing to another.</summary>
    public static void Chain(this Place place, Vector3 from, Vector3 to, uint colour)
    {
        // Five bulbs to a unit, rounded down: a distance of 2.3 gives 11, and one below 0.2 gives
        // none. A bulb hangs by its radius plus the wire's, 0.036 + 0.009, and so touches the
        // wire.
        Wire(place, from, to, 0.16f, (int)(Vector3.Distance(from, to) * 5), at => place.Add(new Ball(at - new Vector3(0, 0.045f, 0), 0.036f, Matter.Neon(colour, 2.6f))));
        // One lamp serves the whole chain, however many bulbs it has. It is about as low as the
        // bulbs in the middle, 0.16 + 0.045 below the straight line.
        place.Lamps.Add(new Lamp((from + to) / 2 - new Vector3(0, 0.2f, 0), Lamp.Colour(colour) * 0.9f) { Size = 0 });
    }

    /// <summary>A wire that sags between two places, and what hangs on it at equal distances.</summary>
    private static void Wire(Place place, Vector3 from, Vector3 to, float sag, int count, Action<Vector3> hang)
    {
        const int pieces = 24;
        for (var i = 0; i < pieces; i++) place.Add(new Pipe(At(i / (float)pieces), At((i + 1f) / pieces), 0.009f, Iron));
        // Things hang in the middle of equal parts and not at the ends: three of them are at 1/6,
        // 1/2 and 5/6. A count of zero or less hangs nothing, but the wire is still there.
        for (var i = 0; i < count; i++) hang(At((i + 0.5f) / count));

        // The sag is a parabola: zero at both ends, three quarters at a share of 0.25 and full in
        // the middle, which is what the factor 4 is for.
        Vector3 At(float share) => Vector3.Lerp(from, to, share) - new Vector3(0, sag * 4 * share * (1 - share), 0);
    }

    public static void Tree(this Place place, float x, float z, float size, uint leaves, bool isInLawn = false)
    {
        const int tufts = 32;
        // The inner disc is 0.01 higher than the outer one, or it would be hidden in it.
        if (!isInLawn) place.Add(new Drum(new(x, 0, z), 0.3f * size, 0.03f, new Matter(0x9A8AB0)), new Drum(new(x, 0, z), 0.24f * size, 0.04f, new Matter(0x4A3048)));
        place.Add(
            new Pipe(new(x, 0, z), new(x, 1.3f * size, z), 0.07f * size, new Matter(0x6A4A70)),
            new Ball(new(x, 1.55f * size, z), 0.41f * size, new Matter(leaves)));
        for (var i = 0; i < tufts; i++)
        {
            // Equal steps in height, from 0.97 to -0.97, give each tuft an equal share of a
            // sphere's surface.
            var up = 1 - 2 * (i + 0.5f) / tufts;
            // Keeps the point on the unit sphere; since the height never reaches 1, the reach is
            // never zero.
            var reach = MathF.Sqrt(1 - up * up);
            // A turn of 2.4 radians is close to the golden angle, so the tufts don't line up in
            // columns. The factors then flatten the sphere.
            var at = new Vector3(MathF.Cos(i * 2.4f) * reach * 0.45f, up * 0.36f, MathF.Sin(i * 2.4f) * reach * 0.4f);
            // Different multiples of the index keep distance, size and shade independent of each
            // other.
            place.Add(new Ball(new Vector3(x, 1.55f * size, z) + at * (0.85f + 0.25f * Noise(i * 7 + x)) * size, (0.12f + 0.12f * Noise(i + x)) * size,
                new Matter(Lamp.Colour(leaves) * (0.8f + 0.4f * Noise(i * 3 + x)))));
        }
    }

    /// <summary>A long box with flowers.</summary>
    public static void Flowers(this Place place, float x, float width, uint colour)
    {
        const int points = 300;
        const float z = -1;
        // The earth rises 0.005 above the box's rim, or the box would cover it.
        place.Add(
            new Block(new(x, 0, z - 0.12f), new(x + width, 0.18f, z + 0.12f), new Matter(0x8A5A8A)),
            new Block(new(x + 0.03f, 0.1f, z - 0.09f), new(x + width - 0.03f, 0.185f, z + 0.09f), new Matter(0x3A2438)));
        foreach (var row in (int[])[0, 1])
        {
            // The picture's height of 84 is 0.28 * 300; height and points must change together.
            place.Add(new Card(new(x, 0.17f, z - 0.05f + 0.09f * row), new(width, 0, 0), new(0, 0.28f, 0), ((int)(width * points), 84), canvas =>
            {
                var (right, petals) = (width * points - 24, Tint.Opaque(colour));
                // The leaves come first, so that the flowers are painted over them.
                Leaves(canvas, 24, right, 84, 15, row + x);
                // The second row starts 14 points later, about half a step of 30, so its flowers
                // show between those of the first.
                for (var at = 26f + 14 * row; at < right; at += 30)
                {
                    var top = 18 + 26 * Noise(at + x + row);
                    using var flower = Shapes.Star(at, top, 17, 9, 5, 8, 72 * Noise(at));
                    canvas.Fill(flower, petals.Mix(SKColors.White, 0.5f * Noise(at * 3)));
                    using var middle = Shapes.Circle(at, top, 4.5f);
                    canvas.Fill(middle, new(0xFFFFE9A0));
                }
            }, glow: 0.3f));
        }
    }

    /// <summary>A row of long grass.</summary>
    public static void Grass(this Place place, float z)
    {
        const int points = 200, length = 26;
        place.Add(new Card(new(-3, 0.01f, z), new(length, 0, 0), new(0, 0.1f, 0), (length * points, 20), canvas => Leaves(canvas, 0, length * points, 20, 5, z), glow: 0.15f));
    }

    /// <summary>A stall with a striped roof and crates full of fruit.</summary>
    public static void Stall(this Place place, float x, uint cloth, int seed)
    {
        const float width = 1.7f, z = -0.85f, depth = 0.5f, counter = 0.5f;
        var wood = new Matter(0x9A6040);
        foreach (var side in (float[])[0.05f, width - 0.05f])
            place.Add(new Pipe(new(x + side, 0, z), new(x + side, 1.45f, z), 0.03f, wood), new Pipe(new(x + side, 0, z - depth), new(x + side, 1.6f, z - depth), 0.03f, wood));
        place.Add(new Block(new(x, 0, z - depth), new(x + width, counter, z + 0.02f), wood));
        // The slats have a radius of just over half their distance of 0.17, which closes the roof.
        // They fall from 1.64 at the back to 1.38 before the counter, and so the back posts are
        // the taller ones.
        for (var i = 0; i < width / 0.17f; i++)
            place.Add(new Pipe(new(x + 0.085f + i * 0.17f, 1.64f, z - depth), new(x + 0.085f + i * 0.17f, 1.38f, z + 0.25f), 0.086f, new Matter(i % 2 == 0 ? cloth : 0xFFF2DCu)));
        uint[] fruits = [0xFF5A4A, 0xFFB03A, 0x7AD05A, 0xFF8AC0, 0x8AC8FF];
        for (var crate = 0; crate < 5; crate++)
        {
            const float size = 0.062f;
            // The seed turns the order of the fruits: 3 starts with the fourth colour and wraps
            // round to the first in the third crate. It must not be negative, because the
            // remainder is used as an index.
            var (left, colour) = (x + 0.13f + crate * 0.295f, fruits[(crate + seed) % fruits.Length]);
            place.Add(new Block(new(left, counter, z - 0.3f), new(left + 0.26f, counter + 0.08f, z - 0.04f), new Matter(0xB87A50)));
            for (var row = 0; row < 3; row++)
            {
                for (var i = 0; i < 3 - row; i++)
                {
                    for (var behind = 0; behind < 2; behind++)
                    {
                        // Each row is centred over the one below: three fruits at -0.085, 0 and
                        // 0.085, then two at -0.0425 and 0.0425, then one at 0.
                        place.Add(new Ball(new(left + 0.13f + (i - (2 - row) / 2f) * 0.085f, counter + 0.1f + row * 0.07f, z - 0.1f - behind * 0.1f),
                            size * (0.9f + 0.15f * Noise(i + row * 3 + crate)), new Matter(colour) { Glow = Lamp.Colour(colour) * 0.2f }));
                    }
                }
            }
        }
        place.Add(new Pipe(new(x + width / 2, 1.22f, z), new(x + width / 2, 1.4f, z), 0.008f, Iron), new Ball(new(x + width / 2, 1.17f, z), 0.065f, Matter.Neon(0xFFE0A0, 2.6f)));
        place.Lamps.Add(new Lamp(x + width / 2, 1.1f, z + 0.3f, 0xFFC880, 0.9f) { Size = 0 });
    }

    /// <summary>A tall pole for strings of paper lanterns.</summary>
    public static void Pole(this Place place, float x) => place.Add(
        new Drum(new(x, 0, Posts), 0.1f, 0.08f, Iron),
        new Pipe(new(x, 0, Posts), new(x, PoleHeight, Posts), 0.028f, new Matter(0x9A5A50)),
        new Ball(new(x, PoleHeight + 0.03f, Posts), 0.05f, new Matter(0xFFB83A)));

    /// <summary>Paper lanterns on a string between two poles.</summary>
    public static void PaperLanterns(this Place place, float from, float to)
    {
        const float radius = 0.12f;
        // Expects from to be the smaller end. A string of 3 carries 3 / 0.7, rounded down to 4
        // lanterns.
        Wire(place, new(from, PoleHeight, Posts), new(to, PoleHeight, Posts), 0.1f, (int)((to - from) / 0.7f), at =>
        {
            var middle = at - new Vector3(0, radius + 0.05f, 0);
            place.Add(
                new Ball(middle, radius, new Matter(0xFF5A3A) { Glow = Lamp.Colour(0xFF6A3A) * 1.1f }),
                new Drum(middle + new Vector3(0, radius - 0.015f, 0), 0.045f, 0.03f, Iron),
                new Drum(middle - new Vector3(0, radius + 0.012f, 0), 0.04f, 0.026f, Iron),
                new Pipe(at, middle, 0.008f, Iron),
                new Pipe(middle - new Vector3(0, radius, 0), middle - new Vector3(0, radius + 0.1f, 0), 0.013f, Matter.Neon(Amber, 1)));
        });
        place.Lamps.Add(new Lamp((from + to) / 2, 1.8f, Posts + 0.3f, 0xFF8A5A, 0.9f) { Size = 0 });
    }

    /// <summary>A word of neon tubes.</summary>
    public static void Word(this Place place, string text, Vector3 middle, float height, uint colour)
    {
        const float points = 200, weight = 30, spacing = 26;
        // The sign grows with the word as it is drawn, with a margin of 0.05 on each side.
        var size = new Vector2(Lettering.Width(text, height * points, weight, spacing) / points + 0.1f, height + 0.1f);
        place.Sign(middle, size, colour, canvas => canvas.Wire(Lettering.Centred(text, size.X * points / 2, size.Y * points / 2, height * points, weight, spacing), colour, 9));
    }

    /// <summary>A poster in a golden frame that stands on the pavement.</summary>
    public static void Poster(this Place place, float x, uint colour, Func<float, float, float, SKPath> sign)
    {
        const float z = -1.1f;
        // The block is larger than the sign on each side, and what is left uncovered is the frame.
        place.Add(new Block(new(x - 0.4f, 0, z - 0.1f), new(x + 0.4f, 1.3f, z), new Matter(0xB87A28) { Gloss = 0.15f }));
        place.Sign(new(x, 0.72f, z + 0.01f), new(0.66f, 1), colour, canvas =>
        {
            using var paper = Shapes.Box(0, 0, 132, 200);
            canvas.Drop(paper, Tint.Opaque(colour).Mix(new(0xFF2A1060), 0.35f), new(0xFF2A1060));
            canvas.Wire(sign(66, 94, 40), 0xFFF4E0, 8);
        }, 0.4f);
    }

    /// <summary>
    /// The number of leaves grows with the width and falls with their size, so the cover stays
    /// equally dense: 300 points at size 15 take 60 leaves.
    /// </summary>
    private static void Leaves(SKCanvas canvas, float left, float right, float foot, float size, float seed)
    {
        for (var i = 0; i < (right - left) * 3 / size; i++)
        {
            var (at, tall) = (left + (right - left) * Noise(i * 3 + seed), size * (1 + 0.8f * Noise(i * 5 + seed)));
            // The ellipse stands on the foot line and turns about that point, so the root stays in
            // place while the tip leans.
            using var leaf = Shapes.Ellipse(at, foot - tall, size / 3, tall).Turned(50 * Noise(i * 7 + seed) - 25, at, foot);
            canvas.Fill(leaf, new SKColor(0xFF1E8860).Mix(new(0xFF42C484), Noise(i * 11 + seed)));
        }
    }
}
