namespace GameLib;

/// <summary>How a player of a battle stands.</summary>
public enum EBattleRoyalUserSlotState : sbyte
{
    Idle,
    Warning,
    Danger,
    Dead,
    Ko,
    Off,
}
