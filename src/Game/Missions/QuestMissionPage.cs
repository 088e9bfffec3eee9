using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Missions;

/// <summary>All quests on the left; the missions of one of them on the right, with the reward for having done them all.</summary>
public sealed class QuestMissionPage : UiPart
{
    /// <summary>The least number of missions that the page is laid out for. If there are fewer, some of it stays empty.</summary>
    private const int Fewest = 2;

    /// <summary>How many missions fit on the page. If there are more, it scrolls.</summary>
    private const int InView = 4;

    /// <summary>How much larger all missions are drawn for each empty place on the page, as a share of their size.</summary>
    private const float Growth = 0.2f;

    /// <summary>How much of the next mission is seen on a page that scrolls, or nobody would look for it.</summary>
    private const float Peek = 0.4f;

    private const float Gap = 6;

    private ListView<ItemQuestGrade> gradeScroll = null!;
    private ListView<ItemQuestMission> missionScroll = null!;
    private UiBox gaugePanel = null!, noneLeft = null!;
    private Gauge gauge = null!;
    private Label txtPresentCount = null!;
    private Image present = null!, rewardCard = null!;

    public Button btnAllClear { get; private set; } = null!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static SQuest Quest => Player.quest;

    /// <summary>Fills the list of quests, and scrolls to the given one.</summary>
    public void GradeScrollRefill(int start)
    {
        gradeScroll.Count = QuestMissionDataTable.instance.tableQuest.Count;
        gradeScroll.ScrollTo(Math.Max(0, start), 0);
    }

    public void QuestMissionRefresh()
    {
        var (shown, current) = (Quest.currSelectQuestId, Quest.questInfo.qId);
        if (shown == current) Quest.RefreshAdvanceQuestMissionAll();
        var row = QuestMissionDataTable.GetQuestDataFromQuestID(shown);
        var target = shown == current ? Player.questMissionInfoCount : Quest.currMissionIds.Length;
        var achieved = shown == current ? Player.questMissionClearCount : shown < current ? target : 0;
        btnAllClear.Shown(shown == current && Player.isQuestMissionAllClear);
        btnAllClear.IsInteractable = true;
        gaugePanel.Shown(!btnAllClear.Object.IsShown);
        gauge.Show(achieved, target);
        present.Picture = EnumHelper.GetPresentSprite(row.questReward);
        txtPresentCount.Text = "{0}".With(row.rewardValue);
        // After the last quest there are no missions until an update adds some.
        noneLeft.Shown(target == 0);
        rewardCard.Shown(target != 0);
        ShowMissions(target);
        missionScroll.ScrollTo(0, 0);
        gradeScroll.Refresh();
    }

    public void MissionScrollRefill()
    {
        MissionScrollRefresh();
        missionScroll.ScrollTo(0, 0);
    }

    public void MissionScrollRefresh() => ShowMissions(Player.questMissionInfoCount);

    protected override void Build()
    {
        const float questsWidth = 232, rewardHeight = 96;
        gradeScroll = this.AddList(84, static parent => parent.AddPart(new ItemQuestGrade()), static (cell, index) => cell.ScrollCellIndex(index), spacing: 6)
            .Along(Edge.Left, questsWidth).Named("TutorialQuestGradeAreaPivot");
        var right = this.AddBox("TutorialQuestRightAreaPivot").Fill(new Margins(questsWidth + 14, 0, 0, 0));
        missionScroll = right.AddBox("Missions").Fill(new Margins(0, 0, 0, rewardHeight + 8))
            .AddList(104, static parent => parent.AddPart(new ItemQuestMission()), static (cell, index) => cell.ScrollCellIndex(index), spacing: Gap).Pivot(0, 1);
        noneLeft = right.AddNothingHere("trophy", "quest_none").Fill();
        rewardCard = right.AddImage("panel_card_selected").Untouchable().Along(Edge.Bottom, rewardHeight);
        BuildReward(rewardCard);
    }

    /// <summary>The fewer there are, the larger they are, so that they fill the page.</summary>
    private void ShowMissions(int count)
    {
        var rows = count > InView ? InView + Peek : Math.Max(count, Fewest);
        var scale = 1 + Growth * (InView - rows);
        missionScroll.Scale(scale).Fill(new Rect(0, 1 - 1 / scale, 1 / scale, 1 / scale));
        missionScroll.Cell = new(0, (missionScroll.Box.Height + Gap) / rows - Gap);
        missionScroll.Count = count;
    }

    private void BuildReward(Image card)
    {
        present = card.AddImage(null, "Present").Untouchable().At(Anchor.Left, 20, 2).Size(64, 64);
        present.KeepsShape = true;
        card.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).At(Anchor.Left, 96, 18).Size(150, 28).Say("quest_reward").MinSize = 13;
        txtPresentCount = card.AddLabel("", Styles.Gold, Anchor.Left).At(Anchor.Left, 96, -12).Size(150, 40);
        gaugePanel = card.AddBox("Gauge").Fill(new Margins(250, 0, 28, 0));
        gauge = gaugePanel.AddGauge("amber").Fill(new Margins(0, 31, 0, 31));
        btnAllClear = card.AddPrimary("quest_take").Named("btnQuestReward").At(Anchor.Right, -18, 0).Size(300, 74).OnTap(TakeReward, rest: 30);
    }

    private void TakeReward()
    {
        btnAllClear.IsInteractable = false;
        ANetManager.QuestClear(Quest.questInfo.qId, static (code, answer) =>
        {
            if (code != 0 || answer == null)
            {
                MainQuest.StartOver();
                return;
            }
            // The reward is booked before the next quest begins, since it doesn't count for that one.
            Possessions.Instance.Book(answer.obtains);
            Quest.Take(answer.quest, answer.ms);
            RewardShow.Show(new Receipt(answer.obtains), Quest.ShowQuest);
        });
    }
}
