/*
 * Builds a dressing room along a back wall: four mirror tables side by side, a clothes rail at
 * either end, a rug and the lamps. Make sets up the room and calls AddMirror once per table, with
 * the index as its seed. All depths are counted from Wall, so moving it takes the tables along,
 * but the rails and the rug have fixed positions.
 */
using System.Numerics;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>A dressing room behind the stage: mirrors with bulbs around them, tables full of pots, and rails of clothes.</summary>
internal static class MakeUpRoom
{
    private const float Wall = -3.4f;

    public static Place Make()
    {
        var place = new Place { Back = Wall, Above = Lamp.Colour(0x8A4A98), Below = Lamp.Colour(0x5A2A60), Haze = Lamp.Colour(0x7A3A88) };
        place.Add(
            new Block(new(-9, -0.3f, Wall), new(9, 0, 6), new Matter(0xA86A98) { Gloss = 0.14f, Rough = 0.05f, Pattern = Boards }),
            new Block(new(-9, 0, Wall - 0.3f), new(9, 6, Wall - 0.1f), new Matter(0x7A3488) { Pattern = static at => MathF.Floor(at.X * 2.2f + 100) % 2 == 0 ? Vector3.One : new Vector3(0.82f) }),
            new Block(new(-9, 0, Wall - 0.12f), new(9, 0.16f, Wall - 0.02f), new Matter(0xF0D0E8)));
        // The tables are 1.8 wide and 2.05 apart, which leaves a gap of 0.25 between them.
        for (var i = 0; i < 4; i++) AddMirror(place, -3.6f + i * 2.05f, i);
        place.Rail(new(4.9f, 0, -2.5f), 0.95f, 1.75f, 7);
        place.Rail(new(-5.4f, 0, -2.4f), 0.95f, 1.75f, 60);
        // A round rug where the dancer stands.
        place.Add(new Drum(new(-1.58f, 0, 0), 0.95f, 0.012f, new Matter(0xF08AC8)), new Drum(new(-1.58f, 0, 0), 0.8f, 0.018f, new Matter(0xFFE0F0)));
        place.Lamps.Add(new Lamp(-1.6f, 4.2f, 2.6f, 0xFFE6D8, 20) { Target = Place.Dancer, Opening = 18 });
        place.Lamps.Add(new Lamp(2.4f, 3.8f, 1.5f, 0xFFB8E0, 10));
        return place;
    }

    private static void AddMirror(Place place, float x, int seed)
    {
        const float half = 0.62f, low = 0.98f, high = 2.35f;
        var frame = new Matter(0xC890C0) { Gloss = 0.08f };
        // The glass is smaller than the frame by 0.14 on each side and lies 0.02 before it, so the
        // frame shows as a border and the two surfaces do not coincide.
        place.Add(
            new Block(new(x - half - 0.14f, low - 0.14f, Wall - 0.1f), new(x + half + 0.14f, high + 0.14f, Wall), frame),
            new Block(new(x - half, low, Wall), new(x + half, high, Wall + 0.02f), new Matter(0x3A2458) { Gloss = 0.55f, Rough = 0 }),
            new Block(new(x - 0.9f, 0.72f, Wall), new(x + 0.9f, 0.8f, Wall + 0.62f), frame),
            new Block(new(x - 0.84f, 0.42f, Wall), new(x + 0.84f, 0.72f, Wall + 0.56f), new Matter(0xD878B8)));
        foreach (var side in (float[])[-0.8f, 0.8f]) place.Add(new Pipe(new(x + side, 0, Wall + 0.5f), new(x + side, 0.72f, Wall + 0.5f), 0.035f, frame));
        for (var i = 0; i < 6; i++)
        {
            var y = low + (high - low) * i / 5;
            foreach (var side in (float[])[-1, 1]) place.Add(new Ball(new(x + side * (half + 0.07f), y, Wall + 0.05f), 0.05f, Matter.Neon(0xFFDCA0, 1.7f)));
            // The top row leaves out the first and last step, because the side columns already
            // have a bulb near each corner. That gives twelve bulbs at the sides and four on top.
            if (i is > 0 and < 5) place.Add(new Ball(new(x - half + half * 2 * i / 5, high + 0.07f, Wall + 0.05f), 0.05f, Matter.Neon(0xFFDCA0, 1.7f)));
        }
        place.Lamps.Add(new Lamp(x, 1.7f, Wall + 0.6f, 0xFFC890, 1.5f) { Size = 0 });
        uint[] colours = [Pink, Cyan, Amber, 0xFFFFFF, Violet];
        for (var i = 0; i < 7; i++)
        {
            var (at, tall) = (new Vector3(x - 0.7f + i * 0.23f, 0.8f, Wall + 0.2f + 0.25f * Noise(seed * 9 + i)), 0.08f + 0.16f * Noise(seed * 5 + i));
            // Steps of two through five colours reach each colour before one returns: seed 0 gives
            // 0, 2, 4, 1, 3, 0, 2. The seed shifts the start, so neighbouring tables differ. The
            // pots stand at 0.8, the height of the table's top.
            place.Add(new Drum(at, 0.045f, tall, new Matter(colours[(seed + i * 2) % colours.Length]) { Gloss = 0.1f }));
        }
        // A stool before each table.
        place.Add(new Drum(new(x, 0.4f, Wall + 1.05f), 0.24f, 0.1f, new Matter(0xFF8AC8)), new Pipe(new(x, 0.03f, Wall + 1.05f), new(x, 0.4f, Wall + 1.05f), 0.035f, frame));
    }
}
