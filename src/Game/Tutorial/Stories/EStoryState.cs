namespace GameLib;

/// <summary>What a character does before speaking.</summary>
public enum EStoryState
{
    NOTHING = -1,
    EXIT = 0,
    LEFT = 1,
    RIGHT = 2,
    STAY = 3,
}
