namespace GameLib.LocalServer;

/// <summary>
/// Ways to choose whom a blow hits, with the numbers of the skills as values. The target is drawn from the better half of the candidates,
/// or all would hit the same player.
/// </summary>
internal enum BattleAim : byte
{
    Anybody,
    MostObstacles,
    FewestObstacles,

    /// <summary>The player who has put out the most others.</summary>
    First,
}
