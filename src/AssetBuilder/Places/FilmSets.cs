using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>Where the short films of the puzzle are shot.</summary>
internal static class FilmSets
{
    private const float Wall = -4;

    /// <summary>The middle of the rays on the back wall, behind the dancer's head.</summary>
    private static readonly Vector3 sun = new(-2.8f, 0.80f, Wall);

    /// <summary>The lightning on the back wall between two rivals, from top to bottom. It divides the wall and, from its foot on, the floor.</summary>
    private static readonly Vector3[] bolt = [new(0.7f, 4.2f, Wall), new(-0.2f, 2.15f, Wall), new(0.35f, 2.15f, Wall), new(-0.35f, 0, Wall)];

    /// <summary>Dance time: rays of light burst out behind the dancer.</summary>
    public static Place DanceTime()
    {
        var place = Hall(0x8A3AB8, 0x5A2A98, 0x8A2AA0, new Matter(0x6A2AB0) { Gloss = 0.30f, Rough = 0.03f, Pattern = Tiles(0.9f, new(3)) },
            new Matter(0xFFFFFF) { Glow = new Vector3(0.34f), Pattern = Rays });
        var middle = sun + new Vector3(0, 0, 0.1f);
        foreach (var (reach, colour) in ((float, uint)[])[(0.95f, Amber), (1.35f, Pink), (1.8f, Cyan)]) place.Neon(colour, 0.05f, 1.2f, Ring(middle, reach, reach));
        for (var i = 0; i < 26; i++)
        {
            var (angle, reach) = (i * 2.4f, 2.2f + 3.4f * Noise(i));
            var at = sun + new Vector3(MathF.Cos(angle) * reach, MathF.Sin(angle) * reach * 0.6f + 0.5f, 0.02f);
            if (Vector3.Distance(at, sun) < 2.15f) continue;
            place.Sign(at, new(0.42f), i % 2 == 0 ? Amber : Pink,
                canvas => canvas.Wire(i % 3 == 0 ? Shapes.Note(42, 42, 22) : Shapes.Star(42, 42, 34, 17, 5, 4), i % 2 == 0 ? Amber : Cyan, 6), 0.15f);
        }
        place.Lamps.Add(new Lamp(-2.5f, 5, 3, 0xFFE0F0, 26) { Target = Place.Dancer, Opening = 18 });
        place.Lamps.Add(new Lamp(3, 5, 1, 0x9AE0FF, 18));
        return place;

        static Vector3 Rays(Vector3 at)
        {
            var way = at - sun;
            var angle = MathF.Atan2(way.Y, way.X) / MathF.Tau * 20;
            var near = MathF.Exp(-new Vector2(way.X, way.Y).Length() * 0.35f);
            return Vector3.Lerp(Lamp.Colour(angle - MathF.Floor(angle) < 0.5f ? 0xE03AA8u : 0x6A2AD8u), Lamp.Colour(0xFFB86A), near * 0.8f);
        }
    }

    /// <summary>The play is lost: an empty hall, and one lamp that nobody has switched off.</summary>
    public static Place GameOver()
    {
        var place = Hall(0x4A50A8, 0x1C1448, 0x1C1C58, new Matter(0x4A4A98) { Gloss = 0.12f, Rough = 0.06f, Pattern = Boards }, new Matter(0x2A2A78));
        for (var x = -8f; x < 8; x += 0.22f) place.Add(new Pipe(new(x, -0.1f, Wall + 0.06f * MathF.Sin(x * 7)), new(x, 5.4f, Wall), 0.145f, new Matter(0x3A3A98)));
        for (var i = 0; i < 110; i++)
        {
            // Confetti of a party that was meant to be: scraps of paper, one corner a little off the floor.
            var (sin, cos) = MathF.SinCos(i * 2.4f);
            var paper = Tint.Opaque(((uint[])[Pink, Cyan, Amber, Violet])[i % 4]);
            place.Add(new Card(new(-5 + 10 * Noise(i), 0.004f, -3.7f + 5.2f * Noise(i * 3 + 1)), new Vector3(cos, 0.04f, sin) * 0.075f,
                new Vector3(-sin, 0.1f * Noise(i * 5), cos) * 0.045f, (2, 2), canvas => canvas.Clear(paper)));
        }
        place.Lamps.Add(new Lamp(-1.5f, 5.5f, 0.8f, 0xC8D8FF, 60) { Target = Place.Dancer, Opening = 12 });
        return place;
    }

