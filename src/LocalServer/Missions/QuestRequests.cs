namespace GameLib.LocalServer;

/// <summary>Quests, which come one after another, and the prizes of battles.</summary>
internal static class QuestRequests
{
    private const string current = "quest", booty = "booty";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetQuestInfo.Req, FNetProtocol.GetQuestInfo.Ack>((call, _) => new() { quest = Current(call), ms = Missions(call) })
        .On<FNetProtocol.MissionClear.Req, FNetProtocol.MissionClear.Ack>(RewardMission)
        .On<FNetProtocol.QuestClear.Req, FNetProtocol.QuestClear.Ack>(RewardQuest)
        .On<FNetProtocol.BootyState.Req, FNetProtocol.BootyState.Ack>(Booties)
        .On<FNetProtocol.BootyObtain.Req, FNetProtocol.BootyObtain.Ack>(RewardBooty);

    public static void BeginQuest(this Call call, int quest)
    {
        var missions = call.Rules.Rows<SQuestMission>("questmission.tableQuestMission");
        call.EndMissions(Counting.Quest);
        call.SetNote(current, quest);
        foreach (var id in Row(call, quest).missions.Split(',').Select(int.Parse))
        {
            var mission = missions.Find(row => row.missionID == id);
            call.BeginMission(Counting.Quest, quest, id, mission.missionType, mission.missionValue);
        }
    }

    private static SQuestInfo Current(Call call) => new() { qId = call.Note<int>(current) };

    private static SQuestData Row(Call call, int quest) => call.Rules.Rows<SQuestData>("questmission.tableQuest").Find(row => row.questID == quest);

    private static List<SQuestMissionInfo> Missions(Call call) =>
        [.. call.Missions(Counting.Quest).Select(static mission => new SQuestMissionInfo(mission.Step, mission.Count, mission.Goal, mission.State))];

    private static FNetProtocol.MissionClear.Ack RewardMission(Call call, FNetProtocol.MissionClear.Req request)
    {
        call.Reward(Counting.Quest, request.qId, request.msId);
        var row = call.Rules.Rows<SQuestMission>("questmission.tableQuestMission").Find(row => row.missionID == request.msId);
        return new() { obtains = call.Give(new SObtain(row.rewardType, row.rewardValue, 0)) };
    }

    private static FNetProtocol.QuestClear.Ack RewardQuest(Call call, FNetProtocol.QuestClear.Req request)
    {
        Refusal.Unless(request.qId == Current(call).qId && Missions(call).TrueForAll(static mission => mission.state == 2) && call.Claim(current, request.qId));
        var row = Row(call, request.qId);
        // The last quest stays, done as it is, until the game has another one.
        if (Row(call, request.qId + 1).questID != 0) call.BeginQuest(request.qId + 1);
        return new() { obtains = call.Give(new SObtain(row.questReward, row.rewardValue, 0)), quest = Current(call), ms = Missions(call) };
    }

    private static FNetProtocol.BootyState.Ack Booties(Call call, FNetProtocol.BootyState.Req request)
    {
        var last = call.LastStage(call.Player);
        return new()
        {
            bossState = [.. from row in call.Rules.Rows<SQuestBooty>("questmission.tableQuestBooty")
                            where row.bootyStage <= last
                            select new SBootyState(row.bootyStage, call.HasClaimed(booty, row.bootyStage) ? 2 : 1)],
        };
    }

    private static FNetProtocol.BootyObtain.Ack RewardBooty(Call call, FNetProtocol.BootyObtain.Req request)
    {
        var row = call.Rules.Rows<SQuestBooty>("questmission.tableQuestBooty").Find(row => row.bootyStage == request.stage);
        Refusal.Unless(row.bootyID != 0 && request.stage <= call.LastStage(call.Player) && call.Claim(booty, request.stage));
        return new() { obtains = call.Give(new SObtain((int)Present.Part, call.Sex() == "m" ? row.mReward : row.fReward, 0)) };
    }
}
