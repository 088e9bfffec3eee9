/*
 * Runs the screen of the season's battle path, with one tab for battles played and one for bombs
 * used. OnStart reads the season's rows from the table, shows what is known and then asks the
 * server for newer progress. Set is the one place that redraws everything, and it runs again after
 * each such answer, after a purchase and through Path.uiRefresh when rewards have been taken. The
 * rows themselves are drawn by the mission units, which read their progress from the same Path.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The battle path of the season: missions for battles played and bombs used, each with a reward for all and one for the pass.</summary>
public sealed class BattlePathMain : MenuScreen
{
    /// <summary>
    /// Sets the number of step units, their width and the places of the stars in ShareOf, so these
    /// stay in line with each other.
    /// </summary>
    private const int PlayMissions = 7;

    private readonly BattlePathPlayMissionUnit[] units = new BattlePathPlayMissionUnit[PlayMissions];
    private SSeasonPathInfo[] seasonPathInfo_ = [], bombs = [];
    private ListView<BattlePathBombMissionUnit> bombMission = null!;
    private UiBox playMission = null!;
    private Gauge openline = null!;
    private Label txtRemainTime = null!, txtPlayCount = null!, premium = null!;
    private Button btnPass = null!;
    private TabBar tabs = null!;

    private static SSeasonPath Path => PlayerInfo.Instance.seasonPath;

    public void Set()
    {
        // The cut line parts the two kinds of mission: lower orders are battles, higher ones
        // bombs. A row exactly on the line would be in neither.
        var plays = Array.FindAll(seasonPathInfo_, static row => row.pathOrder < GameConfiguration.BATTLE_PATH_PLAY_MISSOIN_ORDER_CUT_LINE);
        bombs = Array.FindAll(seasonPathInfo_, static row => row.pathOrder > GameConfiguration.BATTLE_PATH_PLAY_MISSOIN_ORDER_CUT_LINE);
        for (var i = 0; i < units.Length; i++)
        {
            // Units without a step are hidden and not set, for example the last two when the
            // season has five steps.
            units[i].Shown(i < plays.Length);
            if (i < plays.Length) units[i].Set(plays[i]);
        }
        openline.Share = ShareOf(Path.BattleRoyalPlayCount(), plays);
        txtPlayCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_BATTLE_PATH_PLAY_COUNT").With(Path.BattleRoyalPlayCount());
        // The list reads bombs by index when it fills its rows, so bombs has to be replaced before
        // the count is.
        bombMission.Count = bombs.Length;
        tabs.SetNews(0, Array.Exists(plays, IsRewardReady));
        tabs.SetNews(1, Array.Exists(bombs, IsRewardReady));
        RefreshPremium();
        RefreshRemainTime();
    }

    protected override void Build()
    {
        Object.Add(new ScreenPlace()).Show(EPuzzleWorldType.Club);
        this.AddFill(Colour.Parse("#1A0A3A")).Untouchable().Fill().Opacity(0.55f);
        AddHeader("menu_battle_path");
        txtRemainTime = this.AddLabel("", Styles.Gold with { Size = 26 }, Anchor.Right).At(Anchor.TopRight, -40, -26).Size(300, 40);
        tabs = Content.AddTabs(Open, isFree: true).Tab("battle_path_play", "play").Tab("battle_path_bombs", "bolt").At(Anchor.TopLeft, 40, 0).Size(540, 64);
        Content.AddIconButton("info").Named("Pass info").At(Anchor.TopLeft, 592, -6).Size(52, 52).OnTap(Explain, rest: 10);
        premium = Content.AddLabel("", (Styles.Body with { Size = 22 }).OnPlace(), Anchor.Right).At(Anchor.TopRight, -290, -10).Size(330, 46);
        premium.MinSize = 14;
        btnPass = Content.AddPrimary("battle_path_pass").At(Anchor.TopRight, -40, 0).Size(230, 66).OnTap(BuyPass, rest: 30);

        playMission = Content.AddBox("Plays").Fill(new Margins(40, 86, 40, 40));
        txtPlayCount = playMission.AddLabel("", Styles.Heading).Along(Edge.Top, 44);
        var lanes = playMission.AddBox("Steps").Fill(new Margins(0, 50, 0, 10));
        // The strip has no height of its own at the middle of the lanes; the margins of -9 above
        // and below make it 18 high.
        openline = lanes.AddGauge("cyan").Fill(new Rect(0, 0.5f, 1, 0), new Margins(0, -9, 0, -9));
        for (var i = 0; i < units.Length; i++)
        {
            units[i] = lanes.AddPart(new BattlePathPlayMissionUnit())
                .Fill(new Rect(i / (float)PlayMissions, 0, 1f / PlayMissions, 1), Margins.Of(8, 0));
        }
        bombMission = Content.AddList(
            BattlePathBombMissionUnit.Height, static parent => parent.AddPart(new BattlePathBombMissionUnit()), (unit, at) => unit.Set(bombs[at]),
            spacing: 8, padding: new Margins(6, 6, 20, 6)).Fill(new Margins(40, 80, 40, 24)).Hidden();
        bombMission.View.AddScrollBar();
    }

    protected override void OnStart()
    {
        // Lets the mission units redraw the whole screen through Path without knowing it.
        Path.uiRefresh = Set;
        seasonPathInfo_ = [.. SeasonPathDataTable.instance.tableSeasonPath.Where(static row => row.pathId == (int)ESeasonPathType.BattleRoyal)];
        tabs.Selected = 0;
        Open(0);
        // If the season at hand has ended, drawing it would bring up the closing popup before the
        // request below could load a new one.
        if (!Path.HasEnded) Set();
        Ready();
        // A battle may have brought the player further since the menu was opened, or a new season has begun.
        Path.SetSeasonPathInfo(() =>
        {
            if (IsAlive) Set();
        });
    }

    protected override void OnDestroy()
    {
        // Clears the callback only if it is still this screen's, so that one set by another screen
        // since then isn't lost.
        if (Path.uiRefresh == Set) Path.uiRefresh = null;
        base.OnDestroy();
    }

    /// <summary>
    /// How much of the path's line is filled. It reaches a step's star, in the middle of the step, when that step is done. After the last
    /// step it is full.
    /// </summary>
    private static float ShareOf(int count, SSeasonPathInfo[] plays)
    {
        // Holds the target and star of the last finished step, where the next stretch of line
        // begins.
        var (before, place) = (0, 0f);
        for (var i = 0; i < plays.Length; i++)
        {
            var (target, star) = (plays[i].missionTarget, (i + 0.5f) / PlayMissions);
            // With targets 5 and 10 and 7 battles played, the line is 2/5 of the way from the
            // first star (0.5/7) to the second (1.5/7), about 0.129. The division can't be by
            // zero, as count has reached before but not target.
            if (count < target) return float.Lerp(place, star, (count - before) / (float)(target - before));
            (before, place) = (target, star);
        }
        return 1;
    }

    private static bool IsRewardReady(SSeasonPathInfo step) => Path.GetSeasonPathMission(ESeasonPathType.BattleRoyal, step.pathOrder)
        is { freeState: MissionState.RewardReady } or { passState: MissionState.RewardReady };

    /// <summary>
    /// The numbers follow the order in which Build adds the tabs, and SetNews in Set uses the same
    /// ones.
    /// </summary>
    private void Open(int tab)
    {
        playMission.Shown(tab == 0);
        bombMission.Shown(tab == 1);
    }

    private void RefreshPremium()
    {
        var hasPass = Path.IsHaveBattlePathPremium();
        premium.Text = LanguageDataTable.GetUILanguage(hasPass ? "battle_path_have" : "battle_path_locked");
        // A product number of 0 means that there is no pass to sell, so the button stays hidden
        // even for players without one.
        btnPass.Shown(!hasPass && ContentInfo.Instance.inApp.seasonPathPremium.pid != 0);
    }

    private void RefreshRemainTime()
    {
        var left = Path.GetSeasonPathState(ESeasonPathType.BattleRoyal).toTs - ANetManager.Instance.unixTimeStamp;
        // Once the end has passed, the screen can only be left: the popup's callback is Leave, and
        // the time text isn't touched.
        if (left < 0)
        {
            CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_BATTLE_PATH_EVENT_END"), Leave);
            return;
        }
        txtRemainTime.Text = TimeLeft.InWords(TimeSpan.FromSeconds(left));
    }

    private static void Explain()
    {
        var (path, pass) = (LanguageDataTable.GetUILanguage("battle_path_explain"), ContentInfo.Instance.inApp.seasonPathPremium.pid);
        CommonUIInstance.instance.popup.SetScrollPopup(pass == 0 ? path : $"{path}\n\n{InAppDataTable.GetInAppExplain(pass)}", null);
    }

    private void BuyPass() => CommonUIInstance.instance.inApp.Set(InAppDataTable.GetInAppInfo(ContentInfo.Instance.inApp.seasonPathPremium.pid), bought =>
    {
        RewardShow.ShowBought(new Receipt(bought), name: InAppDataTable.GetInAppName(ContentInfo.Instance.inApp.seasonPathPremium.pid));
        // The pass changes which rewards are locked, so the path is loaded again before the
        // redraw. The screen may be closed by the time the answer comes.
        Path.SetSeasonPathInfo(() =>
        {
            if (IsAlive) Set();
        });
    });
}
