namespace GameLib.Tutorial;

/// <summary>The entrances of a character before it speaks.</summary>
public enum EStoryState
{
    NOTHING = -1,
    EXIT = 0,
    LEFT = 1,
    RIGHT = 2,
    STAY = 3,
}
