/*
 * Gives each corner of a piece its place in a texture, and changes the piece itself while doing
 * so. Each triangle first gets one of six axes from its normal; neighbours then even out ragged
 * borders, connected triangles with the same axis are gathered into charts, and the charts are
 * packed in rows. The steps must run in that order, because each reads what the one before left in
 * axes, chartOf or charts. The piece needs at least one triangle, since the packing asks for the
 * widest frame.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Lays a mesh out flat: triangles that face roughly the same way along an axis form a chart, seen along that axis. Vertices on a border
/// between charts are doubled.
/// </summary>
internal sealed class Charts
{
    /// <summary>
    /// Free texels around a chart: one 10.2 wide gets 11 + 2 * 3 + 1 = 18.
    /// </summary>
    private const int Margin = 3;

    private readonly Piece piece;
    private readonly float density;
    private readonly Vector3[] normals;
    /// <summary>
    /// One entry per triangle. Axes 0 to 5 mean +X, -X, +Y, -Y, +Z and -Z; Axis, Along and Flat
    /// must agree on that.
    /// </summary>
    private readonly int[] axes, chartOf;
    private readonly List<int>[] neighbours;
    private readonly List<List<int>> charts = [];

    /// <summary>
    /// Chart keeps the index into charts, which sorting the frames would otherwise lose.
    /// </summary>
    private readonly record struct Frame(int Chart, Vector2 Low, int Width, int Height);

    private Charts(Piece piece, float density)
    {
        (this.piece, this.density) = (piece, density);
        var count = piece.TriangleCount;
        normals = [.. Enumerable.Range(0, count).Select(t => Fields.Unit(Vector3.Cross(piece.Place(t * 3 + 1) - piece.Place(t * 3), piece.Place(t * 3 + 2) - piece.Place(t * 3))))];
        axes = [.. normals.Select(Axis)];
        chartOf = new int[count];
        neighbours = FindNeighbours();
    }

    /// <returns>The size of the texture that the charts need.</returns>
    public static (int Width, int Height) Unfold(Piece piece, float density)
    {
        var charts = new Charts(piece, density);
        charts.SmoothBorders();
        charts.Collect();
        return charts.Place();
    }

    private static int Axis(Vector3 normal)
    {
        // With the bonus for Z, (0.7, 0, 0.6) counts as front: 0.6 * 1.25 = 0.75 beats 0.7.
        var a = Vector3.Abs(normal);
        a.Z *= 1.25f; // seams lie better at the sides than in front
        return a.Z >= a.X && a.Z >= a.Y ? normal.Z > 0 ? 4 : 5
            : a.X >= a.Y ? normal.X > 0 ? 0 : 1
            : normal.Y > 0 ? 2 : 3;
    }

    private static float Along(Vector3 v, int axis) => axis switch { 0 => v.X, 1 => -v.X, 2 => v.Y, 3 => -v.Y, 4 => v.Z, _ => -v.Z };

    /// <summary>
    /// Signs and order show each side from outside, so that no chart is mirrored.
    /// </summary>
    private static Vector2 Flat(Vector3 p, int axis) => axis switch
    {
        0 => new(-p.Z, -p.Y),
        1 => new(p.Z, -p.Y),
        2 => new(p.X, p.Z),
        3 => new(p.X, -p.Z),
        4 => new(p.X, -p.Y),
        _ => new(-p.X, -p.Y),
    };

    private List<int>[] FindNeighbours()
    {
        var found = new List<int>[normals.Length];
        for (var t = 0; t < found.Length; t++) found[t] = [];
        var open = new Dictionary<(int, int), int>();
        for (var t = 0; t < found.Length; t++)
        {
            for (var k = 0; k < 3; k++)
            {
                int a = piece.Triangles[t * 3 + k], b = piece.Triangles[t * 3 + (k + 1) % 3];
                var edge = (Math.Min(a, b), Math.Max(a, b));
                // An edge waits here until a second triangle has it, then leaves. Edges compare
                // vertex numbers, so vertices that merely share a place don't connect triangles.
                if (!open.Remove(edge, out var other))
                {
                    open[edge] = t;
                    continue;
                }
                found[t].Add(other);
                found[other].Add(t);
            }
        }
        return found;
    }

    /// <summary>A triangle joins the chart that most of its neighbours are in, if it can be seen from there.</summary>
    private void SmoothBorders()
    {
        for (var round = 0; round < 6; round++)
        {
            for (var t = 0; t < axes.Length; t++)
            {
                // Starting at 1 means that at least two neighbours must agree. The limit of 0.5
                // below keeps the normal within 60° of the new axis.
                var (best, most) = (axes[t], 1);
                foreach (var other in neighbours[t])
                {
                    var count = neighbours[t].Count(n => axes[n] == axes[other]);
                    if (count > most && Along(normals[t], axes[other]) > 0.5f) (best, most) = (axes[other], count);
                }
                axes[t] = best;
            }
        }
    }

    private void Collect()
    {
        Array.Fill(chartOf, -1);
        for (var t = 0; t < axes.Length; t++)
        {
            if (chartOf[t] >= 0) continue;
            var chart = new List<int> { t };
            chartOf[t] = charts.Count;
            // The list grows while it is read, so this loop must go by index.
            for (var i = 0; i < chart.Count; i++)
            {
                foreach (var other in neighbours[chart[i]])
                {
                    if (chartOf[other] < 0 && axes[other] == axes[t])
                    {
                        chartOf[other] = charts.Count;
                        chart.Add(other);
                    }
                }
            }
            charts.Add(chart);
        }
    }

    private (int Width, int Height) Place()
    {
        Frame[] frames = [.. charts.Select(Measure).OrderByDescending(frame => frame.Height)];
        // A tenth is added for gaps, and the widest frame must fit into a row.
        var width = Math.Max((int)MathF.Sqrt(frames.Sum(frame => (float)frame.Width * frame.Height) * 1.1f), frames.Max(frame => frame.Width));
        width = (width + 15) / 16 * 16;
        int x = 0, y = 0, row = 0;
        var offsets = new Vector2[charts.Count];
        foreach (var frame in frames)
        {
            // Frames come tallest first, so the first of a row sets its height.
            if (x + frame.Width > width) (x, y, row) = (0, y + row, 0);
            offsets[frame.Chart] = new Vector2(x + Margin, y + Margin) - frame.Low;
            x += frame.Width;
            row = Math.Max(row, frame.Height);
        }

        var size = new Vector2(width, (y + row + 15) / 16 * 16);
        var owner = new int[piece.Vertices.Count];
        Array.Fill(owner, -1);
        var copies = new Dictionary<(int, int), int>();
        for (var corner = 0; corner < piece.Triangles.Count; corner++)
        {
            int vertex = piece.Triangles[corner], chart = chartOf[corner / 3], own = vertex;
            if (owner[vertex] < 0) owner[vertex] = chart;
            // The first chart to use a vertex keeps it; any other gets one copy, shared by all its
            // corners there.
            if (owner[vertex] != chart && !copies.TryGetValue((vertex, chart), out own)) own = copies[(vertex, chart)] = piece.Copy(vertex);
            piece.Span[own].Uv = (Flat(piece.Vertices[own].Place, axes[corner / 3]) * density + offsets[chart]) / size;
            piece.Triangles[corner] = own;
        }
        return ((int)size.X, (int)size.Y);
    }

    private Frame Measure(List<int> chart, int number)
    {
        Vector2 low = new(float.MaxValue), high = new(float.MinValue);
        foreach (var t in chart)
        {
            for (var k = 0; k < 3; k++)
            {
                var flat = Flat(piece.Place(t * 3 + k), axes[t]) * density;
                (low, high) = (Vector2.Min(low, flat), Vector2.Max(high, flat));
            }
        }
        return new(number, low, (int)MathF.Ceiling(high.X - low.X) + 2 * Margin + 1, (int)MathF.Ceiling(high.Y - low.Y) + 2 * Margin + 1);
    }
}
