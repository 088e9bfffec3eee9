using System.Numerics;

namespace GameLib.Engine;

/// <summary>
/// A rectangle that hangs between two anchors of its parent's rectangle, y upwards. The object's position is that of the rectangle's pivot.
/// When the parent's size changes, the object isn't placed anew, but shifted as far as its anchored place has moved, so whatever else moves
/// the object is never undone.
/// </summary>
public sealed class UiBox : Component, IUi
{
    private static readonly Vector2 middle = new(0.5f);

    private Vector2 anchorMin = middle, anchorMax = middle, hold = middle, pivot = middle;
    private Vector2 size, sizeDelta;

    /// <summary>The object's position at an offset of zero.</summary>
    private Vector2 home;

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

    /// <summary>The point of the rectangle that is tied to the anchors, and stays where it is when the size changes.</summary>
    public Vector2 Hold
    {
        get => hold;
        set
        {
            hold = value;
            Refresh();
        }
    }

    /// <summary>
    /// The point at the object's position, about which the rectangle turns and scales. Moving it leaves the rectangle
    /// where it is.
    /// </summary>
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

    /// <summary>The way from the anchors to the point that they hold.</summary>
    public Vector2 Offset
    {
        get => new Vector2(Object.LocalPosition.X, Object.LocalPosition.Y) - home;
        set => Object.LocalPosition = new Vector3(home + value, Object.LocalPosition.Z);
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

    /// <summary>Whether layouts leave the box alone.</summary>
    public bool IsFree { get; set; }

    /// <summary>Ties a corner, edge or the center to the same place of the parent.</summary>
    public void Tie(Vector2 place, Vector2 offset) => Tie(place, place, place, offset, size);

    /// <summary>Spans the rectangle between two anchors with these margins.</summary>
    public void Span(Vector2 min, Vector2 max, Margins margins)
    {
        var shift = new Vector2(margins.Left - margins.Right, margins.Bottom - margins.Top) / 2;
        var delta = -new Vector2(margins.Left + margins.Right, margins.Bottom + margins.Top);
        Tie(min, max, middle, shift, (max - min) * (Parent?.size ?? default) + delta);
    }

    /// <summary>Updates all layouts here and below now instead of at the end of the frame.</summary>
    public void Relayout() => World.Single<Layouts>().Settle(this);

    /// <summary>Puts the lower left corner at a point of the parent's own space.</summary>
    internal void PlaceCorner(Vector2 at) =>
        Object.LocalPosition = new Vector3(at + pivot * size, Object.LocalPosition.Z);

    public Vector2 ToLocal(Vector2 worldPoint)
    {
        var local = Object.ToLocal(new Vector3(worldPoint, Object.ToWorld.Translation.Z));
        return new Vector2(local.X, local.Y);
    }

    /// <summary>Has the layouts on this object measure their contents again.</summary>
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

    private void Tie(Vector2 min, Vector2 max, Vector2 newHold, Vector2 offset, Vector2 newSize)
    {
        (anchorMin, anchorMax, hold) = (min, max, newHold);
        sizeDelta = newSize - (max - min) * (Parent?.size ?? default);
        Refresh();
        Offset = offset;
    }

    private void Refresh(bool isPlaceKept = false)
    {
        if (Object == null) return;
        var around = Parent?.Area ?? default;
        var newSize = sizeDelta + (anchorMax - anchorMin) * around.Size;
        var newHome = around.Min + around.Size * (anchorMin + (anchorMax - anchorMin) * hold) + (pivot - hold) * newSize;
        if (newHome != home)
        {
            if (!isPlaceKept) Object.LocalPosition += new Vector3(newHome - home, 0);
            home = newHome;
        }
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
