using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Quests, which come one after another, and the prizes of battles.</summary>
internal static class QuestRequests
{
    private const string CurrentNote = "quest", Booty = "booty";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetQuestInfo.Req, FNetProtocol.GetQuestInfo.Ack>(Look)
        .On<FNetProtocol.MissionClear.Req, FNetProtocol.MissionClear.Ack>(RewardMission)
        .On<FNetProtocol.QuestClear.Req, FNetProtocol.QuestClear.Ack>(RewardQuest)
        .On<FNetProtocol.BootyState.Req, FNetProtocol.BootyState.Ack>(Booties)
        .On<FNetProtocol.BootyObtain.Req, FNetProtocol.BootyObtain.Ack>(RewardBooty);

    /// <summary>
    /// Begins a quest and its missions. What the player has done earlier this day or week counts, so that nobody waits for the next. The
    /// number after the last quest has no missions.
    /// </summary>
    public static void BeginQuest(this Call call, int quest)
    {
        call.EndMissions(Counting.Quest);
        call.SetNote(CurrentNote, quest);
        foreach (var (id, kind, goal) in MissionsOf(call, quest)) call.BeginMission(Counting.Quest, quest, id, (int)kind, goal, call.DoneLately(kind));
    }

    private static FNetProtocol.GetQuestInfo.Ack Look(Call call, FNetProtocol.GetQuestInfo.Req request)
    {
        Renew(call);
        return new() { quest = Current(call), ms = Missions(call) };
    }

    /// <summary>Goes on to the first unfinished quest, as an update of the game may have added quests or changed their missions.</summary>
    private static void Renew(Call call)
    {
        var quest = Current(call).qId;
        while (call.HasClaimed(CurrentNote, quest)) quest++;
        if (quest != Current(call).qId || !MissionsOf(call, quest).ToHashSet().SetEquals(
            call.Missions(Counting.Quest).Select(static mission => (mission.Step, mission.Kind, mission.Goal))))
        {
            call.BeginQuest(quest);
        }
    }

    private static IEnumerable<(int Id, EMissionType Kind, int Goal)> MissionsOf(Call call, int quest)
    {
        var rows = call.Rules.Rows<SQuestMission>("questmission.tableQuestMission");
        return from id in Row(call, quest).missions.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)
               let row = rows.Find(row => row.missionID == id)
               select (id, (EMissionType)row.missionType, row.missionValue);
    }

    private static SQuestInfo Current(Call call) => new() { qId = call.GetNote<int>(CurrentNote) };

    private static SQuestData Row(Call call, int quest) => call.Rules.Rows<SQuestData>("questmission.tableQuest").Find(row => row.questID == quest);

    private static List<SQuestMissionInfo> Missions(Call call) =>
        [.. call.Missions(Counting.Quest).Select(static mission => new SQuestMissionInfo(mission.Step, mission.Count, mission.Goal, mission.State))];

    private static FNetProtocol.MissionClear.Ack RewardMission(Call call, FNetProtocol.MissionClear.Req request)
    {
        call.Reward(Counting.Quest, request.qId, request.msId);
        var row = call.Rules.Rows<SQuestMission>("questmission.tableQuestMission").Find(row => row.missionID == request.msId);
        return new() { obtains = call.Give(new SObtain(row.rewardType, row.rewardValue)) };
    }

    private static FNetProtocol.QuestClear.Ack RewardQuest(Call call, FNetProtocol.QuestClear.Req request)
    {
        Refusal.Unless(request.qId == Current(call).qId && Missions(call) is { Count: > 0 } missions
            && missions.TrueForAll(static mission => mission.state == MissionState.Rewarded) && call.Claim(CurrentNote, request.qId));
        var row = Row(call, request.qId);
        var obtains = call.Give(new SObtain(row.questReward, row.rewardValue));
        Renew(call);
        return new() { obtains = obtains, quest = Current(call), ms = Missions(call) };
    }

    private static FNetProtocol.BootyState.Ack Booties(Call call, FNetProtocol.BootyState.Req request)
    {
        var last = call.LastStage(call.Player);
        return new()
        {
            bossState = [.. from row in call.Rules.Rows<SQuestBooty>("questmission.tableQuestBooty")
                            where row.bootyStage <= last
                            select new SBootyState(row.bootyStage, call.HasClaimed(Booty, PrizeOf(call, row)) ? MissionState.Rewarded : MissionState.RewardReady)],
        };
    }

    private static FNetProtocol.BootyObtain.Ack RewardBooty(Call call, FNetProtocol.BootyObtain.Req request)
    {
        var row = call.Rules.Rows<SQuestBooty>("questmission.tableQuestBooty").Find(row => row.bootyStage == request.stage);
        Refusal.Unless(row.bootyID != 0 && request.stage <= call.LastStage(call.Player) && call.Claim(Booty, PrizeOf(call, row)));
        return new() { obtains = call.Give(new SObtain(EPresentType.PARTS, PrizeOf(call, row))) };
    }

    /// <summary>
    /// The prize for beating a rival, which is also the name of the claim: when an update changes the prize, earlier winners can take the
    /// new one.
    /// </summary>
    private static int PrizeOf(Call call, SQuestBooty row) => call.Sex() == "m" ? row.mReward : row.fReward;
}
