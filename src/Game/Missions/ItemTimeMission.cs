/*
 * Shows one step of the chosen set of time missions. ScrollCellIndex joins the step's state from
 * the player with its row from the table, works out the progress, and lets ShowRewards lay out the
 * gifts. Take checks the time limit before it asks the server; a set that has run out, or a
 * refusal, leads back to the main screen through GoHome.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Missions;

/// <summary>A step of the chosen set: its progress, its rewards, and the button to take them.</summary>
public sealed class ItemTimeMission : UiPart
{
    private const float GiftWidth = 78;

    /// <summary>
    /// ShowRewards uses the same index for a row's rewards and for these slots, so a row may give
    /// four at most.
    /// </summary>
    private readonly TimeMissionGift[] rewards = new TimeMissionGift[4];
    private Label txtMission = null!, txtMissionCount = null!;
    private UiBox gradeMission = null!;
    private AGradeMark_UI grade = null!;
    private Gauge gauge = null!;
    private DoneMark clearTack = null!;
    private StackLayout gifts = null!;
    private STimeMissionState timeMissionState_;

    public Button btnReward { get; private set; } = null!;

    /// <summary>The free pass among the rewards. A tap shows what it gives.</summary>
    public Button btnVipBenefitView { get; private set; } = null!;

    private static PlayerInfo Player => PlayerInfo.Instance;

    public void ScrollCellIndex(int idx)
    {
        // Cells count from 0 and steps from 1, so cell 0 shows step 1.
        timeMissionState_ = Player.GetCurrTimemissionState(idx + 1);
        var (max, state) = (timeMissionState_.max, timeMissionState_.state);
        var row = TimeMissionDataTable.GetTimeMissionInfo(Player.currTimeMissionId, idx + 1);
        var isGrade = QuestMissionDataTable.GetQuestMissionType(timeMissionState_.msId) == (int)EMissionType.UserGrade;
        gradeMission.Shown(isGrade);
        txtMission.Shown(!isGrade);
        txtMissionCount.Shown(!isGrade);
        if (isGrade) grade.Set(max);
        txtMission.Text = QuestMissionDataTable.GetMissionTitleLanguageFromMissionID(row.missionId);
        txtMissionCount.Text = QuestMissionDataTable.GetMissionCountLanguageFromMissionID(row.missionId).With(max);

        // The progress belongs to the whole set, so its steps share one count: at 30, a step with
        // goal 20 is reached and one with goal 50 is not. A grade step counts as 1 of 1 or 0 of 1
        // instead: with goal 5, grade 6 gives 1 and grade 4 gives 0.
        var count = !isGrade ? Player.currTimeMissionCurr : Player.avatar.GetGrade() >= max ? 1 : 0;
        var goal = isGrade ? 1 : max;
        var isRewarded = state == MissionState.Rewarded;
        clearTack.Shown(isRewarded);
        gauge.Shown(!isRewarded).Show(count, goal);
        // The button is switched on again here because Take switches it off.
        btnReward.Shown(!isRewarded && count >= goal).IsInteractable = true;
        ShowRewards(row);
    }

    protected override void Build()
    {
        var row = this.AddImage("panel_card").Untouchable().Fill().AddRow(14, Anchor.Left).Fill(new Margins(22, 0, 18, 1));
        var texts = row.AddBox("Texts").Grow().Height(88);
        txtMission = texts.AddLabel("", Styles.Heading with { Size = 24 }, Anchor.Left).Along(Edge.Top, 30);
        txtMissionCount = texts.AddLabel("", Styles.Small with { Size = 20 }, Anchor.Left).Along(Edge.Top, 24, new Margins(0, 30, 0, 0));
        (txtMission.MinSize, txtMissionCount.MinSize) = (13, 12);
        gradeMission = texts.AddBox("Grade").Along(Edge.Top, 54);
        gradeMission.AddLabel("", txtMission.Style, Anchor.Left).Fill(new Margins(0, 0, 64, 0)).Say("quest_mission_explain_lang_0002_01").MinSize = 13;
        grade = gradeMission.AddPart(new AGradeMark_UI()).At(Anchor.Right).Scale(0.6f);
        gauge = texts.AddPart(new Gauge("cyan") { GlideSeconds = 0 }).Along(Edge.Bottom, 29);
        gifts = row.AddRow(0, Anchor.Right).Height(84);
        // The slots are made once and filled again for each step. The pass button is added after
        // them, so it comes last in the row.
        for (var i = 0; i < rewards.Length; i++) rewards[i] = gifts.AddPart(new TimeMissionGift());
        btnVipBenefitView = gifts.AddButton("button_buy", "VIP").Named("vipTicket").Size(GiftWidth, 70)
            .OnTap(static () => CommonUIInstance.instance.vipBenefit.OnEnter(), rest: 30);
        clearTack = row.AddPart(new DoneMark()).Size(134, 56);
        btnReward = row.AddPrimary("mission_take").Size(134, 62).OnClick(Take);
    }

    private void ShowRewards(in STimeMissionInfo row)
    {
        var all = row.Rewards();
        var count = 0;
        // Hidden before the loop, which shows it again only if the row holds a free pass.
        btnVipBenefitView.Hidden();
        for (var i = 0; i < all.Length; i++)
        {
            // Empty rewards are set too, so that a slot doesn't keep the gift of an earlier step.
            rewards[i].Set(all[i].giftType, all[i].giftValue);
            if (all[i].Kind == EPresentType.VIP_FREE_PATH) btnVipBenefitView.Shown(true);
            // Type 0 is an empty reward and takes no room: three gifts make the row 3 * 78 = 234
            // wide, and a single one still gets 2 * 78 = 156.
            if (all[i].giftType != 0) count++;
        }
        // There is room for two rewards at least: most steps give one or two, so most gauges end at the same place.
        gifts.Width(GiftWidth * Math.Max(2, count));
    }

    private void Take()
    {
        SoundManager.PlayOneShot(ESOUND_EFFECT.button_Over);
        btnReward.IsInteractable = false;
        // The set can run out while the screen is open, so the limit is compared with the network
        // manager's time at the tap. No request is sent after it.
        if (Player.currTimeMissionTimeLimit < ANetManager.Instance.unixTimeStamp)
        {
            CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_MISSION_TIME_LIMIT"), GoHome);
            return;
        }
        // Kept in a local, because the cell may have been filled with another step when the answer
        // comes.
        var order = timeMissionState_.tmsOrder;
        ANetManager.TimeMissionReward(Player.currTimeMissionId, order, (_, obtains) =>
        {
            if (obtains == null)
            {
                // A refusal fetches the time missions again, with GoHome as the step to follow.
                Player.SetTimeQuest(GoHome);
                return;
            }
            Possessions.Receive(obtains);
            Player.timeQuest.MissionClearReward(order);
        });
    }

    private void GoHome() => CanvasMain.instance?.SetUIActive(EMAIN_UI_TYPE.MAIN, this.Stay);
}
