/*
 * Puts a whole stage together from the text map in rows and saves it through ContactSheet.Write.
 * Save visits each cell of the map and a margin of one cell around it. Standing names the pictures
 * for a cell that exists, Rim the frame pieces for one that does not. Both return only names; Save
 * looks them up in BoardPictures.All and draws them in order, so later ones cover earlier ones.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>A made-up stage, to judge the pictures of the board together.</summary>
internal static class SampleBoard
{
    /// <summary>One character a cell, by <see cref="blocks"/>; a space is no cell. Digits are the plain colours.</summary>
    private static readonly string[] rows =
    [
        " 1352641 ",
        "245h12635",
        "36q1v4b25",
        "d124R5316",
        " 5m3p246x",
        "X2g41k532",
        "51c3654w1",
        "BY12i3jMo",
        " Z4l5u2T ",
    ];

    /// <summary>
    /// The names run from bottom to top: 'c' puts a chain over a plain block. Each character in the
    /// map other than a digit or a space needs an entry here, or the lookup throws.
    /// </summary>
    private static readonly Dictionary<char, string[]> blocks = new()
    {
        ['h'] = ["Block_HCross3"],
        ['v'] = ["Block_VCross2"],
        ['q'] = ["Block_Square4"],
        ['b'] = ["Block_FiveMatch5"],
        ['R'] = ["Block_Rainbow"],
        ['m'] = ["Block_Macaron1"],
        ['M'] = ["Block_Macaron3"],
        ['p'] = ["Block_PopStar2"],
        ['x'] = ["Block_Box1"],
        ['X'] = ["Block_Box3"],
        ['B'] = ["Block_Box2"],
        ['Y'] = ["Block_Box4"],
        ['g'] = ["Block_Giftbox"],
        ['k'] = ["Block_ButtonPot2"],
        ['c'] = ["Block_Norm6", "Block_Chain2"],
        ['w'] = ["Block_WholeCapsule1"],
        ['i'] = ["Block_Glass4", "Block_Norm4"],
        ['j'] = ["Block_Glass1", "Block_Norm1"],
        ['o'] = ["Block_Power2"],
        ['Z'] = ["Block_Balloon1x3"],
        ['l'] = ["Block_Juicy1"],
        ['u'] = ["Block_UnlitStage"],
        ['T'] = ["Block_Impediment1"],
        ['d'] = ["Block_HalfCapsule4"],
    };

    public static void Save(string file, int size)
    {
        var pictures = BoardPictures.All.ToDictionary(picture => picture.Name);
        // The first row sets the width. Nine by nine cells become eleven by eleven with the
        // margin.
        var (width, height) = (rows[0].Length + 2, rows.Length + 2);
        using var sheet = SKSurface.Create(new SKImageInfo(width * size, height * size));
        var canvas = sheet.Canvas;
        canvas.Clear(Palette.Night);
        // Starts at -1 and includes the length, because the outer frame is drawn in the empty
        // cells around the map.
        for (var y = -1; y <= rows.Length; y++)
        {
            for (var x = -1; x <= rows[0].Length; x++)
            {
                foreach (var name in Exists(x, y) ? Standing(x, y) : Rim(x, y))
                {
                    using var image = pictures[name].Render();
                    canvas.DrawImage(image, SKRect.Create((x + 1) * size, (y + 1) * size, size, size), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
                }
            }
        }
        ContactSheet.Write(file, sheet);
    }

    /// <summary>
    /// The bounds are tested before the character is read, as callers also ask about places outside
    /// the map.
    /// </summary>
    private static bool Exists(int x, int y) => y >= 0 && y < rows.Length && x >= 0 && x < rows[y].Length && rows[y][x] != ' ';

    private static IEnumerable<string> Standing(int x, int y)
    {
        var cell = rows[y][x];
        // The parity of x + y alternates the two grounds like a chessboard: (1, 0) gets
        // Tile_Ground2.
        return [$"Tile_Ground{(x + y) % 2 + 1}", .. char.IsDigit(cell) ? [$"Block_Norm{cell}"] : blocks[cell]];
    }

    private static IEnumerable<string> Rim(int x, int y)
    {
        // A long line runs along each side where a neighbour exists; the corner pieces below
        // complete it.
        foreach (var (side, dx, dy) in new[] { ("top", 0, -1), ("bottom", 0, 1), ("left", -1, 0), ("right", 1, 0) })
            if (Exists(x + dx, y + dy)) yield return $"Rim_{side}LongLine";
        foreach (var (corner, dx, dy) in new[] { ("topLeft", -1, -1), ("topRight", 1, -1), ("bottomLeft", -1, 1), ("bottomRight", 1, 1) })
        {
            // A neighbour beside the cell continues its vertical line into the corner, one above
            // or below its horizontal line, and both together form the inner curve. A cell only on
            // the diagonal gives the outer curve. At (0, 0), cells exist to the right and below,
            // so bottomRight gets InCurve, topRight VShortLine, bottomLeft HShortLine and topLeft
            // nothing.
            var piece = (Exists(x + dx, y), Exists(x, y + dy), Exists(x + dx, y + dy)) switch
            {
                (true, true, _) => "InCurve",
                (true, false, _) => "VShortLine",
                (false, true, _) => "HShortLine",
                (false, false, true) => "OutCurve",
                _ => null,
            };
            if (piece is not null) yield return $"Rim_{corner}{piece}";
        }
    }
}
