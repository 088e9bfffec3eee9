/*
 * Shows one stage of the event tower and starts it. Build lays out the controls, and OnEnter then
 * stores the stage and fills them before it opens the panel; the other methods read stage and
 * stageInfo, so these must be set first. The list of best players is filled later, when the
 * avatars arrive. The chosen skill is kept in PlayerInfo, and Play asks the server to begin before
 * it changes the scene.
 */
using System.Numerics;
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Progression;
using GameLib.Puzzle;
using GameLib.Shops;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.App;

/// <summary>The event tower's own panel about a stage: its goal, the best players, what it brings, and the skill that comes along.</summary>
public sealed class EventTowerGameStart : Dialog
{
    private const int Anniversary = 100, Cells = 5;

    /// <summary>The game's own characters, who fill the list of the best players where few have played.</summary>
    private static readonly SPuzzleRank[] npcRank = [.. new[] { 5000, 4000, 3000, 2000, 1 }.Select(static (score, i) => new SPuzzleRank { sn = -9991 - i, score = score })];

    private static readonly Vector4 periodMissionColor = new(1, 0.9882354f, 0.7137255f, 1), grey = new(0.6f, 0.6f, 0.6f, 1);

    private readonly GameStartInfoRank[] ranks = new GameStartInfoRank[Cells];
    private Label txtTitle = null!, txtFirstExplain = null!, txtFirstObtain = null!, txtSecondExplain = null!, txtSecondObtain = null!;
    private Image imgSecondIcon = null!;
    private MissionCount mission = null!;
    private Image npcBattlePanel = null!;
    private SkillSummary skill = null!;
    private GameStartPerfPopup perfSkill = null!;
    private EventTowerDialog dialog = null!;
    private SEventStage stage = new();
    private SEventStageInfo stageInfo;

    public Button btnPlay { get; private set; } = null!;

    /// <summary>The skill that the player takes into the play; 0 for none.</summary>
    public int selectPerfSkillIdx
    {
        get;
        set
        {
            // Stored here because OnEnter and the skill popup read the choice from PlayerInfo, not
            // from this property.
            PlayerInfo.Instance.puzzle.skillIdx = value;
            SetPerfomance(field = value);
        }
    }

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    public void OnEnter(SEventStage _stage)
    {
        (stage, stageInfo) = (_stage, EventStageDataTable.GetStageInfoFromIdx(_stage.evNo));
        // Play switches the button off and back on only when a ticket is missing, so each visit
        // has to begin by enabling it.
        btnPlay.IsInteractable = true;
        Ui.topMenu.Disable();
        Ui.chatPresenter.mainChatPreview.Close();
        SetStageInfo();
        SetObtainInfo();
        SetPerfomance(PlayerInfo.Instance.puzzle.skillIdx);
        Open();
        // Goes on only for a stage without a score that has a story: the pattern fails on 0 and
        // otherwise puts the number into story. The dialog is preloaded at once but set only after
        // tweenTime, the time that windows take to come.
        if (stage.score > 0 || PuzzleDataTable.GetStageScenarioEvent(stageInfo.stageId) is not (not 0 and var story)) return;
        dialog.SimpleDialogPreloading(story);
        Object.After(CommonModulesInstance.tweenTime, dialog.Set);
    }

    public void SetPerfomance(int _skill_idx)
    {
        skill.Shown(_skill_idx != 0);
        if (_skill_idx != 0) skill.Set(_skill_idx);
    }

    public void SetStageInfo()
    {
        txtTitle.Text = EventStageDataTable.GetTitle(stage.evNo);
        txtTitle.Tint = stageInfo.rotationType == Anniversary ? periodMissionColor : Vector4.One;
        var level = MyPuzzleLevel.instance;
        // Loads the stage into the shared level object, so missionType and the mission counts may
        // be read only after this call.
        level.LoadStage(stageInfo.stageId);
        var isBattle = level.missionType == EPuzzleMissionType.NpcBattle;
        npcBattlePanel.Shown(isBattle);
        mission.Shown(!isBattle);
        if (!isBattle) mission.Set(level);

        if (ContentInfo.Instance.eventTower.GetEventStageFromStage(stageInfo.index) is not { evNo: not 0 } record) return;
        // Characters fill up a list of fewer than five, but they compete by score. Players with
        // 4500 and 900 give 5000, 4500, 4000, 3000, 2000, so the 900 drops out. On equal scores
        // players stay ahead, as the sort is stable. The result has exactly five entries, which
        // the loop over ranks below relies on.
        SPuzzleRank[] best = [.. (record.ranks.Count < Cells ? record.ranks.Concat(npcRank) : record.ranks).OrderByDescending(static rank => rank.score).Take(Cells)];
        var shown = stage;
        foreach (var row in ranks) row.Hidden();
        OtherInfo.instance.GetOtherInfo([.. best.Select(static rank => rank.sn)], others =>
        {
            // The answer may come after the panel is gone or has moved on to another stage; its
            // avatars would then land in the wrong list.
            if (!IsAlive || shown != stage) return;
            // Avatars are matched by sn, not by position. Someone missing from the answer gets a
            // default avatar but keeps their row and score.
            for (var i = 0; i < ranks.Length; i++) ranks[i].Shown(true).Set(others.Find(other => other.sn == best[i].sn)?.avatar ?? default, best[i].score);
        });
    }

