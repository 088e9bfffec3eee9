using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The player's friends, recommended players and search results, as player numbers. Their records are in <see cref="OtherInfo"/>.</summary>
public sealed class SFriend
{
    /// <summary>The server's flags for the lists of players.</summary>
    public const string GAME_FRIEND_FLAG = FriendList.Friends, RECOM_FRIEND_FLAG = FriendList.Suggested, NICK_SEARCH_FRIEND_FLAG = FriendList.FoundByName;

    /// <summary>The list on display.</summary>
    private string flag = GAME_FRIEND_FLAG;

    /// <summary>Whether the list on display shows the results of a search by name.</summary>
    public bool IsSearch => flag == NICK_SEARCH_FRIEND_FLAG;

    /// <summary>The players on display. A change replaces the list, so that code that still reads the old one can go on.</summary>
    public List<long> SnList { get; private set; } = [];

    public List<long> friendSNs { get; set; } = [];

    public List<long> recomFriendSNs { get; set; } = [];

    /// <summary>All players that the last search found, including friends and the player.</summary>
    public List<long> foundSNs { get; set; } = [];

    public List<long> searchFriendSNs => foundSNs.FindAll(sn => !IsFriend(sn) && !PlayerInfo.Instance.IsMe(sn));

    public int unfollowCount { get; set; } = FNetProtocol.UnFollowFriend.MostADay;

    /// <summary>When the list last changed, in the server's time; 0 for never, null when that isn't known yet.</summary>
    public long? lastRenewalTs { get; set; }

    /// <summary>Set by the open window to be told of changes.</summary>
    public Action? refreshFriend { get; set; }

    public bool IsFriend(long _sn) => friendSNs.Contains(_sn);

    public bool IsFriendFull() => friendSNs.Count >= FNetProtocol.FollowFriend.MostFriends;

    /// <summary>Puts a list on display.</summary>
    public void SortOtherInfoForFlag(string _flag)
    {
        flag = _flag;
        Relist(_flag);
    }

    /// <summary>Shows what has changed in a list, if it is the one on display.</summary>
    public void Relist(string changed)
    {
        if (changed != flag) return;
        SnList = flag switch
        {
            GAME_FRIEND_FLAG => [.. friendSNs],
            RECOM_FRIEND_FLAG => recomFriendSNs.FindAll(sn => !IsFriend(sn)),
            NICK_SEARCH_FRIEND_FLAG => searchFriendSNs,
            _ => SnList,
        };
    }

    /// <summary>Lists the friends by grade (0), level (1), last visit (2) or name (3).</summary>
    public void SortFriendInfoForDropdown(int _drop_down, Action? _callback) => OtherInfo.instance.GetOtherInfo([.. friendSNs], friends =>
    {
        IEnumerable<SOtherInfo> sorted = _drop_down switch
        {
            0 => friends.OrderByDescending(static friend => friend.avatar.grade),
            1 => friends.OrderByDescending(static friend => friend.avatar.exp),
            // 0 means that the friend is online.
            2 => friends.OrderByDescending(static friend => friend.lastTs == 0 ? long.MaxValue : friend.lastTs),
            3 => friends.OrderBy(static friend => friend.avatar.nick, StringComparer.OrdinalIgnoreCase),
            _ => [],
        };
        // By now the player may look at another list.
        if (flag == GAME_FRIEND_FLAG) SnList = [.. sorted.Select(static friend => friend.sn)];
        _callback?.Invoke();
    });

    public void RequestPlayerFriendInfoPreloading(Action? _callback) => OtherInfo.instance.RequestPreloadOtherInfos(friendSNs, false, _callback);

    /// <summary>Finds players by name without changing the list on display.</summary>
    public void GetRequestOtherInfo(string _nick, Action<List<SOtherInfo>> _callback) =>
        NetHelper.FindOtherPlayerSN(NICK_SEARCH_FRIEND_FLAG, _nick, sns => OtherInfo.instance.GetOtherInfo([.. sns], _callback));

    /// <summary>Adds a friend, and removes the mail with the answered friend request.</summary>
    public void AddFriendSN(long _sn)
    {
        PlayerInfo.Instance.mail.RemoveMail(MailKind.Request, [_sn]);
        PlayerInfo.Instance.pages.Friends.Change(() =>
        {
            if (!friendSNs.Contains(_sn)) friendSNs.Add(_sn);
        });
        OtherInfo.instance.RefreshAddFriend(_sn);
        PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.FriendCount);
    }

    public void RemoveFriendSN(long _sn)
    {
        PlayerInfo.Instance.pages.Friends.Change(() => friendSNs.Remove(_sn));
        OtherInfo.instance.RefreshRemoveFriend(_sn);
        Relist(GAME_FRIEND_FLAG);
        refreshFriend?.Invoke();
    }

    /// <summary>Called when the friend list has been fetched again, because other players have accepted or declined a request, or ended a friendship.</summary>
    public void OthersHaveChangedIt()
    {
        // Players who have declined, or ended the friendship, can be asked again, so their records are outdated.
        OtherInfo.instance.Age(other => other.fType != 0 && !IsFriend(other.sn));
        PlayerInfo.Instance.quest.RefreshAdvanceQuestMission(EMissionType.FriendCount);
        refreshFriend?.Invoke();
    }

    /// <summary>Marks players as having got today's present.</summary>
    public void RefreshDailyPresentSend(List<long> _sns) => Refresh(_sns, OtherInfo.instance.RefreshDailyPresentSend);

    /// <summary>Marks players as having got a friend request.</summary>
    public void RefreshFollowFriendSend(List<long> _sns) => Refresh(_sns, OtherInfo.instance.RefreshFollowFriendSend);

    private void Refresh(List<long> sns, Action<long> change)
    {
        sns.ForEach(change);
        refreshFriend?.Invoke();
    }
}
