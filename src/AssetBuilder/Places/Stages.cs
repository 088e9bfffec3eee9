/*
 * Builds the sets of five stages, each as a fresh Place that the caller owns and that shares no
 * state with the others. A method first sets the surrounding light, then adds solids, neon and
 * signs, and last the lamps. The floor's upper side is at height 0 and depth runs towards negative
 * z, so what stands before a wall has a slightly greater z than it. Sections hands Studio and
 * GoldenHall on as delegates, which SectionPhoto calls when it takes the picture; Bars draws the
 * screens of Concert.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>Places that are stages: where everything is built for the one who dances.</summary>
internal static class Stages
{
    /// <summary>The practice room: mirrors, a barre, a wooden floor and strips of light.</summary>
    public static Place Studio()
    {
        var place = new Place { Above = Lamp.Colour(0x5A48B8), Below = Lamp.Colour(0x4A2A70), Haze = Lamp.Colour(0x4A34A0) };
        // Blocks are given by two opposite corners. The room reaches forward to z = 6, so a
        // section's default eye at z = 4.6 is inside it.
        place.Add(
            new Block(new(-8, -0.2f, -5), new(8, 0, 6), new Matter(0xC87A6A) { Gloss = 0.10f, Rough = 0.06f, Pattern = Boards }),
            new Block(new(-8, 0, -5.2f), new(8, 5, -5), new Matter(0x5A44B8)),
            new Block(new(-8, 3.15f, -5), new(8, 3.6f, 6), new Matter(0x3A2A88)), new Block(new(-2.1f, 2.9f, -5), new(2.1f, 3.2f, 6), new Matter(0x3A2A88)),
            new Block(new(-6.4f, 0, -5), new(-6.2f, 5, 6), new Matter(0x7A4AC8)), new Block(new(6.2f, 0, -5), new(6.4f, 5, 6), new Matter(0x4A5AD8)));
        // The left edges are -2.99, -1.47, 0.05 and 1.57. With a width of 1.42 that leaves gaps of
        // 0.1, and the row ends at 2.99, so it stays centred.
        for (var i = 0; i < 4; i++)
        {
            // The mirrors are dim, because they don't show the dancers.
            var left = -2.99f + i * 1.52f;
            place.Add(new Block(new(left, 0.25f, -5), new(left + 1.42f, 2.6f, -4.96f), new Matter(0x20205A) { Gloss = 0.55f, Rough = 0.05f }));
            // Maps shares of the mirror to its corners, 0.01 before the glass; the sizes must
            // match the block above.
            Vector3 Corner(float x, float y) => new(left + 1.42f * x, 0.25f + 2.35f * y, -4.95f);
            // The first corner is repeated, so that four pipes between neighbours close the frame.
            Vector3[] frame = [Corner(0, 0), Corner(1, 0), Corner(1, 1), Corner(0, 1), Corner(0, 0)];
            for (var k = 0; k < 4; k++) place.Add(new Pipe(frame[k], frame[k + 1], 0.035f, new Matter(0xB8A8F0) { Gloss = 0.1f }));
        }
        place.Add(new Pipe(new(-6.2f, 0.95f, -4.7f), new(6.2f, 0.95f, -4.7f), 0.035f, new Matter(0xFFC98A) { Gloss = 0.1f }));
        for (var x = -6f; x <= 6; x += 2) place.Add(new Pipe(new(x, 0.95f, -4.7f), new(x, 0.85f, -5), 0.02f, Iron));
        // The tubes follow the ceiling 0.03 below it: 3.12 under the sides, 2.87 under the middle
        // part, which is lower as far as x = 2.1. Whoever moves the ceiling must move these points
        // too.
        foreach (var (z, colour) in ((float, uint)[])[(-4.6f, Cyan), (-3.6f, Pink), (-2.6f, Cyan)])
            place.Neon(colour, 0.045f, 4, new(-6.1f, 3.12f, z), new(-2.3f, 3.12f, z), new(-2.1f, 2.87f, z), new(2.1f, 2.87f, z), new(2.3f, 3.12f, z), new(6.1f, 3.12f, z));
        place.Sign(new(-3.85f, 1.85f, -4.98f), new(1.2f, 1.2f), Amber, canvas => canvas.Wire(Shapes.Note(118, 120, 74), Amber, 13));
        place.Sign(new(3.85f, 1.85f, -4.98f), new(1.2f, 1.2f), Pink, canvas => canvas.Wire(Shapes.Heart(120, 120, 82), Pink, 14));
        place.Speakers(-5.2f, -3.95f, 0.8f, 2, Pink);
        place.Speakers(5.2f, -3.95f, 0.8f, 2, Cyan);
        // At a height of 2.8 the lamp is just below the ceiling's middle part, which begins at
        // 2.9; higher up it would be inside the block.
        place.Lamps.Add(new Lamp(-1, 2.8f, 2.5f, 0xFFE2C8, 16) { Target = Place.Dancer, Opening = 26 });
        place.Lamps.Add(new Lamp(3, 2.8f, 2, 0xC8B8FF, 9));
        return place;
    }

    /// <summary>The examination stage: heavy curtains, footlights and warm spotlights.</summary>
    public static Place Theatre()
    {
        var place = new Place { Above = Lamp.Colour(0x5A2050), Below = Lamp.Colour(0x5A2A30), Haze = Lamp.Colour(0x5A1C48) };
        place.Add(
            new Block(new(-8, -0.2f, -5), new(8, 0, 2.4f), new Matter(0xD07A48) { Gloss = 0.07f, Rough = 0.08f, Pattern = Boards }),
            new Block(new(-9, 0, -5.4f), new(9, 6, -5.2f), new Matter(0x7A2A5A)));
        const float curtain = -4.6f;
        var cloth = new Matter(0xE0264E);
        // The back curtain hangs in narrow folds, the wings in wide ones.
        for (var x = -7f; x < 7; x += 0.2f) place.Add(new Pipe(new(x, -0.1f, -5 + 0.05f * MathF.Sin(x * 9)), new(x, 5.4f, -5), 0.13f, new Matter(0x9A1C50)));
        foreach (var side in (float[])[-1, 1])
        {
            // The folds are at most 0.2 apart and 0.28 thick, so they overlap and leave no gaps.
            // The innermost goes from 3.3 at the top to 4.1 at the knot and back to 3.9 at the
            // foot.
            for (var i = 0; i < 22; i++)
            {
                // Each fold is drawn aside by the cord half-way down.
                var (top, knot, foot) = (side * (3.3f + i * 0.20f), side * (4.1f + i * 0.17f), side * (3.9f + i * 0.18f));
                var depth = curtain + i % 2 * 0.1f;
                // Both pipes share the knot's point, so the fold bends without a break, and the
                // foot ends below the floor.
                place.Add(new Pipe(new(top, 4.6f, depth), new(knot, 1.5f, depth), 0.14f, cloth), new Pipe(new(knot, 1.5f, depth), new(foot, -0.1f, depth), 0.14f, cloth));
            }
        }
        var gold = new Matter(0xFFC24A) { Gloss = 0.15f };
        foreach (var side in (float[])[-1, 1])
        {
            // A tassel hangs from the cord.
            var knot = new Vector3(side * 4.3f, 1.42f, curtain + 0.28f);
            place.Cord(new(side * 4.16f, 1.45f, curtain), 0.22f, new(side * 7.8f, 1.75f, curtain + 0.22f), 0.03f, gold);
            // The front folds reach 0.1 + 0.14 = 0.24 before the curtain's depth. The knot is at
            // 0.28, so the cloth doesn't swallow the tassel.
            place.Add(new Ball(knot, 0.06f, gold));
            for (var i = -3; i <= 3; i++) place.Add(new Pipe(knot - new Vector3(0, 0.05f, 0), knot + new Vector3(i * 0.022f, -0.3f, 0.02f), 0.013f, gold));
        }
        // The hem is at 3.35 where the sine is zero, as at x = 0, and sinks to 2.99 between. The
        // absolute value makes each half wave a swag of its own, about 2.86 wide.
        for (var x = -6.3f; x < 6.4f; x += 0.14f)
        {
            // Swags along the top, with a golden fringe.
            var hang = 3.35f - 0.36f * MathF.Abs(MathF.Sin(x * 1.1f));
            place.Add(new Pipe(new(x, 5, curtain + 0.4f), new(x, hang, curtain + 0.4f), 0.1f, cloth), new Ball(new(x, hang - 0.08f, curtain + 0.42f), 0.065f, gold));
        }
        // Footlights before the picture.
        for (var x = -4.6f; x <= 4.7f; x += 0.66f) place.Lamps.Add(new Lamp(x, 0.25f, 1.6f, 0xFFB060, 0.12f) { Size = 0 });
        place.Lamps.Add(new Lamp(-2.4f, 5.4f, 3, 0xFFE0A8, 34) { Target = Place.Dancer, Opening = 13 });
        place.Lamps.Add(new Lamp(2.4f, 5.4f, 3, 0xFFC890, 30) { Target = new(2.4f, 0, -2), Opening = 16 });
        place.Lamps.Add(new Lamp(0, 4.4f, -0.5f, 0xFF9060, 6));
        return place;
    }

    /// <summary>The big concert: arches of light, screens with moving bars, towers of speakers.</summary>
    public static Place Concert()
    {
        var place = new Place { Back = -8, Above = Lamp.Colour(0x3A2080), Below = Lamp.Colour(0x2A1458), Haze = Lamp.Colour(0x3A1C80), Sky = static _ => Lamp.Colour(0x1A0C44) };
        place.Add(new Block(new(-12, -0.2f, -12), new(12, 0, 6), new Matter(0x34207A) { Gloss = 0.22f, Rough = 0.05f, Pattern = Tiles(1, new(2.6f)) }));
        // Arches further back are wider, but by less than the distance takes away, so from z = 4.6
        // each still appears within the one before it.
        foreach (var (z, reach, colour) in ((float, float, uint)[])[(-3.2f, 4.3f, Pink), (-5, 4.7f, Violet), (-7, 5.1f, Cyan)])
        {
            // Neighbouring points are joined, so the path has to run in order: one foot, the half
            // ellipse up to 1.7 + 2.5 = 4.2, the other foot.
            var arch = (Vector3[])[new(reach, 0, z), .. Ring(new(0, 1.7f, z), reach, 2.5f, 0, 180, 60), new(-reach, 0, z)];
            for (var i = 0; i + 1 < arch.Length; i++) place.Add(new Pipe(arch[i] - new Vector3(0, 0, 0.14f), arch[i + 1] - new Vector3(0, 0, 0.14f), 0.16f, Iron));
            place.Neon(colour, 0.05f, 9, arch);
        }
        foreach (var side in (float[])[-1, 1])
        {
            place.Add(new Block(new(side * 2.9f - 0.85f, 0, -6.2f), new(side * 2.9f + 0.85f, 2.9f, -6), Iron));
            // The two seeds give the screens different bars that are the same in each run. The
            // sign is 0.02 before its block and smaller than it, which leaves an iron rim.
            place.Sign(new(side * 2.9f, 1.7f, -5.98f), new(1.6f, 2.2f), side < 0 ? Pink : Cyan, canvas => Bars(canvas, side < 0 ? 41 : 42), 0.8f);
            place.Speakers(side * 4.1f, -2.4f, 0.75f, 4, side < 0 ? Pink : Cyan);
        }
        // Each step starts at the floor, 0.3 further back, 0.2 narrower on both sides and 0.14
        // higher than the last.
        for (var i = 0; i < 5; i++) place.Add(new Block(new(-3 + i * 0.2f, 0, -8 - i * 0.3f), new(3 - i * 0.2f, 0.14f * (i + 1), -7.6f - i * 0.3f), new Matter(0x4A2A9A) { Gloss = 0.1f }));
        place.Lamps.Add(new Lamp(-3, 5, 2, 0xFF9AD8, 26) { Target = Place.Dancer, Opening = 15 });
        place.Lamps.Add(new Lamp(3, 5, 1, 0x8AD8FF, 26) { Target = new(2.4f, 0, -1.5f), Opening = 17 });
        place.Lamps.Add(new Lamp(0, 6, -5, 0xB09AFF, 14));
        return place;
    }

    /// <summary>The battle arena: gates of light that lead into the deep, between red banners.</summary>
    public static Place Arena()
    {
        var place = new Place { Back = -12, Above = Lamp.Colour(0x3E2444), Below = Lamp.Colour(0x34202E), Haze = Lamp.Colour(0x3E2240), Thickness = 0.022f, Sky = static _ => Lamp.Colour(0x1C1022) };
        place.Add(new Block(new(-40, -0.2f, -40), new(40, 0, 6), new Matter(0x50304A) { Gloss = 0.20f, Rough = 0.07f, Pattern = Tiles(0.8f, new(2.2f, 1.7f, 1.6f)) }));
        for (var i = 0; i < 7; i++)
        {
            var z = -2.2f - i * 2.4f;
            // Turns shares into positions: x = 1 is 4.4 from the middle, and y = -0.62 is 1.55 -
            // 1.612, just below the floor, so the gate's feet leave no gap.
            Vector3 At(float x, float y) => new(x * 4.4f, 1.55f + y * 2.6f, z);
            // The path is left open at the bottom, where the missing side would lie in the floor.
            Vector3[] gate = [At(-0.62f, -0.62f), At(-1, 0), At(-0.62f, 0.92f), At(0.62f, 0.92f), At(1, 0), At(0.62f, -0.62f)];
            for (var k = 0; k + 1 < gate.Length; k++) place.Add(new Pipe(gate[k] - new Vector3(0, 0, 0.2f), gate[k + 1] - new Vector3(0, 0, 0.2f), 0.2f, new Matter(0x32203A) { Gloss = 0.08f }));
            place.Neon(i % 2 == 0 ? 0x9A6A38u : 0x7A3A44u, 0.045f, 7, gate);
        }
        foreach (var side in (float[])[-1, 1])
        {
            place.Add(new Card(new(side * 3.35f - 0.6f, 0.9f, -3.4f), new(1.2f, 0, 0), new(0, 2.5f, 0), (240, 500), canvas =>
            {
                // The canvas has 200 points to a unit and y runs down, so 430 in the middle of the
                // lower edge cuts a notch 0.35 high.
                using var cloth = Outline.Svg("M4 0 L236 0 L236 500 L120 430 L4 500 Z");
                canvas.Drop(cloth, new(0xFFC86A6A), new(0xFF94405C), new(0xFF562444));
                canvas.Lining(cloth, Palette.NeonAmber, 12, 0);
                using var bolt = Shapes.Bolt(120, 210, 92);
                canvas.Solid(bolt, Palette.Gold, 8);
            }, glow: 0.12f));
        }
        place.Lamps.Add(new Lamp(-3, 5, 2.5f, 0xFFE6D8, 26) { Target = Place.Dancer, Opening = 15 });
        place.Lamps.Add(new Lamp(3.4f, 5, 2, 0xE0A8B4, 20) { Target = new(2.8f, 0.5f, -2.5f), Opening = 18 });
        // Stands behind the last gate, which is at z = -16.6, and so lights the row from its far
        // end.
        place.Lamps.Add(new Lamp(0, 2, -20, 0xD8A8B8, 48) { Size = 0 });
        return place;
    }

    /// <summary>Where masters dance: columns of gold under a sky of stars.</summary>
    public static Place GoldenHall()
    {
        var place = new Place { Back = -8, Above = Lamp.Colour(0x5A3A98), Below = Lamp.Colour(0x6A3A48), Haze = Lamp.Colour(0x5A2A70), Sky = Sky(0xE08A5A, 0x8A3A90, 0x3A1C78, 0x1A1050, 0x120A38) };
        // The pattern is a chequerboard with tiles of 1 / 1.1, about 0.91. At (0.5, 0.5) the
        // floors add up to 200, an even number and a light tile; at (1, 0.5) they make 201, a dark
        // one.
        place.Add(new Block(new(-12, -0.2f, -9), new(12, 0, 6), new Matter(0x8A4A8A)
        {
            Gloss = 0.26f,
            Rough = 0.03f,
            Pattern = static at => (MathF.Floor(at.X * 1.1f + 100) + MathF.Floor(at.Z * 1.1f + 100)) % 2 == 0 ? new Vector3(1.5f, 1.25f, 1.1f) : new Vector3(0.75f),
        }));
        var (gold, dark) = (new Matter(0xFFB83A) { Gloss = 0.16f, Rough = 0.05f }, new Matter(0xC8701C) { Gloss = 0.12f });
        foreach (var side in (float[])[-1, 1])
        {
            var x = side * 3.8f;
            place.Add(new Block(new(x - 0.4f, 3.84f, -7.8f), new(x + 0.4f, 4.2f, 0), gold), new Block(new(x - 0.5f, 4.2f, -7.9f), new(x + 0.5f, 4.32f, 0.1f), gold));
            for (var i = 0; i < 4; i++)
            {
                var z = -0.9f - i * 2.1f;
                place.Add(new Pipe(new(x, 0.3f, z), new(x, 3.5f, z), 0.27f, dark));
                for (var k = 0; k < 12; k++)
                {
                    // Twelve rods, 30 degrees apart, reach 0.25 + 0.055 = 0.305 from the axis. The
                    // dark core ends at 0.27 and shows as grooves between them.
                    place.Add(new Pipe(new(x + MathF.Cos(k * MathF.PI / 6) * 0.25f, 0.3f, z + MathF.Sin(k * MathF.PI / 6) * 0.25f),
                        new(x + MathF.Cos(k * MathF.PI / 6) * 0.25f, 3.5f, z + MathF.Sin(k * MathF.PI / 6) * 0.25f), 0.055f, gold));
                }
                // Each slab begins where the one below ends: the foot carries the shaft at 0.3,
                // and the head goes from 3.5 to 3.84, where the beam lies. Change these heights
                // together.
                foreach (var (low, high, half) in ((float, float, float)[])[(0, 0.16f, 0.46f), (0.16f, 0.3f, 0.38f), (3.5f, 3.64f, 0.38f), (3.64f, 3.84f, 0.46f)])
                    place.Add(new Block(new(x - half, low, z - half), new(x + half, high, z + half), gold));
            }
        }
        for (var i = 0; i < 6; i++) place.Add(new Block(new(-3.2f + i * 0.22f, 0, -9 - i), new(3.2f - i * 0.22f, 0.15f * (i + 1), -6 - i * 0.45f), new Matter(0xE0A060) { Gloss = 0.1f }));
        // A ring of light stands on the stairs, in a wider one that carries bulbs.
        var middle = new Vector3(0, 2.69f, -8.6f);
        // The ring's lowest point is at 2.69 - 1.75 = 0.94, so the tube rests on the top step at
        // 0.9.
        place.Neon(Amber, 0.06f, 26, Ring(middle, 1.75f, 1.75f));
        place.Neon(0xFFE8B0, 0.025f, 0, Ring(middle, 1.5f, 1.5f));
        place.Neon(0xFFE8B0, 0.012f, 0, Ring(middle, 2.1f, 2.1f));
        // The bulbs leave out the lowest 80 degrees. At -50 degrees a bulb is at about 1.08, above
        // the top step; at the very bottom it would be at 0.59, inside the stairs.
        foreach (var at in Ring(middle, 2.1f, 2.1f, -50, 230, 14)) place.Add(new Ball(at, 0.06f, Matter.Neon(0xFFE8B0, 2.6f)));
        place.Lamps.Add(new Lamp(-2.8f, 5.5f, 3, 0xFFE8C0, 36) { Target = Place.Dancer, Opening = 15 });
        place.Lamps.Add(new Lamp(2.5f, 5.5f, 3, 0xFFD0A0, 40) { Target = new(2.5f, 0.8f, -2), Opening = 24 });
        place.Lamps.Add(new Lamp(0, 5, -5, 0xC89AFF, 16));
        return place;
    }

    /// <summary>
    /// Fills a canvas of about 320 by 440 points, which is a sign of 1.6 by 2.2. Each column has 4
    /// to 14 lit cells, counted from the foot, and the others are drawn dark. With 6 lit, rows 0 to
    /// 3 take the first colour and rows 4 and 5 the second.
    /// </summary>
    private static void Bars(SKCanvas canvas, int seed)
    {
        var random = new Random(seed);
        SKColor[] colours = [Palette.NeonCyan, new(0xFF8A8CFF), Palette.NeonPink, Palette.NeonAmber];
        for (var column = 0; column < 8; column++)
        {
            var lit = 4 + random.Next(11);
            for (var row = 0; row < 16; row++)
            {
                // Row 0 is at the bottom because y runs down. Steps of 39 and 26 leave gaps of 7
                // and 6 between the cells.
                using var bar = Shapes.Box(8 + column * 39, 414 - row * 26, 40 + column * 39, 434 - row * 26, 4);
                canvas.Fill(bar, row < lit ? colours[Math.Min(3, row / 4)] : new SKColor(0xFF24124E));
            }
        }
    }
}
