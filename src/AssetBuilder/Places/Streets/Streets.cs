/*
 * Models the five stretches of street as places made of solid shapes, lamps and painted cards,
 * ready to be photographed. The list hands out builders rather than places, so a place comes into
 * being when StreetSource calls its builder. A builder starts with Night, which creates the place
 * with its street lamps, then lays the ground, adds houses or greenery and furniture, and returns
 * the place. The builders share no state, so one can change without touching the others. In their
 * coordinates x runs along the street, y upwards and z towards the viewer, with the house fronts
 * at z = -1.5.
 */
using System.Numerics;
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;
using static GameLib.AssetBuilder.Places.Furniture;
using static GameLib.AssetBuilder.Places.StreetFurniture;
using static GameLib.AssetBuilder.Places.StreetParts;

namespace GameLib.AssetBuilder.Places;

/// <summary>The five stretches of the plaza's street. People walk from x = -2 to 22, at z = 0.</summary>
public static class Streets
{
    /// <summary>
    /// The order counts: StreetSource numbers the bundles and pictures by position in this list,
    /// and StreetSkies numbers its evenings from 0 in the same way. Moving an entry would pair a
    /// stretch with another's sky.
    /// </summary>
    public static IReadOnlyList<Func<Place>> All { get; } = [Square, Market, Music, Park, Theatre];

    /// <summary>The square with the great star, between little shops.</summary>
    private static Place Square()
    {
        var place = Night(0x6A4AB8, 0x4A2A78);
        place.Pave(0x4A3090);
        place.Parapet(0x5A3AA0);
        // The bare range keeps the wall free for the word, which hangs at its middle, -1.85. Four
        // windows would fit, with middles at -3.61, -2.84, -2.06 and -1.29; a window counts as 0.3
        // wide to either side, so just the first one stays.
        place.House(-4, 3.1f, 2, 0x5A3A9A, 0xFFD890, 1, (-2.7f, -1));
        place.Shop(-2.9f, 1.9f, 0xE0488A, Amber, Shapes.Heart);
        place.Word("STAR", new(-1.85f, 1.66f, Front + 0.05f), 0.3f, Cyan);
        place.House(0.9f, 2.4f, 1, 0x3A5AA8, 0xFFE8B0, 2);
        place.Shop(1.1f, 2, 0x2A9AC8, Pink, static (x, y, size) => Shapes.Note(x, y, size));
        place.Tree(4.2f, -1.5f, 0.95f, 0x3A9A8A);

        // The star stands on its column in the middle of the square, with water around it.
        const float middle = 8.4f, back = -1.8f;
        // The water's disc starts at 0.18 and is 0.03 thick, so its surface at 0.21 lies just
        // above the basin's top at 0.2. Level with it or lower, the water would be lost in the
        // stone.
        place.Add(
            new Drum(new(middle, 0, back), 1.1f, 0.2f, new Matter(0x7A5AC0)),
            new Drum(new(middle, 0.18f, back), 0.98f, 0.03f, new Matter(0x2A8AC8) { Gloss = 0.5f, Glow = Lamp.Colour(0x1C6AA8) * 0.3f }),
            new Drum(new(middle, 0.2f, back), 0.2f, 0.1f, new Matter(0xFFC24A) { Gloss = 0.2f }),
            new Pipe(new(middle, 0.2f, back), new(middle, 1.1f, back), 0.08f, new Matter(0xFFC24A) { Gloss = 0.2f }));
        // Drawings on signs are laid out at 200 points to the metre: 1.2 metres give 240 points,
        // hence the middle at 120.
        place.Sign(new(middle, 1.4f, back + 0.1f), new(1.2f, 1.2f), Amber, static canvas =>
        {
            using var star = Shapes.Star(120, 126, 106, 56, 5, 9);
            canvas.Fill(star, new(0xFF3A1C70));
            canvas.Wire(star, Amber, 11);
            canvas.Wire(Shapes.Star(120, 126, 62, 33, 5, 6), Pink, 7);
        }, 3);
        for (var jet = 0; jet < 8; jet++)
        {
            // The half step puts the jets at 22.5°, 67.5° and so on. Without it one jet would rise
            // exactly in front of the column and another exactly behind it.
            var (sin, cos) = MathF.SinCos((jet + 0.5f) * MathF.Tau / 8);
            // A parabola that runs inwards from the rim. At share 0 the water is 0.86 from the
            // middle at height 0.2, at 0.5 it is 0.61 away at 0.675, and at 1 it is back at 0.2,
            // 0.36 from the middle.
            Vector3 At(float share) => new Vector3(middle, 0.2f, back) + new Vector3(cos * (0.86f - 0.5f * share), 1.9f * share * (1 - share), sin * (0.86f - 0.5f * share));
            const int drops = 14;
            // Each piece starts where the last one ended, so the arc has no gaps, and it thickens
            // from 0.011 to about 0.019 as the water falls apart. The casts matter: whole-number
            // division would give 0 for nearly every share.
            for (var i = 0; i < drops; i++) place.Add(new Pipe(At(i / (float)drops), At((i + 1f) / drops), 0.011f + 0.0006f * i, new Matter(0xC8F0FF) { Glow = Lamp.Colour(Cyan) * 0.6f }));
            place.Add(new Drum(At(1), 0.06f, 0.015f, new Matter(0xE8FAFF)));
        }

        place.House(13.2f, 2.7f, 2, 0x8A3A8A, 0xFFE0A0, 3);
        place.Shop(13.3f, 1.9f, 0x8A5AE0, Mint, static (x, y, size) => Shapes.Star(x, y, size, size / 2));
        place.Speakers(15.55f, -1.1f, 0.46f, 2, Pink);
        place.House(16.9f, 2.4f, 1, 0x3A7AA0, 0xFFF0C0, 4);
        place.Shop(17.1f, 2, 0xFF8A3A, Cyan, static (x, y, size) => Shapes.Circle(x, y, size * 0.8f));
        place.House(20.2f, 5, 2, 0x5A3AA8, 0xFFD890, 5);
        place.Shop(20.5f, 2.1f, 0xE0488A, Amber, Shapes.Heart);
        place.Tree(12.5f, -1.5f, 1.05f, 0x4A9A7A);
        foreach (var x in (float[])[0.42f, 5, 6.8f, 10, 11.8f, 16.6f, 19.95f]) place.Lantern(x);
        // The chains run from x to x + 1.8, so both places must also be in the list of lanterns
        // above: 5 and 6.8, 10 and 11.8. Move them together.
        foreach (var (x, colour) in ((float, uint)[])[(5, Pink), (10, Cyan)])
        {
            place.Flowers(x + 0.25f, 1.3f, colour);
            place.Chain(Tie(x), Tie(x + 1.8f), Amber);
        }
        return place;
    }

