using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;
using static GameLib.AssetBuilder.Places.StreetParts;

namespace GameLib.AssetBuilder.Places;

/// <summary>The five stretches of the plaza's street. People walk from x = -2 to 22, at z = 0.</summary>
public static class Streets
{
    public static IReadOnlyList<Func<Place>> All { get; } = [Square, Market, Music, Park, Theatre];

    /// <summary>The square with the great star, between little shops.</summary>
    private static Place Square()
    {
        var place = Night(0x6A4AB8, 0x4A2A78);
        place.Pave(0x4A3090);
        place.House(-4, 3.3f, 2.7f, 0x5A3A9A, 0xFFD890, 1);
        place.Shop(-2.9f, 2, 0xE0488A, Amber, Shapes.Heart);
        place.House(0.2f, 2.4f, 2.0f, 0x3A5AA8, 0xFFE8B0, 2);
        place.Shop(0.4f, 2, 0x2A9AC8, Pink, static (x, y, size) => Shapes.Note(x, y, size));
        place.Sign(new(-1.75f, 1.6f, Front + 0.05f), new(1.5f, 0.5f), Cyan, static canvas => canvas.Wire(Lettering.Centred("STAR", 150, 50, 62), Cyan, 9));
        place.Tree(3.4f, -1.4f, 0.95f, 0x3A9A8A);
        place.Flowers(3.9f, 1.6f, Pink);

        // The star stands on its column in the middle of the square, with water around it.
        const float middle = 8.4f;
        place.Add(new Drum(new(middle, 0, -1.7f), 1.25f, 0.22f, new Matter(0x7A5AC0)), new Drum(new(middle, 0.2f, -1.7f), 1.12f, 0.04f, new Matter(0x2A8AC8) { Gloss = 0.5f, Glow = Lamp.Colour(0x1C6AA8) * 0.3f }));
        place.Add(new Pipe(new(middle, 0.2f, -1.7f), new(middle, 1.1f, -1.7f), 0.1f, new Matter(0xFFC24A) { Gloss = 0.2f }));
        place.Sign(new(middle, 1.72f, -1.7f), new(1.5f, 1.5f), Amber, static canvas =>
        {
            canvas.Wire(Shapes.Star(150, 156, 134, 70, 5, 10), Amber, 14);
            canvas.Wire(Shapes.Star(150, 156, 84, 44, 5, 8), Pink, 9);
        }, 3);
        foreach (var side in (float[])[-1, 1])
            for (var i = 0; i < 6; i++)
            {
                // Jets of water.
                var (from, to) = (new Vector3(middle + side * (0.95f - i * 0.1f), 0.24f + 0.42f * MathF.Sin(i * 0.6f), -1.5f), new Vector3(middle + side * (0.85f - i * 0.1f), 0.24f + 0.42f * MathF.Sin((i + 1) * 0.6f), -1.5f));
                place.Add(new Pipe(from, to, 0.018f, new Matter(0xC8F0FF) { Glow = Lamp.Colour(Cyan) * 0.7f }));
            }
        place.Flowers(5.9f, 1, Amber);
        place.Flowers(10, 1.4f, Cyan);
        place.Tree(11.9f, -1.5f, 1.05f, 0x4A9A7A);
        place.House(12.7f, 3.4f, 2.3f, 0x8A3A8A, 0xFFE0A0, 3);
        place.Shop(12.9f, 1.9f, 0x8A5AE0, Mint, static (x, y, size) => Shapes.Star(x, y, size, size / 2));
        place.Speakers(15.3f, Front + 0.3f, 0.42f, 2, Pink);
        place.House(16.5f, 2.4f, 1.8f, 0x3A7AA0, 0xFFF0C0, 4);
        place.Shop(16.7f, 2, 0xFF8A3A, Cyan, static (x, y, size) => Shapes.Circle(x, y, size * 0.8f));
        place.House(19.4f, 5, 2.8f, 0x5A3AA8, 0xFFD890, 5);
        place.Shop(19.8f, 2.2f, 0xE0488A, Amber, Shapes.Heart);
        foreach (var x in (float[])[-0.2f, 5.4f, 11.4f, 16.2f, 19.2f]) place.Lantern(x);
        place.Bulbs(new(5.4f, 2.3f, -1), new(11.4f, 2.3f, -1), 0.35f, 22, Amber);
        return place;
    }

