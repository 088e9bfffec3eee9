namespace GameLib.Puzzle;

public enum EPuzzleMissionType
{
    None = -1,
    BlockRemoval = 0,
    /// <summary>A score battle, won on the stage's star scores.</summary>
    NpcBattle = 1,
}