    /// <summary>The night market: stalls and paper lanterns.</summary>
    private static Place Market()
    {
        var place = Night(0x8A4A80, 0x6A3040, 0xFFC8A0);
        place.Pave(0x7A4060, 0.45f, 0.2f);
        place.Parapet(0x7A4A70);
        place.House(-4, 3.6f, 2, 0x7A3A5A, 0xFFC870, 11);
        // This bare range removes all four upper windows, since even the outer ones, with middles
        // at 4.46 and 6.64, come within 0.3 of it.
        place.House(4.1f, 2.9f, 2, 0x6A3A7A, 0xFFD890, 12, (4.6f, 6.6f));
        place.Shop(4.4f, 2.3f, 0xE0403A, Amber, static (x, y, size) => Shapes.Ring(x, y, size * 0.9f, size * 0.35f));
        place.Word("NIGHT", new(5.6f, 1.66f, Front + 0.05f), 0.3f, Amber);
        place.House(10.6f, 3.4f, 1, 0x8A4A4A, 0xFFE0A0, 13);
        place.House(17.2f, 7, 2, 0x5A3A80, 0xFFC870, 14);
        uint[] cloths = [0xE0403A, 0x2AA0A8, 0xF0A030, 0x8A50D0, 0x3AA860, 0xE0588A, 0x2AA0A8];
        float[] stalls = [-2.1f, 1.2f, 7.9f, 10.8f, 13.7f, 16.6f, 19.5f];
        // Stalls and cloths are paired by index, so a new stall needs a cloth too.
        for (var i = 0; i < stalls.Length; i++) place.Stall(stalls[i], cloths[i], i);
        float[] poles = [-2.45f, 0.4f, 3.3f, 7.45f, 10.2f, 13.1f, 16, 18.9f, 21.8f];
        for (var i = 0; i < poles.Length; i++)
        {
            place.Pole(poles[i]);
            // A string hangs from the previous pole to this one, so the first pole has none.
            // Number 3 is left out because the span from 3.3 to 7.45 lies before the house with
            // the sign. A pole added further left shifts that index.
            if (i > 0 && i != 3) place.PaperLanterns(poles[i - 1], poles[i]);
        }
        return place;
    }