    /// <summary>The night market: stalls, lanterns and steam.</summary>
    private static Place Market()
    {
        var place = Night(0x8A4A80, 0x6A3040, 0xFFC8A0);
        place.Pave(0x7A4060, 0.45f, 0.2f);
        place.House(-4, 4.2f, 2.5f, 0x7A3A5A, 0xFFC870, 11);
        place.House(4.1f, 3, 2.0f, 0x6A3A7A, 0xFFD890, 12);
        place.House(11.2f, 3.4f, 2.6f, 0x8A4A4A, 0xFFE0A0, 13);
        place.House(18.3f, 6, 2.2f, 0x5A3A80, 0xFFC870, 14);
        uint[] cloths = [0xE0403A, 0x2AA0A8, 0xF0A030, 0x8A50D0, 0x3AA860, 0xE0588A];
        for (var i = 0; i < 8; i++)
        {
            var x = -1.9f + i * 3f;
            Stall(place, x, cloths[i % cloths.Length], i);
        }
        for (var i = 0; i < 9; i++)
        {
            // Paper lanterns on strings across the street.
            var x = -2 + i * 2.9f;
            place.Bulbs(new(x, 2.35f, -1), new(x + 2.9f, 2.35f, -1), 0.22f, 9, i % 2 == 0 ? Amber : 0xFF7A5A);
            place.Add(new Ball(new(x, 2.1f, -1), 0.17f, new Matter(0xFF5A3A) { Glow = Lamp.Colour(0xFF6A3A) * 1.1f }), new Pipe(new(x, 1.9f, -1), new(x, 1.78f, -1), 0.014f, Matter.Neon(Amber, 1)));
        }
        place.Sign(new(5.6f, 1.6f, Front + 0.1f), new(2.2f, 0.5f), Amber, static canvas => canvas.Wire(Lettering.Centred("NIGHT", 220, 50, 62), Amber, 9));
        return place;
    }

