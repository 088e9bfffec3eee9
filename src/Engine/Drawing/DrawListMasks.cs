using System.Numerics;

namespace GameLib.Engine;

// Masks cut the quads themselves, whatever their turn, so that nothing about the batches changes.
public sealed partial class DrawList
{
    // A quad cut by four edges has eight corners at most; masks within masks add four each.
    private const int maxCorners = 24;

    private int maskIndex = -1;
    private Mask? shape;

    private void UseMask(int index)
    {
        maskIndex = index;
        shape = null;
        for (var at = index; at >= 0 && shape == null; at = order.Mask(at).Outer)
            if (order.Mask(at).Mask is { Shape: not null } shaped)
                shape = shaped;
    }

    /// <summary>Adds what the masks leave of four corners.</summary>
    private void Emit(PicturePage page, ReadOnlySpan<DrawVertex> quad)
    {
        Span<DrawVertex> corners = stackalloc DrawVertex[maxCorners];
        Span<DrawVertex> spare = stackalloc DrawVertex[maxCorners];
        quad.CopyTo(corners);
        var count = 4;
        for (var at = maskIndex; at >= 0 && count > 0; at = order.Mask(at).Outer)
        {
            var cut = order.Mask(at);
            count = Cut(corners, count, spare, new Vector4(1, 0, -cut.Area.X, 0), cut.FromWorld);
            count = Cut(spare, count, corners, new Vector4(-1, 0, cut.Area.Right, 0), cut.FromWorld);
            count = Cut(corners, count, spare, new Vector4(0, 1, -cut.Area.Y, 0), cut.FromWorld);
            count = Cut(spare, count, corners, new Vector4(0, -1, cut.Area.Top, 0), cut.FromWorld);
        }
        var needed = shape;
        if (shape?.Gaps is { } gaps && !TouchesAny(gaps, quad, shape.Object.ToWorld)) shape = null;
        for (var i = 1; i + 1 < count; i += 2)
        {
            var target = Reserve(page);
            target[0] = corners[0];
            target[1] = corners[i];
            target[2] = corners[i + 1];
            target[3] = corners[Math.Min(i + 2, count - 1)];
        }
        shape = needed;
    }

    private static bool TouchesAny(IReadOnlyList<Rect> gaps, ReadOnlySpan<DrawVertex> quad, in Matrix4x4 toWorld)
    {
        if (gaps.Count == 0 || !Matrix4x4.Invert(toWorld, out var fromWorld)) return gaps.Count > 0;
        var (min, max) = (new Vector2(float.MaxValue), new Vector2(float.MinValue));
        foreach (ref readonly var corner in quad)
        {
            var at = Vector3.Transform(corner.Position, fromWorld);
            (min, max) = (Vector2.Min(min, new(at.X, at.Y)), Vector2.Max(max, new(at.X, at.Y)));
        }
        for (var i = 0; i < gaps.Count; i++)
            if (gaps[i].X < max.X && gaps[i].Right > min.X && gaps[i].Y < max.Y && gaps[i].Top > min.Y)
                return true;
        return false;
    }

    /// <summary>Keeps the side of an edge where x·X + y·Y + Z is positive.</summary>
    private static int Cut(ReadOnlySpan<DrawVertex> from, int count, Span<DrawVertex> to, Vector4 edge, in Matrix4x4 fromWorld)
    {
        var kept = 0;
        if (count == 0) return 0;
        var previous = from[count - 1];
        var previousSide = Side(previous, edge, fromWorld);
        for (var i = 0; i < count; i++)
        {
            var next = from[i];
            var side = Side(next, edge, fromWorld);
            if (side >= 0 != previousSide >= 0 && kept < to.Length)
            {
                var share = previousSide / (previousSide - side);
                to[kept++] = new DrawVertex(
                    Vector3.Lerp(previous.Position, next.Position, share), next.Colour, Vector2.Lerp(previous.Uv, next.Uv, share));
            }
            if (side >= 0 && kept < to.Length) to[kept++] = next;
            (previous, previousSide) = (next, side);
        }
        return kept;
    }

    private static float Side(in DrawVertex vertex, Vector4 edge, in Matrix4x4 fromWorld)
    {
        var at = Vector3.Transform(vertex.Position, fromWorld);
        return at.X * edge.X + at.Y * edge.Y + edge.Z;
    }
}
