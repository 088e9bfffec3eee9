/*
 * Paints one picture of a room in fixed coordinates, with no data but the list of cloths. The
 * methods run from back to front: walls, shelf, lamp with its beam, dress form, table and machine.
 * Their order matters, as later things hide the ends of earlier ones, and their places depend on
 * one another, such as the lamp and the dress form at x = 150. A rounded clip holds for the whole
 * room, and the lining follows once it is lifted.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A room of the tailor's: a dress form and a sewing machine below a lamp.</summary>
internal static class SewingRoomPictures
{
    /// <summary>
    /// Floor is the height at which the wall meets the floor. Feet and legs are set a little below
    /// it, so that they stand on the floor and not on its far edge.
    /// </summary>
    private const int Width = 512, Height = 480, Floor = 408;

    /// <summary>
    /// From left to right on the shelf; the names are those that RewardPictures.Draw takes.
    /// </summary>
    private static readonly string[] cloths = ["fabric_1", "fabric_3", "fabric_2"];

    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "picture_sewing_room", Width, Height, canvas =>
        {
            using var room = Shapes.Box(2, 2, Width - 2, Height - 2, 36);
            canvas.Save();
            canvas.ClipPath(room, antialias: true);
            Walls(canvas);
            Shelf(canvas);
            Lamp(canvas);
            DressForm(canvas, 150);
            Table(canvas);
            Machine(canvas);
            canvas.Restore();
            canvas.Lining(room, Palette.Lilac.WithAlpha(150), 4, 0);
        }),
    ];

    private static void Walls(SKCanvas canvas)
    {
        using var wall = Shapes.Box(0, 0, Width, Floor);
        canvas.Drop(wall, new(0xFF2B1A70), new(0xFF56349F));
        // Stripes of 32 with gaps of 32, faint enough to let the wall's gradient through.
        for (var x = 32; x < Width; x += 64)
        {
            using var stripe = Shapes.Box(x, 0, x + 32, Floor);
            canvas.Fill(stripe, SKColors.White.WithAlpha(9));
        }
        using var floor = Shapes.Box(0, Floor, Width, Height);
        canvas.Drop(floor, new(0xFF6A3E8E), new(0xFF3A2068));
        // Covers the lowest 12 of the wall, and so the ends of the stripes, which is why it is
        // drawn after them.
        using var skirting = Shapes.Box(0, Floor - 12, Width, Floor);
        canvas.Drop(skirting, new(0xFF8C5CC8), new(0xFF5A3596));
    }

    private static void Shelf(SKCanvas canvas)
    {
        for (var i = 0; i < cloths.Length; i++)
        {
            canvas.Save();
            // An icon of 200 is 84 wide at this scale but the step is 62, so neighbours overlap by
            // 22 and the right one lies in front.
            canvas.Translate(292 + i * 62, 78);
            canvas.Scale(0.42f);
            RewardPictures.Draw(canvas, cloths[i]);
            canvas.Restore();
        }
        // Drawn after the cloths, whose squares end at 78 + 84 = 162, so that the board from 158
        // hides their lowest edge.
        using var board = Shapes.Box(284, 158, 492, 172, 5);
        canvas.Solid(board, Palette.Cocoa, 4, shadow: true);
    }

    private static void Lamp(SKCanvas canvas)
    {
        // The beam widens from 76 at the lamp to 280 at the floor, around x = 150. It starts at y
        // = 74, just above the shade's rim at 76, and the shade is painted later to cover the
        // join.
        using var beam = Shapes.Polygon(10, new(112, 74), new(188, 74), new(290, Floor + 30), new(10, Floor + 30));
        canvas.Drop(beam, Palette.NeonAmber.WithAlpha(105), Palette.NeonAmber.WithAlpha(24));
        using var pool = Shapes.Ellipse(150, Floor + 26, 138, 22);
        canvas.Fill(pool, Palette.NeonAmber.WithAlpha(60));
        // Starts above the picture's top, so that the cord seems to come from the ceiling.
        using var cord = Shapes.Box(147, -4, 153, 34);
        canvas.Fill(cord, Palette.Ink.Line);
        using var shade = Shapes.Polygon(8, new(132, 26), new(168, 26), new(200, 76), new(100, 76));
        canvas.Solid(shade, Palette.Pink, 5);
        canvas.Spot(150, 82, 46, Palette.NeonAmber.WithAlpha(170));
    }

    /// <summary>
    /// The given x is the middle of the form, and its parts are placed from it. Another x would
    /// also need the lamp moved, whose beam has fixed places.
    /// </summary>
    private static void DressForm(SKCanvas canvas, float x)
    {
        // The pole starts at 300, inside the torso, which is painted later and reaches down to
        // about 330; no gap shows between them.
        using var pole = Shapes.Box(x - 6, 300, x + 6, Floor + 18, 4);
        canvas.Solid(pole, Palette.Gold, 4);
        using var foot = Shapes.Ellipse(x, Floor + 24, 58, 12);
        canvas.Solid(foot, Palette.Gold, 5, shadow: true);
        // The torso begins at 222 - 100 = 122 and covers the lowest part of the knob, which ends
        // at 125.
        using var knob = Shapes.Circle(x, 112, 13);
        canvas.Solid(knob, Palette.Gold, 5);
        using var torso = Shapes.Svg(
            "M-20,-100 L20,-100 C22,-82 34,-78 56,-70 C70,-64 68,-40 58,-16 C50,4 42,14 42,28 C44,52 62,70 66,108 C40,122 -40,122 -66,108 " +
            "C-62,70 -44,52 -42,28 C-42,14 -50,4 -58,-16 C-68,-40 -70,-64 -56,-70 C-34,-78 -22,-82 -20,-100 Z", x, 222, 1);
        canvas.Solid(torso, Palette.Cream, 7, shadow: true);
        using var seams = Shapes.Svg("M0,-96 L0,116 M-30,-72 C-34,-20 -20,20 -34,114 M30,-72 C34,-20 20,20 34,114", x, 222, 1);
        canvas.Stroke(seams, Palette.Cream.Dark.WithAlpha(190), 3);
        // The tape that hangs round its neck.
        using var tape = Shapes.Svg("M-14,-100 C-36,-60 -34,10 -26,62 M14,-100 C38,-60 32,-20 28,14", x, 222, 1);
        // Two strokes along one path: the wider dark one shows as an edge of 2.5 at either side of
        // the light one.
        canvas.Stroke(tape, Palette.Pink.Line, 15);
        canvas.Stroke(tape, Palette.Pink.Base, 10);
    }

    private static void Table(SKCanvas canvas)
    {
        // The legs begin at 352, behind the table top that ends at 358, so the top has to be
        // painted after them.
        foreach (var x in (ReadOnlySpan<float>)[296, 470])
        {
            using var leg = Shapes.Box(x - 8, 352, x + 8, Floor + 38, 4);
            canvas.Solid(leg, Palette.Cocoa, 5);
        }
        using var top = Shapes.Box(264, 336, 500, 358, 7);
        canvas.Solid(top, Palette.Cocoa, 6, shadow: true);
    }

    /// <summary>
    /// Needs the table to be there already, since the cloth hangs down in front of its edge.
    /// </summary>
    private static void Machine(SKCanvas canvas)
    {
        // Cloth that runs over the edge of the table.
        using var cloth = Shapes.Svg("M280,334 L392,334 L392,342 L322,344 C324,366 316,380 322,402 C306,396 296,406 282,398 C288,380 278,362 280,334 Z", 0, 0, 1);
        canvas.Solid(cloth, Palette.Blue, 5);
        // The needle runs from 276 into the arm, which ends at 282 and is painted over it, down to
        // 332, just above the cloth.
        using var needle = Shapes.Box(318, 276, 324, 332, 2);
        canvas.Solid(needle, Palette.Silver, 3);
        using var body = Shapes.Svg(
            "M300,222 C300,210 308,204 320,204 L446,204 C464,204 472,214 472,230 L472,334 L340,334 L340,318 L422,318 L422,262 L344,262 L344,282 L300,282 Z", 0, 0, 1);
        canvas.Candy(body, Palette.Pink, 7, 0.5f);
        // Centred at 478, beyond the body's right edge at 472, so that it sits on the side of the
        // machine.
        using var wheel = Shapes.Circle(478, 242, 20);
        canvas.Solid(wheel, Palette.Gold, 5);
        using var reel = Shapes.Box(366, 176, 396, 204, 5);
        canvas.Solid(reel, Palette.Mint, 5);
        using var star = Shapes.Star(446, 286, 15, 7.5f, 5, 2);
        canvas.Fill(star, SKColors.White.WithAlpha(230));
    }
}
