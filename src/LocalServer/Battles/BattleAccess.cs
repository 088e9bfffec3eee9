namespace GameLib.LocalServer;

/// <summary>How other subjects reach the battles of a world.</summary>
internal static class BattleAccess
{
    extension(ServerWorld world)
    {
        public BattleQueue Battles => world.The<BattleQueue>();
    }
}