    /// <summary>Where music comes from every door: a stage, a wall of moving bars, a record shop.</summary>
    private static Place Music()
    {
        var place = Night(0x2A6AB8, 0x2A2A80, 0xA0D8FF);
        place.Pave(0x283A90, 0.8f, 0.42f);
        place.House(-4, 6.2f, 2.6f, 0x2A4A98, 0xA0F0FF, 21);
        place.Shop(0, 2, 0x2A6AD0, Pink, static (x, y, size) => Shapes.Ring(x, y, size, size * 0.3f));
        Record(place, -0.75f);

        // A small stage between towers of loudspeakers.
        const float stage = 8.2f;
        place.Add(new Block(new(stage - 2.2f, 0, -2.6f), new(stage + 2.2f, 0.26f, -1.1f), new Matter(0x5A3AB0) { Gloss = 0.2f }));
        place.Neon(Pink, 0.02f, 1.4f, new(stage - 2.2f, 0.27f, -1.08f), new(stage + 2.2f, 0.27f, -1.08f));
        place.Add(new Block(new(stage - 2, 0.26f, -2.7f), new(stage + 2, 2.1f, -2.5f), Iron));
        place.Sign(new(stage, 1.2f, -2.48f), new(3.6f, 1.6f), Violet, static canvas =>
        {
            for (var i = 0; i < 24; i++)
            {
                var tall = 3 + (int)(10 * MathF.Abs(MathF.Sin(i * 0.7f) * MathF.Cos(i * 0.23f)));
                for (var k = 0; k < tall; k++)
                {
                    using var bar = Shapes.Box(10 + i * 29, 296 - k * 22, 32 + i * 29, 312 - k * 22, 4);
                    canvas.Fill(bar, new SKColor(0xFF000000 | (k < 5 ? Cyan : k < 9 ? Violet : Pink)));
                }
            }
        }, 1.4f);
        place.Speakers(stage - 2.5f, -1.15f, 0.62f, 3, Pink);
        place.Speakers(stage + 2.5f, -1.15f, 0.62f, 3, Cyan);

        place.House(12.4f, 2.6f, 2.6f, 0x4A3AA8, 0xFFB0E0, 22);
        place.Shop(12.6f, 2.2f, 0xD048A0, Cyan, static (x, y, size) => Shapes.Note(x, y, size));
        place.House(15.6f, 3.2f, 1.9f, 0x2A5A90, 0xA0F0FF, 23);
        place.Sign(new(17.2f, 1.45f, Front), new(2.4f, 0.6f), Mint, static canvas => canvas.Wire(Lettering.Centred("MUSIC", 240, 60, 70), Mint, 10));
        place.Shop(15.8f, 2.6f, 0x3AA890, Amber, static (x, y, size) => Shapes.Bolt(x, y, size * 1.5f));
        place.House(19.6f, 5, 2.5f, 0x3A3A98, 0xFFB0E0, 24);
        Record(place, 20.9f);
        foreach (var x in (float[])[-2.1f, 3.9f, 12, 15.3f, 19.2f]) place.Lantern(x, colour: 0xA8E8FF);
        place.Tree(3.2f, -1.5f, 0.9f, 0x2A8AA0);
        return place;

        static void Record(Place place, float x) => place.Sign(new(x, 1.35f, Front + 0.06f), new(1.3f, 1.3f), Pink, static canvas =>
        {
            using var disc = Shapes.Circle(130, 130, 122);
            canvas.Fill(disc, new(0xFF180C3C));
            for (var i = 1; i < 4; i++) canvas.Wire(Shapes.Circle(130, 130, 40 + i * 24), i % 2 == 0 ? Violet : Pink, 5);
            using var middle = Shapes.Ring(130, 130, 38, 9);
            canvas.Fill(middle, new(0xFFFFC24A));
        });
    }

    /// <summary>The park by the river: trees, a great wheel on the other bank, a pavilion.</summary>
    private static Place Park()
    {
        var place = Night(0x3A8AA8, 0x2A6A60, 0xFFE8C0);
        place.Add(new Block(new(-6, -0.4f, -1.15f), new(26, 0, 6), new Matter(0x9A7A78) { Gloss = 0.1f, Pattern = static at => new Vector3(0.85f + 0.22f * Noise(MathF.Floor(at.X * 14) + 51 * MathF.Floor(at.Z * 14))) }));
        place.Add(new Block(new(-6, -0.4f, -2.4f), new(26, 0.03f, -1.15f), new Matter(0x2A9A68) { Pattern = static at => new Vector3(0.8f + 0.4f * Noise(MathF.Floor(at.X * 40) + 91 * MathF.Floor(at.Z * 30))) }));
        place.Add(new Block(new(-6, -0.6f, -14), new(26, -0.1f, -2.4f), new Matter(0x1C5A98) { Gloss = 0.5f, Rough = 0.16f }));
        place.Wheel(new(6.6f, 1.6f, -3.2f), 1.35f);
        place.Palm(-1.6f, -1.8f, 0.62f, 0.5f);
        (float X, float Size)[] trees = [(0.2f, 1.0f), (2.4f, 0.8f), (4.2f, 1.05f), (9.6f, 1.1f), (11, 0.8f), (16.9f, 1.0f), (18.4f, 0.85f), (20.4f, 1.1f), (22, 0.9f)];
        foreach (var (x, size) in trees) place.Tree(x, -1.75f, size, x % 2 < 1 ? 0x2A9A78u : 0xE07AA8u);

        // A pavilion with a golden roof.
        const float middle = 14;
        place.Add(new Drum(new(middle, 0, -1.9f), 1.25f, 0.2f, new Matter(0xF0E0FF)));
        for (var i = 0; i < 6; i++) place.Add(new Pipe(new(middle - 1.05f + i * 0.42f, 0.2f, -1.9f + (i is 0 or 5 ? 0 : 0.6f)), new(middle - 1.05f + i * 0.42f, 1.35f, -1.9f + (i is 0 or 5 ? 0 : 0.6f)), 0.05f, new Matter(0xFFF4FF)));
        for (var i = 0; i < 12; i++) place.Add(new Drum(new(middle, 1.35f + i * 0.055f, -1.9f), 1.3f - i * 0.105f, 0.07f, new Matter(i % 2 == 0 ? 0xFFB84Au : 0xE08A3Au)));
        place.Add(new Ball(new(middle, 2.1f, -1.9f), 0.09f, Matter.Neon(Amber, 2)));
        place.Lamps.Add(new Lamp(middle, 1.1f, -1.6f, 0xFFD890, 2.2f) { Size = 0 });
        place.Bulbs(new(middle - 3.2f, 1.9f, -1.1f), new(middle, 1.5f, -1.1f), 0.2f, 12, 0x8CFFC0);
        place.Bulbs(new(middle, 1.5f, -1.1f), new(middle + 3.2f, 1.9f, -1.1f), 0.2f, 12, 0x8CFFC0);
        for (var x = -2.6f; x < 23; x += 2.9f) place.Flowers(x, 1.3f, (int)x % 2 == 0 ? Pink : Amber, -1.05f);
        foreach (var x in (float[])[-0.8f, 3.3f, 8.4f, 10.8f, 17.2f, 21.2f]) place.Lantern(x);
        return place;
    }

