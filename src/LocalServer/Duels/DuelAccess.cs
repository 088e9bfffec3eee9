namespace GameLib.LocalServer;

/// <summary>How other subjects reach the duels of a world.</summary>
internal static class DuelAccess
{
    extension(World world)
    {
        public DuelQueue Duels => world.The<DuelQueue>();
    }
}
