namespace GameLib.Player;

/// <summary>The events that cause a desktop message.</summary>
public enum ELocalNotificationType
{
    HeartFull,
    BpAssemblyComplete_1st,
    BpAssemblyComplete_2nd,
    BpAssemblyComplete_3rd,
    BattleRoyal,
}
