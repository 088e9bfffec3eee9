namespace GameLib.LocalServer;

/// <summary>The kinds of play, by the numbers that the database stores and requests use.</summary>
internal enum PlayMode
{
    Stage = 1,
    License = 2,
    EventTower = 3,
    WorldBoss = 4,
    MasterChallenge = 5,
}
