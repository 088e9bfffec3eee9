using GameLib.Wire;

namespace GameLib.Player;

/// <summary>
/// The player's quest and its missions, and the prizes won from characters. Progress is counted here for the player to
/// see; the server counts its own.
/// </summary>
public sealed class SQuest
{
    /// <summary>Missions that measure a state of the player, such as the level, and not events.</summary>
    public static readonly EMissionType[] LiveMissions = [EMissionType.UserLevel, EMissionType.UserGrade, EMissionType.PuzzleStage, EMissionType.FriendCount];

    /// <summary>The quest that the quest window shows.</summary>
    public int currSelectQuestId { get; set; }

    /// <summary>The missions of the quest that the window shows, when that isn't the player's present quest.</summary>
    public int[] currMissionIds { get; set; } = [];

    public SQuestInfo questInfo;

    public List<SQuestMissionInfo> questMissionInfos { get; set; } = [];

    public List<SBootyState> bootyStates { get; set; } = [];

    // Set by the open window to be told of changes.
    public Action? questMissionRefresh { get; set; }

    public Action? missionScrollRefill { get; set; }

    public Action? missionScrollRefresh { get; set; }

    public Action? bootyScrollRefresh { get; set; }

    private static PlayerPages Pages => PlayerInfo.Instance.pages;

    private static int LastStage => PlayerInfo.Instance.puzzle.lastClearStage;

    /// <summary>Missions with the most left to do first.</summary>
    public static List<SQuestMissionInfo> ByWhatIsLeft(List<SQuestMissionInfo> missions) =>
        [.. missions.OrderByDescending(static mission => mission.max - mission.curr)];

    /// <summary>The player's present value for a mission of <see cref="LiveMissions"/>; null for all others.</summary>
    public static int? LiveValue(EMissionType type) => type switch
    {
        EMissionType.UserLevel => PlayerInfo.Instance.playerLv,
        EMissionType.UserGrade => PlayerInfo.Instance.avatar.GetGrade(),
        EMissionType.PuzzleStage => LastStage,
        EMissionType.FriendCount => PlayerInfo.Instance.friend.friendSNs.Count,
        _ => null,
    };

    /// <summary>Takes over the next quest. The open window shows it once the last one's reward has been seen.</summary>
    public void Take(SQuestInfo quest, List<SQuestMissionInfo> missions) => Pages.Quest.Take(() =>
    {
        questInfo = quest;
        questMissionInfos = ByWhatIsLeft(missions);
        currSelectQuestId = quest.qId;
    });

    public void ShowQuest()
    {
        questMissionRefresh?.Invoke();
        missionScrollRefill?.Invoke();
    }

    /// <summary>Whether everything that the present quest asks for is done.</summary>
    public bool IsQuestDone => questMissionInfos.Count > 0 && questMissionInfos.TrueForAll(static mission => mission.curr >= mission.max);

    /// <summary>Advances the missions of a kind, those with a time limit included.</summary>
    /// <param name="type">The kind.</param>
    /// <param name="count">The progress.</param>
    /// <param name="isAdd">Whether the count is added to the present one or replaces it.</param>
    public void AddQuestMissionCount(EMissionType type, int count, bool isAdd)
    {
        Pages.Quest.Change(() => Advance(type, curr => isAdd ? curr + count : count));
        RefreshAdvanceQuestMissionAll();
        PlayerInfo.Instance.timeQuest.AddMissionCount(type, count);
        SortByState();
    }

    /// <summary>Advances the missions that ask the player to earn or spend something.</summary>
    public void Count(Receipt receipt)
    {
        foreach (var (kind, value) in receipt.Received.Select(static gain => (gain.Kind, gain.giftValue)))
        {
            switch (kind)
            {
                case EPresentType.DEN: AddQuestMissionCount(EMissionType.ObtainDen, value, true); break;
                case EPresentType.FASHION_POINT: AddQuestMissionCount(EMissionType.ObtainFashionPoint, value, true); break;
                case EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY: AddQuestMissionCount(EMissionType.ObtainParts, 1, true); break;
            }
        }
        foreach (var (kind, value) in receipt.Paid.Select(static cost => (cost.Kind, cost.giftValue)))
        {
            if (value != 0 && MissionOfSpending(kind) is { } mission)
                AddQuestMissionCount(mission, value, true);
        }
    }

    public void RefreshClearMission(int msId)
    {
        Pages.Quest.Change(() =>
        {
            var at = questMissionInfos.FindIndex(mission => mission.msId == msId);
            if (at >= 0) questMissionInfos[at] = questMissionInfos[at] with { state = MissionState.Rewarded };
        });
        SortByState();
    }

    public void RefreshAdvanceQuestMissionAll()
    {
        foreach (var type in LiveMissions) RefreshAdvanceQuestMission(type);
    }

    /// <summary>Sets the missions of a kind to the player's present value.</summary>
    public void RefreshAdvanceQuestMission(EMissionType type) => Advance(type, curr => LiveValue(type) ?? curr);

    public void BootyObtain(int stage) => Pages.Booties.Change(() =>
    {
        bootyStates.RemoveAll(booty => booty.stage == stage);
        bootyStates.Add(new SBootyState(stage, MissionState.Rewarded));
        bootyStates.Sort(static (one, other) => one.stage.CompareTo(other.stage));
    });

    public bool IsBootyRewardObtain() => QuestMissionDataTable.GetBootyLowestStage(LastStage)
        .Any(stage => bootyStates.Find(booty => booty.stage == stage).state != MissionState.Rewarded);

    public int GetBootyScrollIndex() => Math.Max(0, bootyStates.FindIndex(static booty => booty.state != MissionState.Rewarded));

    private static EMissionType? MissionOfSpending(EPresentType kind) => kind switch
    {
        EPresentType.DEN => EMissionType.UseDen,
        EPresentType.RUBY => EMissionType.UseToken,
        _ => null,
    };

    private void Advance(EMissionType type, Func<int, int> change)
    {
        var at = questMissionInfos.FindIndex(mission => QuestMissionDataTable.GetQuestMissionType(mission.msId) == (int)type);
        if (at < 0) return;
        var row = questMissionInfos[at];
        var before = row.curr;
        row.curr = Math.Max(0, change(before));
        if (row.curr >= row.max && row.state == MissionState.Open) row.state = MissionState.RewardReady;
        // A refund takes back what was spent, so the mission may no longer be done.
        if (row.curr < Math.Min(before, row.max) && row.state == MissionState.RewardReady) row.state = MissionState.Open;
        questMissionInfos[at] = row;
    }

    /// <summary>A stable sort: equal missions keep their order.</summary>
    private void SortByState() => questMissionInfos = [.. questMissionInfos.OrderBy(static mission => mission.state)];
}
