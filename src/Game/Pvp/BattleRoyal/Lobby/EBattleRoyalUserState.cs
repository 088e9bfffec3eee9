namespace GameLib.Pvp;

/// <summary>The states of a seat in a party.</summary>
public enum EBattleRoyalUserState
{
    None,
    Empty,
    Inviting,
    Idle,
    Ready,
    Matching,
    Playing,
}
