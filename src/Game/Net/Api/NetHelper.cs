namespace GameLib;

/// <summary>Requests that several screens share, with answers in the form that they need.</summary>
public static class NetHelper
{
    /// <summary>How many friendships can be ended in a day.</summary>
    private const int UnfollowsPerDay = 10;

    private static PlayerInfo Player => PlayerInfo.Instance;

    /// <param name="_chapter">0 for all.</param>
    /// <param name="_callback">Gets the chapters' records, or null without an answer, as wherever it takes a list.</param>
    public static void RequestPuzzleChapterInfo(int _chapter, Action<List<SChapters>?> _callback) =>
        ANetManager.GetPuzzleChapterInfo(_chapter, (_, chapters) => _callback(chapters));

    public static void RequestPuzzleRank(List<int> _stage_list, Action<List<SPuzzleStage>?> _callback) => ANetManager.PuzzleRank(_stage_list, _callback);

    /// <summary>Asks players to be friends; the callback only runs with those who were asked.</summary>
    public static void FollowFriend(List<long> snList, long lastTimestamp, Action<List<long>>? callback) =>
        ANetManager.FollowFriend(snList, lastTimestamp, (_, answer) =>
        {
            if (answer == null) return;
            Player.friend.RefreshFollowFriendSend(answer.followSn);
            callback?.Invoke(answer.followSn);
        });

    public static void FollowFriend(long sn, long lastTimestamp, Action<List<long>>? callback) => FollowFriend([sn], lastTimestamp, callback);

    /// <summary>The callback gets an empty record of a player whom the server doesn't know.</summary>
    public static void GetOtherInfo(long sn, Action<SOtherInfo> callback) =>
        GetOtherInfos([sn], others => callback(others is [var other, ..] ? other : new SOtherInfo()));

    public static void GetOtherInfos(List<long> snList, Action<List<SOtherInfo>?> callback) => ANetManager.GetOtherInfos(snList, callback);

    /// <summary>The callback only runs with an answer.</summary>
    public static void FindOtherPlayerSN(string flag, string nick, Action<List<long>> callback) => ANetManager.GetFriendInfo(flag, nick, (_, answer) =>
    {
        if (answer == null) return;
        callback(answer.friends);
        Player.friend.unfollowCount = UnfollowsPerDay - answer.unfollowCount;
    });

    /// <summary>The callback gets an empty record of a player whom the server doesn't know.</summary>
    public static void GetOtherDetailInfo(long sn, Action<SDetailInfo> callback) =>
        GetOtherDetailInfo([sn], details => callback(details?.Find(row => row.sn == sn)?.detail ?? new SDetailInfo()));

    public static void GetOtherDetailInfo(List<long> snList, Action<List<SOtherDetail>?> callback) => ANetManager.GetOtherDetailInfo(snList, callback);

    /// <summary>Sends today's present to friends. The callback runs when they have it.</summary>
    public static void SendFriendPresent(List<long> snList, Action? callback)
    {
        if (snList.Count == 0) return;
        ANetManager.SendFriendPresent(snList, (code, answer) =>
        {
            if (code != 0 || answer == null)
            {
                ReloadFriends();
                return;
            }
            Player.friend.RefreshDailyPresentSend(answer.bSendSn);
            callback?.Invoke();
        });
    }

    public static void UnfollowFriend(long sn) => ANetManager.UnFollowFriend(sn, code =>
    {
        if (code != 0)
        {
            ReloadFriends();
            return;
        }
        Player.friend.unfollowCount--;
        Player.friend.RemoveFriendSN(sn);
    });

    /// <summary>Notes a finished tutorial. For one that is noted already nobody is asked and nobody is called back.</summary>
    public static void TutorialSave(ETutorialNumbering number, Action? callback)
    {
        var state = Player.tutorial.state | (int)number;
        if (state == Player.tutorial.state) return;
        Player.tutorial = new STutorialState(state);
        if (number == ETutorialNumbering.TrainingReward) CommonModulesInstance.instance.firebaseEventTracking.FirebaseLogEvent(FirebaseEventTracking.Event.TutorialComplete);
        ANetManager.TutorialSave(state, () => callback?.Invoke());
    }

    /// <summary>Prepares the mail of a category for being shown, and fetches it when it may be out of date.</summary>
    /// <param name="viewStage">The category.</param>
    /// <param name="callback">Runs when it is there.</param>
    /// <param name="failed">Runs instead when the server refuses it.</param>
    public static void RequestInboxList(string viewStage, Action? callback, Action? failed = null)
    {
        if (!Player.isRequestInbox && !MenuRequestController.Instance.isInboxRequest)
        {
            Player.mail.SetMailInfoSort(viewStage);
            callback?.Invoke();
            return;
        }
        ANetManager.GetMailInfo(viewStage, (_, answer) =>
        {
            if (answer == null)
            {
                failed?.Invoke();
                return;
            }
            Player.isRequestInbox = false;
            Player.mail.mailInfo = answer.mails;
            Player.mail.SetMailInfoSort(viewStage);
            MenuRequestController.Instance.Request(ECONNET_API_TYPE.INBOX);
            callback?.Invoke();
        });
    }

    private static void ReloadFriends() => Player.SetFriendInfo("f", "", static () => World.Current.Find<CanvasMain>()?.UnloadMenu());
}