    /// <summary>Where music comes from every door: a stage, a wall of moving bars, a record shop.</summary>
    private static Place Music()
    {
        var place = Night(0x2A6AB8, 0x2A2A80, 0xA0D8FF);
        place.Pave(0x283A90, 0.8f, 0.42f);
        place.Parapet(0x3A4AA8);
        // The record hangs in the middle of the bare range and reaches up to 1.7, while the upper
        // windows begin at about 1.52. The two windows at -1.2 and -0.4 therefore give way.
        place.House(-4, 6.4f, 2, 0x2A4A98, 0xA0F0FF, 21, (-1.5f, 0));
        place.Shop(0.2f, 2, 0x2A6AD0, Pink, static (x, y, size) => Shapes.Ring(x, y, size, size * 0.3f));
        Record(place, -0.75f);

        // A small stage between towers of loudspeakers.
        const float stage = 8.2f, edge = -1;
        place.Add(
            new Block(new(stage - 2.15f, 0, -2.7f), new(stage + 2.15f, 0.26f, edge), new Matter(0x5A3AB0) { Gloss = 0.2f }),
            new Block(new(stage - 1.9f, 0.26f, -2.7f), new(stage + 1.9f, 1.66f, -2.5f), Iron));
        place.Neon(Pink, 0.02f, 1.4f, new(stage - 2.13f, 0.24f, edge), new(stage + 2.13f, 0.24f, edge));
        // The sign hangs 0.02 in front of the iron wall, whose face is at -2.5, so that the wall
        // doesn't hide it.
        place.Sign(new(stage, 0.98f, -2.48f), new(3.6f, 1.2f), Violet, static canvas =>
        {
            for (var i = 0; i < 24; i++)
            {
                // A column has at least 2 blocks. Column 0 has just these, as its sine is 0;
                // column 2 gets 2 + (int)7.95 = 9, which are four cyan, three violet and two pink.
                var tall = 2 + (int)(9 * MathF.Abs(MathF.Sin(i * 0.7f) * MathF.Cos(i * 0.23f)));
                for (var k = 0; k < tall; k++)
                {
                    using var bar = Shapes.Box(13 + i * 29, 214 - k * 22, 35 + i * 29, 230 - k * 22, 4);
                    canvas.Fill(bar, Tint.Opaque(k < 4 ? Cyan : k < 7 ? Violet : Pink));
                }
            }
        }, 1.4f);
        place.Speakers(stage - 2.5f, edge, 0.6f, 3, Pink);
        place.Speakers(stage + 2.5f, edge, 0.6f, 3, Cyan);

        place.House(12.2f, 2.8f, 2, 0x4A3AA8, 0xFFB0E0, 22);
        place.Shop(12.5f, 2.2f, 0xD048A0, Cyan, static (x, y, size) => Shapes.Note(x, y, size));
        place.House(16, 3, 2, 0x2A5A90, 0xA0F0FF, 23, (16, 19));
        place.Shop(16.2f, 2.6f, 0x3AA890, Amber, static (x, y, size) => Shapes.Bolt(x, y, size * 1.1f));
        place.Word("MUSIC", new(17.5f, 1.66f, Front + 0.05f), 0.32f, Mint);
        place.House(20, 5, 2, 0x3A3A98, 0xFFB0E0, 24, (20, 22));
        Record(place, 21.2f);
        foreach (var x in (float[])[-2.1f, 4.6f, 11.6f, 15.65f, 19.65f]) place.Lantern(x, 0xA8E8FF);
        place.Tree(3.6f, -1.5f, 0.9f, 0x2A8AA0);
        return place;

        static void Record(Place place, float x) => place.Sign(new(x, 1.05f, Front + 0.04f), new(1.3f, 1.3f), Pink, static canvas =>
        {
            using var disc = Shapes.Circle(130, 130, 122);
            canvas.Fill(disc, new(0xFF180C3C));
            for (var i = 1; i < 4; i++) canvas.Wire(Shapes.Circle(130, 130, 40 + i * 24), i % 2 == 0 ? Violet : Pink, 5);
            using var middle = Shapes.Ring(130, 130, 38, 9);
            canvas.Fill(middle, new(0xFFFFC24A));
        });
    }

