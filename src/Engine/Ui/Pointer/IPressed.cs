namespace GameLib.Engine;

/// <summary>Answers a finger that comes down on it, or on something below it in the tree.</summary>
public interface IPressed
{
    void Pressed(in Touch touch);

    /// <param name="touch">Where it ended.</param>
    /// <param name="isClick">False when the finger left, or began to drag something else.</param>
    void Released(in Touch touch, bool isClick);
}
