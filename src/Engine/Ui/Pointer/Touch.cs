using System.Numerics;

namespace GameLib.Engine;

/// <summary>A finger on the interface. Ask it for places in the space of any box.</summary>
public readonly record struct Touch(Vector2 Place, Vector2 Start, Vector2 Before)
{
    public Vector2 In(UiBox box) => box.ToLocal(Place);

    /// <summary>How far it moved since the frame before.</summary>
    public Vector2 MovedIn(UiBox box) => box.ToLocal(Place) - box.ToLocal(Before);

    /// <summary>How far it moved since it came down.</summary>
    public Vector2 DraggedIn(UiBox box) => box.ToLocal(Place) - box.ToLocal(Start);
}
