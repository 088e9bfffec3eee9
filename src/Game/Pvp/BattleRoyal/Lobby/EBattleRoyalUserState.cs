namespace GameLib;

/// <summary>What goes on at a seat of a party.</summary>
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