    /// <summary>The set for two rivals who dance against each other: a red and a blue half, and lightning between them.</summary>
    public static Place Versus()
    {
        var place = Hall(0x5A3AA0, 0x3A2078, 0x4A2080,
            new Matter(0xFFFFFF) { Gloss = 0.28f, Rough = 0.04f, Pattern = static at => Lamp.Colour(at.X < OnFloor(at.Z).X ? 0xB02A58u : 0x2A58C0u) },
            new Matter(0xFFFFFF)
            {
                Glow = new Vector3(0.3f),
                Pattern = static at =>
                Lamp.Colour(IsLeft(at) ? 0xC82A60u : 0x2A60D0u) * (MathF.Floor((at.X + at.Y * 0.5f) / 0.4f) % 2 == 0 ? 1.1f : 0.75f)
            });
        place.Neon(0xFFF0B0, 0.06f, 10, bolt);
        place.Neon(0xFFF0B0, 0.02f, 0, OnFloor(Wall), OnFloor(6));
        foreach (var side in (float[])[-1, 1])
        {
            var colour = side < 0 ? Pink : Cyan;
            place.Neon(colour, 0.05f, 2.5f, Ring(new(side * 2.1f, 1.5f, Wall), 1.35f, 1.35f));
            place.Speakers(side * 4.7f, -3.3f, 0.75f, 3, colour);
            place.Lamps.Add(new Lamp(side * 2.4f, 5, 3, side < 0 ? 0xFFC8D8u : 0xC8E0FFu, 30) { Target = new(side * 1.2f, 0, 0), Opening = 15 });
        }
        return place;

        static Vector3 OnFloor(float z) => new(bolt[^1].X * z / Wall, 0, z);

        static bool IsLeft(Vector3 at)
        {
            var (high, low) = at.Y > bolt[1].Y ? (bolt[0], bolt[1]) : (bolt[2], bolt[3]);
            return at.X < float.Lerp(low.X, high.X, (at.Y - low.Y) / (high.Y - low.Y));
        }
    }

    /// <summary>A battle royal, whose players stand here one after the other: a stage for one alone, below a crown, and a hall full of lights.</summary>
    public static Place Royal()
    {
        var place = Hall(0x5A2A90, 0x3A1C68, 0x4A2088, new Matter(0x4A2490) { Gloss = 0.30f, Rough = 0.03f }, new Matter(0x3A1A80));
        AddRings(place, 0.1f, 0.013f, 1.8f, (1.1f, Amber), (1.6f, Pink), (2.2f, Amber));
        // The crown and its light on the back wall.
        Vector3 Crown(float x, float y) => new(x * 1.3f, 1.55f + y * 0.95f, Wall);
        place.Neon(Amber, 0.055f, 7, Crown(-0.8f, 0), Crown(-1, 1), Crown(-0.45f, 0.5f), Crown(0, 1.2f), Crown(0.45f, 0.5f), Crown(1, 1), Crown(0.8f, 0), Crown(-0.8f, 0));
        place.Neon(Pink, 0.04f, 4, Crown(-0.8f, -0.16f), Crown(0.8f, -0.16f));
        var gold = new Matter(0xFFC24A) { Gloss = 0.15f, Rough = 0.05f };
        foreach (var side in (float[])[-1, 1])
        {
            for (var i = 0; i < 3; i++)
            {
                var x = side * (2.5f + i * 1.25f);
                place.Add(new Pipe(new(x, -0.1f, Wall + 0.1f), new(x, 5, Wall + 0.1f), 0.17f, gold));
                place.Neon(i % 2 == 0 ? Pink : Cyan, 0.03f, 4, new Vector3(x + side * 0.62f, 1.35f, Wall), new Vector3(x + side * 0.62f, 5, Wall));
            }
            place.Lamps.Add(new Lamp(side * 3, 4.8f, 2.6f, side < 0 ? 0xFFD0A8u : 0xFFC0E8u, 26) { Target = new(0, 0.8f, 0), Opening = 16 });
        }
        // Everybody else is in the hall, and many wave a light stick.
        place.Add(new Card(new(-6.5f, 0, Wall + 0.06f), new(13, 0, 0), new(0, 1.3f, 0), (2600, 260), static canvas => canvas.Crowd(7, 110, 1.1f, new(0xFF1E0E4C), new(0xFFB04AD8))));
        for (var i = 0; i < 48; i++)
        {
            var (x, top) = (-6.4f + i * 0.27f + 0.15f * Noise(i * 3), 0.95f + 0.25f * Noise(i * 7 + 1));
            place.Add(new Pipe(new(x, 0.1f, Wall + 0.02f), new(x + 0.12f * Noise(i * 5) - 0.06f, top, Wall + 0.02f), 0.018f, Matter.Neon(((uint[])[Pink, Cyan, Amber])[i % 3], 1.2f)));
        }
        place.Lamps.Add(new Lamp(0, 5.4f, 1.6f, 0xFFEFD0, 54) { Target = new(0, 0, 0), Opening = 14 });
        return place;
    }

