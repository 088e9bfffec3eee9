namespace GameLib.Wire;

/// <summary>The player's friends.</summary>
public static partial class FNetProtocol
{
    /// <summary>Asks for one of the lists in <see cref="FriendList"/>.</summary>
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
        public const int MostFriends = 50;

        [Command("friend/follow")]
        public sealed record Req(List<long> snList, long lastSendTs) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<long> followSn = [];
        }
    }

    public static class UnFollowFriend
    {
        /// <summary>How many friendships a player can end in a day.</summary>
        public const int MostADay = 10;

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
}
