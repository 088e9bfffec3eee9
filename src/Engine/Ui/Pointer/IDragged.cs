using System.Numerics;

namespace GameLib.Engine;

/// <summary>Follows a finger that moves on after coming down on it, or on something below it in the tree.</summary>
public interface IDragged
{
    /// <summary>Whether a drag in this direction is meant for it; otherwise those above are asked.</summary>
    bool TakesDrag(Vector2 way) => true;

    void DragBegan(in Touch touch);

    void Dragged(in Touch touch);

    void DragEnded(in Touch touch);
}