    /// <summary>A pack is opened: a round stage in the dark, with a wall of lamps that wait for the moment.</summary>
    public static Place SupportPack()
    {
        var place = Hall(0x4A2A90, 0x2A1460, 0x3A1C80, new Matter(0x3A2088) { Gloss = 0.30f, Rough = 0.03f }, new Matter(0x2A1668));
        AddRings(place, -0.1f, 0.011f, 1.6f, (1.25f, Pink), (1.75f, Violet), (2.35f, Cyan));
        for (var column = -10; column <= 10; column++)
        {
            // A curtain of bulbs, brighter towards the middle.
            var x = column * 0.34f;
            for (var row = 0; row < 14; row++)
            {
                var light = 0.25f + 2.4f * MathF.Exp(-x * x * 0.35f) * Noise((column + 10) * 17 + row * 3);
                place.Add(new Ball(new(x, 0.2f + row * 0.30f + MathF.Abs(column % 2) * 0.15f, Wall), 0.026f, Matter.Neon((row + column) % 4 == 0 ? Pink : 0xFFD8A0, light)));
            }
        }
        var (cloth, gold) = (new Matter(0xC02A78) { Gloss = 0.03f }, new Matter(0xFFC24A) { Gloss = 0.15f });
        foreach (var side in (float[])[-1, 1])
        {
            // The curtain is tied back half-way up.
            for (var fold = 0; fold < 22; fold++)
            {
                var (top, tie, depth) = (side * (2.15f + fold * 0.13f), side * (3.05f + fold * 0.085f), Wall + 0.3f + 0.09f * MathF.Sin(fold * 2.1f));
                place.Add(new Pipe(new(top, 4.2f, depth), new(tie, 1.15f, depth), 0.11f, cloth), new Pipe(new(tie, 1.15f, depth), new(side * (2.85f + fold * 0.11f), -0.1f, depth), 0.11f, cloth));
            }
            place.Cord(new(side * 3.1f, 1.15f, Wall + 0.3f), 0.17f, new(side * 4.85f, 1.15f, Wall + 0.47f), 0.05f, gold);
            place.Lamps.Add(new Lamp(side * 3, 4.6f, 2.4f, side < 0 ? 0xFF9AD8u : 0x8AD8FFu, 22) { Target = new(side * 2.5f, 1, -3), Opening = 24 });
        }
        place.Lamps.Add(new Lamp(0.2f, 5.4f, 1.4f, 0xFFE8D0, 46) { Target = new(0.1f, 0, 0), Opening = 15 });
        return place;
    }

    /// <summary>A floor that ends at a wall.</summary>
    private static Place Hall(uint above, uint below, uint haze, Matter floor, Matter wall)
    {
        var place = new Place { Back = Wall, Above = Lamp.Colour(above), Below = Lamp.Colour(below), Haze = Lamp.Colour(haze) };
        place.Add(new Block(new(-12, -0.2f, Wall - 0.1f), new(12, 0, 6), floor), new Block(new(-12, -0.2f, Wall - 0.2f), new(12, 7, Wall), wall));
        return place;
    }

    /// <summary>Rings of light on the floor round whoever stands in the middle.</summary>
    private static void AddRings(Place place, float z, float thickness, float shine, params ReadOnlySpan<(float Reach, uint Colour)> rings)
    {
        const int corners = 90;
        foreach (var (reach, colour) in rings)
        {
            place.Neon(colour, thickness, shine,
                [.. Enumerable.Range(0, corners + 1).Select(static i => i * MathF.Tau / corners).Select(angle =>
                new Vector3(MathF.Cos(angle) * reach, 0.006f, z + MathF.Sin(angle) * reach * 0.8f))]);
        }
    }
}
