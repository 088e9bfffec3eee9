using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// Puts the shown children one after another, from left to right or from top to bottom. They keep their own sizes,
/// but those that grow share the room that is left.
/// </summary>
public sealed class StackLayout(bool isVertical) : ChildLayout, IContent
{
    private readonly int along = isVertical ? 1 : 0;
    private float spacing;
    private bool isStretched;

    public float Spacing
    {
        get => spacing;
        set => Set(ref spacing, value);
    }

    /// <summary>Whether each child fills the whole width of a column, or height of a row.</summary>
    public bool IsStretched
    {
        get => isStretched;
        set => Set(ref isStretched, value);
    }

    public float PreferredWidth => Padding.Left + Padding.Right + Extent(0);

    public float PreferredHeight => Padding.Top + Padding.Bottom + Extent(1);

    protected override void Arrange()
    {
        var area = Box.Area.Shrink(Padding);
        Stretch(area.Size);
        var share = Align.Share();
        var free = area.Size[along] - Extent(along);
        var x = area.X + free * share.X;
        var top = area.Top - free * (1 - share.Y);
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Taken(i) is not { } child) continue;
            var across = (area.Size - child.Size) * share + area.Min;
            if (isVertical) child.PlaceCorner(new Vector2(across.X, top - child.Height));
            else child.PlaceCorner(new Vector2(x, across.Y));
            x += child.Width + spacing;
            top -= child.Height + spacing;
        }
    }

    private void Stretch(Vector2 room)
    {
        float grow = 0, left = room[along] + spacing;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Taken(i) is not { } child) continue;
            grow += child.Grow;
            left -= spacing + (child.Grow > 0 ? 0 : child.Size[along]);
        }
        if (grow <= 0 && !isStretched) return;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Taken(i) is not { } child) continue;
            var size = child.Size;
            if (child.Grow > 0) size[along] = MathF.Max(0, left * child.Grow / grow);
            if (isStretched) size[1 - along] = room[1 - along];
            child.Size = size;
        }
    }

    /// <summary>The room that the children take on an axis.</summary>
    private float Extent(int axis)
    {
        float sum = -spacing, largest = 0;
        for (var i = 0; i < Object.Children.Count; i++)
        {
            if (Taken(i) is not { } child) continue;
            sum += child.Size[axis] + spacing;
            largest = MathF.Max(largest, child.Size[axis]);
        }
        return axis == along ? MathF.Max(0, sum) : largest;
    }
}
