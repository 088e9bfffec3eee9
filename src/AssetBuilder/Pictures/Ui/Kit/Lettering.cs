/*
 * Turns text into filled shapes by letting a round pen follow a table of stroke lines. Letters
 * looks each character up, strokes its line through Outline.Pen and places it, counting its
 * position in the table's units and scaling at the end. Width adds up the same advances without
 * drawing, and Centred joins the letters into one path and uses Width to set it about a point. The
 * advances in Letters and Width must stay equal, or centred text drifts sideways.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// The game's own display letters: each is a line that a thick round pen follows,
/// so they look the same on every machine that builds them.
/// </summary>
public static class Lettering
{
    /// <summary>The height from the middle of the lowest to the middle of the highest stroke.</summary>
    public const float Height = 100;

    private static readonly Dictionary<char, (float Width, string Line)> glyphs = new()
    {
        ['0'] = (62, "M31 0 C52 0 62 20 62 50 C62 80 52 100 31 100 C10 100 0 80 0 50 C0 20 10 0 31 0 Z"),
        ['1'] = (30, "M2 20 L30 0 L30 100"),
        ['2'] = (62, "M2 24 C6 8 17 0 32 0 C50 0 61 12 61 28 C61 52 28 68 0 100 L62 100"),
        ['3'] = (62, "M3 17 C9 6 19 0 31 0 C48 0 58 10 58 24 C58 40 46 47 26 47 C48 47 62 57 62 74 C62 90 49 100 30 100 C16 100 5 93 0 81"),
        ['4'] = (66, "M48 100 L48 0 L0 68 L66 68"),
        ['5'] = (62, "M57 0 L12 0 L7 45 C14 40 22 37 32 37 C51 37 62 50 62 67 C62 87 50 100 30 100 C16 100 5 94 0 82"),
        ['6'] = (62, "M50 4 C26 4 0 28 0 66 C0 88 13 100 31 100 C50 100 62 87 62 68 C62 51 50 39 33 39 C15 39 2 51 0 66"),
        ['7'] = (60, "M0 0 L60 0 L22 100"),
        ['8'] = (62, "M31 47 C15 47 5 38 5 24 C5 9 16 0 31 0 C46 0 57 9 57 24 C57 38 47 47 31 47 C13 47 0 58 0 74 C0 90 13 100 31 100 C49 100 62 90 62 74 C62 58 49 47 31 47 Z"),
        ['9'] = (62, "M12 96 C36 96 62 72 62 34 C62 12 49 0 31 0 C12 0 0 13 0 32 C0 49 12 61 29 61 C47 61 60 49 62 34"),
        ['A'] = (82, "M0 100 L34 0 L48 0 L82 100 M12 72 L70 72"),
        ['B'] = (62, "M0 48 L32 48 C50 48 62 57 62 74 C62 91 50 100 32 100 L0 100 L0 0 L30 0 C46 0 55 9 55 24 C55 39 46 48 30 48"),
        ['C'] = (70, "M69 20 C61 7 51 0 38 0 C14 0 0 20 0 50 C0 80 14 100 38 100 C51 100 61 93 69 80"),
        ['D'] = (68, "M0 0 L28 0 C54 0 68 20 68 50 C68 80 54 100 28 100 L0 100 Z"),
        ['E'] = (54, "M54 0 L0 0 L0 100 L54 100 M0 50 L46 50"),
        ['F'] = (54, "M54 0 L0 0 L0 100 M0 52 L44 52"),
        ['G'] = (72, "M68 19 C60 7 50 0 38 0 C14 0 0 20 0 50 C0 80 14 100 38 100 C58 100 71 86 72 58 L46 58"),
        ['H'] = (64, "M0 0 L0 100 M64 0 L64 100 M0 50 L64 50"),
        ['I'] = (0, "M0 0 L0 100"),
        ['K'] = (62, "M0 0 L0 100 M60 0 L6 54 M24 40 L62 100"),
        ['L'] = (52, "M0 0 L0 100 L52 100"),
        ['M'] = (86, "M0 100 L0 0 L43 62 L86 0 L86 100"),
        ['N'] = (66, "M0 100 L0 0 L66 100 L66 0"),
        ['O'] = (78, "M39 0 C64 0 78 20 78 50 C78 80 64 100 39 100 C14 100 0 80 0 50 C0 20 14 0 39 0 Z"),
        ['P'] = (60, "M0 100 L0 0 L32 0 C50 0 60 12 60 29 C60 46 50 58 32 58 L0 58"),
        ['R'] = (62, "M0 100 L0 0 L32 0 C50 0 60 11 60 28 C60 45 50 56 32 56 L0 56 M32 56 L62 100"),
        ['S'] = (62, "M58 16 C51 5 42 0 30 0 C13 0 3 10 3 24 C3 42 18 46 32 49 C50 53 62 60 62 76 C62 91 49 100 31 100 C17 100 6 94 0 82"),
        ['T'] = (68, "M0 0 L68 0 M34 0 L34 100"),
        ['U'] = (66, "M0 0 L0 62 C0 86 13 100 33 100 C53 100 66 86 66 62 L66 0"),
        ['V'] = (78, "M0 0 L39 100 L78 0"),
        ['W'] = (106, "M0 0 L25 100 L53 22 L81 100 L106 0"),
        ['Y'] = (74, "M0 0 L37 50 L74 0 M37 50 L37 100"),
        ['X'] = (68, "M0 0 L68 100 M68 0 L0 100"),
        ['Z'] = (62, "M0 0 L62 0 L0 100 L62 100"),
        ['x'] = (48, "M0 42 L48 96 M48 42 L0 96"),
        ['+'] = (56, "M0 52 L56 52 M28 24 L28 80"),
        ['-'] = (46, "M0 52 L46 52"),
        [':'] = (0, "M0 26 L0 27 M0 80 L0 81"),
        [','] = (8, "M6 96 L0 116"),
        ['.'] = (0, "M0 98 L0 99"),
        ['%'] = (84, "M74 0 L10 100 M16 4 A14 16 0 1 1 15.9 4 Z M68 64 A14 16 0 1 1 67.9 64 Z"),
        ['!'] = (0, "M0 0 L0 62 M0 98 L0 99"),
        ['?'] = (54, "M0 20 C5 7 15 0 28 0 C44 0 54 10 54 26 C54 46 28 46 28 68 M28 98 L28 99"),
        [' '] = (26, "M0 0"),
    };

    /// <summary>Letter by letter from the left, the first one's upper left corner at the origin.</summary>
    public static IEnumerable<SKPath> Letters(string text, float size, float weight = 30, float spacing = 10)
    {
        // The pen adds half its weight above and below the line, so Height + weight must fit into
        // size: size 65 with weight 30 gives 65 / 130 = 0.5.
        var scale = size / (Height + weight);
        // Starts half a pen in, so that the stroke's outer side, not its middle, touches 0.
        var x = weight / 2;
        foreach (var letter in text)
        {
            // This runs only while the caller enumerates, so an unknown character throws after the
            // letters before it were handed out.
            var (width, line) = glyphs[letter];
            yield return Outline.Pen(line, weight).At(x * scale, weight / 2 * scale, scale);
            x += width + weight + spacing;
        }
    }

    /// <summary>
    /// The last letter has no space after it, so one spacing comes off again. For "1I" at size 130
    /// that is (30 + 40) + (0 + 40) - 10 = 100. The text needs at least one letter for this to
    /// hold.
    /// </summary>
    public static float Width(string text, float size, float weight = 30, float spacing = 10) =>
        (text.Sum(letter => glyphs[letter].Width + weight + spacing) - spacing) * size / (Height + weight);

    /// <summary>One outline for a line of text, its middle at the given point.</summary>
    public static SKPath Centred(string text, float x, float y, float size, float weight = 30, float spacing = 10)
    {
        // Even-odd keeps the holes of letters open whichever way their contours run. It would also
        // hollow out places where two letters overlap, as a negative spacing could make them do.
        using var line = new SKPathBuilder { FillType = SKPathFillType.EvenOdd };
        foreach (var letter in Letters(text, size, weight, spacing))
            line.AddPath(letter);
        return line.Detach().Moved(x - Width(text, size, weight, spacing) / 2, y - size / 2);
    }
}
