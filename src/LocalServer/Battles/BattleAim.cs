namespace GameLib.LocalServer;

/// <summary>Whom a blow seeks, as the skills are numbered. Of the half that is meant, chance takes one, or all would hit the same.</summary>
internal enum BattleAim : byte
{
    Anybody,
    MostObstacles,
    FewestObstacles,

    /// <summary>Who has put out the most.</summary>
    First,
}
