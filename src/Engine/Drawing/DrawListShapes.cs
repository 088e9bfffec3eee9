using System.Numerics;

namespace GameLib.Engine;

// Panels and gauges.
public sealed partial class DrawList
{
    /// <summary>
    /// Into how many slices the middle of a picture is cut where it is too long. A little is left out between them, so that a gradient
    /// across the picture has no visible gap.
    /// </summary>
    private const int Slices = 8;

    /// <summary>
    /// Draws a panel: the picture's border keeps its size, its middle stretches. It is never squeezed, or the device would take one of the
    /// picture's smallest copies for it. The colours of a panel change from top to bottom, so one that is too low shrinks as a whole, while
    /// one that is too narrow leaves out parts of its middle.
    /// </summary>
    /// <param name="picture">A picture with a border.</param>
    /// <param name="area">The whole area, even of a gauge that isn't full.</param>
    /// <param name="unitsPerPixel">The size of one single-size pixel of the border.</param>
    /// <param name="from">Where a gauge begins.</param>
    /// <param name="share">How full the gauge is. It is never drawn shorter than its two ends.</param>
    public void DrawPanel(Picture? picture, Rect area, float unitsPerPixel = 1, FillFrom from = FillFrom.Left, float share = 1)
    {
        if (picture == null) return;
        var (region, border) = (picture.Region, picture.Border);
        var (across, down) = (border.Left + border.Right, border.Top + border.Bottom);
        var size = MathF.Min(unitsPerPixel / picture.Scale, MathF.Min(area.Width / (across > 0 ? across : region.Width), area.Height / region.Height));
        if (!(size > 0)) return;
        if (share < 1) area = area.Part(from.Part(MathF.Max(share, from is FillFrom.Bottom or FillFrom.Top ? down * size / area.Height : across * size / area.Width)));
        Span<Stretch> columns = stackalloc Stretch[Slices + 2], rows = stackalloc Stretch[Slices + 2];
        columns = columns[..Lay(columns, area.X, area.Width, border.Left, border.Right, region.Width, size)];
        rows = rows[..Lay(rows, area.Y, area.Height, border.Bottom, border.Top, region.Height, size)];
        foreach (ref readonly var row in rows)
        {
            foreach (ref readonly var column in columns)
            {
                Quad(picture.Page, new Rect(column.Start, row.Start, column.Length, row.Length),
                    UvOf(picture, new(column.From, row.From)), UvOf(picture, new(column.To, row.To)));
            }
        }
    }

    /// <summary>Draws only a share of a picture, as gauges and timers do.</summary>
    public void DrawShare(Picture? picture, Rect area, FillFrom from, float share)
    {
        share = Math.Clamp(share, 0, 1);
        if (picture == null || share == 0) return;
        if (from is FillFrom.Clockwise or FillFrom.CounterClockwise)
        {
            DrawSector(picture, area, share, from == FillFrom.Clockwise ? 1 : -1);
            return;
        }
        var part = from.Part(share);
        Draw(picture, area.Part(part), part);
    }

    /// <summary>
    /// Draws the part of a picture that the hand of a clock has passed, quarter by quarter from the top. The last quarter ends where the
    /// hand meets the edge.
    /// </summary>
    private void DrawSector(Picture picture, Rect area, float share, float direction)
    {
        Span<Vector2> shares = stackalloc Vector2[4];
        Span<Vector2> corners = stackalloc Vector2[4];
        for (var quarter = 0; quarter < 4 && share * 4 > quarter; quarter++)
        {
            var angle = MathF.Min(1, share * 4 - quarter) * MathF.PI / 2;
            var (sin, cos) = MathF.SinCos(angle);
            var reach = MathF.Max(sin, cos);
            shares[0] = Vector2.Zero;
            shares[1] = Vector2.UnitY;
            shares[2] = sin > cos ? Vector2.One : new Vector2(sin, cos) / reach;
            shares[3] = new Vector2(sin, cos) / reach;
            for (var i = 0; i < 4; i++)
            {
                var at = shares[i];
                for (var turn = 0; turn < quarter; turn++) at = new Vector2(at.Y, -at.X);
                shares[i] = new Vector2(0.5f + at.X * direction / 2, 0.5f + at.Y / 2);
                corners[i] = area.Min + shares[i] * area.Size;
            }
            DrawCorners(picture, corners, shares);
        }
    }

    /// <summary>Divides one side of a panel.</summary>
    /// <param name="parts">Receives the parts.</param>
    /// <param name="start">Where the side begins.</param>
    /// <param name="length">The length of the side.</param>
    /// <param name="first">The border at its beginning, in pixels of the picture.</param>
    /// <param name="last">The border at its end.</param>
    /// <param name="whole">The length of the picture's side, in pixels.</param>
    /// <param name="size">The size of one of these pixels.</param>
    /// <returns>The number of parts.</returns>
    private static int Lay(Span<Stretch> parts, float start, float length, int first, int last, int whole, float size)
    {
        const float rounding = 0.001f;
        var count = 0;
        var room = length - (first + last) * size;
        var middle = whole - first - last;
        if (MathF.Abs(room - middle * size) < rounding * length)
        {
            parts[0] = new(start, length, 0, 1);
            return 1;
        }
        if (first > 0) parts[count++] = new(start, first * size, 0, (float)first / whole);
        if (room > rounding * length)
        {
            var slices = room < middle * size ? Slices : 1;
            var (each, shown) = (room / slices, MathF.Min(middle, room / slices / size));
            for (var i = 0; i < slices; i++)
            {
                var from = first + i * (middle - shown) / (Slices - 1);
                parts[count++] = new(start + first * size + i * each, each, from / whole, (from + shown) / whole);
            }
        }
        if (last > 0) parts[count++] = new(start + length - last * size, last * size, 1 - (float)last / whole, 1);
        return count;
    }

    /// <summary>A part of a panel's side, and the share of the picture that it shows.</summary>
    private readonly record struct Stretch(float Start, float Length, float From, float To);
}
