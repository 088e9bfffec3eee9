/*
 * Draws four shapes side by side on a page of 512 × 128 pixels and hands them out as pictures cut
 * from it. Paint turns a pixel into a position within its cell; the distance functions tell how
 * far that lies inside the outline, negative outside, and Fill makes a colour of it. The cases in
 * Paint must keep the order of the indices given to Cut.
 */
using System.Numerics;

namespace GameLib.Gallery;

/// <summary>A page of simple shapes, so that a scene needs no content.</summary>
public static class TestPictures
{
    private const int Cell = 128;
    private const int Across = 4;
    private const int Gap = 8;

    // A page belongs to the device that shows it, so each world has its own.
    private static PicturePage Page => World.Current.Single<Holder>().Page;

    /// <summary>A round ball with a light.</summary>
    public static Picture Ball => Cut("ball", 0);

    public static Picture Star => Cut("star", 1);

    /// <summary>A rounded panel whose corners keep their size.</summary>
    public static Picture Panel => Cut("panel", 2) with { Border = new Border(36, 36, 36, 36) };

    /// <summary>A soft spot of light.</summary>
    public static Picture Glow => Cut("glow", 3);

    private static Picture Cut(string name, int index) =>
        new(name, Page, new(index * Cell + Gap, Gap, Cell - 2 * Gap, Cell - 2 * Gap)) { Scale = 2 };

    private static void Paint(Span<byte> pixels)
    {
        for (var y = 0; y < Cell; y++)
        {
            for (var x = 0; x < Cell * Across; x++)
            {
                var at = new Vector2(x % Cell + 0.5f, y + 0.5f) / (Cell / 2f) - Vector2.One;
                // Stretches by 128 / 112, so that -1 to 1 spans what Cut takes: its edge at 8
                // gives 8 / 64 - 1 = -0.875, which becomes -1.
                at *= Cell / (Cell - 2f * Gap);
                var colour = (x / Cell) switch
                {
                    0 => Fill(0.94f - at.Length(), Vector3.Lerp(new(0.2f, 0.75f, 1), Vector3.One, MathF.Max(0, 1 - (at + new Vector2(0.3f, 0.35f)).Length() * 1.6f))),
                    1 => Fill(StarDistance(at), new Vector3(1, 0.8f, 0.25f)),
                    2 => Fill(PanelDistance(at), PanelDistance(at) < 0.08f ? new Vector3(1, 0.45f, 0.8f) : new Vector3(0.25f, 0.17f, 0.5f)),
                    _ => Vector4.One * MathF.Pow(MathF.Max(0, 1 - at.Length()), 2),
                };
                for (var i = 0; i < 4; i++) pixels[(y * Cell * Across + x) * 4 + i] = (byte)(Math.Clamp(colour[i], 0, 1) * 255);
            }
        }
    }

    private static Vector4 Fill(float inside, Vector3 colour)
    {
        // Half covered on the outline itself, which smooths the edge over about a pixel. Alpha
        // scales the colour too, so the page is premultiplied.
        var covered = Math.Clamp(inside * Cell / 2 + 0.5f, 0, 1);
        return new Vector4(colour, 1) * covered;
    }

    private static float StarDistance(Vector2 at)
    {
        var angle = MathF.Atan2(at.X, -at.Y);
        // 0 at a tip, 1 in a notch: 90° lies 18° past the tip at 72°, half the way to the notch,
        // so 0.5.
        var fold = MathF.Abs(MathF.IEEERemainder(angle, MathF.Tau / 5)) / (MathF.PI / 5);
        return float.Lerp(0.94f, 0.46f, MathF.Pow(fold, 0.8f)) - at.Length();
    }

    private static float PanelDistance(Vector2 at)
    {
        var corner = Vector2.Max(Vector2.Abs(at) - new Vector2(0.5f), Vector2.Zero);
        return 0.47f - corner.Length();
    }

    private sealed class Holder
    {
        public PicturePage Page { get; } = new(Cell * Across, Cell, Paint);
    }
}
