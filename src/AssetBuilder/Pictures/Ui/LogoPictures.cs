/*
 * Draws the game's sign and its window icon from pen lines. Sign unites the placed letters into
 * one word, derives the edge and its lowered copy from that, and paints from the back: glow,
 * swoosh, borders, word, then ornaments. Record covers the hole of the o, and Icon reuses the
 * first letter's line with a heavier pen.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The name of the game as a sign over a stage, and the icon of its window.</summary>
internal static class LogoPictures
{
    /// <summary>
    /// Measured before the letters are scaled, so on the sign the stroke is 28 * 2.06, about 58
    /// thick.
    /// </summary>
    private const float Weight = 28;

    /// <summary>The line that the pen follows for each letter, and the letter's place and lean. A capital is 100 high.</summary>
    private static readonly (string Line, float X, float Y, float Degrees)[] letters =
    [
        ("M66 -6 C40 -12 0 -13 0 6 L0 96 C0 113 44 111 70 102 M0 50 L52 47", 0, 2, -5),
        ("M0 101 L0 32 M0 62 C3 36 15 25 31 25 C49 25 57 38 57 58 L57 101", 108, 3, -2),
        ("M59 40 C53 30 44 25 34 25 C13 25 0 42 0 63 C0 85 13 102 34 102 C45 102 54 96 60 87", 202, -3, -1),
        ("M38 25 C62 25 76 42 76 64 C76 86 62 102 38 102 C14 102 0 86 0 64 C0 42 14 25 38 25 Z", 294, -6, 0),
        ("M0 101 L0 32 M0 64 C2 38 16 25 40 29", 408, -3, 2),
        ("M2 66 L67 64 C67 41 54 25 34 25 C13 25 0 42 0 64 C0 86 14 102 35 102 C42 102 47 101 52 98", 484, 1, 4),
    ];

    /// <summary>
    /// Both logos use the same method and size, so a change to Sign reaches the two bundles alike.
    /// </summary>
    public static IEnumerable<PictureSource> All =>
    [
        new("img_ui", "logo", 1400, 560, Sign),
        // The logo is alone in its bundle, so that it is there for the first frame.
        new("img_start", "logo", 1400, 560, Sign),
        new("img_ui", "icon_window", 256, 256, Icon),
    ];

    private static void Sign(SKCanvas canvas)
    {
        const float scale = 2.06f;
        var word = new SKPath();
        // Each letter is scaled and turned about its own origin and only then moved, so changing a
        // lean does not shift that origin. The union merges letters that touch, which lets the
        // edge run round the word as a whole.
        foreach (var (line, x, y, degrees) in letters)
            word = word.Plus(Outline.Pen(line, Weight).At(112 + x * scale, 150 + y * scale, scale, degrees));

        // The word grows by 52 and is cut back by 40, which leaves an edge of 12 and closes gaps
        // up to 80 wide.
        using var edge = word.Edged(12, 40);
        // A copy 17 lower gives the sign its thickness; wherever both are painted, the foot goes
        // first so that it stays behind.
        using var foot = edge.Moved(0, 17);
        canvas.Glow(word, new(0xB0FF4FB4), 60);
        using var swoosh = Outline.Svg("M96 474 C420 420 980 430 1348 372 C1150 480 480 536 96 474 Z").Grown(4);
        using var ground = swoosh.Plus(foot).Edged(12, 30);
        canvas.Fill(ground, new(0xFF1A0A46));
        // Both points have y 0, so the colours run purely sideways, from one tip of the swoosh to
        // the other.
        canvas.Run(swoosh, new(96, 0), new(1348, 0), new(0xFF1FB6E8), Palette.NeonCyan, new(0xFF8B6BFF), Palette.NeonPink, new(0xFFFF8CC8));
        canvas.Lining(swoosh, SKColors.White.WithAlpha(150), 4, 1);

        // The strokes go from wide to narrow, each leaving a band of the one before it in sight.
        // The fills come last and cover what reaches inside.
        canvas.Stroke(foot, new(0xFF1A0A46), 50);
        canvas.Stroke(edge, new(0xFF1A0A46), 50);
        canvas.Stroke(foot, new(0xFF7A1EB0), 24);
        canvas.Stroke(edge, Palette.NeonPink, 24);
        canvas.Stroke(edge, new(0xFFFFD0EC), 8);
        canvas.Fill(foot, new(0xFF3A1078));
        canvas.Fill(edge, new(0xFF3A1078));
        canvas.Drop(word, SKColors.White, new(0xFFFFF3C0), new(0xFFFFC93A), new(0xFFFF7A3A), new(0xFFF0307E));
        canvas.Lining(word, SKColors.White.WithAlpha(220), 5, 1.5f);
        canvas.Save();
        canvas.ClipPath(word, antialias: true);
        // The wavy lower edge of this shape ends the shine partway down the letters, and the clip
        // keeps it off the edge around them.
        using var sheen = Outline.Svg("M0 0 L1400 0 L1400 236 C1000 290 400 210 0 270 Z");
        canvas.Fill(sheen, SKColors.White.WithAlpha(70));
        canvas.Restore();
        // The middle of the o is at 38 and 63.5 in its own line, and its place is 294 and -6,
        // which gives about (796, 268). This works without turning because the o has no lean. The
        // hole is about 50 in radius, so a record of 54 covers its rim; moving the o in the table
        // means changing these numbers too.
        Record(canvas, 112 + (294 + 38) * scale, 150 + (63.5f - 6) * scale, 54);

        canvas.Sparkle(212, 128, 44);
        canvas.Sparkle(1214, 236, 38);
        canvas.Sparkle(560, 372, 24);
        foreach (var (x, y, size, tint) in ((float, float, float, Tint)[])[(1290, 150, 46, Palette.Gold), (1196, 92, 28, Palette.Pink), (58, 318, 30, Palette.Blue)])
        {
            using var star = Shapes.Star(x, y, size, size * 0.52f, 5, size * 0.14f, 14);
            canvas.Candy(star, tint, 9, 0.6f);
        }
        using var note = Shapes.Note(760, 112, 62).Turned(10, 760, 112);
        canvas.Candy(note, Palette.Blue, 14, 0.5f);
    }

    /// <summary>The hole of the o is a record that turns.</summary>
    private static void Record(SKCanvas canvas, float x, float y, float radius)
    {
        using var disc = Shapes.Circle(x, y, radius);
        canvas.Stroke(disc, new(0xFF3A1078), 12);
        canvas.Drop(disc, new(0xFF3A1E86), new(0xFF140832));
        // Grooves stop where the label begins. For radius 54 they lie at 47, 41, 35 and 29, as 23
        // would fall below 24.84.
        for (var groove = radius - 7; groove > radius * 0.46f; groove -= 6)
        {
            using var ring = Shapes.Circle(x, y, groove);
            canvas.Stroke(ring, Palette.Lilac.WithAlpha(70), 1.6f);
        }
        using var label = Shapes.Circle(x, y, radius * 0.46f);
        canvas.Drop(label, new(0xFF9AF4FF), Palette.NeonCyan, new(0xFF1E8CE0));
        using var star = Shapes.Star(x, y + 1, radius * 0.32f, radius * 0.16f, 5, 2);
        canvas.Fill(star, SKColors.White);
    }

    private static void Icon(SKCanvas canvas)
    {
        using var tile = Shapes.Box(8, 8, 248, 248, 58);
        canvas.Drop(tile, new(0xFFFF7AC0), new(0xFFC03CD8), new(0xFF5A22C0), new(0xFF2A1070));
        canvas.Save();
        canvas.ClipPath(tile, antialias: true);
        // The beams start 40 from either side of the 256 wide icon and lean by opposite angles, so
        // they mirror each other.
        foreach (var (x, degrees) in ((float, float)[])[(40, -24), (216, 24)])
            canvas.Beam(x, -10, degrees, 300, 70, new(0x90FFE9B0));
        canvas.Restore();
        canvas.Lining(tile, SKColors.White.WithAlpha(190), 6, 1);
        // The pen is heavier than the sign's, 36 * 1.14 or about 41, to keep the letter readable
        // at the size of an icon.
        using var letter = Outline.Pen(letters[0].Line, 36).At(92, 74, 1.14f, -4);
        using var foot = letter.Moved(0, 9);
        // The foot shows only as a thicker dark border below the letter, because it has the same
        // colour as the letter's own border.
        canvas.Stroke(foot, new(0xFF230A58), 26);
        canvas.Stroke(letter, new(0xFF230A58), 26);
        canvas.Drop(letter, SKColors.White, new(0xFFFFEFA8), new(0xFFFFB93A), new(0xFFFF6A5A));
        canvas.Lining(letter, SKColors.White.WithAlpha(220), 4, 1);
        canvas.Sparkle(202, 58, 28);
    }
}
