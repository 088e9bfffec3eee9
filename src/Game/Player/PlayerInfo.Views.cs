/*
 * Answers what screens ask about the player's inventory, quests, timed missions, mail and friends.
 * Each value is worked out from the current records when it is read, so nothing here needs
 * updating, but nothing announces a change either. Counts and getters by index read the same list,
 * and an index holds only until that list is replaced or changed.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Values that lists and badges read.</summary>
public sealed partial class PlayerInfo
{
    public int inventoryPartsSortCount => inventory.partsSort.Count;

    public int inventoryMotionSortCount => inventory.motionSort.Count;

    public int inventoryBlueprintSortCount => inventory.blueprintSort.Count;

    public int questMissionInfoCount => quest.questMissionInfos.Count;

    /// <summary>
    /// Goes by progress and not by state, so missions whose reward was already collected count too
    /// if curr has reached max.
    /// </summary>
    public int questMissionClearCount => quest.questMissionInfos.Count(static mission => mission.curr >= mission.max);

    public bool questMissionExistClear => quest.questMissionInfos.Exists(static mission => mission.state == MissionState.RewardReady);

    /// <summary>False without missions.</summary>
    public bool isQuestMissionAllClear => questMissionInfoCount > 0 && quest.questMissionInfos.TrueForAll(static mission => mission.state == MissionState.Rewarded);

    /// <summary>
    /// Lit while a reward waits, and also once all rewards are collected.
    /// </summary>
    public bool isQuestMissionRedDot => questMissionExistClear || isQuestMissionAllClear;

    public int currTimeMissionId => timeQuest.selectTimeMission.tmsId;

    public int currTimeMissionCurr => timeQuest.selectTimeMission.curr;

    public long currTimeMissionTimeLimit => timeQuest.selectTimeMission.toTs;

    public int currTimeMissionStateCount => timeQuest.selectTimeMission.tmsState.Count;

    public int timeMissionCount => timeQuest.openTimeMission.Count;

    public bool isTimeMissionExist => timeMissionCount > 0;

    /// <summary>
    /// True if a listed set has less than DAY_FOR_SEC seconds left. A set whose end has passed
    /// gives a negative difference and counts as well.
    /// </summary>
    public bool isEndOfTimeMission => timeQuest.openTimeMission.Exists(static set => set.toTs - ANetManager.Instance.unixTimeStamp < GameConfiguration.DAY_FOR_SEC);

    public bool isGiftNotification => IsMailOf(MailKind.Gift);

    public bool isHeartNotification => IsMailOf(MailKind.Heart);

    public bool isFriendNotification => IsMailOf(MailKind.Request);

    /// <summary>
    /// Counts what the open page shows, as chosen by SetMailInfoSort, whereas the notifications
    /// look through all mail.
    /// </summary>
    public int GetMailInfoSortCount => mail.mailInfoSort.Count;

    public int GetFollowFriendMailExcepCount => mail.mailInfo.Count(static row => row.category != MailKind.Request);

    /// <summary>When the last listed mail was sent; the next page is requested from there.</summary>
    public long GetMailInfoSortLastSendTs => mail.mailInfoSort[^1].sendTs;

    public int friendSnListCount => friend.SnList.Count;

    /// <summary>
    /// Looks through all friends, whichever list is shown.
    /// </summary>
    public bool isFriendPresentSendPossible => friend.friendSNs.Exists(static sn => OtherInfo.instance.IsDailyPresent(sn));

    /// <summary>
    /// Looks only through the shown list, so the result depends on the last sorting.
    /// </summary>
    public bool isFollowFriendSendPossible => friend.SnList.Exists(static sn => !OtherInfo.instance.IsFollowFriend(sn));

    /// <summary>
    /// The index must be from 0 to inventoryPartsSortCount - 1; anything else throws.
    /// </summary>
    public int GetInventoryPartsSort(int idx) => inventory.partsSort[idx];

    public int GetInventoryMotionSort(int idx) => inventory.motionSort[idx];

    public SBlueprint GetInventoryBlueprintSort(int idx) => inventory.blueprintSort[idx];

    public SQuestMissionInfo GetQuestMissionInfo(int idx) => quest.questMissionInfos[idx];

    /// <summary>
    /// Finds the step by its tmsOrder and not by its position in the list. If there is none, the
    /// result is the default value of the type.
    /// </summary>
    public STimeMissionState GetCurrTimemissionState(int order) => timeQuest.selectTimeMission.tmsState.Find(step => step.tmsOrder == order);

    public STimeMission GetTimeMission(int idx) => timeQuest.openTimeMission[idx];

    /// <summary>Whether there are time missions that the player hasn't seen. What is done was seen, even if on another computer.</summary>
    public bool isNewTimeMission() => timeQuest.openTimeMission.Exists(static set =>
        !STimeQuest.IsSeen(set.tmsId) && set.tmsState.Exists(static step => step.state != MissionState.Rewarded));

    public SMailInfo GetMailInfoSort(int idx) => mail.mailInfoSort[idx];

    public int GetMailInfoSortCategoryCount(string category) => mail.mailInfoSort.Count(row => row.category == category);

    public int GetMailInfoSortCategoryExcepCount(string category) => mail.mailInfoSort.Count(row => row.category != category);

    public string ConvertSnToFriendName(long sn) => OtherInfo.instance.GetDirectOtherInfo(sn).avatar.nick;

    /// <summary>
    /// An empty list gives a blank record, since reading its first entry would throw.
    /// </summary>
    public SOtherInfo GetSnListFirstOtherInfo() =>
        friend.SnList.Count == 0 ? new SOtherInfo() : OtherInfo.instance.GetDirectOtherInfo(friend.SnList[0]);

    /// <summary>
    /// Searches all mail and not just the open page, so a badge doesn't depend on the chosen tab.
    /// </summary>
    private bool IsMailOf(string category) => mail.mailInfo.Exists(row => row.category == category);
}
