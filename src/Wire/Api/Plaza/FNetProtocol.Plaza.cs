namespace GameLib.Wire;

/// <summary>The street, its hearts and its vendor.</summary>
public static partial class FNetProtocol
{
    public static class GetStreetPlayers
    {
        [Command("street/fList")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SStreet> street = [];
        }
    }

    public static class GetHeartInfo
    {
        [Command("street/hInfo")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>The collected hearts, and when the next can be taken.</summary>
            public int pt;

            public long waitUntil;
        }
    }

    public static class StreetHeartReq
    {
        [Command("street/hReq")]
        public sealed record Req(long friendSn) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int pt;
            public long waitUntil;
        }
    }

    public static class HeartPointTrade
    {
        /// <summary>The points of a full gauge, which one trade takes.</summary>
        public const int Points = 100;

        [Command("street/hObtain")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int pt;
            public long waitUntil;
            public List<SObtain> obtains = [];
        }
    }

    public static class StreetAdvHeart
    {
        [Command("street/advHeart")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public int pt;
            public long waitUntil;
        }
    }

    /// <summary>The vendor's offer; with 1 a new offer, for a price.</summary>
    public static class VendorProductInfo
    {
        [Command("street/vgProd")]
        public sealed record Req(int refresh) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>When the vendor leaves.</summary>
            public long until;

            public int bpId;

            /// <summary>The price in rubies.</summary>
            public int aToken;

            public int sold;

            /// <summary>The price of a new offer, in den.</summary>
            public int refreshCost;
        }
    }

    public static class BuyVendorProduct
    {
        [Command("street/vgBuy")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }
}
