namespace GameLib.LocalServer;

/// <summary>How other subjects reach the chat of a world.</summary>
internal static class ChatAccess
{
    extension(ServerWorld world)
    {
        public ChatServer Chat => world.The<ChatServer>();

        public ResidentChat Talk => world.The<ResidentChat>();

        public bool IsHere(long player) => world.Chat.Find(player) != null || world.Presence.IsHere(player, world.Clock.GetUtcNow().ToUnixTimeSeconds());
    }

    /// <summary>Lets the chat know the player's new name or grade.</summary>
    public static void Introduce(this Call call)
    {
        var (player, look) = (call.Player, call.Avatar(call.Player));
        call.Kept += () => call.World.Chat.Find(player)?.Introduce(look.nick, look.grade);
    }
}
