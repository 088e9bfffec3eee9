namespace GameLib.Wire;

/// <summary>The kinds of path that a season has.</summary>
public enum ESeasonPathType
{
    BattleRoyal = 1,
}
