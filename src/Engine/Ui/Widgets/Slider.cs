/*
 * Turns presses and drags along a track into a number from Min to Max. Touches reach Follow, which
 * maps the pointer's place across the box to a value. The Value setter snaps and clamps it and
 * stores it in a reactive property, which notifies subscribers before Refresh moves the bar and
 * handle.
 */
using System.Numerics;
using R3;

namespace GameLib.Engine;

/// <summary>A value set by dragging along a track.</summary>
public sealed class Slider : UiPart, IPressed, IDragged
{
    private readonly ReactiveProperty<float> value = new();

    /// <summary>Covers the track up to the value; a child of the slider.</summary>
    public UiBox? Bar
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    /// <summary>Sits at the value; a child of the slider.</summary>
    public UiBox? Handle
    {
        get;
        set
        {
            field = value;
            Refresh();
        }
    }

    public float Min { get; set; }

    public float Max { get; set; } = 1;

    /// <summary>Values snap to multiples of this above <see cref="Min"/>; 0 for any.</summary>
    public float Step { get; set; }

    public bool IsInteractable { get; set; } = true;

    public float Value
    {
        get => value.Value;
        set
        {
            // With Min 0, Max 7 and Step 4, 6.5 snaps to 8, which the clamp then cuts to 7, off
            // the step.
            if (Step > 0) value = Min + MathF.Round((value - Min) / Step) * Step;
            // The inner maximum keeps Clamp from throwing while Max is below Min.
            this.value.Value = Math.Clamp(value, Min, MathF.Max(Min, Max));
            Refresh();
        }
    }

    public Slider OnChange(Action<float> action)
    {
        // A new subscriber is handed the current value at once; skipping it leaves only later
        // changes.
        value.Skip(1).Subscribe(action);
        return this;
    }

    void IPressed.Pressed(in Touch touch) => Follow(touch);

    void IPressed.Released(in Touch touch, bool isClick) { }

    bool IDragged.TakesDrag(Vector2 way) => MathF.Abs(way.X) >= MathF.Abs(way.Y);

    void IDragged.DragBegan(in Touch touch) => Follow(touch);

    void IDragged.Dragged(in Touch touch) => Follow(touch);

    void IDragged.DragEnded(in Touch touch) { }

    protected override void Build()
    {
        Own(value);
        Refresh();
    }

    private void Follow(in Touch touch)
    {
        if (!IsInteractable || Box.Width <= 0) return;
        var share = (touch.In(Box).X - Box.Area.X) / Box.Width;
        Value = Min + Math.Clamp(share, 0, 1) * (Max - Min);
    }

    private void Refresh()
    {
        // An empty range gives 0 rather than a division by zero.
        var share = Max > Min ? (Value - Min) / (Max - Min) : 0;
        if (Bar != null) Bar.AnchorMax = Bar.AnchorMax with { X = share };
        if (Handle == null) return;
        Handle.AnchorMin = Handle.AnchorMin with { X = share };
        Handle.AnchorMax = Handle.AnchorMax with { X = share };
    }
}
