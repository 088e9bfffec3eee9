/*
 * Samples a signed field on a regular grid and builds triangles where its sign changes. Mesh hands
 * the lists from Net to Thinning, which changes them in place, and only then moves the places
 * still in use onto the surface and adds them to the piece, so Tighten and the normals cost
 * nothing for places that were thinned away. A value below zero counts as inside, and zero as
 * outside.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Turns a field into a mesh: a net over the surface, thinned out, then drawn tight again.</summary>
internal static class Mesher
{
    /// <summary>
    /// Corners are numbered by bits: 1 for x, 2 for y, 4 for z. Each pair differs in one bit, and
    /// the offsets in Net and Corner must keep this numbering.
    /// </summary>
    private static readonly (int A, int B)[] edges =
        [(0, 1), (2, 3), (4, 5), (6, 7), (0, 2), (1, 3), (4, 6), (5, 7), (0, 4), (1, 5), (2, 6), (3, 7)];

    /// <param name="low">A corner of the box that holds the whole shape.</param>
    /// <param name="cell">The size of a cell of the grid that the mesh is made from, in metres.</param>
    /// <param name="triangles">How many triangles are kept.</param>
    /// <param name="longest">No edge gets longer than this.</param>
    /// <param name="smooth">Details smaller than this don't show in the shading.</param>
    public static Piece Mesh(Piece piece, Vector3 low, Vector3 high, float cell, int triangles, float longest = 0.05f, float smooth = 0.004f)
    {
        var field = piece.Shape ?? throw new ArgumentException($"{piece.Name} has no shape");
        var (places, corners) = Net(field, low, high, cell, piece.Name);
        Thinning.Run(places, corners, triangles, longest);

        // Thinning leaves unused entries in places, so vertices are numbered afresh at first use.
        // Counting starts at the piece's own vertices, which may already exist.
        var numbers = new int[places.Count];
        Array.Fill(numbers, -1);
        foreach (var corner in corners)
        {
            if (numbers[corner] < 0)
            {
                numbers[corner] = piece.Vertices.Count;
                var place = Tighten(field, places[corner], cell * 0.4f);
                piece.Vertices.Add(new(place, Fields.Unit(Fields.Slope(field, place, smooth))));
            }
            piece.Triangles.Add(numbers[corner]);
        }
        return piece;
    }

    /// <summary>
    /// Each round moves the place by the field's value divided by the slope's length: 0.001 at a
    /// slope of 0.5 gives 0.002. No round moves it further than most, and where the slope is
    /// shorter than about 0.45 it stays, since the division would throw it far off.
    /// </summary>
    private static Vector3 Tighten(Field field, Vector3 place, float most)
    {
        for (var i = 0; i < 2; i++)
        {
            var slope = Fields.Slope(field, place, 0.001f);
            var steep = slope.LengthSquared();
            if (steep < 0.2f) continue;
            var step = slope * (field(place) / steep);
            place -= step.Length() > most ? Fields.Unit(step) * most : step;
        }
        return place;
    }

    private static (List<Vector3> Places, List<int> Triangles) Net(Field field, Vector3 low, Vector3 high, float cell, string name)
    {
        var size = (high - low) / cell;
        // The last corner must reach the far side of the box: 0.1 m in cells of 0.03 m gives 5
        // corners, ending at 0.12 m.
        int width = (int)size.X + 2, height = (int)size.Y + 2, depth = (int)size.Z + 2, layer = width * height;
        var values = new float[layer * depth];
        // Each z writes only its own layer of values, so no lock is needed, but the field is
        // called from several threads at once. An exception from here arrives inside an
        // AggregateException.
        Parallel.For(0, depth, z =>
        {
            for (var y = 0; y < height; y++)
            {
                for (var x = 0; x < width; x++)
                {
                    var value = field(low + new Vector3(x, y, z) * cell);
                    if (value < 0 && (x == 0 || y == 0 || z == 0 || x == width - 1 || y == height - 1 || z == depth - 1))
                        throw new InvalidOperationException($"The box of {name} cuts it at {low + new Vector3(x, y, z) * cell}");
                    values[z * layer + y * width + x] = value;
                }
            }
        });

        var numbers = new int[values.Length];
        Array.Fill(numbers, -1);
        var places = new List<Vector3>();
        ReadOnlySpan<int> corners = [0, 1, width, width + 1, layer, layer + 1, layer + width, layer + width + 1];
        for (var z = 0; z < depth - 1; z++)
        {
            for (var y = 0; y < height - 1; y++)
            {
                for (var x = 0; x < width - 1; x++)
                {
                    var at = z * layer + y * width + x;
                    if (Crossing(values, at, corners) is not { } crossing) continue;
                    numbers[at] = places.Count;
                    places.Add(low + (new Vector3(x, y, z) + crossing) * cell);
                }
            }
        }

        var triangles = new List<int>();
        for (var z = 1; z < depth - 1; z++)
        {
            for (var y = 1; y < height - 1; y++)
            {
                for (var x = 1; x < width - 1; x++)
                {
                    var at = z * layer + y * width + x;
                    var isInside = values[at] < 0;
                    // Four cells surround a grid edge. If its ends differ in sign, all four have a
                    // place, because each contains that edge.
                    if (isInside != values[at + 1] < 0) Quad(numbers[at], numbers[at - width], numbers[at - width - layer], numbers[at - layer], isInside);
                    if (isInside != values[at + width] < 0) Quad(numbers[at], numbers[at - layer], numbers[at - 1 - layer], numbers[at - 1], isInside);
                    if (isInside != values[at + layer] < 0) Quad(numbers[at], numbers[at - 1], numbers[at - 1 - width], numbers[at - width], isInside);
                }
            }
        }
        return (places, triangles);

        void Quad(int a, int b, int c, int d, bool isInside)
        {
            // The order given faces the far end of the grid edge. If the near end is outside, it
            // is reversed, so that triangles face outwards.
            if (!isInside) (b, d) = (d, b);
            if ((places[a] - places[c]).LengthSquared() < (places[b] - places[d]).LengthSquared()) triangles.AddRange([a, b, c, a, c, d]);
            else triangles.AddRange([a, b, d, b, c, d]);
        }
    }

    /// <summary>Where the surface runs through a cell, or null.</summary>
    private static Vector3? Crossing(float[] values, int at, ReadOnlySpan<int> corners)
    {
        var inside = 0;
        foreach (var corner in corners)
            if (values[at + corner] < 0) inside++;
        if (inside is 0 or 8) return null;

        var (sum, count) = (Vector3.Zero, 0);
        foreach (var (a, b) in edges)
        {
            float from = values[at + corners[a]], to = values[at + corners[b]];
            if (from < 0 == to < 0) continue;
            // Only ends of different sign get here, so the divisor isn't zero: values of -1 and 3
            // cross at a quarter of the way.
            sum += Vector3.Lerp(Corner(a), Corner(b), from / (from - to));
            count++;
        }
        return sum / count;

        static Vector3 Corner(int i) => new(i & 1, i >> 1 & 1, i >> 2);
    }
}
