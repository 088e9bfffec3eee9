/*
 * Describes the messages for playing event stages, each a Req tied by FReq&lt;Ack&gt; to the Ack
 * nested beside it. EventStage lists the stages, and a stage's evNo then names it in
 * PuzzleEventGameBegin. The beginKey from that answer goes along when moves are bought and when
 * the game is cleared or abandoned, so the caller has to keep it until then.
 */
namespace GameLib.Wire;

/// <summary>Event stages, which cost tickets.</summary>
public static partial class FNetProtocol
{
    public static class EventStage
    {
        [Command("evTown/curr")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>Tickets.</summary>
            public int evt;

            public List<SEventStage> evStage = [];
        }
    }

    public static class BuyEventTicket
    {
        [Command("evTown/buyEvt")]
        public sealed record Req(int amt, int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int evt;
        }
    }

    public static class PuzzleEventGameBegin
    {
        [Command("evTown/begin")]
        public sealed record Req(int evNo) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Empty until the server's answer fills it; the later requests that take a beginKey
            /// also repeat evNo.
            /// </summary>
            public string beginKey = "";
        }
    }

    public static class PuzzleEventGameBuyMoves
    {
        [Command("evTown/buyMoves")]
        public sealed record Req(int evNo, string beginKey, int cnt, int price, int adv) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>Seconds, or moves, that are added.</summary>
            public int time, add;

            /// <summary>How many square, line, five-match and rainbow bombs the continue brings.</summary>
            public List<int> bomb = [];
        }
    }

    public static class PuzzleEventGameClear
    {
        [Command("evTown/clear")]
        public sealed record Req(int evNo, string beginKey, int usedMoves, int score) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int den, denM, denG, exp;
            public List<SObtain> obtains = [];
            public List<int> oneTime = [];
        }
    }

    public static class PuzzleEventGameFail
    {
        /// <summary>
        /// Carries neither evNo nor beginKey, unlike the clear and abandon requests, so nothing in
        /// its body says which game failed.
        /// </summary>
        [Command("evTown/fail")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// The names cnt, price and adv recur in PuzzleEventGameBuyMoves.Req, and add and bomb
            /// in its answer.
            /// </summary>
            public int cnt, price, add;
            public List<int> bomb = [];
            public int failExp, adv, sale;
        }
    }

    public static class PuzzleEventGameAbandon
    {
        [Command("evTown/abandon")]
        public sealed record Req(int evNo, string beginKey) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }
}
