namespace GameLib;

/// <summary>What a player who is elsewhere is told.</summary>
public enum ELocalNotificationType
{
    HeartFull,
    BpAssemblyComplete_1st,
    BpAssemblyComplete_2nd,
    BpAssemblyComplete_3rd,
    BattleRoyal,
}
