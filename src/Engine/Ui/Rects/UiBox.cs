using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// A rectangle that hangs between two anchors of its parent's rectangle, y upwards. The object's position is that of
/// the rectangle's pivot. When the parent's size changes, the object moves on by as much as its anchor point does,
/// so whatever else moves the object is never undone.
/// </summary>
public sealed class UiBox : Component, IUi
{
    private static readonly Vector2 middle = new(0.5f);

    private Vector2 anchorMin = middle, anchorMax = middle, pivot = middle;
    private Vector2 size, sizeDelta;
    private Vector2 anchorPoint;

    UiBox IUi.Box => this;

    /// <summary>The rectangle of the object above, which the anchors refer to.</summary>
    public UiBox? Parent { get; private set; }

    /// <summary>Where the lower left corner is tied to the parent, as a share of the parent's size.</summary>
    public Vector2 AnchorMin
    {
        get => anchorMin;
        set
        {
            anchorMin = value;
            Refresh();
        }
    }

    public Vector2 AnchorMax
    {
        get => anchorMax;
        set
        {
            anchorMax = value;
            Refresh();
        }
    }

    /// <summary>The point of the rectangle that sits at the object's position, and about which it turns and grows.</summary>
    public Vector2 Pivot
    {
        get => pivot;
        set
        {
            if (pivot == value) return;
            pivot = value;
            Refresh();
            RefreshChildren();
        }
    }

    /// <summary>How much larger the rectangle is than the space between its anchors.</summary>
    public Vector2 SizeDelta
    {
        get => sizeDelta;
        set
        {
            if (sizeDelta == value) return;
            sizeDelta = value;
            Refresh();
        }
    }

    /// <summary>The way from the anchor point to the pivot.</summary>
    public Vector2 Offset
    {
        get => new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - anchorPoint;
        set => Object.LocalPosition = new Vector3(anchorPoint + value, Object.LocalPosition.Z);
    }

    public Vector2 Size
    {
        get => size;
        set => SizeDelta += value - size;
    }

    public float Width
    {
        get => Size.X;
        set => Size = Size with { X = value };
    }

    public float Height
    {
        get => Size.Y;
        set => Size = Size with { Y = value };
    }

    /// <summary>The rectangle in the object's own space, where the pivot is zero.</summary>
    public Rect Area => Rect.Around(size, pivot);

    /// <summary>In a row or column: its share of the room that is left over; 0 keeps its own size.</summary>
    public float Grow { get; set; }

    /// <summary>Layouts leave it alone.</summary>
    public bool IsFree { get; set; }

    /// <summary>Ties the rectangle to one place of its parent, pivot included.</summary>
    public void Tie(Vector2 anchor, Vector2 offset) => Tie(anchor, anchor, anchor, offset, Size);

    /// <summary>Spans the rectangle between two anchors with these margins.</summary>
    public void Span(Vector2 min, Vector2 max, Margins margins)
    {
        var shift = new Vector2(margins.Left - margins.Right, margins.Bottom - margins.Top) / 2;
        var delta = -new Vector2(margins.Left + margins.Right, margins.Bottom + margins.Top);
        var between = (max - min) * (Parent?.Size ?? default);
        Tie(min, max, middle, shift, between + delta);
    }

    /// <summary>Brings all layouts here and below up to date at once, in place of at the end of the frame.</summary>
    public void Relayout() => World.Single<Layouts>().Settle(this);

    /// <summary>Puts the lower left corner at a point of the parent's own space.</summary>
    internal void PlaceCorner(Vector2 at) =>
        Object.LocalPosition = new Vector3(at + pivot * size, Object.LocalPosition.Z);

    /// <summary>Sets the pivot without moving the rectangle.</summary>
    public void MovePivot(Vector2 to)
    {
        var way = new Vector3((to - pivot) * size, 0) * Object.LocalScale;
        var place = Object.LocalPosition + Vector3.Transform(way, Object.LocalTurn);
        Pivot = to;
        Object.LocalPosition = place;
    }

    /// <summary>Whether a point of the world, seen along the view axis, lies in the rectangle.</summary>
    public bool Contains(Vector2 worldPoint) => Area.Contains(ToLocal(worldPoint));

    public Vector2 ToLocal(Vector2 worldPoint)
    {
        var local = Object.ToLocal(new Vector3(worldPoint, Object.ToWorld.Translation.Z));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>Tells the layouts on this object that its contents need another look.</summary>
    internal void InvalidateLayouts()
    {
        var parts = Object.Components;
        for (var i = 0; i < parts.Count; i++) (parts[i] as Layout)?.Invalidate();
    }

    protected override void OnAttach()
    {
        Parent = Object.Parent?.Get<UiBox>();
        Refresh(true);
        RefreshChildren(true);
    }

    protected internal override void OnParentChanged(bool keptWorldPlace)
    {
        Parent = Object.Parent?.Get<UiBox>();
        Refresh(keptWorldPlace);
    }

    private void Tie(Vector2 min, Vector2 max, Vector2 newPivot, Vector2 offset, Vector2 newSize)
    {
        (anchorMin, anchorMax) = (min, max);
        var isPivotMoved = pivot != newPivot;
        pivot = newPivot;
        sizeDelta = newSize - (max - min) * (Parent?.size ?? default);
        Refresh();
        if (isPivotMoved) RefreshChildren();
        Offset = offset;
    }

    /// <summary>Derives size and anchor point anew.</summary>
    private void Refresh(bool isPlaceKept = false)
    {
        if (Object == null) return;
        var around = Parent?.Area ?? default;
        var point = around.Min + around.Size * (anchorMin + (anchorMax - anchorMin) * pivot);
        if (point != anchorPoint)
        {
            if (!isPlaceKept) Object.LocalPosition += new Vector3(point - anchorPoint, 0);
            anchorPoint = point;
        }
        var newSize = sizeDelta + (anchorMax - anchorMin) * around.Size;
        if (newSize == size) return;
        size = newSize;
        RefreshChildren();
        var parts = Object.Components;
        for (var i = 0; i < parts.Count; i++) (parts[i] as IResized)?.Resized();
        Parent?.InvalidateLayouts();
    }

    private void RefreshChildren(bool isAdopting = false)
    {
        var children = Object.Children;
        for (var i = 0; i < children.Count; i++)
        {
            if (children[i].Get<UiBox>() is not { } child) continue;
            if (isAdopting) child.Parent = this;
            child.Refresh(isAdopting);
        }
    }
}
