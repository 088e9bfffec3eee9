namespace GameLib.Pvp;

/// <summary>The states of a player in a battle.</summary>
public enum EBattleRoyalUserSlotState : sbyte
{
    Idle,
    Warning,
    Danger,
    Dead,
    Ko,
    Off,
}
