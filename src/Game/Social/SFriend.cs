namespace GameLib;

/// <summary>The player's friends, and other players to become some.</summary>
public sealed class SFriend
{
    private const int MostFriends = 50;

    /// <summary>The list that is shown.</summary>
    public List<long> SnList { get; private set; } = [];

    public List<long> friendSNs { get; set; } = [];

    public List<long> recomFriendSNs { get; set; } = [];

    public List<long> searchFriendSNs { get; set; } = [];

    /// <summary>How many friendships can still be ended today.</summary>
    public int unfollowCount { get; set; } = 10;

    /// <summary>When the list last changed, as far as the game knows; 0 before the first news.</summary>
    public long lastRenewalTs { get; set; }

    /// <summary>The open window is told through this.</summary>
    public Action? refreshFriend { get; set; }

    /// <summary>Chooses the shown list: "f" friends, "r" recommended players, "n" those of a name.</summary>
    public void SortOtherInfoForFlag(string _flag) => SnList = _flag switch
    {
        "f" => [.. friendSNs],
        "r" => [.. recomFriendSNs],
        "n" => [.. searchFriendSNs],
        _ => SnList,
    };

    public bool IsFriendFull() => friendSNs.Count >= MostFriends;

    public void AddFriendSN(long _sn)
    {
        if (!friendSNs.Contains(_sn)) friendSNs.Add(_sn);
        OtherInfo.instance.RefreshAddFriend(_sn);
        PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.FriendCount);
    }

    public void RemoveFriendSN(long _sn)
    {
        friendSNs.Remove(_sn);
        SortOtherInfoForFlag("f");
        refreshFriend?.Invoke();
    }

    /// <summary>Notes who got a present today.</summary>
    public void RefreshDailyPresentSend(List<long> _sns) => Refresh(_sns, OtherInfo.instance.RefreshDailyPresentSend);

    /// <summary>Notes who was asked to be a friend.</summary>
    public void RefreshFollowFriendSend(List<long> _sns) => Refresh(_sns, OtherInfo.instance.RefreshFollowFriendSend);

    private void Refresh(List<long> sns, Action<long> change)
    {
        sns.ForEach(change);
        refreshFriend?.Invoke();
    }
}
