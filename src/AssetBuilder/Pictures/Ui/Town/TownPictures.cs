/*
 * Draws five toy buildings, each in a square picture of its own, and the pavement on which they
 * are lined up. Building wraps each drawing method, puts a shadow on the ground first and then
 * lets the method paint over it. The methods compose their houses from shared pieces: Put for
 * walls, Storey for floors of the tower, Door and Lamp for details. Ground ties them together, as
 * walls, doors and shadow rest on it, and HouseGap ties the pavement's pools of light to the
 * places of the houses.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The buildings of the menu's town, toys of candy and neon, each told by its outline alone, and the pavement that they stand on.</summary>
internal static class TownPictures
{
    private const int Size = 400;

    /// <summary>The height at which all buildings stand in their pictures.</summary>
    private const float Ground = 372;

    private const int PavementWidth = 1760;

    /// <summary>The distance between the middles of neighbouring buildings on the pavement.</summary>
    private const float HouseGap = 332;

    public static IEnumerable<PictureSource> All =>
    [
        Building("town_pvp", Arena),
        Building("town_contest", Runway),
        Building("town_event", Tower),
        Building("town_plaza", Gate),
        Building("town_tailor", Shop),
        new("img_ui", "town_pavement", PavementWidth, 220, Pavement),
    ];

    private static PictureSource Building(string name, Action<SKCanvas> draw) => new("img_ui", name, Size, Size, canvas =>
    {
        // The ellipse is centred on the ground line and drawn first, so the building hides its
        // upper half and the rest shows below the foot.
        using var shadow = Shapes.Ellipse(200, Ground, 184, 15);
        canvas.Halo(shadow, new SKColor(0xC0060218), 7);
        draw(canvas);
    });

    /// <summary>The pavement below the buildings. Warm lamps light it where they stand, and their names hang on its front.</summary>
    private static void Pavement(SKCanvas canvas)
    {
        const float middle = PavementWidth / 2f, side = 24, back = 14, edge = 88, foot = 186;
        using var shadow = Shapes.Box(side + 30, foot - 16, PavementWidth - side - 30, foot + 6, 10);
        canvas.Halo(shadow, new SKColor(0xE0060218), 8);
        // Taking away everything above the edge leaves a front from 88 to 186 whose lower corners
        // alone are round; its upper side stays straight to meet the top.
        using var above = Shapes.Box(0, 0, PavementWidth, edge);
        using var front = Shapes.Box(side, 0, PavementWidth - side, foot, 36).Minus(above);
        canvas.Drop(front, new(0xFF5630B4), new(0xFF34188A), new(0xFF1E0C58));
        canvas.Lining(front, Palette.Lilac.WithAlpha(120), 3, 0.5f);

        // The back is 54 shorter on each side than the front, which makes the surface look as if
        // it lies flat.
        using var top = Shapes.Polygon(0, new(side + 54, back), new(PavementWidth - side - 54, back), new(PavementWidth - side, edge), new(side, edge));
        canvas.Drop(top, new(0xFF5030B0), new(0xFF8C60EA), new(0xFFB892FF));
        canvas.Save();
        canvas.ClipPath(top, antialias: true);
        for (var i = -2; i <= 2; i++)
        {
            canvas.Save();
            canvas.Translate(middle + i * HouseGap, 78);
            // Squeezing the height to 0.3 turns a round spot of radius 170 into a flat pool that
            // is 51 high above and below its middle. The inner save and restore keep this scale
            // from adding up over the five turns.
            canvas.Scale(1, 0.3f);
            canvas.Spot(0, 0, 170, Palette.NeonAmber.WithAlpha(150));
            canvas.Restore();
        }
        for (var i = -11; i <= 11; i++)
        {
            // Joints are 76 apart at the back and 81 in front, nearly the same ratio as the top's
            // two widths, 1604 and 1712, so they fan out along with its slanting sides.
            using var joint = Outline.Pen($"M{middle + i * 76} {back} L{middle + i * 81} {edge}", 2.5f);
            canvas.Fill(joint, new SKColor(0x48180A48));
        }
        canvas.Restore();
        // This line straddles the edge from 85 to 91, so it is drawn after the clip is lifted;
        // otherwise its lower half would be missing.
        using var light = Outline.Pen($"M{side} {edge} L{PavementWidth - side} {edge}", 6);
        canvas.Halo(light, Palette.NeonCyan.WithAlpha(190), 7);
        canvas.Fill(light, Palette.NeonCyan.Mix(SKColors.White, 0.5f));
    }

    /// <summary>A ring of seats, and a bolt that strikes its stage.</summary>
    private static void Arena(SKCanvas canvas)
    {
        Put(canvas, Shapes.Svg("M18 220 C18 150 382 150 382 220 L350 372 L50 372 Z", 0, 0, 1), Palette.Purple);
        Put(canvas, Shapes.Ellipse(200, 214, 164, 44), Palette.Ink);
        canvas.Spot(200, 214, 130, Palette.NeonAmber.WithAlpha(160));
        // Lamps follow the curve of the wall: the middle one hangs at 292 and the outer ones at
        // 280, since each step from the middle raises them by 4.
        for (var i = 0; i < 7; i++) Lamp(canvas, 74 + i * 42, 292 - MathF.Abs(3 - i) * 4, i % 2 == 0 ? Palette.NeonCyan : Palette.NeonPink);
        Door(canvas, 200, 72, Palette.Blue);
        canvas.Candy(Shapes.Bolt(200, 128, 92), Palette.Yellow, 12);
    }

    /// <summary>A stage with curtains, from which a catwalk comes towards the player.</summary>
    private static void Runway(SKCanvas canvas)
    {
        Put(canvas, Shapes.Box(46, 130, 354, Ground, 26), Palette.Pink);
        using var stage = Shapes.Svg("M84 350 L84 226 C84 170 316 170 316 226 L316 350 Z", 0, 0, 1);
        canvas.Solid(stage, Palette.Ink, 8);
        canvas.Spot(200, 236, 100, Palette.NeonAmber.WithAlpha(200));
        using var left = Shapes.Svg("M84 196 C150 220 118 300 92 350 L84 350 Z", 0, 0, 1);
        // Mirroring about x = 200 maps x to 400 - x, so the curtain's outer edge at 84 lands on
        // 316, the other side of the stage opening.
        using var right = left.Placed(SKMatrix.CreateScale(-1, 1, 200, 0));
        canvas.Solid(left, Palette.Red, 6);
        canvas.Solid(right, Palette.Red, 6);
        // The catwalk widens from 64 at the back to 144 at the ground, and is drawn after the
        // curtains so that it passes in front of them.
        canvas.Solid(Shapes.Polygon(6, new(168, 290), new(232, 290), new(272, Ground), new(128, Ground)), Palette.White, 7);
        canvas.Candy(Shapes.Star(200, 96, 82, 41, 5, 9), Palette.Gold, 12);
        Lamp(canvas, 66, 154, Palette.NeonCyan);
        Lamp(canvas, 334, 154, Palette.NeonCyan);
    }

    /// <summary>Three storeys, each another party, and a present on top.</summary>
    private static void Tower(SKCanvas canvas)
    {
        // Storeys are painted from the bottom up, each reaching 6 units into the one below (276
        // against 270, 194 against 188), so no gap opens between them.
        Storey(canvas, 84, 270, Ground, Palette.Blue, Palette.NeonAmber);
        Storey(canvas, 108, 188, 276, Palette.Mint, Palette.NeonPink);
        Storey(canvas, 132, 112, 194, Palette.Orange, Palette.NeonCyan);
        Door(canvas, 200, 60, Palette.Pink);
        canvas.Candy(Shapes.Box(156, 48, 244, 116, 12), Palette.Red, 10);
        canvas.Fill(Shapes.Box(190, 46, 210, 118), Palette.Yellow.Base);
        canvas.Candy(Shapes.Svg("M200 48 C160 -6 122 34 200 48 C278 34 240 -6 200 48 Z", 0, 0, 1), Palette.Yellow, 9);
    }

    /// <summary>The way into the square where everybody meets.</summary>
    private static void Gate(SKCanvas canvas)
    {
        using var arch = Shapes.Svg("M26 372 L26 220 C26 66 374 66 374 220 L374 372 Z", 0, 0, 1);
        // The opening reaches down to 380, past the arch's foot at 372, so that cutting it out
        // leaves no strip of wall across the way in.
        using var opening = Shapes.Svg("M92 380 L92 236 C92 138 308 138 308 236 L308 380 Z", 0, 0, 1);
        Put(canvas, arch.Minus(opening), Palette.Purple);
        canvas.Spot(200, 276, 96, Palette.NeonCyan.WithAlpha(120));
        canvas.Candy(Shapes.Ellipse(200, 344, 78, 24), Palette.Blue, 8);
        canvas.Tube(Outline.Svg("M200 336 C196 276 168 268 152 306 M200 336 C204 276 232 268 248 306 M200 336 L200 262"), Palette.NeonCyan, 8);
        for (var i = 0; i < 6; i++)
        {
            // Six lamps cover the angles from 198 to 342 degrees, evenly to both sides of 270. The
            // radius of 142 places them between the opening and the outer edge.
            var at = Shapes.Polar(200, 226, 142, 198 + i * 28.8f);
            Lamp(canvas, at.X, at.Y, i % 2 == 0 ? Palette.NeonAmber : Palette.NeonPink);
        }
        canvas.Candy(Shapes.Heart(200, 88, 62), Palette.Red, 12);
    }

    /// <summary>A shop with a striped awning, a dress in the window and scissors for its sign.</summary>
    private static void Shop(SKCanvas canvas)
    {
        Put(canvas, Shapes.Box(52, 150, 348, Ground, 18), Palette.Cream);
        canvas.Solid(Shapes.Box(78, 232, 216, 350, 12), Palette.Ink, 8);
        canvas.Spot(147, 290, 76, Palette.NeonAmber.WithAlpha(190));
        canvas.Candy(Shapes.Svg("M130 244 L164 244 L158 280 L186 338 L108 338 L136 280 Z", 0, 0, 1), Palette.Pink, 6);
        canvas.Solid(Shapes.Box(238, 236, 322, Ground, 12), Palette.Purple, 8);
        Lamp(canvas, 306, 310, Palette.NeonAmber);
        for (var i = 0; i < 6; i++)
        {
            // Six stripes of 55.4 reach from 34 to about 366, so the awning stands out some 18
            // units past the wall on either side. It is painted after window and door, whose upper
            // edges it covers.
            var left = 34 + i * 55.4f;
            using var stripe = Shapes.Svg("M0 0 L55.4 0 L55.4 62 A27.7 26 0 0 1 0 62 Z", left, 154, 1);
            canvas.Solid(stripe, i % 2 == 0 ? Palette.Mint : Palette.White, 6);
        }
        canvas.Candy(Shapes.Ellipse(200, 92, 108, 58), Palette.Purple, 12);
        // The glyph is scaled first and then moved: its point (50, 50) lands on (200, 90), close
        // to the middle of the sign at (200, 92).
        canvas.Fill(GlyphPictures.Get("scissors").Placed(SKMatrix.CreateScaleTranslation(0.92f, 0.92f, 154, 44)), SKColors.White);
    }

    private static void Put(SKCanvas canvas, SKPath shape, Tint tint)
    {
        canvas.SoftShadow(shape, 10);
        // The line goes below the body, which then covers its inner half; about 6 of the 12 units
        // stay visible around the shape.
        canvas.Stroke(shape, tint.Line, 12);
        canvas.Body(shape, tint);
        canvas.Lining(shape, SKColors.White.WithAlpha(90), 5, 2);
    }

    private static void Storey(SKCanvas canvas, float left, float top, float bottom, Tint tint, SKColor light)
    {
        Put(canvas, Shapes.Box(left, top, Size - left, bottom, 16), tint);
        // One lamp fits in each full 50 units of width: the storeys at 84, 108 and 132 are 232,
        // 184 and 136 wide and get 4, 3 and 2. Subtracting half of count - 1 centres the row on
        // 200; two lamps hang at 175 and 225.
        var count = (int)((Size - 2 * left) / 50);
        for (var i = 0; i < count; i++) Lamp(canvas, 200 + (i - (count - 1) / 2f) * 50, top + 38, light);
    }

    private static void Door(SKCanvas canvas, float x, float width, Tint tint)
    {
        // The path is a unit door from -1 to 1, scaled by half the width and raised by as much, so
        // its foot meets the ground. Its height follows from the width: 72 gives a door about 63
        // high.
        using var door = Shapes.Svg("M-1 1 L-1 0 C-1 -1 1 -1 1 0 L1 1 Z", x, Ground - width / 2, width / 2);
        canvas.Solid(door, tint, 8);
    }

    private static void Lamp(SKCanvas canvas, float x, float y, SKColor colour)
    {
        canvas.Spot(x, y, 30, colour.WithAlpha(170));
        canvas.Fill(Shapes.Circle(x, y, 10), colour.Mix(SKColors.White, 0.55f));
    }
}
