using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Requests that fill the player's records. Each calls back once its answer is stored.</summary>
public sealed partial class PlayerInfo
{
    public void SetUserInfo(Action? callback) => ANetManager.GetPlayerInfo(() =>
    {
        (playerOldLv, playerOldFashionLv) = (playerLv, playerFashionLv);
        callback?.Invoke();
    });

    /// <summary>Fetches the whole chapter map.</summary>
    public static void SetPuzzleInfo(Action? callback) => Instance.puzzle.RefreshRequestChapterInfo(0, callback);

    public void SetWardrobeInfo(Action? callback)
    {
        var both = Countdown(2, callback);
        ANetManager.GetParts(answer =>
        {
            if (answer == null) return;
            inventory.SetClothes(answer.owns, answer.rents);
            both();
        });
        ANetManager.GetMotion(owned =>
        {
            if (owned == null) return;
            inventory.motions = owned;
            both();
        });
    }

    public void SetQuestInfo(Action? callback)
    {
        var both = Countdown(2, callback);
        ANetManager.GetBootyInfo(states =>
        {
            quest.bootyStates = states;
            both();
        });
        FetchQuest(both);
    }

    /// <summary>Passes an answer on, unless something was counted while it was on its way: it may have that, or not. Then it is asked for again.</summary>
    internal static Action<T> Counted<T>(Action<T> take, Action again)
    {
        var before = Instance.countings;
        return answer =>
        {
            if (Instance.countings == before) take(answer);
            else again();
        };
    }

    private void FetchQuest(Action callback)
    {
        var take = Counted<FNetProtocol.GetQuestInfo.Ack>(answer =>
        {
            (quest.questInfo, quest.questMissionInfos) = (answer.quest, SQuest.ByWhatIsLeft(answer.ms));
            callback();
        }, () => FetchQuest(callback));
        ANetManager.GetQuestInfo((_, answer) =>
        {
            if (answer != null) take(answer);
        });
    }

    public void SetFriendInfo(string flag, string nick, Action? callback) => NetHelper.FindOtherPlayerSN(flag, nick, sns =>
    {
        switch (flag)
        {
            case "f":
                // Who has accepted meanwhile is still known as somebody who was asked.
                foreach (var accepted in sns.Except(friend.friendSNs)) OtherInfo.instance.RefreshAddFriend(accepted);
                friend.friendSNs = [.. sns];
                break;
            case "r":
                friend.recomFriendSNs = [.. sns];
                isRecomFriendRefresh = false;
                break;
            case "n": friend.searchFriendSNs = sns.FindAll(sn => !friend.friendSNs.Contains(sn) && !IsMe(sn)); break;
        }
        friend.Renew(flag);
        OtherInfo.instance.RequestPreloadOtherInfos(sns, false, callback);
    });

    public void SetTimeQuest(Action? callback)
    {
        var take = Counted<List<STimeMission>>(sets =>
        {
            timeQuest.Take(sets);
            callback?.Invoke();
        }, () => SetTimeQuest(callback));
        ANetManager.GetTimeMission((_, sets) => take(sets));
    }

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

    /// <summary>An action that runs another on its last call.</summary>
    internal static Action Countdown(int times, Action? then) => () =>
    {
        if (--times == 0) then?.Invoke();
    };
}
