namespace GameLib.LocalServer;

/// <summary>How other subjects reach the duels of a world.</summary>
internal static class DuelAccess
{
    extension(ServerWorld world)
    {
        public DuelQueue Duels => world.The<DuelQueue>();
    }
}
