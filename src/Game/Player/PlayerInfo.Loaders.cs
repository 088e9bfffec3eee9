namespace GameLib;

/// <summary>What fetches the player's records. Each calls back once its answer is stored.</summary>
public sealed partial class PlayerInfo
{
    private readonly LoginLoader login = new();

    /// <summary>Fetches everything about the player who has just signed in.</summary>
    /// <param name="callback">Runs when all of it is there.</param>
    /// <param name="failed">Runs instead when the server refuses some of it. By default the way leads back to the launcher.</param>
    public void SetRequestPlayerInfo(Action callback, Action? failed = null) => login.Run(callback, failed);

    public void SetUserInfo(Action? callback) => ANetManager.GetPlayerInfo(() =>
    {
        (playerOldLv, playerOldFashionLv) = (playerLv, playerFashionLv);
        if (ANetManager.Instance.unixTimeStamp < vip) SetBenefit(EBenefitDataType.Vip);
        callback?.Invoke();
    });

    /// <summary>Fetches the whole chapter map anew.</summary>
    public static void SetPuzzleInfo(Action? callback) => Instance.puzzle.RefreshRequestChapterInfo(0, callback);

    public void SetInventoryInfo(Action? callback)
    {
        var both = Countdown(2, callback);
        SetWardrobeInfo(both);
        SetTailorShopInfo(both);
    }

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

    public void SetTailorShopInfo(Action? callback) => ANetManager.GetStyleShopInfo((_, answer) =>
    {
        if (answer == null) return;
        inventory.SetFabric(answer.fabric, answer.requisition);
        inventory.SetTailorShopSlot(answer.slots);
        (inventory.blueprint, inventory.instantComplete) = (answer.blueprint, answer.bpt);
        callback?.Invoke();
    });

    public void SetQuestInfo(Action? callback)
    {
        var both = Countdown(2, callback);
        ANetManager.GetBootyInfo(states =>
        {
            quest.bootyStates = states;
            both();
        });
        ANetManager.GetQuestInfo((_, answer) =>
        {
            if (answer == null) return;
            (quest.questInfo, quest.questMissionInfos) = (answer.quest, SQuest.ByWhatIsLeft(answer.ms));
            both();
        });
    }

    /// <summary>Fetches a list of players: see <see cref="FNetProtocol.GetFriendInfo"/>.</summary>
    public void SetFriendInfo(string flag, string nick, Action? callback) => NetHelper.FindOtherPlayerSN(flag, nick, sns =>
    {
        switch (flag)
        {
            case "f": friend.friendSNs = [.. sns]; break;
            case "r":
                friend.recomFriendSNs = [.. sns];
                isRecomFriendRefresh = false;
                break;
            case "n": friend.searchFriendSNs = sns.FindAll(sn => !friend.friendSNs.Contains(sn) && !IsMe(sn)); break;
        }
        friend.SortOtherInfoForFlag(flag);
        OtherInfo.instance.RequestPreloadOtherInfos(sns, false, callback);
    });

    public void SetEventTower(Action? callback) => ANetManager.GetEventTowerInfo((_, answer) =>
    {
        if (answer == null) return;
        inventory.eventTicket = answer.evt;
        ContentInfo.Instance.eventTower.eventStages = answer.evStage;
        callback?.Invoke();
    });

    public void SetTimeQuest(Action? callback) => ANetManager.GetTimeMission((_, sets) =>
    {
        timeQuest.Take(sets);
        callback?.Invoke();
    });

    public void SetStarContest(Action? callback)
    {
        var contest = ContentInfo.Instance.contest;
        contest.GetContestList(0, null);
        contest.GetContestList(-1, callback);
    }

    public void SetEventPack(Action? callback) => ContentInfo.Instance.supportPack.RequestEventPackSchedule(callback);

    /// <summary>Fetches where to chat. It calls back also without an answer.</summary>
    public void SetChatServerInfo(Action? callback) => ANetManager.GetChatServerAddr(_ => callback?.Invoke());

    /// <summary>Asks once for what the account tells about itself. Later calls do nothing.</summary>
    public void SetUserAccountInfo(Action? callback)
    {
        if (userAccountInfo.morvekMpId.Length > 0) return;
        ANetManager.GetAccountInfo((_, answer) =>
        {
            if (answer == null) return;
            (userAccountInfo.morvekMpId, userAccountInfo.morvekMpToken) = (answer.mpId, answer.mpToken);
            var notifications = CommonModulesInstance.instance.notificationCore;
            (notifications.isNotification, notifications.isNightNotification) = (answer.push != 0, answer.push == 3);
            userAccountInfo.isLinkedGoogle |= answer.acntCon.Contains(UserAuth.GetAcntTypeByAuthTarget(AuthTarget.Google));
            userAccountInfo.isLinkedGameCenter |= answer.acntCon.Contains(UserAuth.GetAcntTypeByAuthTarget(AuthTarget.Apple));
            callback?.Invoke();
        });
    }

    public void SetDailyMission(Action? callback) => dailyQuest.SetDailyMission(callback);

    public void SetMasterChallenge(Action? callback) => ContentInfo.Instance.masterChallenge.SetMasterChallenge(callback);

    public void SetRanker(Action? callback) => ContentInfo.Instance.ranking.InitRanker(callback);

    public void SetCollection(Action? callback) => collection.SetCollection(callback);

    public void SetStarSquareHeartState(Action? callback) => ANetManager.GetHeartInfo(answer =>
    {
        if (answer == null) return;
        starSquareNextHeartObtainTime = answer.waitUntil;
        callback?.Invoke();
    });

    public void SetSeasonPath(Action? callback) => seasonPath.SetSeasonPathInfo(callback);

    public void SetAdvState(Action? callback) => ANetManager.GetAdvState(states =>
    {
        if (states == null) return;
        AdsManager.instance.advState = states;
        AdsManager.instance.Init();
        callback?.Invoke();
    });

    public void SetInAppProduct(Action? callback)
    {
        ContentInfo.Instance.inApp.SetInit();
        ContentInfo.Instance.inApp.SetInAppProduct(callback);
    }

    /// <summary>A game may run for days: missions and packs whose time is over give way to the next.</summary>
    /// <param name="missionsCame">Runs when missions have come.</param>
    public void FetchWhatHasEnded(Action missionsCame)
    {
        if (timeQuest.RefreshTimeLimitOver()) SetTimeQuest(missionsCame);
        if (ContentInfo.Instance.supportPack.HasEnded) SetEventPack(null);
        if (dailyQuest.IsOld) dailyQuest.GetDailyMission(null);
    }

    /// <summary>An action that runs another the last time that it is called.</summary>
    internal static Action Countdown(int times, Action? then) => () =>
    {
        if (--times == 0) then?.Invoke();
    };
}
