namespace GameLib.Net;

/// <summary>The pages of the chat.</summary>
public enum EChatChannelType
{
    General,
    Duel,
    BattleRoyal,
    GameRoom,
}
