namespace GameLib.Wire;

/// <summary>The kind of play; its high nibble is the <see cref="EPuzzlePlayCategory"/>.</summary>
public enum EPuzzlePlayType
{
    Normal = 17,
    License = 18,
    Event = 19,
    WorldBoss = 20,
    MasterChallenge = 21,
    PvP1_1 = 33,
    PvP3_3 = 34,
    BattleRoyal = 35,
}
