namespace GameLib.Wire;

/// <summary>The kinds of match in a room of the server.</summary>
public enum ENetRoomType : sbyte
{
    None = 0,
    Duel_Ranking = 2,
    Duel_Friendly = 3,
    Duel_Npc = 4,
    BattleRoyal_Bot = 10,
    BattleRoyal = 11,
}
