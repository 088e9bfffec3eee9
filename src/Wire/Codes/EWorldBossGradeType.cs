namespace GameLib.Wire;

/// <summary>How well a player fought the world's boss.</summary>
public enum EWorldBossGradeType
{
    Legend,
    SuperMaster,
    Master,
    Average,
    Novice,
    Bad,
}
