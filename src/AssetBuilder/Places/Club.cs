/*
 * Builds the geometry and lamps of a dance club as a Place. Make sets the surroundings, adds the
 * floor and the back wall, and then puts panels, mirror ball, speakers and beams in front of it.
 * Two surfaces get their look from functions of position: Tile colours the floor, and a function
 * inside MirrorBall colours the facets. Both draw their variety from Noise of a cell's row and
 * column, so a whole cell shares one value.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>A dance club: a mirror ball over a floor of lit tiles.</summary>
internal static class Club
{
    /// <summary>
    /// Tile picks from these with a fixed factor of 4, which has to change together with the number
    /// of colours.
    /// </summary>
    private static readonly uint[] tiles = [0x1590C8, 0xD63A9C, 0x6A3CE0, 0x12B49A];

    public static Place Make()
    {
        var place = new Place { Back = -8, Above = Lamp.Colour(0x1C4A90), Below = Lamp.Colour(0x1C3A78), Haze = Lamp.Colour(0x0E3A78), Thickness = 0.02f, Sky = static _ => Lamp.Colour(0x081C48) };
        place.Add(
            new Block(new(-9, -0.2f, -8), new(9, 0, 6), new Matter(Vector3.One) { Gloss = 0.20f, Rough = 0.04f, Glow = new Vector3(0.62f), Pattern = Tile }),
            new Block(new(-9, 0, -8.4f), new(9, 6, -8.2f), new Matter(0x143A78)));
        for (var i = 0; i < 17; i++)
        {
            // Panels stand like the bars of an organ, the lowest in the middle.
            var height = 1.1f + 2.9f * MathF.Abs(i - 8) / 8;
            var left = -6.8f + i * 0.8f;
            // Panels grow from 1.1 in the middle to 4 at both ends, and their fronts come forward
            // from -7.7 to -6.74, so the row curves around the floor. Each is 0.7 wide at steps of
            // 0.8.
            var front = -7.7f + MathF.Abs(i - 8) * 0.12f;
            place.Add(new Block(new(left, 0, -8), new(left + 0.7f, height, front), new Matter(0x1C7AB0) { Gloss = 0.12f }));
            place.Neon(i % 2 == 0 ? Cyan : Mint, 0.02f, 0.7f, new(left + 0.02f, height, front), new(left + 0.68f, height, front));
        }
        MirrorBall(place, new(0, 3.25f, -4.2f), 0.62f);
        foreach (var side in (float[])[-1, 1])
        {
            place.Speakers(side * 4.2f, -2.4f, 0.85f, 3, side < 0 ? Mint : Pink);
            for (var i = 0; i < 5; i++)
            {
                // Each beam ends in a dot on the wall.
                var (colour, end) = (side < 0 ? Mint : Pink, new Vector3(side * (4.4f - i * 1.9f), 4.3f - i * 0.28f, -8.2f));
                // The five beams of a side share one source and fan out across the middle: on the
                // right, their ends run from x = 4.4 to -3.2. All ends lie at z = -8.2, the front
                // face of the wall.
                place.Neon(colour, 0.012f, 0, new(side * 5.6f, 3.1f, -5), end);
                place.Add(new Ball(end, 0.05f, Matter.Neon(colour)));
            }
        }
        place.Lamps.Add(new Lamp(-2.5f, 5, 3, 0xC8E8FF, 26) { Target = Place.Dancer, Opening = 16 });
        place.Lamps.Add(new Lamp(0, 5, -2, 0x7AC8FF, 14));
        place.Lamps.Add(new Lamp(4, 3, 1, 0xFF7AC8, 6));
        return place;
    }

    private static Vector3 Tile(Vector3 at)
    {
        const float size = 0.72f;
        // Rounding down, not towards zero, keeps cells equal across the origin: x = -0.36 falls in
        // column -1, exactly in the middle of its tile.
        var (column, row) = (MathF.Floor(at.X / size), MathF.Floor(at.Z / size));
        var (x, z) = (MathF.Abs(at.X / size - column - 0.5f) * 2, MathF.Abs(at.Z / size - row - 0.5f) * 2);
        // Distance from the middle runs from 0 to 1 at the border, so the dark joint takes 3% of a
        // tile on each side, about 0.04 between two tiles.
        if (MathF.Max(x, z) > 0.94f) return new Vector3(0.01f);
        var chance = Noise(column * 17 + row * 5);
        // The index holds only while Noise stays at 0 or above and below 1; a value of 1 would
        // give 4, past the last colour. The second Noise varies the brightness by tile, and the
        // last factor dims each one towards its border.
        return Lamp.Colour(tiles[(int)(chance * 4)]) * (0.35f + 0.95f * Noise(column * 3 + row * 29)) * (1.15f - 0.45f * MathF.Max(x, z));
    }

    private static void MirrorBall(Place place, Vector3 middle, float radius)
    {
        place.Add(new Pipe(middle, middle + new Vector3(0, 3, 0), 0.015f, Iron), new Ball(middle, radius, new Matter(0xA8C8F0)
        {
            Gloss = 0.2f,
            Glow = new Vector3(0.55f),
            Pattern = at =>
            {
                // Dividing by the radius gives a direction of length 1, whose angles up and around
                // are cut into facets of 1/7 radian. Rounding may push Y slightly past 1, where
                // the arcsine has no value, hence the clamp.
                var way = (at - middle) / radius;
                var row = MathF.Floor(MathF.Asin(Math.Clamp(way.Y, -1, 1)) * 7);
                var column = MathF.Floor(MathF.Atan2(way.X, way.Z) * 7);
                var light = Noise(row * 13 + column * 7);
                var edge = MathF.Abs(MathF.Asin(Math.Clamp(way.Y, -1, 1)) * 7 - row - 0.5f) > 0.44f || MathF.Abs(MathF.Atan2(way.X, way.Z) * 7 - column - 0.5f) > 0.44f;
                return edge ? new Vector3(0.1f) : light > 0.85f ? new Vector3(4) : light > 0.6f ? Lamp.Colour(Pink) * 1.6f : Lamp.Colour(Cyan) * (0.3f + light);
            },
        }));
        // Its dots of light wander over the walls.
        for (var i = 0; i < 90; i++)
        {
            // Turning by about 137.5 degrees, the golden angle, while the reach grows with the
            // square root spreads the dots evenly without visible rows. They sit at z = -8.15,
            // just in front of the wall.
            var angle = i * 2.399f;
            var reach = MathF.Sqrt(i / 90f);
            place.Add(new Ball(new(MathF.Cos(angle) * reach * 7.5f, 2.4f + MathF.Sin(angle) * reach * 3, -8.15f), 0.035f + 0.02f * Noise(i), Matter.Neon(i % 3 == 0 ? Pink : 0xC8F4FF, 0.9f)));
        }
    }
}
