/*
 * Shows the window of timed missions and keeps it in step with the player's record of them. Build
 * makes the parts once, and Set hooks four callbacks into the record, chooses a set, fills the
 * left list and opens the window. From then on the record calls back to redraw the banner, the
 * left list or the steps. Closing empties both lists and returns to the main screen, while the
 * callbacks stay hooked until the window is destroyed.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>Missions that end at a time: the running sets on the left, the steps of the chosen one on the right.</summary>
public sealed class TimeMissionMain : UiPart
{
    private WindowFrame pannel = null!;
    private Label txtTitle = null!, txtRemainTime = null!;
    private Image imgTitle = null!, specialTack = null!;
    private ListView<ItemTimeMissionList> listScroll = null!;
    private ListView<ItemTimeMission> missionScroll = null!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    private static STimeQuest Record => Player.timeQuest;

    public void Set()
    {
        // Without a running set there is nothing to choose or draw, so the main screen is asked
        // for before any callback is hooked.
        if (!Player.isTimeMissionExist)
        {
            CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay);
            return;
        }
        Object.IsShown = true;
        (Record.updateUI, Record.listRefresh, Record.missionRefill, Record.missionRefresh) = (UpdateUI, ListScrollRefresh, MissionScrollRefresh, MissionScrollRefresh);
        Record.RefreshAdvanceTimeMissionAll();
        // The callbacks must be in place by now, so that a redraw asked for during the choice
        // reaches this window.
        Record.InitSelect();
        ListScrollRefresh();
        listScroll.ScrollTo(0, 0);
        pannel.SpringOpen();
    }

    public void OnExit() => pannel.SpringClosed(() =>
    {
        // The lists are emptied in the callback given to the closing animation and not before it,
        // so the cells don't vanish while the window is still closing.
        listScroll.Count = missionScroll.Count = 0;
        CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay);
    });

    protected override void Build()
    {
        this.AddBlocker(0.5f);
        pannel = this.AddWindow("menu_time_mission", 1180, 600).At(0, -26).OnClose(OnExit);
        listScroll = pannel.Content.AddList(90, static parent => parent.AddPart(new ItemTimeMissionList()), static (cell, index) => cell.ScrollCellIndex(index), spacing: 8)
            .Along(Edge.Left, 276);
        var right = pannel.Content.AddBox("Set").Fill(new Margins(290, 0, 0, 0));
        imgTitle = right.AddImage(null, "Banner").Untouchable().Along(Edge.Top, 64);
        var line = imgTitle.AddRow(10, Anchor.Left).Fill(new Margins(24, 0, 130, 2));
        txtTitle = line.AddLabel("", Styles.Heading).Fit(width: true, maxWidth: 400);
        (txtTitle.Wraps, txtTitle.MinSize) = (false, 16);
        line.AddBox("Gap").Size(8, 8);
        line.AddImage("icon_clock").Untouchable().Size(28, 28).Opacity(0.8f);
        txtRemainTime = line.AddLabel("", Styles.Small.OnPlace()).Fit(width: true, maxWidth: 220);
        (txtRemainTime.Wraps, txtRemainTime.MinSize) = (false, 14);
        specialTack = imgTitle.AddImage("ribbon_gold").Untouchable().At(Anchor.TopRight, 6, 6).Size(130, 40);
        specialTack.BorderScale = 0.5f;
        specialTack.AddLabel("", Styles.Heading with { Size = 18, Outline = 2 }).Fill(new Margins(16, 0, 16, 6)).Say("mission_special").MinSize = 11;
        missionScroll = right.AddList(110, static parent => parent.AddPart(new ItemTimeMission()), static (cell, index) => cell.ScrollCellIndex(index), spacing: 8)
            .Fill(new Margins(0, 74, 0, 0));
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, OnExit);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <summary>
    /// The record belongs to the player and can outlive this window. Left in place, the callbacks
    /// would touch parts that are gone.
    /// </summary>
    protected override void OnDestroy() => Record.updateUI = Record.listRefresh = Record.missionRefill = Record.missionRefresh = null;

    private void UpdateUI()
    {
        var id = Player.currTimeMissionId;
        // Drawing the banner of a set also confirms that set in the record, so UpdateUI is more
        // than a redraw.
        Record.ConfirmTimeMission(id);
        // The label doesn't wrap, so line breaks in the translated title become spaces.
        txtTitle.Text = TimeMissionDataTable.GetTitleLanguage(id).ReplaceLineEndings(" ");
        imgTitle.Picture = TimeMissionDataTable.GetMissionTitleImg(id);
        txtRemainTime.CountDownTo(Player.currTimeMissionTimeLimit, null, TimeLeft.In("SYS_TEXT_DAYS_HOURS_MINUTES_TIME"));
        specialTack.Shown(TimeMissionDataTable.IsSpecialTimeMission(id));
    }

    private void ListScrollRefresh() => listScroll.Count = Player.timeMissionCount;

    /// <summary>Shows the steps of the set, beginning with the first whose reward wasn't taken. Of a finished set the end is shown.</summary>
    private void MissionScrollRefresh()
    {
        missionScroll.Count = Player.currTimeMissionStateCount;
        var next = Record.selectTimeMission.tmsState.FindIndex(static step => step.state != MissionState.Rewarded);
        // With the first two steps rewarded, next is 2 and the list starts at the third. With all
        // of 7 rewarded, FindIndex gives -1 and the list goes to 6; without steps, Max turns -1
        // into 0. The count is set first because the target is worked out from it.
        missionScroll.ScrollTo(next < 0 ? Math.Max(0, missionScroll.Count - 1) : next, 0);
    }
}
