/*
 * Gives each texel the colour that the piece's paint has at the matching place in space. Bake
 * unfolds the mesh first, since the texture's size comes from that, then paints triangle by
 * triangle and finally fills what no triangle reached. All steps share distances, which holds how
 * far each texel lies outside the triangle that coloured it, with float.MaxValue for none yet. A
 * piece with triangles needs a Paint, and one with Ink also needs its Shape.
 */
using System.Numerics;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Paints a mesh in space and keeps the result as its texture.</summary>
internal static class Painting
{
    /// <summary>
    /// How many texels beyond its sides a triangle still paints.
    /// </summary>
    private const float Bleed = 2.9f;
    private const int Fine = 3;

    /// <summary>Colours that differ by more than this meet at an edge.</summary>
    private const float Edge = 4e-4f;

    /// <param name="density">Texels in a metre.</param>
    public static Piece Bake(Piece piece, float density)
    {
        if (piece.TriangleCount == 0) return piece;
        var (width, height) = Charts.Unfold(piece, density);
        var texture = new Texture(width, height);
        var distances = new float[width * height];
        Array.Fill(distances, float.MaxValue);
        for (var t = 0; t < piece.Triangles.Count; t += 3) Paint(piece, t, texture, distances);
        // Must follow the last triangle, because it marks filled texels with distance 0, which
        // would keep Paint from colouring them.
        FillGaps(texture, distances);
        piece.Texture = texture;
        return piece;
    }

    private static void Paint(Piece piece, int t, Texture texture, float[] distances)
    {
        Vertex a = piece.Vertices[piece.Triangles[t]], b = piece.Vertices[piece.Triangles[t + 1]], c = piece.Vertices[piece.Triangles[t + 2]];
        var size = new Vector2(texture.Width, texture.Height);
        Vector2 p = a.Uv * size, q = b.Uv * size, r = c.Uv * size;
        var area = (q.X - p.X) * (r.Y - p.Y) - (q.Y - p.Y) * (r.X - p.X);
        // Shares divides by the area, so triangles that are almost flat in the texture are left
        // out.
        if (MathF.Abs(area) < 1e-4f) return;

        var heights = new Vector3((q - r).Length(), (r - p).Length(), (p - q).Length());
        // A share times the height over its side is the distance from that side in texels,
        // negative beyond it. With a height of 10, a share of -0.2 is 2 texels outside, still
        // within Bleed.
        heights = new Vector3(MathF.Abs(area)) / heights;
        var low = Vector2.Max(Vector2.Zero, Vector2.Min(p, Vector2.Min(q, r)) - new Vector2(Bleed));
        var high = Vector2.Min(size - Vector2.One, Vector2.Max(p, Vector2.Max(q, r)) + new Vector2(Bleed));
        for (var y = (int)low.Y; y <= (int)high.Y; y++)
        {
            for (var x = (int)low.X; x <= (int)high.X; x++)
            {
                var middle = Shares(x + 0.5f, y + 0.5f);
                var far = middle * heights;
                var outside = MathF.Max(0, -MathF.Min(far.X, MathF.Min(far.Y, far.Z)));
                var at = y * texture.Width + x;
                // The triangle that a texel lies least far outside wins, whatever their order. On
                // a tie, as inside two triangles, the first one stays.
                if (outside > Bleed || outside >= distances[at]) continue;
                distances[at] = outside;

                // Most texels lie within one colour; those on an edge are looked at closely.
                Vector4 first = Colour(x + 0.2f, y + 0.2f), second = Colour(x + 0.8f, y + 0.8f), third = Colour(x + 0.8f, y + 0.2f);
                var colour = (first + second + third) / 3;
                // Squared differences are summed over all channels: 0.03 in a single channel gives
                // 0.0009, which is enough for the nine samples.
                if ((first - second).LengthSquared() + (first - third).LengthSquared() > Edge)
                {
                    colour = Vector4.Zero;
                    for (var k = 0; k < Fine * Fine; k++) colour += Colour(x + (k % Fine + 0.5f) / Fine, y + (k / Fine + 0.5f) / Fine);
                    colour /= Fine * Fine;
                }
                texture[at] = piece.Ink > 0
                    ? Inked(piece, colour, a.Place * middle.X + b.Place * middle.Y + c.Place * middle.Z, Fields.Unit(a.Normal * middle.X + b.Normal * middle.Y + c.Normal * middle.Z))
                    : colour;
            }
        }

        Vector4 Colour(float x, float y)
        {
            var share = Shares(x, y);
            // Outside the triangle the place runs on in its plane, but negative shares would bend
            // the normal away, so they count as zero there. Shares add up to 1, so one is always
            // positive.
            var inner = Vector3.Max(share, Vector3.Zero);
            return piece.Paint!(a.Place * share.X + b.Place * share.Y + c.Place * share.Z, Fields.Unit(a.Normal * inner.X + b.Normal * inner.Y + c.Normal * inner.Z));
        }

        Vector3 Shares(float x, float y)
        {
            var first = ((q.X - x) * (r.Y - y) - (q.Y - y) * (r.X - x)) / area;
            var second = ((r.X - x) * (p.Y - y) - (r.Y - y) * (p.X - x)) / area;
            return new(first, second, 1 - first - second);
        }
    }

