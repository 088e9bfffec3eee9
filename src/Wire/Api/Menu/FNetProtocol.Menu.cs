namespace GameLib.Wire;

/// <summary>Attendance, the badges of the menu, coupons, prices and the billboard.</summary>
public static partial class FNetProtocol
{
    public static class Attendance
    {
        [Command("opt/attend")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The day reached.</summary>
            public int day;

            public List<SObtain> obtains = [];
        }
    }

    /// <summary>The badges of the menu. A 1 stands for something new.</summary>
    public static class Bedges
    {
        [Command("opt/badges")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>1 while today's attendance is still to be stamped.</summary>
            public int a;

            /// <summary>1 when there is mail with gifts.</summary>
            public int g;

            /// <summary>1 when there is mail with hearts.</summary>
            public int h;

            /// <summary>1 when there are friend requests.</summary>
            public int f;

            /// <summary>The tailor: -1 nothing, 0 done, else when it will be.</summary>
            public int t;

            /// <summary>The progress of all missions taken together.</summary>
            public int q;

            /// <summary>How many rewards of time missions are waiting.</summary>
            public int tms;

            /// <summary>When the list of friends last changed.</summary>
            public long fLast;

            public int rank;

            /// <summary>The version of the ranking shop.</summary>
            public int scShop;

            /// <summary>The version of the prices.</summary>
            public string priceV = "";

            /// <summary>When the plaza's vendor leaves.</summary>
            public long vg;

            public SSchedule brSchedule;
            public int dms;
            public int day;
            public SSchedule bossSchedule;
            public int bossReward;

            /// <summary>The number of the game's last stage when the player mastered them all.</summary>
            public int stageMaster;
        }
    }

    public static class InputCoupon
    {
        [Command("opt/coupon")]
        public sealed record Req(string couponNum) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class GetPriceInfo
    {
        [Command("opt/meta")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SPriceInfo> price = [];
            public List<SSaleTagInfo> clothSaleTags = [];

            /// <summary>How many parts there are for men and for women.</summary>
            public SCollectionPartsCount partsCntM, partsCntF;
        }
    }

    public static class TakeGmGift
    {
        [Command("opt/takeGift")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class PostDisplayText
    {
        public const int LongestText = 60;

        [Command("billboard/enrol")]
        public sealed record Req(byte color, string text, int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int queueOrder;
        }
    }
}