    /// <summary>The avenue of theatres: gold, red carpet and posters.</summary>
    private static Place Theatre()
    {
        var place = Night(0x9A5080, 0x6A2A50, 0xFFD8A0);
        place.Pave(0x6A3070, 0.7f, 0.35f);
        place.Add(new Block(new(6.6f, 0, -1.7f), new(10.6f, 0.012f, 1.6f), new Matter(0xD0203A)));
        Matter gold = new(0xFFB83A) { Gloss = 0.16f }, wall = new(0x8A2A5A);
        place.House(-4, 3.6f, 2.4f, 0x7A3A7A, 0xFFE0A0, 31);
        Poster(place, -1.9f, Pink, Shapes.Heart);
        Poster(place, 0.5f, Cyan, static (x, y, size) => Shapes.Star(x, y, size * 1.2f, size * 0.6f));
        place.House(2.2f, 3, 2.0f, 0x5A3A90, 0xFFE0A0, 32);
        place.Shop(2.5f, 2.3f, 0xC83A5A, Amber, static (x, y, size) => Shapes.Star(x, y, size, size / 2));

        // The great theatre with its canopy of bulbs.
        place.Add(new Block(new(5.9f, 0, -3.6f), new(11.3f, 2.6f, Front - 0.2f), wall));
        for (var i = 0; i < 7; i++)
        {
            if (i is 3) continue;
            var x = 6.2f + i * 0.8f;
            place.Add(new Pipe(new(x, 0.1f, Front), new(x, 1.5f, Front), 0.1f, gold), new Block(new(x - 0.16f, 0, Front - 0.16f), new(x + 0.16f, 0.1f, Front + 0.16f), gold));
        }
        place.Add(new Block(new(7.9f, 0, Front - 0.2f), new(9.3f, 1.2f, Front - 0.15f), new Matter(0xFFC870) { Glow = Lamp.Colour(0xFFB050) * 0.9f }));
        place.Add(new Block(new(6, 1.5f, Front - 0.2f), new(11.2f, 2.06f, Front + 0.55f), new Matter(0xB02A50)));
        place.Sign(new(8.6f, 1.78f, Front + 0.57f), new(4.4f, 0.46f), Amber, static canvas => canvas.Wire(Lettering.Centred("ENCORE", 440, 46, 60), 0xFFF0C8, 10));
        for (var x = 6.06f; x < 11.2f; x += 0.16f)
            foreach (var y in (float[])[1.52f, 2.04f]) place.Add(new Ball(new(x, y, Front + 0.57f), 0.028f, Matter.Neon(Amber, 2.4f)));
        place.Lamps.Add(new Lamp(8.6f, 1.3f, 0.2f, 0xFFC870, 3.4f) { Size = 0 });

        Poster(place, 12.2f, Violet, static (x, y, size) => Shapes.Note(x, y, size));
        place.House(13.4f, 3.4f, 2.5f, 0x8A3A5A, 0xFFD890, 33);
        place.Shop(13.8f, 2.5f, 0xF09A3A, Pink, static (x, y, size) => Shapes.Circle(x, y, size * 0.8f));
        Poster(place, 17.4f, Mint, static (x, y, size) => Shapes.Bolt(x, y, size * 1.7f));
        place.House(18.6f, 6, 2.1f, 0x6A3A88, 0xFFE0A0, 34);
        place.Shop(19, 2.4f, 0xC83A5A, Cyan, Shapes.Heart);
        foreach (var x in (float[])[1.6f, 5.5f, 11.7f, 16.9f, 18.2f]) place.Lantern(x);
        return place;
    }

