using System.Numerics;

namespace GameLib.Engine;

// Panels and gauges.
public sealed partial class DrawList
{
    /// <summary>A panel: the picture's border keeps its size, its middle stretches.</summary>
    /// <param name="unitsPerPixel">The size of one single-size pixel of the border.</param>
    public void DrawPanel(Picture? picture, Rect area, float unitsPerPixel = 1)
    {
        if (picture == null) return;
        var border = picture.Border;
        if (border == default)
        {
            Draw(picture, area);
            return;
        }
        var region = picture.Region;
        var size = unitsPerPixel / picture.Scale;
        // Borders that don't fit shrink together, so that they still meet.
        var fitX = MathF.Min(1, area.Width / MathF.Max(1e-6f, (border.Left + border.Right) * size)) * size;
        var fitY = MathF.Min(1, area.Height / MathF.Max(1e-6f, (border.Top + border.Bottom) * size)) * size;
        Span<float> x = [area.X, area.X + border.Left * fitX, area.Right - border.Right * fitX, area.Right];
        Span<float> y = [area.Y, area.Y + border.Bottom * fitY, area.Top - border.Top * fitY, area.Top];
        Span<float> u = [0, (float)border.Left / region.Width, 1 - (float)border.Right / region.Width, 1];
        Span<float> v = [0, (float)border.Bottom / region.Height, 1 - (float)border.Top / region.Height, 1];
        for (var row = 0; row < 3; row++)
            for (var column = 0; column < 3; column++)
            {
                var piece = new Rect(x[column], y[row], x[column + 1] - x[column], y[row + 1] - y[row]);
                if (piece.Width <= 0 || piece.Height <= 0) continue;
                Quad(picture.Page, piece, UvOf(picture, new(u[column], v[row])), UvOf(picture, new(u[column + 1], v[row + 1])));
            }
    }

    /// <summary>The first share of a picture, as gauges and timers show it.</summary>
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

    /// <summary>Quarter by quarter from the top; the last one ends where the hand of the clock meets the edge.</summary>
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
}
