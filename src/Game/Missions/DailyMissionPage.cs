/*
 * Shows the day's missions as a scrolling list under a head for the mission that rewards doing
 * them all. Refill and Refresh both redraw everything from the player's daily quest record, but
 * Refill also returns the list to the top. With no missions, a notice replaces the head. The page
 * keeps no mission data itself, so Refresh must run again after the record changes.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>The missions of the day, below the mission to do them all.</summary>
public sealed class DailyMissionPage : UiPart
{
    private ListView<ItemDailyMission> dailyMissionScroll = null!;
    private Label txtTitle = null!, txtMission = null!, txtDailyMissionRewardCount = null!;
    private UIItemPanel dailyMissionRewardPanel = null!;
    private Image head = null!;
    private UiBox noneYet = null!;
    private Gauge gauge = null!;
    private DoneMark dailyMissionAllClearTack = null!;

    public Button btnDailyMissionAllClearReward { get; private set; } = null!;

    private static SDailyQuest Record => PlayerInfo.Instance.dailyQuest;

    public void Refill()
    {
        Refresh();
        dailyMissionScroll.ScrollTo(0, 0);
    }

    public void Refresh()
    {
        var isEmpty = Record.DailyMissionListCount() == 0;
        head.Shown(!isEmpty);
        noneYet.Shown(isEmpty);
        ShowAllClear();
        // Done before the count is set, since cells find their mission by its position in the
        // list.
        Record.DailyMissionListAlignemt();
        dailyMissionScroll.Count = Record.DailyMissionListCount();
    }

    protected override void Build()
    {
        const float headHeight = 82, noteHeight = 26;
        noneYet = this.AddNothingHere("calendar", "quest_daily_none").Fill();
        head = this.AddImage("panel_card_selected").Untouchable().Along(Edge.Top, headHeight);
        dailyMissionRewardPanel = head.AddPart(new UIItemPanel { initSize_ = new(68) }).At(Anchor.Left, 18, 0);
        txtDailyMissionRewardCount = head.AddLabel("", Styles.Gold with { Size = 24, Outline = 3 }, Anchor.BottomRight).At(Anchor.Left, 8, -22).Size(82, 30);
        txtTitle = head.AddLabel("", Styles.Heading with { Size = 28 }, Anchor.Left).At(Anchor.Left, 98, 16).Size(380, 40);
        txtMission = head.AddLabel("", Styles.Small, Anchor.Left).At(Anchor.Left, 98, -18).Size(380, 34);
        (txtTitle.MinSize, txtMission.MinSize) = (15, 14);
        gauge = head.AddGauge("amber").At(Anchor.Right, -28, 0).Size(360, 34);
        // The id is read at the tap, so it is that of the mission then in the record.
        btnDailyMissionAllClearReward = head.AddPrimary("mission_take").At(Anchor.Right, -22, 0).Size(240, 68)
            .OnTap(static () => Record.DailyMissionClear(Record.allClearMission.dmsId), rest: 30);
        dailyMissionAllClearTack = head.AddPart(new DoneMark()).At(Anchor.Right, -14, 0).Size(144, 56);
        // The negative margin hangs the note below the head, in the 26 units that the list leaves
        // free under the head's 82. As the head's child it vanishes with it.
        head.AddLabel("", Styles.Small with { Size = 18 }).Along(Edge.Bottom, noteHeight, new Margins(0, 0, 0, -noteHeight)).Say("quest_daily_note").MinSize = 13;
        dailyMissionScroll = this.AddList(
            ItemDailyMission.Height, static parent => parent.AddPart(new ItemDailyMission()), static (cell, index) => cell.ScrollCellIndex(index),
            spacing: 6).Fill(new Margins(0, headHeight + noteHeight, 0, 0));
    }

    /// <summary>
    /// Chooses what stands at the head's right edge: the gauge while the goal is ahead, the button
    /// once it is reached, the tick after the reward is taken.
    /// </summary>
    private void ShowAllClear()
    {
        // Must precede the reads below, which take their numbers from the record.
        Record.RefreshAllMissionCount();
        var mission = Record.allClearMission;
        var info = Record.allClearMissionInfo;
        txtTitle.Text = DailyMissionDataTable.GetMissionExplainTitle(info.missionType);
        txtMission.Text = DailyMissionDataTable.GetMissionExplainCount(info.missionType).With(mission.max);
        dailyMissionRewardPanel.Set(info.rewardType, -1);
        txtDailyMissionRewardCount.Text = "{0}".With(info.rewardValue);
        var isReached = mission.curr >= mission.max;
        gauge.Shown(!isReached && mission.state == MissionState.Open);
        // The cast keeps the fraction: 3 of 4 gives 0.75, where whole numbers would give 0. A goal
        // of 0 would otherwise divide by zero.
        gauge.Share = mission.max > 0 ? (float)mission.curr / mission.max : 0;
        gauge.Label.Text = "({0}/{1})".With(mission.curr, mission.max);
        // An empty mission has 0 of 0 and so counts as reached; the test of the id keeps the
        // button away then.
        btnDailyMissionAllClearReward.Shown(mission.dmsId != 0 && isReached && mission.state != MissionState.Rewarded);
        dailyMissionAllClearTack.Shown(mission.state == MissionState.Rewarded);
    }
}
