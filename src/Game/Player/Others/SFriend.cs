namespace GameLib;

/// <summary>The player's friends, and other players to become some. Who they are is known to <see cref="OtherInfo"/>.</summary>
public sealed class SFriend
{
    /// <summary>The lists that the server has, by the flags that it knows them by.</summary>
    public const string GAME_FRIEND_FLAG = "f", RECOM_FRIEND_FLAG = "r", NICK_SEARCH_FRIEND_FLAG = "n";

    public const int MostFriends = 50;

    /// <summary>The list that is shown. It stays as it is until the next sorting.</summary>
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

    public bool IsFriend(long _sn) => friendSNs.Contains(_sn);

    public bool IsFriendFull() => friendSNs.Count >= MostFriends;

    /// <summary>Chooses the shown list.</summary>
    public void SortOtherInfoForFlag(string _flag) => SnList = _flag switch
    {
        GAME_FRIEND_FLAG => [.. friendSNs],
        RECOM_FRIEND_FLAG => [.. recomFriendSNs],
        NICK_SEARCH_FRIEND_FLAG => [.. searchFriendSNs],
        _ => SnList,
    };

    /// <summary>Shows the friends in an order: by grade, by level, by when they were here last, or by name.</summary>
    public void SortFriendInfoForDropdown(int _drop_down, Action? _callback) => OtherInfo.instance.GetOtherInfo([.. friendSNs], friends =>
    {
        IEnumerable<SOtherInfo> sorted = _drop_down switch
        {
            0 => friends.OrderByDescending(static friend => friend.avatar.grade),
            1 => friends.OrderByDescending(static friend => friend.avatar.exp),
            // 0 stands for who is here now.
            2 => friends.OrderByDescending(static friend => friend.lastTs == 0 ? long.MaxValue : friend.lastTs),
            3 => friends.OrderBy(static friend => friend.avatar.nick, StringComparer.OrdinalIgnoreCase),
            _ => [],
        };
        SnList = [.. sorted.Select(static friend => friend.sn)];
        _callback?.Invoke();
    });

    public void RequestPlayerFriendInfoPreloading(Action? _callback) => OtherInfo.instance.RequestPreloadOtherInfos(friendSNs, false, _callback);

    /// <summary>Finds players by name, whatever the open list shows.</summary>
    public void GetRequestOtherInfo(string _nick, Action<List<SOtherInfo>> _callback) =>
        NetHelper.FindOtherPlayerSN(NICK_SEARCH_FRIEND_FLAG, _nick, sns => OtherInfo.instance.GetOtherInfo([.. sns], _callback));

    public void AddFriendSN(long _sn)
    {
        if (!friendSNs.Contains(_sn)) friendSNs.Add(_sn);
        OtherInfo.instance.RefreshAddFriend(_sn);
        PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.FriendCount);
    }

    public void RemoveFriendSN(long _sn)
    {
        if (!friendSNs.Remove(_sn)) return;
        SortOtherInfoForFlag(GAME_FRIEND_FLAG);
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
