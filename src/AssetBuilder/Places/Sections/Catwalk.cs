/*
 * Assembles the scene of a fashion show in one pass: floor and runway, curtain, neon, star sign,
 * then guests, lights and gantries for both sides. Make owns the new place and passes it to
 * AddGuest, which only adds to it. The runway's top is at height 0, and the hall around it lies
 * lower.
 */
using GameLib.AssetBuilder.Pictures;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>A fashion show: a lit catwalk that comes out of a great star, between rows of cameras and people.</summary>
internal static class Catwalk
{
    /// <summary>
    /// Half is half the runway's width, and Height is how far the hall's floor lies below it.
    /// </summary>
    private const float Wall = -9, Half = 1.9f, Height = 0.22f;

    public static Place Make()
    {
        var place = new Place { Back = Wall, Above = Lamp.Colour(0x7A2A78), Below = Lamp.Colour(0x4A1648), Haze = Lamp.Colour(0x8A2A78), Thickness = 0.03f, Sky = static _ => Lamp.Colour(0x3A1038) };
        place.Add(
            new Block(new(-14, -0.6f, Wall), new(14, -Height, 6), new Matter(0x3A1440) { Gloss = 0.1f }),
            new Block(new(-14, -1, Wall - 0.4f), new(14, 8, Wall - 0.2f), new Matter(0x6A1F60)),
            new Block(new(-3.6f, -0.5f, -0.9f), new(3.6f, 0, 6), new Matter(0x9A6498) { Gloss = 0.24f, Rough = 0.03f }),
            new Block(new(-Half, -0.5f, Wall), new(Half, 0, 6), new Matter(0x9A6498) { Gloss = 0.24f, Rough = 0.03f }));
        for (var x = -13f; x < 13; x += 0.42f) place.Add(new Pipe(new(x, -0.5f, Wall), new(x, 7, Wall), 0.26f, new Matter(0x8A2470)));
        // The neon follows the outline of the two runway blocks: along the narrow part, outwards
        // at z -0.9 and forward along the wide part. The corners are repeated by hand and must
        // change with the blocks.
        place.Neon(Pink, 0.035f, 7, new(-Half, 0, Wall), new(-Half, 0, -0.9f), new(-3.6f, 0, -0.9f), new(-3.6f, 0, 5));
        place.Neon(Pink, 0.035f, 7, new(Half, 0, Wall), new(Half, 0, -0.9f), new(3.6f, 0, -0.9f), new(3.6f, 0, 5));
        place.Sign(new(0, 2.2f, Wall + 0.35f), new(4.4f, 4.4f), Amber, static canvas =>
        {
            canvas.Wire(Shapes.Star(440, 450, 400, 208, 5, 30), Amber, 22);
            canvas.Wire(Shapes.Star(440, 450, 300, 156, 5, 22), Pink, 14);
        }, 14);
        foreach (var side in (float[])[-1, 1])
        {
            // Eleven rows of two on each side, from z -1.6 back to -8.2; i % 2 picks the place in
            // the row and i / 2 the row. Seeds are 0 to 21 on the left and 40 to 61 on the right,
            // so the sides do not mirror each other.
            for (var i = 0; i < 22; i++) AddGuest(place, side * (2.9f + i % 2 * 0.85f + 0.2f * Noise(i)), -1.6f - i / 2 * 0.66f, i + (side < 0 ? 0 : 40));
            for (var i = 0; i < 4; i++)
            {
                var z = -1.5f - i * 2;
                place.Add(new Pipe(new(side * 4.9f, -0.4f, z), new(side * 4.9f, 4.6f, z), 0.07f, Iron), new Pipe(new(side * 4.9f, 4.6f, z), new(side * 1.2f, 4.9f, z), 0.07f, Iron));
                place.Add(new Ball(new(side * 3.6f, 4.5f, z), 0.16f, Matter.Neon(0xFFE0F4, 3)), new Ball(new(side * 2.2f, 4.6f, z), 0.16f, Matter.Neon(0xFFE0F4, 3)));
            }
            place.Lamps.Add(new Lamp(side * 2.4f, 4.5f, -3.5f, 0xFFC0E8, 18));
        }
        place.Lamps.Add(new Lamp(-1.6f, 5, 2.4f, 0xFFE4F4, 24) { Target = Place.Dancer, Opening = 15 });
        return place;
    }

    /// <summary>Adds a spectator, now and then with a camera's flash.</summary>
    private static void AddGuest(Place place, float x, float z, int seed)
    {
        // The seed must not be negative, as its remainder is an index here. It is multiplied
        // differently for height and flash, so the two are not tied together.
        uint[] clothes = [0x6A2A8A, 0x8A2A58, 0x3A2A7A, 0x9A4A78];
        var cloth = new Matter(clothes[seed % clothes.Length]);
        var tall = 0.62f + 0.12f * Noise(seed * 3);
        place.Add(new Pipe(new(x, -0.2f, z), new(x, tall - 0.2f, z), 0.2f, cloth), new Ball(new(x, tall + 0.16f, z), 0.15f, new Matter(0x5A2A48)));
        if (Noise(seed * 11) > 0.72f) place.Add(new Ball(new(x, tall + 0.3f, z + 0.2f), 0.055f, Matter.Neon(0xFFFFFF, 4)));
    }
}
