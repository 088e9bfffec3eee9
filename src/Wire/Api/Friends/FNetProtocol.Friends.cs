namespace GameLib.Wire;

/// <summary>Friends and the plaza.</summary>
public static partial class FNetProtocol
{
    /// <summary>Players by flag: "f" friends, "F" friends who are here, "r" recommended ones, "n" those of a name.</summary>
    public static class GetFriendInfo
    {
        [Command("friend/list")]
        public sealed record Req(string flag, string nick) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<long> friends = [];

            /// <summary>How many friendships were ended today.</summary>
            public int unfollowCount;
        }
    }

    public static class FollowFriend
    {
        [Command("friend/follow")]
        public sealed record Req(List<long> snList, long lastSendTs) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<long> followSn = [];
        }
    }

    public static class UnFollowFriend
    {
        [Command("friend/unfollow")]
        public sealed record Req(long sn) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class SendPresent
    {
        [Command("friend/bSend")]
        public sealed record Req(List<long> snList) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<long> bSendSn = [];
        }
    }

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
