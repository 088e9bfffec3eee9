using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>
/// The frame around the board, cut into the pieces that an empty cell beside it can show.
/// Every piece is a window on one long line, so that neighbours join without a seam.
/// </summary>
internal static class Rims
{
    /// <summary>How far a corner piece reaches from its corner.</summary>
    private const float Corner = 50;

    /// <summary>From the edge of the board to the middle of the frame.</summary>
    private const float Distance = 9;

    /// <summary>The colour between the cells.</summary>
    private static readonly SKColor ground = new(0xFF281F64);

    private static readonly (string Name, float Turn)[] sides = [("top", 0), ("right", 90), ("bottom", 180), ("left", 270)];
    private static readonly (string Name, float Turn)[] corners = [("topLeft", 0), ("topRight", 90), ("bottomRight", 180), ("bottomLeft", 270)];

    public static IEnumerable<PictureSource> Pictures() =>
        Pieces("Rim_", Palette.Lilac, new SKColor(0xFF6A55D9)).Concat(Pieces("RimAlert_", new SKColor(0xFFFFB0A8), Palette.Alert));

    private static IEnumerable<PictureSource> Pieces(string prefix, SKColor light, SKColor color)
    {
        const string straight = "M-100,9 L300,9";
        const string upright = "M9,-100 L9,300";
        var middle = new SKRect(Corner, 0, BoardPictures.CellSize - Corner, 100);
        var corner = new SKRect(0, 0, Corner, Corner);
        foreach (var (side, turn) in sides)
            yield return Piece($"{side}LongLine", straight, middle, turn);
        foreach (var (name, turn) in corners)
        {
            // A quarter turn swaps horizontal and vertical lines.
            var lies = turn % 180 == 0;
            yield return Piece($"{name}HShortLine", lies ? straight : upright, corner, turn);
            yield return Piece($"{name}VShortLine", lies ? upright : straight, corner, turn);
            yield return Piece($"{name}OutCurve", "M-100,9 L0,9 A9,9 0 0 0 9,0 L9,-100", corner, turn);
            yield return Piece($"{name}InCurve", "M300,9 L31,9 A22,22 0 0 0 9,31 L9,300", corner, turn);
        }

        PictureSource Piece(string name, string line, SKRect window, float turn) => BoardPictures.Cell(prefix + name, canvas =>
        {
            canvas.RotateDegrees(turn, 100, 100);
            using var path = Outline.Svg(line);
            canvas.Save();
            canvas.ClipRect(window);
            canvas.Neon(path, color.WithAlpha(120), 40);
            canvas.Restore();
            if (name.EndsWith("InCurve", StringComparison.Ordinal))
            {
                using var nook = Outline.Svg("M0,0 L31,0 L31,9 A22,22 0 0 0 9,31 L0,31 Z");
                canvas.Fill(nook, ground);
            }
            // Only the lines overlap a little, or the background would shine through the joints when the board is drawn smaller. The glow would be
            // brighter where it overlaps.
            canvas.ClipRect(SKRect.Inflate(window, 1, 0));
            canvas.Stroke(path, color.Mix(Palette.Night, 0.55f), 2 * Distance);
            canvas.Stroke(path, color, 2 * Distance - 5);
            canvas.Stroke(path, light, 4);
        });
    }
}
