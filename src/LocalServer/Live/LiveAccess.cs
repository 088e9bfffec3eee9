namespace GameLib.LocalServer;

/// <summary>How other subjects reach the parties and matches of a world.</summary>
internal static class LiveAccess
{
    extension(ServerWorld world)
    {
        public LiveRooms Live => world.The<LiveRooms>();
    }
}
