/*
 * Fills the player's quests, missions of the day and timed missions from the data tables, opens
 * the main menu and walks through the tabs of the quest menu. The same tabs are then shown with
 * quest 1, with ninety-nine entries and with none. In each case the data are replaced before the
 * tab is clicked, so that the click shows the new ones. DayServer answers from the same player's
 * data, so its replies agree with what was filled in.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Quests, missions of the day and missions with a time limit, as a player on the third quest sees them.</summary>
public sealed class MissionsScene : TestScene
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    private static CanvasMain Menu => CanvasMain.instance!;

    public override void Build()
    {
        Player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3, fp = 900 });
        Possessions.Instance.Take(new SMonetary { d = 12500, t = 340, h = 4, hMax = 5, hRemain = 600 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        Fill();
        // Set before the menu opens, so that the calls the menu makes already go to DayServer.
        ANetManager.Instance.transport = new DayServer();
        var scenes = World.Current.Scenes;
        _ = CommonUIInstance.instance;
        GameScenes.Define(scenes);
        scenes.Open("02.Main");
        Step("the front page", static () => { });
        Step("comes in", static () => { });
        Step("the quests", static () => Menu.SetUIActive(EMAIN_UI_TYPE.QUEST), static () => Menu.loadSceneName == "Quest");
        Step("are there", static () => { });
        Step("the missions of the day", static () => Tab(1));
        Step("are there", static () => { });
        Step("the first quest has only two missions", static () =>
        {
            Fill(1);
            Tab(0);
        });
        Step("the prizes of battles", static () => Tab(2));
        Step("are there", static () => { });
        Step("ninety-nine quests with long texts", static () =>
        {
            Exaggerate();
            Tab(0);
        });
        Step("scroll", static () => { });
        Step("as do ninety-nine missions", static () => Tab(1));
        Step("of the day", static () => { });
        Step("nothing at all", static () =>
        {
            // The quests that Exaggerate adds are numbered up to 99, so 100 lies just past the
            // last one.
            Player.quest.questInfo.qId = Player.quest.currSelectQuestId = 100;
            Player.quest.questMissionInfos = [];
            Player.dailyQuest.Take([]);
            Tab(0);
        });
        Step("is told", static () => { });
        Step("and shown", static () => Tab(1));
        Step("as it is", static () => { });
        Step("back to the menu", static () => Menu.UnloadMenu());
        Step("is quick", static () => { });
        Step("a first look at the day", static () =>
        {
            // Brings the lists back after the step that emptied them. The quests that were added
            // to the table stay there.
            Fill();
            Menu.SetUIActive(EMAIN_UI_TYPE.SIMPLE_DAILY_MISSION);
        });
        Step("comes from the server", static () => { });
        Step("and goes", static () => EscapeManager.instance.EscapePop());
        Step("the missions with an end", static () => Menu.SetUIActive(EMAIN_UI_TYPE.TIME_MISSION));
        Step("last a week", static () => { });
        Step("and are left", static () => EscapeManager.instance.EscapePop());
    }

    /// <summary>
    /// The tabs are counted from 0: quests, missions of the day, prizes of battles.
    /// </summary>
    private static void Tab(int number)
    {
        // The quest menu is looked for in all loaded scenes, not just the active one, and First
        // throws if none of them has it. So the menu must be loaded before a tab can be clicked.
        var tabs = World.Current.Scenes.Loaded.Select(static scene => scene.Find("Quest")).First(static found => found != null)!.GetBelow<TabBar>()!.Object.AllBelow<Button>();
        tabs[number].Click();
    }

    private static void Exaggerate()
    {
        // Comes first, because the lines below copy the first quest mission and the all-clear
        // mission that it sets.
        Fill();
        var (quests, missions) = (QuestMissionDataTable.instance.tableQuest, Player.quest.questMissionInfos[0]);
        // The first five quests are copied in turn: i = 12 copies row 2 and becomes quest 13. The
        // rows go into the shared table itself, so they remain for later steps, and a second call
        // finds 99 and adds nothing.
        for (var i = quests.Count; i < 99; i++) quests.Add(quests[i % 5] with { questID = i + 1 });
        Player.quest.questMissionInfos = [.. Enumerable.Repeat(missions with { curr = 1_234_567, max = 99_999_999 }, 99)];
        // The mission of the day with the longest text.
        var rainbow = DailyMissionDataTable.instance.tableDailyMission.Find(static row => row.missionType == (int)EMissionType.UseRainbow).dailyMission;
        // allClearMission is read before Take is called, since arguments are evaluated first; it
        // becomes the hundredth entry.
        Player.dailyQuest.Take([.. Enumerable.Repeat(new SDailyMission(rainbow, (int)EMissionType.UseRainbow, 1_234_567, 99_999_999, 0, 0), 99), Player.dailyQuest.allClearMission]);
    }

    /// <summary>
    /// Replaces all the lists at once, whatever the steps have done to them, with values worked out
    /// from the tables so that various states of a mission can be seen together.
    /// </summary>
    private static void Fill(int quest = 3)
    {
        Player.quest.questInfo.qId = Player.quest.currSelectQuestId = quest;
        var ids = GameDataTable.ConvertStringToIntArray(QuestMissionDataTable.GetQuestDataFromQuestID(quest).missions);
        // Progress and state follow from the place in the list. With a goal of 10, the first
        // mission stands at 0 and the second at 5, both open, while the third stands at 10 with
        // state 1.
        Player.quest.questMissionInfos = [.. ids.Select(static (id, index) =>
        {
            var goal = QuestMissionDataTable.GetQuestMission(id).missionValue;
            return new SQuestMissionInfo(id, goal * index / 2, goal, index < 2 ? MissionState.Open : index - 1);
        })];
        Player.quest.bootyStates = [new(5, MissionState.Rewarded), new(10, MissionState.RewardReady)];
        // Progress rises by a third of the goal per entry and is capped at the goal: for 30 it is
        // 0, 10, 20, 30, 30. The last value is 2 for the second entry, and for the others it goes
        // 0, 0, 1, 2 and stays at 2.
        Player.dailyQuest.Take([.. DailyMissionDataTable.instance.tableDailyMission.Where(static row => row.dailyMission is < 5 or 16 or 100).Select(static (row, index) =>
            new SDailyMission(row.dailyMission, row.missionType, Math.Min(row.missionValue, row.missionValue * index / 3), row.missionValue, index == 1 ? 2 : 0, Math.Clamp(index - 2, 0, 2)))]);
        // Rows with the same index become one mission with several steps, of which the one with
        // count 1 is already rewarded. The end lies 300,000 seconds ahead, about three and a half
        // days.
        Player.timeQuest.Take([.. TimeMissionDataTable.instance.tableTimeMissionInfo.GroupBy(static row => row.index).Select(static set => new STimeMission
        {
            tmsId = set.Key,
            toTs = ANetManager.Instance.unixTimeStamp + 300_000,
            curr = 9,
            tmsState = [.. set.Select(static step => new STimeMissionState(
                step.count, step.missionId, QuestMissionDataTable.GetQuestMission(step.missionId).missionValue, step.count == 1 ? MissionState.Rewarded : MissionState.Open))],
        })]);
    }

    /// <summary>Knows nothing but the missions of the day.</summary>
    private sealed class DayServer : IApiTransport
    {
        /// <summary>
        /// The call is not looked at: each one gets error code 0 and the missions as they are at
        /// that moment, so changes made by a step show up in the next reply.
        /// </summary>
        public Task<ApiReply> Send(ApiCall call) => Task.FromResult(new ApiReply(
            new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" },
            WireJson.Write(new FNetProtocol.GetDailyMissionState.Ack { dmsCurr = [.. Player.dailyQuest.dailyMissionList, Player.dailyQuest.allClearMission] })));
    }
}
