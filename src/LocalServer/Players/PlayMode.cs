namespace GameLib.LocalServer;

/// <summary>The kinds of play that a begin key opens, by the numbers that travel.</summary>
internal enum PlayMode
{
    Stage = 1,
    License = 2,
    EventTower = 3,
    WorldBoss = 4,
    MasterChallenge = 5,
}
