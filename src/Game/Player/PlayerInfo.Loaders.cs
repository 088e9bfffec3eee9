/*
 * Requests the player's records and stores each answer through the matching page in pages, where
 * there is one. Take is given two steps, one that stores the answer and one that requests the page
 * again. Wardrobe and quest each need two answers, which OnLastCall joins into one callback.
 */
using GameLib.Net;

namespace GameLib.Player;

/// <summary>Requests that fill the player's records. Each calls back once its answer is stored.</summary>
public sealed partial class PlayerInfo
{
    /// <summary>
    /// Copies the current levels into the old ones, so the level the player arrives with counts as
    /// already celebrated.
    /// </summary>
    public void SetUserInfo(Action? callback) => ANetManager.GetPlayerInfo(() =>
    {
        (playerOldLv, playerOldFashionLv) = (playerLv, playerFashionLv);
        callback?.Invoke();
    });

    /// <summary>Fetches the whole chapter map.</summary>
    public static void SetPuzzleInfo(Action? callback) => Instance.puzzle.RefreshRequestChapterInfo(0, callback);

    public void SetWardrobeInfo(Action? callback)
    {
        // The two answers may come in either order; the second one to call both runs callback.
        var both = OnLastCall(2, callback);
        FetchClothes(both);
        FetchDances(both);
    }

    private void FetchClothes(Action callback) => ANetManager.GetParts(answer =>
    {
        // Without an answer nothing is stored or counted, so callback of SetWardrobeInfo doesn't
        // run.
        if (answer == null) return;
        // The repeated request gets an empty callback because this one is already counted below;
        // counting it twice could pass for the answer about dances.
        pages.Clothes.Take(() => inventory.SetClothes([.. answer.owns], answer.rents), () => FetchClothes(static () => { }));
        callback();
    });

    private void FetchDances(Action callback) => ANetManager.GetMotion(owned =>
    {
        if (owned == null) return;
        pages.Dances.Take(() => inventory.motions = owned, () => FetchDances(static () => { }));
        callback();
    });

    public void SetQuestInfo(Action? callback)
    {
        var both = OnLastCall(2, callback);
        FetchBooties(both);
        FetchQuest(both);
    }

    private void FetchBooties(Action callback) => ANetManager.GetBootyInfo(states =>
    {
        pages.Booties.Take(() => quest.bootyStates = states, () => FetchBooties(static () => { }));
        callback();
    });

    private void FetchQuest(Action callback) => ANetManager.GetQuestInfo((_, answer) =>
    {
        if (answer == null) return;
        pages.Quest.Take(() => (quest.questInfo, quest.questMissionInfos) = (answer.quest, SQuest.ByWhatIsLeft(answer.ms)), () => FetchQuest(static () => { }));
        callback();
    });

    public void SetFriendInfo(string flag, string nick, Action? callback) => NetHelper.FindOtherPlayerSN(flag, nick, sns =>
    {
        switch (flag)
        {
            case SFriend.GAME_FRIEND_FLAG:
                pages.Friends.Take(() =>
                {
                    // Players who have accepted a friend request meanwhile are friends now, but their records don't say so yet.
                    foreach (var accepted in sns.Except(friend.friendSNs)) OtherInfo.instance.RefreshAddFriend(accepted);
                    // Must follow the loop, which compares with the old list: if 1 and 2 were
                    // friends and 1, 2 and 3 arrive, only 3 is refreshed.
                    friend.friendSNs = [.. sns];
                }, () => SetFriendInfo(flag, "", friend.OthersHaveChangedIt));
                break;
            case SFriend.RECOM_FRIEND_FLAG:
                friend.recomFriendSNs = [.. sns];
                // Lowered once recommendations have arrived; Initialized raises it again for the
                // next player.
                isRecomFriendRefresh = false;
                break;
            case SFriend.NICK_SEARCH_FRIEND_FLAG: friend.foundSNs = [.. sns]; break;
        }
        friend.Relist(flag);
        // The preloading receives callback, so it isn't run here directly.
        OtherInfo.instance.RequestPreloadOtherInfos(sns, false, callback);
    });

    public void SetTimeQuest(Action? callback) => ANetManager.GetTimeMission((_, sets) =>
    {
        // The repeat passes null since callback runs below in any case.
        pages.Timed.Take(() => timeQuest.Take(sets), () => SetTimeQuest(null));
        callback?.Invoke();
    });

    public void SetDailyMission(Action? callback) => dailyQuest.SetDailyMission(callback);

    public void SetCollection(Action? callback) => collection.SetCollection(callback);

    public void SetSeasonPath(Action? callback) => seasonPath.SetSeasonPathInfo(callback);

    public void SetAdvState(Action? callback) => ANetManager.GetAdvState(states =>
    {
        if (states == null) return;
        AdsManager.instance.advState = states;
        AdsManager.instance.Init();
        callback?.Invoke();
    });

    /// <summary>Makes an action that runs another one when it has been called a number of times.</summary>
    internal static Action OnLastCall(int times, Action? then) => () =>
    {
        // The closure keeps its own count: with 2, the first call leaves 1 and the second reaches
        // 0 and runs then. Later calls go below 0 and do nothing.
        if (--times == 0) then?.Invoke();
    };
}
