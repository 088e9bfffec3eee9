namespace GameLib.Tutorial;

/// <summary>How a character enters or leaves for a line.</summary>
public enum EStoryState
{
    NOTHING = -1,
    EXIT = 0,
    LEFT = 1,
    RIGHT = 2,
    STAY = 3,
}
