/*
 * Joins three pages behind tabs, with an avatar and its speech beside them. OnStart hooks the
 * refresh methods into the player's records, which the cells and the records call after a change;
 * OnDestroy unhooks them. Open shows one page and fills it. Each refresh ends in Cheer, which
 * compares a count of taken rewards with the last one to decide whether the avatar claps.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>
/// The quests, the missions of the day, and the prizes of battles. The player's records hold the data and call this
/// screen when it has changed.
/// </summary>
public sealed class MainQuest : MenuScreen
{
    /// <summary>Where the pages begin; left of it stands the avatar.</summary>
    private const float PageLeft = 306;

    private AvatarWindow avatar = null!;
    private Label txtMent = null!;
    private TabBar tabs = null!;
    private QuestMissionPage questMissionPanel = null!;
    private DailyMissionPage dailyMissionPanel = null!;
    private ListView<ItemQuestBooty> bootyScroll = null!;
    /// <summary>
    /// The result of CountRewards at the last look, against which Cheer compares.
    /// </summary>
    private int rewards;

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SQuest Quest => Player.quest;

    /// <summary>Called when the server refuses a request. Fetches the quests again and returns to the menu.</summary>
    public static void StartOver()
    {
        // Read before the fetch and not in its callback, so it is the place where the refusal
        // happened, even if the player has moved on since.
        var from = Ways.instance.Here;
        Player.SetQuestInfo(() => CanvasMain.instance?.UnloadMenu(from));
    }

    protected override void Build()
    {
        this.AddGround(MenuSection.Quests);
        AddHeader("menu_quest");
        avatar = Content.AddPart(new AvatarWindow()).Along(Edge.Left, 270, new Margins(18, 108, 0, 6));
        var ment = Content.AddImage("panel_tooltip").Untouchable().At(Anchor.TopLeft, 18, -4).Size(270, 96);
        ment.AddImage("panel_tooltip_tail").Untouchable().At(Anchor.Bottom, 0, -22).Size(38, 26);
        txtMent = ment.AddLabel("", Styles.Body with { Size = 20, Colour = Colour.Parse("#4B2A8C") }).Fill(new Margins(16, 8, 16, 10));
        txtMent.MinSize = 13;
        // The number of a tab is cast to EQuestSceneMenuType, so the tabs must be added in the
        // order of that enum's values.
        tabs = Content.AddTabs(number => Open((EQuestSceneMenuType)number), isFree: true)
            .Tab("quest_tab", "quest").Tab("quest_tab_daily", "calendar").Tab("quest_tab_booty", "trophy")
            .At(Anchor.TopLeft, PageLeft, -2).Size(700, 60);
        questMissionPanel = AddPage(new QuestMissionPage());
        dailyMissionPanel = AddPage(new DailyMissionPage());
        bootyScroll = Content.AddList(134, static parent => parent.AddPart(new ItemQuestBooty()), static (cell, index) => cell.ScrollCellIndex(index), columns: 2, spacing: 10);
        Place(bootyScroll);
    }

    protected override void OnStart()
    {
        avatar.Frame.SetAsync<QuestController>(Player.avatar.GetAvatarInfo(), "AVATAR");
        (Quest.questMissionRefresh, Quest.missionScrollRefill, Quest.missionScrollRefresh, Quest.bootyScrollRefresh) =
            (QuestMissionRefresh, questMissionPanel.MissionScrollRefill, questMissionPanel.MissionScrollRefresh, BootyScrollRefresh);
        Player.dailyQuest.refreshDailyMissionScroll = DailyMissionScrollRefresh;
        // Counted before Open, which runs Cheer. Otherwise the rewards taken earlier would count
        // as new, and the avatar would clap at each opening.
        rewards = CountRewards();
        // The screen starts at the current quest, whatever was selected the last time.
        Quest.currSelectQuestId = Quest.questInfo.qId;
        // Only the booty page can be asked for from outside; any other value opens the quests. The
        // request is then reset, so that it holds for one opening.
        var tab = CanvasMain.instance?.questMenuType == EQuestSceneMenuType.Booty ? EQuestSceneMenuType.Booty : EQuestSceneMenuType.QuestMission;
        CanvasMain.instance?.questMenuType = EQuestSceneMenuType.QuestMission;
        tabs.Selected = (int)tab;
        Open(tab);
        RefreshRewardObtainTack();
        Ready();
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.ItemShop);
    }

    protected override void OnDestroy()
    {
        // The records outlive the screen. With null here, a late answer that uses ?.Invoke does
        // nothing instead of reaching a destroyed screen.
        Quest.questMissionRefresh = Quest.missionScrollRefill = Quest.missionScrollRefresh = Quest.bootyScrollRefresh = null;
        Player.dailyQuest.refreshDailyMissionScroll = null;
    }

    private T AddPage<T>(T page) where T : UiPart
    {
        Place(Content.AddPart(page));
        return page;
    }

    private static void Place(IUi page) => page.Fill(new Margins(PageLeft, 70, 22, 14));

    private void Open(EQuestSceneMenuType tab)
    {
        questMissionPanel.Shown(tab == EQuestSceneMenuType.QuestMission);
        dailyMissionPanel.Shown(tab == EQuestSceneMenuType.DailyMission);
        bootyScroll.Shown(tab == EQuestSceneMenuType.Booty);
        switch (tab)
        {
            case EQuestSceneMenuType.QuestMission:
                // Quest ids start at 1 and rows at 0, so quest 5 scrolls to row 4.
                questMissionPanel.GradeScrollRefill(Quest.questInfo.qId - 1);
                QuestMissionRefresh();
                break;
            case EQuestSceneMenuType.DailyMission:
                dailyMissionPanel.Refill();
                // The page is filled with the missions at hand first, and new ones are asked for
                // only if the day is over.
                if (Player.dailyQuest.IsOver) Player.dailyQuest.Renew();
                break;
            case EQuestSceneMenuType.Booty:
                BootyScrollRefresh();
                // The refresh above sets the number of cells, which the list needs before it can
                // scroll to one.
                bootyScroll.ScrollTo(Quest.GetBootyScrollIndex(), 0);
                break;
        }
    }

    private void QuestMissionRefresh()
    {
        questMissionPanel.QuestMissionRefresh();
        // The pattern fails for null as well as for an empty line, and the avatar then says the
        // text for no quest.
        txtMent.Text = QuestMissionDataTable.GetCurrQuestNpcMent() is { Length: > 0 } line ? line : LanguageDataTable.GetUILanguage("quest_none");
        Cheer();
    }

    private void DailyMissionScrollRefresh()
    {
        dailyMissionPanel.Refresh();
        RefreshRewardObtainTack();
        Cheer();
    }

    private void BootyScrollRefresh()
    {
        // Setting the count is how this list is refilled, even when the number of rows is the same
        // as before.
        bootyScroll.Count = QuestMissionDataTable.instance.tableQuestBooty.Count;
        RefreshRewardObtainTack();
        Cheer();
    }

    private void RefreshRewardObtainTack()
    {
        // The dots on the tabs are worked out from the records, so this must run after they
        // change. The quest tab gets none.
        tabs.SetNews((int)EQuestSceneMenuType.DailyMission, Player.dailyQuest.IsExistRewardObtainPossible());
        tabs.SetNews((int)EQuestSceneMenuType.Booty, Quest.IsBootyRewardObtain());
    }

    /// <summary>The avatar claps whenever one more reward has been taken.</summary>
    private void Cheer()
    {
        var now = CountRewards();
        // Just a rise counts. A fall, as when a new day's missions replace taken ones, is stored
        // without a clap.
        if (now > rewards) avatar.Frame.PlayOnceAnim();
        rewards = now;
    }

    /// <summary>
    /// The next quest brings new missions, so the count of taken ones falls. The factor of 100
    /// outweighs that: quest 3 with four taken gives 304, and quest 4 with none gives 400. It holds
    /// as long as a quest has fewer than 100 missions.
    /// </summary>
    private static int CountRewards() =>
        Quest.questInfo.qId * 100 + Quest.questMissionInfos.Count(static mission => mission.state == MissionState.Rewarded)
        + Player.dailyQuest.dailyMissionList.Count(static mission => mission.state == MissionState.Rewarded)
        + Quest.bootyStates.Count(static booty => booty.state == MissionState.Rewarded);
}
