namespace GameLib;

/// <summary>The player's friends.</summary>
public sealed class SFriend
{
    public List<long> friendSNs { get; set; } = [];

    /// <summary>How many friendships can still be ended today.</summary>
    public int unfollowCount { get; set; } = 10;

    public void RemoveFriendSN(long _sn) => friendSNs.Remove(_sn);

    /// <summary>Notes who got a present today.</summary>
    public void RefreshDailyPresentSend(List<long> _sns) { }

    /// <summary>Notes who was asked to be a friend.</summary>
    public void RefreshFollowFriendSend(List<long> _sns) { }
}