    /// <summary>Darkens the colour where the surface is hollow. That way cuffs, pockets, collars and fingers draw their own lines.</summary>
    private static Vector4 Inked(Piece piece, Vector4 colour, Vector3 place, Vector3 normal)
    {
        var shape = piece.Shape!;
        // Over flat ground the field at this height is about Ink. Most of the surface can leave
        // here, before the slope costs four more calls of the field.
        if (shape(place + normal * piece.Ink) > piece.Ink * 0.9f) return colour;
        var outwards = Fields.Unit(Fields.Slope(shape, place, 0.0012f));
        place -= outwards * shape(place);
        // Hollow ground is nearer on several sides, so the ratio drops. At 0.80 there is no ink,
        // at 0.66 half of it, and from 0.52 down the full 0.62.
        var hollow = Fields.Ramp(0.80f, 0.52f, shape(place + outwards * piece.Ink) / piece.Ink) * 0.62f;
        // The right side is folded onto the left, so one set of spots serves both.
        if (piece.Look == SurfaceLook.Cloth) hollow *= Creases(Fields.OnLeft(place));
        return new(new Vector3(colour.X, colour.Y, colour.Z) * (Vector3.One - hollow * piece.InkTint), colour.W * (1 - hollow));
    }

    /// <summary>Armpits, the back of the neck and the crotch are hollow too, but lines there look like dirt.</summary>
    private static float Creases(Vector3 place) =>
        Fields.Ramp(0.05f, 0.09f, (place - new Vector3(0.125f, 0.865f, 0)).Length())
        * Fields.Mix(1, Fields.Ramp(0.05f, 0.08f, (place - new Vector3(0.05f, 0.965f, -0.075f)).Length()), 0.75f)
        * Fields.Ramp(0.07f, 0.10f, (place - new Vector3(0, 0.585f, 0)).Length());

    /// <summary>Colours run into the empty space between charts, so that small copies of the texture show no seams.</summary>
    private static void FillGaps(Texture texture, float[] distances)
    {
        int width = texture.Width, height = texture.Height;
        var front = new Queue<int>();
        for (var i = 0; i < distances.Length; i++)
            if (distances[i] < float.MaxValue) front.Enqueue(i);
        // The queue starts with all painted texels and grows outwards a step at a time, so a gap
        // takes its colour from a texel the fewest steps away.
        while (front.TryDequeue(out var i))
        {
            int x = i % width, y = i / width;
            if (x > 0) Spread(i, i - 1);
            if (x < width - 1) Spread(i, i + 1);
            if (y > 0) Spread(i, i - width);
            if (y < height - 1) Spread(i, i + width);
        }

        void Spread(int from, int to)
        {
            if (distances[to] < float.MaxValue) return;
            distances[to] = 0;
            texture[to] = texture[from];
            front.Enqueue(to);
        }
    }
}