    public void SetObtainInfo()
    {
        // Rotation types 1 to 7 announce five rubies, all others ten. A score of at least 1 counts
        // as the first clear.
        txtFirstExplain.Text = Text(stageInfo.rotationType is >= 1 and <= 7 ? "SYS_TEXT_FIRST_CLEAR_REWARD_RUBY_FIVE" : "SYS_TEXT_FIRST_CLEAR_REWARD_RUBY_TEN");
        SetObtained(txtFirstObtain, stage.score >= 1);
        var hasReward = stageInfo.rewardType != 0;
        imgSecondIcon.Shown(hasReward).Picture = hasReward ? EnumHelper.GetPresentSprite(stageInfo.rewardType) : null;
        txtSecondExplain.Text = hasReward ? EventStageDataTable.GetObtainExplain(stageInfo) : Text("SYS_TEXT_NO_REWARD");
        txtSecondExplain.Tint = hasReward ? Vector4.One : grey;
        // Only a reward with provideType 1 shows whether it was obtained, which oneTimeObtain then
        // decides.
        txtSecondObtain.Shown(hasReward && stageInfo.provideType == 1);
        SetObtained(txtSecondObtain, stage.oneTimeObtain == 1);
    }

    protected override void Build()
    {
        var frame = AddFrame("menu_event_tower", 1000, 656).OnClose(Close);
        txtTitle = frame.Content.AddLabel("", Styles.Heading).Along(Edge.Top, 40);
        var left = frame.Content.AddBox("Stage").Along(Edge.Left, 470, new Margins(16, 46, 0, 0));
        var place = left.AddBox("Mission").Along(Edge.Top, 144);
        mission = place.AddPart(new MissionCount("puzzle_goal")).Fill();
        npcBattlePanel = place.AddImage("word_vs").Untouchable().Size(150, 110);
        npcBattlePanel.KeepsShape = true;
        (txtFirstExplain, txtFirstObtain, _) = AddReward(152);
        (txtSecondExplain, txtSecondObtain, imgSecondIcon) = AddReward(216);
        // Takes up the same strip as the skill summary added next. SetPerfomance hides the summary
        // for skill 0, which leaves just this button showing.
        left.AddButton().Named("btnPerfomance").Along(Edge.Top, 92, new Margins(0, 284, 0, 0))
            .OnTap(() => perfSkill.Set(PlayerInfo.Instance.puzzle.skillIdx), rest: 30)
            .AddWell().Untouchable().Fill();
        skill = left.AddPart(new SkillSummary()).Along(Edge.Top, 92, new Margins(0, 284, 0, 0));
        var list = frame.Content.AddBox("Best").Along(Edge.Right, 370, new Margins(0, 46, 16, 0));
        for (var i = 0; i < Cells; i++) ranks[i] = list.AddPart(new GameStartInfoRank()).At(Anchor.Top, 0, -60 * i);
        btnPlay = frame.AddButtonRow().AddPrimary("UI_START").Size(280, 84).OnTap(Play);
        // The popup and the story dialog are added last and fill the whole panel, hidden until
        // needed. A choice in the popup goes through selectPerfSkillIdx, which stores it and
        // updates the summary.
        perfSkill = this.AddPart(new GameStartPerfPopup { Chosen = chosen => selectPerfSkillIdx = chosen }).Fill().Hidden();
        dialog = this.AddPart(new EventTowerDialog()).Fill().Hidden();

        (Label Explain, Label Obtain, Image Icon) AddReward(float y)
        {
            var row = left.AddWell().Untouchable().Along(Edge.Top, 58, new Margins(0, y, 0, 0));
            // Both rows begin with the ruby icon. The first keeps it, so its icon isn't stored;
            // SetObtainInfo replaces the second one's.
            var icon = row.AddImage(UIIconHelper.instance.GetIcon(EPresentType.RUBY, false), "Reward").Untouchable().At(Anchor.Left, 10, 0).Size(42, 42);
            icon.KeepsShape = true;
            var explain = row.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Left).Fill(new Margins(62, 4, 110, 4));
            var obtain = row.AddLabel("", Styles.Small with { Size = 19 }, Anchor.Right).At(Anchor.Right, -12, 0).Size(96, 40);
            explain.MinSize = obtain.MinSize = 11;
            return (explain, obtain, icon);
        }
    }

    protected override void Closed()
    {
        // Brings back the top menu and the chat preview, which OnEnter put away.
        Ui.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.EventTown);
        Ui.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
    }

    private static string Text(string key) => LanguageDataTable.GetSystemLanguage(key);

    private static void SetObtained(Label label, bool isObtained) =>
        (label.Text, label.Tint) = (Text(isObtained ? "SYS_TEXT_OBTAIN" : "SYS_TEXT_UNOBTAIN"), isObtained ? Vector4.One : grey);

    private void Play()
    {
        // Goes off before the request is sent, so that a second tap can't begin the stage twice
        // while the answer is pending.
        btnPlay.IsInteractable = false;
        ANetManager.PuzzleEventGameBegin(stage.evNo, code =>
        {
            if (code == ApiError.NoEventTicket)
            {
                // Without a ticket the panel stays open, so the player can buy one and press
                // again. Any other error leads to the main menu.
                btnPlay.IsInteractable = true;
                Ui.eventTicketBuy.OnEnter();
                return;
            }
            if (code != 0)
            {
                CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
                return;
            }
            // Set before the puzzle scene is opened, so that the selected stage is already in
            // place when it loads.
            ContentInfo.Instance.eventTower.selectStageInfo = stageInfo;
            Ui.topMenu.Refresh();
            CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME);
        });
    }
}
