using System.Numerics;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>Where players dress: a round platform before a great ring of bulbs, between curtains and rails full of clothes.</summary>
internal static class DressingRoom
{
    private const float Wall = -2.5f;

    /// <summary>The middle of the halo that the wardrobe's camera sees behind the avatar.</summary>
    private static readonly Vector3 halo = new(-2.0f, 0.98f, Wall + 0.12f);

    public static Place Make()
    {
        // The wardrobe's camera stands elsewhere, and sees less than others do.
        var place = new Place { Eye = new(-0.608f, 0.67f, 4.59f), Back = Wall, Margin = 0.72f, Above = Lamp.Colour(0x4A3A98), Below = Lamp.Colour(0x3A2268), Haze = Lamp.Colour(0x3A2278) };
        place.Add(
            new Block(new(-9, -0.3f, Wall), new(9, -0.09f, 6), new Matter(0x6A48A0) { Gloss = 0.20f, Rough = 0.04f, Pattern = Boards }),
            new Block(new(-9, -0.1f, Wall - 0.3f), new(9, 5, Wall - 0.1f), new Matter(0x5A2A8A)));
        // The back curtain hangs in soft folds.
        for (var x = -7f; x < 6; x += 0.17f) place.Add(new Pipe(new(x, -0.1f, Wall - 0.04f + 0.03f * MathF.Sin(x * 11)), new(x, 4.4f, Wall - 0.04f), 0.105f, new Matter(0x5A44B0)));
        AddPlatform(place);
        AddHalo(place);
        foreach (var (x, seed) in ((float, int)[])[(-3.62f, 3), (0, 40), (2.4f, 80)]) place.Rail(new(x, -0.09f, -1.6f), 0.62f, 1.46f, seed);
        place.Lamps.Add(new Lamp(-2.3f, 4.6f, 2.4f, 0xFFE6D0, 22) { Target = Place.Dancer, Opening = 13 });
        place.Lamps.Add(new Lamp(-0.4f, 3.4f, 2.2f, 0xFFC8D8, 7));
        place.Lamps.Add(new Lamp(-4.4f, 3.0f, 1.4f, 0x9AD0FF, 6));
        return place;
    }

    private static void AddPlatform(Place place)
    {
        var (floor, edge) = (Place.Dancer with { Y = -0.1f }, Place.Dancer with { Y = -0.045f });
        place.Add(new Drum(floor, 0.74f, 0.05f, new Matter(0x4A2490) { Gloss = 0.12f }), new Drum(floor, 0.62f, 0.1f, new Matter(0x8A62C8) { Gloss = 0.16f, Rough = 0.03f }));
        Vector3 Around(float radius, float height, float turn) => new(Place.Dancer.X + MathF.Cos(turn) * radius, height, MathF.Sin(turn) * radius);
        const int bulbs = 34;
        for (var i = 0; i < bulbs; i++)
        {
            var turn = i * MathF.Tau / bulbs;
            place.Add(new Ball(Around(0.685f, edge.Y + 0.01f, turn), 0.017f, Matter.Neon(i % 2 == 0 ? 0xFFE0A0u : Pink, 2.4f)));
            place.Add(new Pipe(Around(0.62f, -0.006f, turn), Around(0.62f, -0.006f, turn + MathF.Tau / bulbs), 0.008f, Matter.Neon(Pink)));
        }
        place.Lamps.Add(new Lamp(Place.Dancer.X, 0.05f, 0.9f, Pink, 0.35f) { Size = 0 });
    }

    private static void AddHalo(Place place)
    {
        place.Neon(Pink, 0.022f, 1.1f, Ring(halo, 1.02f, 1.02f));
        place.Neon(Cyan, 0.01f, 0, Ring(halo, 0.9f, 0.9f));
        // The ring of bulbs is open below, so that it begins and ends above the floor.
        var bulbs = Ring(halo + new Vector3(0, 0, 0.04f), 1.16f, 1.16f, -58, 238, 22);
        for (var i = 0; i + 1 < bulbs.Length; i++) place.Add(new Pipe(bulbs[i], bulbs[i + 1], 0.012f, new Matter(0xE8C8FF) { Gloss = 0.2f }));
        foreach (var at in bulbs) place.Add(new Ball(at, 0.04f, Matter.Neon(0xFFD890, 1.7f)));
    }
}
