namespace GameLib.LocalServer;

/// <summary>
/// Whom a blow hits; the values are the skills' numbers. One of the half that matches best is drawn by chance, or all
/// would hit the same player.
/// </summary>
internal enum BattleAim : byte
{
    Anybody,
    MostObstacles,
    FewestObstacles,

    /// <summary>The player who has put out the most others.</summary>
    First,
}
