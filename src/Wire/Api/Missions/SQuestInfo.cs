namespace GameLib.Wire;

/// <summary>How far the player is with the present quest.</summary>
public struct SQuestInfo
{
    public int qId;
    public int state;
}
