/*
 * Builds four outdoor scenes from blocks, balls, pipes, painted cards and lamps. Each
 * parameterless method makes a new Place, sets its sky and haze, adds solids and lamps to it and
 * returns it, while the helpers only add to the place they are given. Coordinates are shared by
 * hand: x runs to the right, y up from a floor near 0, and the viewer looks towards negative z, so
 * a larger z is nearer. Patterns and skies are functions that are called with a point or a
 * direction, and card pictures are drawing functions handed over with the card.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;

namespace GameLib.AssetBuilder.Places;

/// <summary>Places of the town where somebody has put up loudspeakers.</summary>
internal static class Outdoors
{
    /// <summary>A basketball court between houses, under floodlights.</summary>
    public static Place Court()
    {
        var place = new Place { Above = Lamp.Colour(0x4A48A8), Below = Lamp.Colour(0x5A2A48), Haze = Lamp.Colour(0x3A3A98), Sky = Sky(0xC86A9A, 0x6A4AB0, 0x2C3488, 0x141C58) };
        var paint = new Vector3(1.5f, 2.2f, 3.4f);
        // Away from the lines, the floor is cut into cells of 1/40, and each cell takes one
        // brightness from Noise. The factor 57 gives neighbouring rows different seeds, so the
        // grain does not repeat from row to row.
        place.Add(new Block(new(-14, -0.2f, -5), new(14, 0, 6), new Matter(0xE0683A)
        {
            Gloss = 0.05f,
            Rough = 0.1f,
            Pattern = at => IsLine(at) ? paint : new Vector3(0.9f + 0.16f * Noise(MathF.Floor(at.X * 40) + 57 * MathF.Floor(at.Z * 40))),
        }));
        place.Skyline(-16, 34, 8.6f, 32, 0x5650B4, Amber, 0xFFE0A8);
        place.Skyline(-11, 26, 4.6f, 33, 0x22225E, Amber, Cyan, Pink);
        // The card measures 18 by 2.1 and its canvas 2400 by 280, which is about 133 pixels per
        // unit both ways, so the mesh is not stretched. Change one size and the other has to
        // follow.
        place.Add(new Card(new(-9, 0, -4.9f), new(18, 0, 0), new(0, 2.1f, 0), (2400, 280), static canvas =>
        {
            using var wire = Shapes.ChainLink(2400, 0, 280, 280, 20);
            canvas.Stroke(wire, new(0xFF98A4F0), 2.6f);
        }));
        for (var x = -9f; x <= 9; x += 1.8f) place.Add(new Pipe(new(x, 0, -4.88f), new(x, 2.2f, -4.88f), 0.04f, new Matter(0x7A84D8)));
        place.Add(new Pipe(new(-9, 2.15f, -4.88f), new(9, 2.15f, -4.88f), 0.035f, new Matter(0x7A84D8)));
        Hoop(place, -3.55f, 1);
        Hoop(place, 3.55f, -1);
        foreach (var x in (float[])[-5.2f, 5.2f])
        {
            place.Add(new Pipe(new(x, 0, -4), new(x, 4, -4), 0.06f, Iron), new Block(new(x - 0.5f, 3.45f, -4.1f), new(x + 0.5f, 4, -3.95f), Iron));
            // Two rows of three bulbs: i % 3 picks the column and the whole-number division i / 3
            // the row. Bulb 4 lands in column 1, row 1, at x and 3.86. They sit at z -3.92, just
            // before the panel's front at -3.95.
            for (var i = 0; i < 6; i++) place.Add(new Ball(new(x - 0.3f + i % 3 * 0.3f, 3.6f + i / 3 * 0.26f, -3.92f), 0.1f, Matter.Neon(0xE8F4FF, 3.5f)));
            place.Lamps.Add(new Lamp(x * 0.9f, 4.4f, 1.5f, 0xE0ECFF, 22) { Size = 0.4f });
        }
        place.Speakers(-4.75f, -2.2f, 0.6f, 2, Amber);
        place.Speakers(4.75f, -2.2f, 0.6f, 2, Pink);
        return place;

        // Tells whether a floor point lies on a painted line. The tests are, in order, the back
        // line, the two sides of the lane, the line that closes it, the half circle of radius 1.5
        // beyond that, and the great arc of radius 5.4. The width counts to either side, so a line
        // is 0.07 wide: at (1.52, -1) the distance to the lane's side is 0.02, which is a hit. The
        // absolute x lets one test serve both sides.
        static bool IsLine(Vector3 at)
        {
            const float wide = 0.035f;
            var (x, z) = (MathF.Abs(at.X), at.Z);
            return MathF.Abs(z + 3.8f) < wide || MathF.Abs(x - 1.5f) < wide && z < 0.4f && z > -3.8f || MathF.Abs(z - 0.4f) < wide && x < 1.5f
                || MathF.Abs(new Vector2(at.X, z - 0.4f).Length() - 1.5f) < wide && z > 0.4f || MathF.Abs(new Vector2(at.X, z + 3.8f).Length() - 5.4f) < wide && z > -3.8f;
        }
    }

    /// <summary>A party by the sea: the sun on the water, palms and chains of bulbs.</summary>
    public static Place Beach()
    {
        var sky = Sky(0xFFB07A, 0xFF7A8A, 0xA85AC0, 0x4A4AA8, 0x1C2468);
        // Both the sky and the water use this direction, so the path of light stays under the sun.
        // It must have length one, because the sky reads the dot product as a cosine.
        var sun = Vector3.Normalize(new Vector3(0.1f, 0.085f, -1));
        // A cosine above 0.9972 is within about 4.3 degrees of the sun and gives its flat disc.
        // Outside it, a halo is added to the sky. Max cuts negative cosines to 0, since an even
        // power such as 60 would otherwise light up the opposite side of the sky as well.
        var place = new Place
        {
            Back = -12,
            Above = Lamp.Colour(0x8A6AC8),
            Below = Lamp.Colour(0x8A5060),
            Haze = Lamp.Colour(0xB86A9A),
            Thickness = 0.006f,
            Sky = way => Vector3.Dot(way, sun) is var near && near > 0.9972f ? Lamp.Colour(0xFFD070) * 2 : sky(way) + Lamp.Colour(0xFF8A50) * (0.8f * MathF.Pow(MathF.Max(0, near), 60)),
        };
        // The water has black matter and a full glow, with its picture coming from Sea. As it
        // glows, it throws no shadows. The pattern reads the eye from the place each time it is
        // called, not once here.
        place.Add(new Block(new(-150, -0.6f, -200), new(150, -0.12f, -3.4f), new Matter(Vector3.Zero) { Glow = Vector3.One, Pattern = at => Sea(at, place.Eye, sun) }));
        for (var i = 0; i < 40; i++)
        {
            // The beach rises from the water in soft dunes.
            var (x, z) = (-9 + i % 10 * 2f + Noise(i), -3.2f + i / 10 * 1.6f);
            // Only the cap of such a huge ball shows. With a radius of 30 the surface falls about
            // 0.017 at one unit from the top and 0.15 at three, where it is already below the
            // water's top at -0.12.
            place.Add(new Ball(new(x, -30 + 0.02f * Noise(i * 7), z), 30, new Matter(0xF0B898)) { Ground = -0.13f });
        }
        place.Add(new Block(new(-20, -0.5f, -2.9f), new(20, -0.02f, 6), new Matter(0xF0B898)));
        // The sign of the lean points to the middle: palms on the left have a positive one, those
        // on the right a negative one, so the crowns frame the scene.
        foreach (var (x, z, size, lean) in ((float, float, float, float)[])[(-4.4f, -2, 1, 0.9f), (-3.85f, -3, 0.84f, 0.3f), (4.5f, -2, 1, -0.9f),
            (3.2f, -3, 0.86f, -0.4f)])
        {
            Palm(place, x, z, size, lean);
        }
        place.Bulbs(new(-3.7f, 2.5f, -2.9f), new(2.9f, 2.55f, -2.9f), 0.2f, 22, Amber);
        place.Speakers(-3.9f, -1.1f, 0.62f, 2, Cyan);
        place.Speakers(3.9f, -1.1f, 0.62f, 2, Cyan);
        // Surfboards stand in the sand.
        foreach (var (x, colour) in ((float, uint)[])[(-3.5f, Pink), (-3.17f, Cyan), (2.3f, Amber)])
        {
            // The foot is at -0.15, below the sand's top at -0.02, so the board looks stuck in.
            // The second edge vector tilts it slightly back and to the right.
            place.Add(new Card(new(x, -0.15f, -2.4f), new(0.42f, 0, 0), new(0.08f, 1.5f, -0.2f), (100, 360), canvas =>
            {
                using var board = Outline.Svg("M50 2 C96 70 100 240 84 358 L16 358 C0 240 4 70 50 2 Z");
                canvas.Drop(board, Tint.Opaque(colour).Mix(SKColors.White, 0.35f), Tint.Opaque(colour));
                using var stripe = Shapes.Box(42, 0, 58, 360);
                canvas.Fill(stripe.Within(board), SKColors.White);
            }, glow: 0.1f));
        }
        place.Lamps.Add(new Lamp(2, 3, -9, 0xFFA060, 110) { Size = 0.8f });
        place.Lamps.Add(new Lamp(-2.5f, 4.5f, 3, 0xFFE0C8, 20) { Target = Place.Dancer, Opening = 26 });
        return place;
    }

    /// <summary>Water in the evening: rows of little waves, and on them a path of light towards the sun.</summary>
    private static Vector3 Sea(Vector3 at, Vector3 eye, Vector3 sun)
    {
        // Distance in depth from the eye, which has to be positive because everything below
        // divides by it. Heights in a picture shrink with 1 / far, so equal steps of 420 / far
        // look equally high: row 42 ends at a distance of 10 and is only 0.23 deep, while row 4
        // reaches from 84 to 105.
        var far = eye.Z - at.Z;
        // The waves look equally high everywhere.
        var row = MathF.Floor(420 / far);
        // The path's middle is where the upright plane through eye and sun crosses this depth. The
        // offset is divided by the distance, so it is measured as seen. With the sun's slope of
        // 0.1 and an eye at x 0, the middle at distance 20 is x 2, and a point at x 3 is 0.05
        // aside.
        var aside = MathF.Abs(at.X - eye.X - sun.X / -sun.Z * far) / far;
        var wide = 0.03f + 0.05f * Noise(row * 7) + 0.5f / far * Noise(row * 3);
        var water = Vector3.Lerp(Lamp.Colour(0x4A4AA8), Lamp.Colour(0xE07A98), MathF.Min(1, far / 60)) * (0.9f + 0.2f * Noise(row + 57 * MathF.Floor(at.X / far * 9 + Noise(row) * 5)));
        // The quotient is evaluated from left to right and equals the square of aside / wide.
        // Halfway to the edge it is 0.25, so three quarters of the glow remain, and at the edge
        // the path melts into the water without a seam.
        return aside < wide ? Vector3.Lerp(Lamp.Colour(0xFFD088) * 1.5f, water, aside / wide * aside / wide) : water;
    }

    /// <summary>A park at night with a great wheel, tents and lanterns.</summary>
    public static Place FunFair()
    {
        var place = new Place
        {
            Back = -10,
            Above = Lamp.Colour(0x2A7A98),
            Below = Lamp.Colour(0x1C5A50),
            Haze = Lamp.Colour(0x1C5A78),
            Thickness = 0.016f,
            Sky = Sky(0xA8E0A0, 0x3AA0A0, 0x1C5C88, 0x0E2C60)
        };
        // A winding path crosses the grass and narrows with depth: its half width is 1.3 at z -5
        // and never below 0.6. In front of z -0.9 the paving covers the full width. Paving stones
        // are 0.4 wide and 1/3 deep, and every other row is shifted by half a stone; the remainder
        // is -1 for odd negative rows, which shifts them just as well.
        place.Add(new Block(new(-30, -0.2f, -30), new(30, 0, 6), new Matter(0x3AB070)
        {
            Pattern = static at => MathF.Abs(at.X + MathF.Sin(at.Z * 0.35f) * 0.8f) < MathF.Max(0.6f, 1.9f + at.Z * 0.12f) || at.Z > -0.9f
                ? new Vector3(4.8f, 1.15f, 1.9f) * (0.85f + 0.2f * Noise(MathF.Floor(at.X * 2.5f + MathF.Floor(at.Z * 3) % 2 * 0.5f) + 31 * MathF.Floor(at.Z * 3)))
                : new Vector3(0.8f + 0.3f * Noise(MathF.Floor(at.X * 30) + 77 * MathF.Floor(at.Z * 20))),
        }));
        for (var i = 0; i < 9; i++) place.Add(new Ball(new(-24 + i * 6, -13.6f + Noise(i), -26), 15.2f, new Matter(0x2A8A78)) { Ground = -0.01f });
        Wheel(place, new(5, 3.5f, -8.5f), 2.7f);
        Tent(place, -5.2f, -6.5f, 1.25f, 0xFF5A86);
        Tent(place, -2.7f, -9.5f, 1.0f, 0x5A8CFF);
        foreach (var (x, z, size) in ((float, float, float)[])[(-4.9f, -2.6f, 1), (5, -2.4f, 0.95f), (-1.3f, -12, 0.9f), (8.4f, -8, 1.2f)])
        {
            place.Add(new Pipe(new(x, 0, z), new(x, 1.4f * size, z), 0.10f * size, new Matter(0x5A4A70)));
            // A crown of nine balls. Turning by 2.4 radians each time spreads them around the
            // trunk, and the other rate for the height keeps them from lining up. The seeds depend
            // on i alone, so all these trees have the same crown at different sizes.
            for (var i = 0; i < 9; i++)
            {
                place.Add(new Ball(new Vector3(x, 1.9f * size, z) + new Vector3(MathF.Cos(i * 2.4f) * 0.5f, MathF.Sin(i * 1.7f) * 0.35f,
                    MathF.Sin(i * 2.4f) * 0.5f) * size, (0.38f + 0.16f * Noise(i)) * size, new Matter(0x2AA880)));
            }
        }
        // The chains of bulbs further down repeat these positions by hand, at 2.06, the height of
        // the lantern caps. Whoever moves a lantern must move the chain ends with it.
        foreach (var (x, z) in ((float, float)[])[(-3.5f, -1.1f), (3.5f, -1.1f), (-2.4f, -4.6f), (2.2f, -4.4f)])
        {
            place.Add(new Pipe(new(x, 0, z), new(x, 1.75f, z), 0.035f, Iron), new Ball(new(x, 1.9f, z), 0.13f, Matter.Neon(0xFFE08A, 3)),
                new Pipe(new(x - 0.12f, 2.06f, z), new(x + 0.12f, 2.06f, z), 0.03f, Iron));
            place.Lamps.Add(new Lamp(x, 1.9f, z + 0.2f, 0xFFD070, 1.5f) { Size = 0 });
        }
        // Chains of bulbs hang from one lantern to the next.
        place.Bulbs(new(-3.5f, 2.06f, -1.1f), new(-2.4f, 2.06f, -4.6f), 0.3f, 13, 0x8CFFC0);
        place.Bulbs(new(-2.4f, 2.06f, -4.6f), new(2.2f, 2.06f, -4.4f), 0.35f, 17, Amber);
        place.Bulbs(new(2.2f, 2.06f, -4.4f), new(3.5f, 2.06f, -1.1f), 0.3f, 13, 0x8CFFC0);
        place.Lamps.Add(new Lamp(-2.5f, 5, 3, 0xFFE8D0, 26) { Target = Place.Dancer, Opening = 20 });
        place.Lamps.Add(new Lamp(2, 7, 1, 0x9AE0FF, 26));
        return place;
    }

    /// <summary>The square of stars: towers covered in neon signs, and wet ground that mirrors them.</summary>
    public static Place StarSquare()
    {
        var place = new Place { Back = -9, Above = Lamp.Colour(0x4A2CA0), Below = Lamp.Colour(0x2A1460), Haze = Lamp.Colour(0x4A2098), Sky = Sky(0xFF7AB0, 0x9A3AB8, 0x3A1C90, 0x140C4C) };
        // The brightness changes in cells of 1.2, the same size that is passed to Tiles. Keep the
        // three numbers equal, or the shades no longer go with the tiles.
        place.Add(new Block(new(-20, -0.2f, -20), new(20, 0, 6), new Matter(0x3A2278)
        {
            Gloss = 0.42f,
            Rough = 0.09f,
            Pattern = static at => Tiles(1.2f, new(0.4f))(at) * (0.8f + 0.4f * Noise(MathF.Floor(at.X / 1.2f) + 13 * MathF.Floor(at.Z / 1.2f))),
        }));
        place.Skyline(-15, 32, 8, 92, 0x4A2698, 0xFFB0E0, Cyan);
        var wall = new Matter(0x34208A);
        foreach (var (left, right, z, height) in ((float, float, float, float)[])[(-7, -3.9f, -3.2f, 5), (-4.6f, -2.7f, -6.5f, 4.6f), (3.9f, 7, -3.2f, 5), (2.7f, 4.6f, -6.5f, 4.6f)])
            place.Add(new Block(new(left, 0, z - 3), new(right, height, z), wall));
        // Each board hangs 0.1 before the front of its tower, which is at z -3.2 or -6.5. The
        // drawing coordinates count 200 pixels per unit: a board of 1.3 by 1.2 has a canvas of 260
        // by 240, so its star is centred near (130, 122).
        Board(-4.75f, 2.75f, -3.1f, 1.3f, 1.2f, Pink, static () => Shapes.Star(130, 122, 84, 44, 5, 8));
        Board(-4.75f, 1.3f, -3.1f, 1.3f, 1.0f, Cyan, static () => Shapes.Note(126, 100, 62));
        Board(4.75f, 2.75f, -3.1f, 1.3f, 1.2f, Cyan, static () => Shapes.Heart(130, 122, 74));
        Board(4.75f, 1.3f, -3.1f, 1.3f, 1.0f, Amber, static () => Shapes.Star(130, 102, 70, 36, 5, 7));
        Board(3.4f, 2.0f, -6.4f, 1.0f, 2.0f, Pink, static () => Shapes.Note(96, 206, 68));
        place.Sign(new(0, 3.3f, -8), new(2.4f, 2.4f), Amber, static canvas =>
        {
            canvas.Wire(Shapes.Star(240, 245, 215, 112, 5, 18), Amber, 17);
            canvas.Wire(Shapes.Star(240, 245, 140, 73, 5, 12), Pink, 11);
        }, 12);
        foreach (var side in (float[])[-1, 1])
        {
            // The star hangs between the towers.
            place.Add(new Pipe(new(side * 1.02f, 3.62f, -8), new(side * 2.72f, 4.1f, -8), 0.012f, Iron));
            place.Add(new Pipe(new(side * 3.25f, 0, -1.6f), new(side * 3.25f, 2.3f, -1.6f), 0.04f, Iron), new Ball(new(side * 3.25f, 2.4f, -1.6f), 0.14f, Matter.Neon(0xFFD8F0, 2.6f)));
            place.Lamps.Add(new Lamp(side * 3.25f, 2.4f, -1.3f, 0xFFB8E8, 1.4f) { Size = 0 });
        }
        // The wall shines behind whoever dances.
        place.Lamps.Add(new Lamp(-2.2f, 1.8f, -2.5f, 0xD8B0FF, 26) { Target = new(-3.5f, 1.5f, -6.5f), Opening = 18 });
        place.Lamps.Add(new Lamp(-2.5f, 5, 3, 0xFFD0F0, 28) { Target = Place.Dancer, Opening = 16 });
        place.Lamps.Add(new Lamp(2, 6, 2, 0x9AA0FF, 20));
        return place;

        // Puts up a sign with a dark panel, a lit border and a symbol in the same colour. The
        // symbol arrives as a function, so its path is made when the canvas is drawn. The size
        // goes into both the sign and the panel, but the symbol has to be placed to fit by the
        // caller.
        void Board(float x, float y, float z, float width, float height, uint colour, Func<SKPath> sign)
        {
            place.Sign(new(x, y, z), new(width, height), colour, canvas =>
            {
                using var board = Shapes.Box(8, 8, width * 200 - 8, height * 200 - 8, 22);
                canvas.Fill(board, Tint.Opaque(colour).Mix(new(0xFF1A0C4C), 0.8f));
                canvas.Wire(board, colour, 10);
                canvas.Wire(sign(), colour, 12);
            }, 1.4f);
        }
    }

    /// <summary>
    /// Adds a pole, a board, a rim and a net. With side 1 the pole stands to the left of the board,
    /// with -1 to the right. The same sign turns the board about its middle by some nine degrees,
    /// so that both hoops face the centre of the court.
    /// </summary>
    private static void Hoop(Place place, float x, float side)
    {
        var (pole, red) = (new Matter(0x8E8CE0) { Gloss = 0.08f }, new Matter(0xFF5A3A) { Glow = Lamp.Colour(0xFF5A3A) * 0.4f });
        place.Add(new Pipe(new(x - side * 0.75f, 0, -3.4f), new(x - side * 0.75f, 2.3f, -3.4f), 0.08f, pole), new Pipe(new(x - side * 0.75f, 2.3f, -3.4f), new(x, 2.55f, -3.1f), 0.06f, pole));
        place.Add(new Card(new(x - 0.75f, 2.05f, -2.95f + side * 0.125f), new(1.5f, 0, -side * 0.25f), new(0, 1.05f, 0), (300, 210), static canvas =>
        {
            using var board = Shapes.Box(6, 6, 294, 204, 14);
            canvas.Drop(board, new(0xFFFFFFFF), new(0xFFC8C4F4));
            canvas.Stroke(board, new(0xFFFF4A3A), 12);
            using var square = Shapes.Box(104, 96, 196, 168, 4);
            canvas.Stroke(square, new(0xFFFF4A3A), 9);
        }, glow: 0.2f));
        // There are 25 points for 24 pieces: the last falls on the first again, so the loop can
        // join i to i + 1 and still close the ring. The radius of 0.24 brings the back of the rim
        // to z -2.9, just before the board's middle at -2.95.
        var rim = Enumerable.Range(0, 25).Select(i => i * MathF.Tau / 24).Select(angle => new Vector3(x + MathF.Cos(angle) * 0.24f, 2.2f, -2.66f + MathF.Sin(angle) * 0.24f)).ToArray();
        for (var i = 0; i < 24; i++)
        {
            place.Add(new Pipe(rim[i], rim[i + 1], 0.022f, red));
            // A net cord starts at every second point and slants to a place below the next cord's
            // start, 0.4 lower and 45 percent of the way inwards. The remainder brings the cord
            // from point 22 back to point 0.
            if (i % 2 == 0) place.Add(new Pipe(rim[i], Vector3.Lerp(rim[(i + 2) % 24], new(x, 2.2f, -2.66f), 0.45f) - new Vector3(0, 0.4f, 0), 0.008f, new Matter(0xFFFFFF)));
        }
    }

    public static void Palm(this Place place, float x, float z, float size, float lean)
    {
        var (bark, top) = (new Matter(0x8A5A70), new Vector3(x + lean * 0.6f * size, 3.0f * size, z));
        for (var i = 0; i < 9; i++)
        {
            // The squared share bends the trunk: it rises upright and leans more towards the top.
            // With size 1 and lean 0.9 it is 0.135 aside at half height and 0.54 at the top. Each
            // piece stops after nine tenths of its step, which leaves notches in the bark.
            Vector3 At(float share) => new(x + lean * 0.6f * size * share * share, 3.0f * size * share, z);
            place.Add(new Pipe(At(i / 9f), At((i + 0.9f) / 9), (0.13f - i * 0.007f) * size, bark));
        }
        for (var i = 0; i < 9; i++)
        {
            // Each leaf hangs over, with a row of narrow fingers.
            var angle = i * MathF.Tau / 9 + 0.3f;
            var way = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle) * 0.7f);
            var leaf = new Matter(i % 2 == 0 ? 0x2AA08Au : 0x1C7A80u);
            // A leaf's middle line rises a little, is highest at a share of about 0.18, and then
            // droops to 0.73 below the crown at its tip, all times size.
            Vector3 On(float share) => top + (way * 1.35f * share + new Vector3(0, 0.42f * share - 1.15f * share * share, 0)) * size;
            for (var k = 0; k < 9; k++)
            {
                var (from, to) = (On(k / 9f), On((k + 1) / 9f));
                place.Add(new Pipe(from, to, 0.022f * size, leaf));
                // The fingers' reach follows a sine: 0.42 of the full length at k 0 and k 8, and
                // all of it at k 4, so the leaf is widest in the middle.
                var across = new Vector3(-way.Z, 0, way.X) * (0.34f * size * MathF.Sin((k + 1.5f) / 11 * MathF.PI));
                foreach (var side in (float[])[-1, 1])
                    place.Add(new Pipe(from, to + across * side + way * 0.12f * size - new Vector3(0, 0.16f * size, 0), 0.024f * size, leaf));
            }
        }
    }

    /// <summary>
    /// Adds the neon rims, twelve spokes with a cabin each, the hub and two legs. Spokes take every
    /// tenth point of the outer ring up to index 110, so Ring must return at least 111 points, and
    /// they are evenly spread only if it goes round in 120 steps. Cabins are offset straight down
    /// from their point, so they hang upright wherever they are on the wheel.
    /// </summary>
    public static void Wheel(this Place place, Vector3 middle, float radius)
    {
        uint[] colours = [Amber, Pink, Cyan, 0x8CFF9A];
        var rim = Ring(middle, radius, radius);
        place.Neon(Pink, 0.045f, 9, rim);
        place.Neon(Cyan, 0.025f, 0, Ring(middle, radius * 0.88f, radius * 0.88f));
        for (var i = 0; i < 12; i++)
        {
            place.Add(new Pipe(middle, rim[i * 10], 0.02f, new Matter(0xA8A0F0) { Glow = Lamp.Colour(0x8A80E0) * 0.5f }));
            var cabin = new Matter(colours[i % 4]) { Glow = Lamp.Colour(colours[i % 4]) * 0.45f };
            // A cabin is a tub below a roof.
            Vector3 At(float x, float down) => rim[i * 10] + new Vector3(x, -down, 0);
            place.Add(new Pipe(At(-0.15f, 0.1f), At(0.15f, 0.1f), 0.05f, cabin), new Pipe(At(-0.11f, 0.42f), At(0.11f, 0.42f), 0.11f, cabin));
            foreach (var side in (float[])[-0.17f, 0.17f]) place.Add(new Pipe(At(side, 0.1f), At(side, 0.42f), 0.015f, cabin));
        }
        place.Add(new Ball(middle, 0.26f, new Matter(0xFFC531) { Gloss = 0.2f }));
        // The legs start behind the hub and end at height 0, further back still, so they do not
        // cut through the cabins' plane.
        foreach (var side in (float[])[-1, 1]) place.Add(new Pipe(middle - new Vector3(0, 0, 0.2f), new(middle.X + side * 1.3f, 0, middle.Z - 0.3f), 0.09f, new Matter(0x6A7AD8)));
    }

    /// <summary>
    /// Builds a round tent from 24 strips, each a chain of three pipes. Two strips in colour
    /// alternate with two in cream, which makes six stripes of each. The roof falls steeply to the
    /// bend and more gently to the eaves, and the walls stand slightly inside the eaves.
    /// </summary>
    public static void Tent(this Place place, float x, float z, float size, uint colour)
    {
        for (var i = 0; i < 24; i++)
        {
            // Stripes of cloth from the top over the eaves to the floor.
            var angle = i * MathF.Tau / 24;
            var (cloth, out1) = (new Matter(i % 4 < 2 ? colour : 0xFFF2DCu), new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle)));
            var (top, bend, eaves) = (new Vector3(x, 2.5f * size, z), new Vector3(x, 1.72f * size, z) + out1 * 0.46f * size, new Vector3(x, 1.28f * size, z) + out1 * 1.05f * size);
            place.Add(new Pipe(top, bend, 0.09f * size, cloth), new Pipe(bend, eaves, 0.15f * size, cloth),
                new Pipe(eaves - out1 * 0.07f, new(eaves.X - out1.X * 0.1f, 0, eaves.Z - out1.Z * 0.1f), 0.15f * size, cloth));
        }
        place.Add(new Pipe(new(x, 2.5f * size, z), new(x, 3.0f * size, z), 0.02f, Iron), new Ball(new(x, 3.0f * size, z), 0.06f, Matter.Neon(Amber, 3)));
        // The lamp is two sizes before the tent's middle, beyond the eaves at 1.05 sizes, so it
        // lights the front from outside.
        place.Lamps.Add(new Lamp(x, 1.0f, z + 2 * size, 0xFFD8A0, 3) { Size = 0 });
    }
}