    /// <summary>The park by the river: trees, a pavilion, and a great wheel on the other bank.</summary>
    private static Place Park()
    {
        const float bank = -2.75f, otherBank = -4.5f;
        var place = Night(0x3A8AA8, 0x2A6A60, 0xFFE8C0);
        // The paving ends at the bank instead of running on to the usual back wall, and no parapet
        // follows, which leaves the river in view.
        place.Pave(0xA8786A, 0.5f, 0.1f, bank);
        // The lawn rises 0.02 above the paving so that it covers it, and stops at -0.74 to leave a
        // strip of path along the kerb. The water lies lower, at -0.15.
        place.Add(
            new Block(new(-6, -0.1f, bank), new(26, 0.02f, -0.74f), new Matter(0x2A9A68)),
            new Block(new(-6, -0.6f, otherBank), new(26, -0.15f, bank), new Matter(0x1C5A98) { Gloss = 0.5f, Rough = 0.16f }),
            new Block(new(-6, -0.6f, otherBank - 0.3f), new(26, 0.08f, otherBank), new Matter(0x5A6A98)));
        place.Grass(bank + 0.03f);
        for (var x = -2.7f; x < 23; x += 0.9f)
            place.Add(new Pipe(new(x, 0, otherBank - 0.1f), new(x, 0.2f, otherBank - 0.1f), 0.012f, Iron), new Ball(new(x, 0.23f, otherBank - 0.1f), 0.03f, Matter.Neon(0xFFE0A0, 2)));
        // The wheel's foot rests on the far wall at 0.08. The view lifts things by 0.2 for each
        // metre further back, so at z = -4.6 its top at 1.48 appears at 2.4, just below the
        // picture's upper edge at 2.5.
        place.Sign(new(7.35f, 0.78f, otherBank - 0.1f), new(1.4f, 1.4f), Pink, GreatWheel, 2);
        (float X, float Size)[] trees = [(-1.9f, 1), (0.3f, 0.85f), (2.3f, 1.05f), (4.8f, 0.9f), (9.7f, 1.1f), (11.2f, 0.85f), (17.3f, 1), (18.9f, 0.85f), (20.5f, 1.1f), (22.2f, 0.9f)];
        // The colour follows from the position: 4.8 % 2 is 0.8 and gives green, 9.7 % 2 is 1.7 and
        // gives pink. A remainder keeps its sign, so the tree at -1.9 is green. Moving a tree can
        // change its colour.
        foreach (var (x, size) in trees) place.Tree(x, -1.6f, size, x % 2 < 1 ? 0x2A9A78u : 0xE07AA8u, isInLawn: true);

        // A pavilion with a golden roof.
        const float middle = 14, back = -1.78f;
        place.Add(new Drum(new(middle, 0, back), 0.95f, 0.12f, new Matter(0xB8A0D8)), new Drum(new(middle, 0.12f, back), 0.87f, 0.08f, new Matter(0xC8B0E0)));
        for (var i = 0; i < 5; i++)
        {
            // Starting at -90° puts one post straight at the back and two at 54° and 126°, which
            // leaves the front open in the middle.
            var (sin, cos) = MathF.SinCos((i - 1.25f) * MathF.Tau / 5);
            place.Add(new Pipe(new(middle + cos * 0.78f, 0.2f, back + sin * 0.78f), new(middle + cos * 0.78f, 1.5f, back + sin * 0.78f), 0.045f, new Matter(0xFFF4FF)));
        }
        const int ribs = 32;
        for (var i = 0; i < ribs; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / ribs);
            // At the eaves the ribs are 2π · 1.02 / 32 = 0.2 apart, just twice their radius, so
            // they close into a roof. Fewer or thinner ribs would leave slits. The stripes are two
            // ribs wide and meet without a seam because 32 divides by 4.
            place.Add(new Pipe(new(middle, 1.9f, back), new(middle + cos * 1.02f, 1.52f, back + sin * 1.02f), 0.1f, new Matter(i % 4 < 2 ? 0xFFB84Au : 0xE08A3Au)));
        }
        place.Add(new Ball(new(middle, 2.02f, back), 0.08f, Matter.Neon(Amber, 2)));
        place.Lamps.Add(new Lamp(middle, 1.1f, -1.6f, 0xFFD890, 1.2f) { Size = 0 });
        // The chains end at the height of the eaves, a little outside them, and start at the
        // lanterns 2.6 to either side, which the next line sets up.
        foreach (var side in (float[])[-1, 1]) place.Chain(Tie(middle + side * 2.6f), new(middle + side * 1.08f, 1.52f, back), 0x8CFFC0);
        foreach (var x in (float[])[-0.9f, 3.6f, 6, 8.7f, middle - 2.6f, middle + 2.6f, 19.7f]) place.Lantern(x);
        foreach (var (x, colour) in ((float, uint)[])[(-2.7f, Pink), (0.9f, Amber), (4, Pink), (6.6f, Amber), (9.2f, Pink), (17.2f, Amber), (20.1f, Pink)]) place.Flowers(x, 1.5f, colour);
        return place;
    }

    /// <summary>
    /// Paints from back to front on 280 by 280 points: the legs, the spokes, the rims, the cabins,
    /// and last the axle, which covers the point where the spokes meet.
    /// </summary>
    private static void GreatWheel(SKCanvas canvas)
    {
        const float middle = 140, hub = 126, reach = 108;
        uint[] colours = [Amber, Pink, Cyan, 0x8CFF9A];
        using var legs = Outline.Svg($"M{middle - 60} 280 L{middle} {hub} L{middle + 60} 280");
        canvas.Stroke(legs, new(0xFF7A6AD8), 8);
        SKPoint[] ends = [.. Enumerable.Range(0, 12).Select(static i => Shapes.Polar(middle, hub, reach, i * 30))];
        foreach (var end in ends)
        {
            using var spoke = Outline.Svg($"M{middle} {hub} L{end.X} {end.Y}");
            canvas.Stroke(spoke, new(0xFF8A80E0), 3);
        }
        canvas.Wire(Shapes.Circle(middle, hub, reach), Pink, 6);
        canvas.Wire(Shapes.Circle(middle, hub, reach - 15), Cyan, 3);
        for (var i = 0; i < ends.Length; i++)
        {
            // A cabin is placed below its point on the rim and isn't turned with the spoke, so it
            // hangs upright all the way round.
            using var cabin = Shapes.Box(ends[i].X - 11, ends[i].Y + 1, ends[i].X + 11, ends[i].Y + 20, 8);
            canvas.Fill(cabin, Tint.Opaque(colours[i % 4]));
        }
        using var axle = Shapes.Circle(middle, hub, 12);
        canvas.Fill(axle, new(0xFFFFC531));
    }

    /// <summary>The avenue of theatres: gold, red carpet and posters.</summary>
    private static Place Theatre()
    {
        var place = Night(0x9A5080, 0x6A2A50, 0xFFD8A0);
        place.Pave(0x6A3070, 0.7f, 0.35f);
        place.Parapet(0x7A3A78);
        place.House(-4, 3.4f, 2, 0x7A3A7A, 0xFFE0A0, 31);
        place.Poster(-1.6f, Pink, Shapes.Heart);
        place.Poster(0.45f, Cyan, static (x, y, size) => Shapes.Star(x, y, size * 1.2f, size * 0.6f));
        place.House(2.2f, 2.9f, 1, 0x5A3A90, 0xFFE0A0, 32);
        place.Shop(2.5f, 2.3f, 0xC83A5A, Amber, static (x, y, size) => Shapes.Star(x, y, size, size / 2));
        // Fills x = 5.9 to 11.3, which the houses and posters around it leave free.
        GreatTheatre(place);
        place.Poster(12.2f, Violet, static (x, y, size) => Shapes.Note(x, y, size));
        place.House(13.3f, 3.4f, 2, 0x8A3A5A, 0xFFD890, 33);
        place.Shop(13.7f, 2.5f, 0xF09A3A, Pink, static (x, y, size) => Shapes.Circle(x, y, size * 0.8f));
        place.Poster(17.55f, Mint, static (x, y, size) => Shapes.Bolt(x, y, size * 1.2f));
        place.House(18.6f, 6, 2, 0x6A3A88, 0xFFE0A0, 34);
        place.Shop(19, 2.4f, 0xC83A5A, Cyan, Shapes.Heart);
        foreach (var x in (float[])[1.6f, 5.5f, 11.65f, 16.95f, 18.3f]) place.Lantern(x);
        return place;
    }

    /// <summary>The great theatre, with golden columns and a canopy of bulbs.</summary>
    private static void GreatTheatre(Place place)
    {
        const float middle = 8.6f, canopy = Front + 0.55f;
        Matter gold = new(0xC88A30) { Gloss = 0.16f };
        // The bare range spans the whole front, so no upper window is made, and the zeros for
        // their light and seed have no effect.
        place.House(5.9f, 5.4f, 2, 0x8A2A5A, 0, 0, (5.9f, 11.3f));
        // The wide gap in the middle takes the doors and the carpet; the posters at 1.2 and 2 to
        // either side fit into the narrower gaps.
        foreach (var x in (float[])[-2.4f, -1.6f, -0.8f, 0.8f, 1.6f, 2.4f])
        {
            // The columns end at 1.5, inside the canopy that begins at 1.45, so no gap shows
            // between them.
            place.Add(new Pipe(new(middle + x, 0.1f, canopy - 0.12f), new(middle + x, 1.5f, canopy - 0.12f), 0.075f, gold),
                new Block(new(middle + x - 0.12f, 0, canopy - 0.24f), new(middle + x + 0.12f, 0.1f, canopy), gold));
        }
        Frame(0, 1.3f, 1.2f, 0, static canvas =>
        {
            for (var i = 0; i < 4; i++)
            {
                using var pane = Shapes.Box(12 + i * 62, 14, 62 + i * 62, 228, 5);
                canvas.Drop(pane, new(0xFFFFF0B8), new(0xFFFFB860));
                // The handles alternate between right and left, so that panes 0 and 1, and 2 and
                // 3, form double doors.
                using var handle = Shapes.Box(i % 2 == 0 ? 50 : 18, 120, i % 2 == 0 ? 56 : 24, 160, 3).Moved(i * 62, 0);
                canvas.Fill(handle, new(0xFF8A3A20));
            }
        });
        (float X, Func<SKPath> Sign)[] shows = [(-2, static () => Shapes.Heart(50, 76, 32)), (-1.2f, static () => Shapes.Note(48, 78, 34)),
            (1.2f, static () => Shapes.Star(50, 80, 38, 19, 5, 4)), (2, static () => Shapes.Bolt(50, 78, 40))];
        foreach (var (x, sign) in shows)
        {
            Frame(x, 0.5f, 0.8f, 0.3f, canvas =>
            {
                using var paper = Shapes.Box(8, 8, 92, 152, 4);
                canvas.Drop(paper, new(0xFFE84A8A), new(0xFF5A1C70));
                canvas.Fill(sign(), new(0xFFFFF0C8));
            });
        }
        place.Add(new Block(new(6, 1.45f, Front), new(11.2f, 1.92f, canopy), new Matter(0xB02A50)));
        place.Sign(new(middle, 1.685f, canopy + 0.01f), new(3, 0.4f), Amber, static canvas => canvas.Fill(Lettering.Centred("ENCORE", 300, 40, 64, 24, 26), new(0xFFFFF0C8)));
        // The step yields 31 bulbs from 6.08 to 11.12, 0.08 from both ends of the canopy. If the
        // canopy's width changes, start and step must change with it.
        for (var x = 6.08f; x < 11.2f; x += 0.168f)
            foreach (var y in (float[])[1.48f, 1.89f]) place.Add(new Ball(new(x, y, canopy), 0.026f, Matter.Neon(Amber, 2.4f)));
        place.Lamps.Add(new Lamp(middle, 1.3f, 0.2f, 0xFFC870, 3.4f) { Size = 0 });
        place.Carpet(middle, 1.2f);

        // Hangs a picture on the theatre's wall, in a golden frame.
        void Frame(float x, float width, float height, float foot, Action<SKCanvas> draw) =>
            place.Add(new Card(new(middle + x - width / 2, foot, Front + 0.06f), new(width, 0, 0), new(0, height, 0), ((int)(width * 200), (int)(height * 200)), canvas =>
            {
                // The gold has to come first: what the drawing leaves uncovered at the edges is
                // the frame.
                canvas.Clear(new(0xFFD8902A));
                draw(canvas);
            }, glow: 0.8f));
    }

    /// <summary>
    /// Makes the empty place a builder starts from. The chosen lamp colour alternates along the
    /// street with a fixed cool one: lamps at 0, 10 and 20 take the first, those at 5 and 15 the
    /// second.
    /// </summary>
    private static Place Night(uint above, uint below, uint lamps = 0xFFD8F0)
    {
        var place = new Place { Above = Lamp.Colour(above), Below = Lamp.Colour(below), Haze = Lamp.Colour(0x4A2A90), Thickness = 0.004f, Sky = Sky(0xC86AB0, 0x5A3AA8, 0x1C1460) };
        place.Illuminate(lamps, 0xB8B0FF);
        return place;
    }
}
