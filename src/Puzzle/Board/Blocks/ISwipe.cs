namespace GameLib.Puzzle;

/// <summary>May be swiped by the player.</summary>
public interface ISwipe
{
    bool IsSwipeEnabled();
}
