namespace GameLib.Tutorial;

/// <summary>The places where a character of a story enters.</summary>
public enum EStoryDirection
{
    LEFT_A = 0,
    LEFT_B = 1,
    RIGHT_A = 2,
    RIGHT_B = 3,
    ERROR = 99,
}
