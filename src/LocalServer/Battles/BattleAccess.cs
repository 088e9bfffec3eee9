namespace GameLib.LocalServer;

/// <summary>How other subjects reach the battles of a world.</summary>
internal static class BattleAccess
{
    extension(World world)
    {
        public BattleQueue Battles => world.The<BattleQueue>();
    }
}
