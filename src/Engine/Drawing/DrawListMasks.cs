using System.Numerics;

namespace GameLib.Engine;

// Masks cut the quads themselves, at any angle, so that they don't divide batches.
public sealed partial class DrawList
{
    // A quad cut by four edges has eight corners at most; masks within masks add four each.
    private const int MaxCorners = 24;

    private int maskIndex = -1;
    private Mask? shape;

    private void UseMask(int index)
    {
        maskIndex = index;
        shape = null;
        for (var at = index; at >= 0 && shape == null; at = order.Mask(at).Outer)
        {
            if (order.Mask(at).Mask is { Shape: not null } shaped)
                shape = shaped;
        }
    }

    /// <summary>Adds what the masks leave of a quad.</summary>
    private void Emit(PicturePage page, ReadOnlySpan<DrawVertex> quad)
    {
        Span<DrawVertex> corners = stackalloc DrawVertex[MaxCorners];
        Span<DrawVertex> spare = stackalloc DrawVertex[MaxCorners];
        quad.CopyTo(corners);
        var count = 4;
        for (var at = maskIndex; at >= 0 && count > 0; at = order.Mask(at).Outer)
        {
            var cut = order.Mask(at);
            for (var edge = 0; edge < DrawOrder.Cut.Edges; edge += 2)
            {
                count = Cut(corners, count, spare, cut.Edge(edge).Line, cut.FromWorld);
                count = Cut(spare, count, corners, cut.Edge(edge + 1).Line, cut.FromWorld);
            }
        }
        var needed = shape;
        if (shape?.Gaps is { } gaps && !TouchesAny(gaps, quad, shape.Object.ToWorld)) shape = null;
        Fade(page, corners[..count], maskIndex, 0, isFaded: false);
        shape = needed;
    }

    /// <summary>Adds a part of a quad. It is cut again where masks begin to fade it, so that the colours of its corners can do the fading.</summary>
    private void Fade(PicturePage page, Span<DrawVertex> corners, int mask, int edge, bool isFaded)
    {
        for (; mask >= 0; (mask, edge) = (order.Mask(mask).Outer, 0))
        {
            for (; edge < DrawOrder.Cut.Edges; edge++)
            {
                var (line, fade) = order.Mask(mask).Edge(edge);
                if (fade <= 0) continue;
                line.Z -= fade;
                Span<DrawVertex> part = stackalloc DrawVertex[MaxCorners];
                foreach (var side in (ReadOnlySpan<Vector4>)[line, -line])
                    Fade(page, part[..Cut(corners, corners.Length, part, side, order.Mask(mask).FromWorld)], mask, edge + 1, isFaded: true);
                return;
            }
        }
        if (isFaded)
        {
            foreach (ref var corner in corners)
                corner.Colour = Scaled(corner.Colour, ShareLeft(corner));
        }
        for (var i = 1; i + 1 < corners.Length; i += 2)
        {
            var target = Reserve(page);
            target[0] = corners[0];
            target[1] = corners[i];
            target[2] = corners[i + 1];
            target[3] = corners[Math.Min(i + 2, corners.Length - 1)];
        }
    }

    private float ShareLeft(in DrawVertex corner)
    {
        var share = 1f;
        for (var at = maskIndex; at >= 0; at = order.Mask(at).Outer)
        {
            for (var edge = 0; edge < DrawOrder.Cut.Edges; edge++)
            {
                if (order.Mask(at).Edge(edge) is (var line, > 0 and var fade))
                    share *= Math.Clamp(Side(corner, line, order.Mask(at).FromWorld) / fade, 0, 1);
            }
        }
        return share;
    }

    /// <summary>Multiplies all four bytes of a colour by a share, two at a time.</summary>
    private static uint Scaled(uint colour, float share)
    {
        var factor = (uint)MathF.Round(share * 256);
        return (colour & 0xFF00FF) * factor >> 8 & 0xFF00FF | (colour >> 8 & 0xFF00FF) * factor & 0xFF00FF00;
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
        {
            if (gaps[i].X < max.X && gaps[i].Right > min.X && gaps[i].Y < max.Y && gaps[i].Top > min.Y)
                return true;
        }
        return false;
    }

    /// <summary>
    /// Cuts a polygon along an edge, and keeps the part that lies inside, where <see cref="Side"/> is positive. Returns the number of its
    /// corners.
    /// </summary>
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

    /// <summary>How far a vertex lies inside an edge, in the units of the mask; negative outside.</summary>
    private static float Side(in DrawVertex vertex, Vector4 edge, in Matrix4x4 fromWorld)
    {
        var at = Vector3.Transform(vertex.Position, fromWorld);
        return at.X * edge.X + at.Y * edge.Y + edge.Z;
    }
}
