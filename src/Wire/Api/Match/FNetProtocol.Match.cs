namespace GameLib.Wire;

/// <summary>The addresses of the chat, room and duel servers, as "host:port".</summary>
public static partial class FNetProtocol
{
    public static class GetChatServerInfo
    {
        [Command("match/chat")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string addr = "";
        }
    }

    public static class GetGameRoomServer
    {
        [Command("match/room")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public string addr = "";
        }
    }

    /// <summary>Opens a duel of a kind, see <see cref="ENetRoomType"/>, and answers with the address where it is played.</summary>
    public static class GetMatchDuelServer
    {
        [Command("match/duel")]
        public sealed record Req(byte DuelType) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public long DuelNo;
            public string Addr = "";
        }
    }

    /// <summary>Joins the queue for ranked duels with 1, leaves it with 0.</summary>
    public static class DuelQueueRegist
    {
        [Command("match/duelRank")]
        public sealed record Req(sbyte reg) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class GetOneVsOneRecord
    {
        [Command("pvp/duelRecord")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int win, lose;
        }
    }
}