    private static Place Night(uint above, uint below, uint lamps = 0xFFD8F0)
    {
        var place = new Place { Above = Lamp.Colour(above), Below = Lamp.Colour(below), Haze = Lamp.Colour(0x4A2A90), Thickness = 0.004f, Sky = Sky(0xC86AB0, 0x5A3AA8, 0x1C1460) };
        place.Illuminate(lamps, 0xB8B0FF);
        return place;
    }

    /// <summary>A stall with a striped roof and boxes full of something.</summary>
    private static void Stall(Place place, float x, uint cloth, int seed)
    {
        const float width = 1.7f, z = -1.1f;
        var wood = new Matter(0x9A6040);
        foreach (var side in (float[])[0.06f, width - 0.06f]) place.Add(new Pipe(new(x + side, 0, z), new(x + side, 1.4f, z), 0.03f, wood));
        place.Add(new Block(new(x, 0, z - 0.5f), new(x + width, 0.42f, z + 0.02f), wood));
        for (var i = 0; i < width / 0.17f; i++)
            place.Add(new Pipe(new(x + 0.085f + i * 0.17f, 1.62f, z - 0.45f), new(x + 0.085f + i * 0.17f, 1.34f, z + 0.3f), 0.086f, new Matter(i % 2 == 0 ? cloth : 0xFFF2DCu)));
        uint[] goods = [0xFF5A4A, 0xFFB03A, 0x7AD05A, 0xFF8AC0, 0x8AC8FF];
        for (var i = 0; i < 34; i++)
        {
            var colour = goods[(i / 7 + seed) % goods.Length];
            place.Add(new Ball(new(x + 0.12f + i / 7 * 0.32f + i % 3 * 0.09f, 0.47f + i % 7 / 3 * 0.07f, z - 0.2f + i % 2 * 0.1f), 0.062f, new Matter(colour) { Glow = Lamp.Colour(colour) * 0.2f }));
        }
        place.Add(new Ball(new(x + width / 2, 1.14f, z), 0.07f, Matter.Neon(0xFFE0A0, 2.6f)));
        place.Lamps.Add(new Lamp(x + width / 2, 1.1f, z + 0.3f, 0xFFC880, 0.9f) { Size = 0 });
    }

    private static void Poster(Place place, float x, uint colour, Func<float, float, float, SKPath> sign)
    {
        place.Add(new Block(new(x - 0.4f, 0, Front + 0.1f), new(x + 0.4f, 1.5f, Front + 0.2f), new Matter(0xFFB83A) { Gloss = 0.15f }));
        place.Sign(new(x, 0.82f, Front + 0.21f), new(0.66f, 1.16f), colour, canvas =>
        {
            using var paper = Shapes.Box(0, 0, 132, 232);
            canvas.Drop(paper, new SKColor(0xFF000000 | colour).Mix(new(0xFF2A1060), 0.35f), new(0xFF2A1060));
            canvas.Wire(sign(66, 100, 40), 0xFFF4E0, 8);
        }, 0.4f);
    }
}
