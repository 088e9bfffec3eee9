using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>
/// The one door into a play for a single player. The number of the stage tells which kind of play it is; the kinds are in
/// UIMainGameStart.Plays, the choice of the skill in UIMainGameStart.Skills.
/// </summary>
public sealed partial class UIMainGameStart : SharedWindow, IRewardVideo
{
    private const int BossDifficulty = 2;

    private const float Width = 720, Height = 590, SkillHeight = 88;

    private readonly Image[] difficultyPanels = new Image[4];
    private Image blocker = null!;
    private WindowFrame mainPanel = null!;
    private StageScenery scenery = null!;
    private Label txtMissionTitle = null!;
    private StarRow starScore = null!, masterStarScore = null!;
    private UiBox bossMission = null!;
    private MissionCount blockMission = null!;
    private FacePortrait boss = null!;
    private Label txtNeedEventTicket = null!, txtHeart = null!;
    private UiBox normalGame = null!, eventGame = null!;
    private Image heart = null!, help = null!;
    private Label txtHelp = null!;
    private string? advice;
    private Particles startFx = null!;
    private EChallengeRule masterChallengeRule_;
    private EventTowerDialog? dialog;

    /// <summary>The screen from which the play begins.</summary>
    private Stay place = null!;

    /// <summary>Begins the play.</summary>
    private Action? puzzleGameStart_;

    /// <summary>Called when the window has opened.</summary>
    private Action? opened_;

    /// <summary>Called when the window has closed.</summary>
    private Action? exitComplete_;

    /// <summary>True from the payment until the play begins; the window ignores everything else meanwhile, and nobody can invite the player.</summary>
    private bool isAccepted
    {
        get;
        set => UIGameRoomInvitation.isInvitationAutoReject = field = value;
    }

    /// <summary>The level that is shown; 0 for none.</summary>
    public int stage { get; private set; }

    /// <summary>Runs when the player closes the window without beginning a play.</summary>
    internal Action? declined { get; set; }

    public Button btnPlay { get; private set; } = null!;

    /// <summary>Retries the stage for an advert in place of a heart.</summary>
    public Button btnFree { get; private set; } = null!;

    /// <summary>Shows again what is told before an event stage.</summary>
    public Button btnEventTownShowDialog { get; private set; } = null!;

    /// <param name="_stage">
    /// A normal stage; from 100000 on a license stage, from 200000 on one of the event town, and from 500000 on a level of the
    /// master challenge.
    /// </param>
    /// <param name="_event_index">The row of an event stage.</param>
    /// <param name="_rule">The rule of a master challenge.</param>
    public void Set(int _stage, int _event_index, EChallengeRule _rule)
    {
        Object.CancelTweens();
        Reset();
        Object.IsShown = true;
        blocker.Shown(true);
        mainPanel.Shown(true);
        var isMaster = _stage >= FirstMaster;
        stage = isMaster ? _stage - FirstMaster : _stage;
        MyPuzzleLevel.instance.LoadStage(stage);
        scenery.Set(stage);
        ShowMission();
        // Repeats what a story or lesson explains, for players who skip it, or come to an exam or event before it.
        if (LanguageDataTable.instance.TryFind(AUILocalText.ELANG_TYPE.UI, $"stage_news_{stage}", out var news)) advice = news.kr;
        if (isMaster) SetMaster(_rule);
        else if (stage < GameConfiguration.LICENSE_GAME_IDX) SetNormal();
        else if (stage < GameConfiguration.EVENT_GAME_IDX) SetLicense();
        else SetEvent(_event_index);
        // The first plays have no skill: the lesson of stage 2 explains it.
        var hasSkill = stage is not (1 or TutorialManager.FirstExam) || PlayerInfo.Instance.puzzle.lastStage > 2;
        skillPlace.Shown(hasSkill);
        selectPerfomance = PlayerInfo.Instance.puzzle.skillIdx;
        mainPanel.Size(Width, hasSkill ? Height : Height - SkillHeight);
        var difficulty = PuzzleDataTable.GetPuzzleDifficulty(stage);
        for (var i = 0; i < difficultyPanels.Length; i++) difficultyPanels[i].Shown(i == difficulty);
        mainPanel.SpringOpen(opened_);
        RestPlayButton();
    }

    /// <summary>Moves the window over a result so that its button lies in the place of the one that opened it.</summary>
    public void FollowResult() => mainPanel.At(UIPuzzleResult.Aside, -57);

    public void RefreshStage(int _stage) => stage = _stage;

    /// <summary>Closes it, unless a play is about to begin.</summary>
    public void OnExit()
    {
        if (isAccepted || !mainPanel.Group().IsInteractable) return;
        Close();
    }

    public override void ForceExit()
    {
        Object.CancelTweens();
        mainPanel.Object.CancelTweens();
        perfSkillPopup.Object.CancelTweens();
        perfSkillPopup.Hidden();
        (prefSkillPopupCallback_, perfSkillPopupExitCallback) = (null, null);
        ReleaseAdvert();
        Reset();
        base.ForceExit();
    }

    protected override void Build()
    {
        blocker = this.AddBlocker();
        mainPanel = this.AddWindow("", Width, Height).At(0, -14);
        scenery = mainPanel.Content.AddPart(new StageScenery()).Along(Edge.Top, 242, Margins.Of(4, 0)).Dimmed();
        mainPanel.AddCloseButton().OnTap(OnExit, ESOUND_EFFECT.button_Press);
        BuildHead();
        BuildMission();
        BuildSkill();
        BuildButtons();
        help = mainPanel.AddImage("panel_notice").Untouchable().At(Anchor.Bottom, 0, -34).Size(560, 54);
        txtHelp = help.AddLabel("", Styles.Heading with { Size = 23 }).Fill(new Margins(28, 2, 28, 5));
        txtHelp.MinSize = 13;
        startFx = mainPanel.AddSparks(HudSparks.Burst with { Count = 90, Life = 1.8f, Speed = 1000, Radius = 240, Size = 46 });
        startFx.IsRealTime = true;
        perfSkillPopup = this.AddPart(new UIMainGameStartPerfSkillPop { main = this }).Fill().Hidden();
    }

    protected override void OnShow()
    {
        place = this.Stay;
        EscapeManager.HoldEscape(Object.Id, OnExit);
    }

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);

    /// <param name="isBegun">Whether a play follows.</param>
    private void Close(bool isBegun = false)
    {
        isAccepted = false;
        FreeRetry?.ChangePrevFinishedTimer();
        hasHook = false;
        mainPanel.SpringClosed(() =>
        {
            var then = (isBegun ? null : declined) + exitComplete_;
            Reset();
            Object.IsShown = false;
            then?.Invoke();
        });
    }

    private void Reset()
    {
        stage = 0;
        isAccepted = false;
        masterChallengeRule_ = EChallengeRule.None;
        puzzleGameStart_ = null;
        opened_ = null;
        exitComplete_ = null;
        declined = null;
        advice = null;
        dialog?.Hidden();
        SetButtons(true);
        mainPanel.At(0, -14);
        mainPanel.Title.Text = "";
        IUi[] parts = [txtMissionTitle, starScore, masterStarScore, bossMission, blockMission, normalGame, eventGame, btnFree, btnEventTownShowDialog];
        foreach (var part in parts) part.Box.Shown(false);
        heart.Hidden();
    }

    /// <summary>The buttons are disabled without turning grey.</summary>
    private void SetButtons(bool canPress) => mainPanel.Group().IsInteractable = canPress;

    private void ShowMission()
    {
        var level = MyPuzzleLevel.instance;
        var isBattle = level.missionType == EPuzzleMissionType.NpcBattle;
        bossMission.Shown(isBattle);
        blockMission.Shown(!isBattle);
        if (isBattle) boss.Set(NPCDataTable.GetNpcAvatarInfo(NPCDataTable.GetNpcSkill(level.missionValue).avatarId));
        else blockMission.Set(level);
    }

    private void BuildHead()
    {
        string[] signs = ["star", "star", "crown", "bolt"];
        for (var i = 0; i < difficultyPanels.Length; i++)
        {
            difficultyPanels[i] = mainPanel.AddImage(i == BossDifficulty ? "ribbon_gold" : i > BossDifficulty ? "ribbon_violet" : "ribbon_pink")
                .Untouchable().At(Anchor.Top, 0, 24).Size(400, 72).Hidden();
            if (i >= BossDifficulty) difficultyPanels[i].AddImage("icon_" + signs[i]).Untouchable().At(Anchor.Left, 62, 6).Size(38, 38);
        }
        // The title lies on the ribbon of the stage's difficulty, not on the window's own.
        mainPanel.Title.Box.Parent!.Object.SiblingIndex = mainPanel.Object.Children.Count;
        mainPanel.Title.Box.Parent!.Object.Get<Image>()!.Picture = null;
        var row = mainPanel.Content.AddBox("Head").Along(Edge.Top, 78);
        starScore = row.AddPart(new StarRow("star_on", "star_off", 66));
        masterStarScore = row.AddPart(new StarRow("star_master_on", "star_off", 66));
        txtMissionTitle = row.AddLabel("", Styles.Gold with { Size = 32 }).Fill();
        txtMissionTitle.MinSize = 18;
        btnEventTownShowDialog = row.AddIconButton("chat").Named("btnEventTownShowDialog").At(Anchor.Right, -20, 0).Size(64, 64)
            .OnTap(() => Tell(PuzzleDataTable.GetStageScenarioEvent(stage)));
    }

    private void BuildMission()
    {
        var place = mainPanel.Content.AddBox("PuzzleMissionInfo").Along(Edge.Top, 156, new Margins(100, 84, 100, 0));
        blockMission = place.AddPart(new MissionCount("puzzle_goal")).Fill();
        bossMission = place.AddWell().Untouchable().Fill().Box;
        boss = bossMission.AddImage("tag_opponent").Untouchable().At(Anchor.Left, 34, 0).Size(142, 142).AddPart(new FacePortrait { IsRound = true }).At(0, 2).Size(106, 106);
        bossMission.AddImage("word_vs").Untouchable().At(Anchor.Right, -50, 18).Size(150, 84).KeepsShape = true;
        bossMission.AddLabel(LanguageDataTable.GetSystemLanguage("SYS_POPUP_BATTLE_START_DEFAULT"), Styles.Small with { Size = 20 })
            .Along(Edge.Bottom, 40, new Margins(180, 0, 16, 8)).MinSize = 12;
    }

    private void BuildButtons()
    {
        var row = mainPanel.AddRow(20, Anchor.Center).Along(Edge.Bottom, 92, new Margins(30, 0, 30, 30));
        btnFree = row.AddSecondary("UI_FREE").Named("btnFree").Size(190, 84).OnTap(AskForFilm);
        btnFree.WithIcon(World.Single<Skin>().Picture("icon_video"));
        btnPlay = row.AddPrimary("UI_START").Named("btnPuzzlePlay").Size(300, 92).OnTap(Play);
        btnPlay.Surprise = UiInput.LongSurprise;
        normalGame = btnPlay.AddBox("Heart").At(Anchor.TopRight, 8, 14).Size(96, 46);
        normalGame.AddImage("panel_counter").Fill();
        heart = normalGame.AddImage(UIIconHelper.instance.GetIcon(EPresentType.HEART, false), "Heart").Untouchable().At(Anchor.Left, 4, 0).Size(40, 40);
        txtHeart = normalGame.AddLabel("-1", Styles.Heading with { Size = 24 }).Fill(new Margins(42, 0, 8, 2));
        // Lessons light up the button together with its price.
        normalGame.AddBox("TutorialPlayPivot").At(Anchor.TopRight).Size(308, 106);
        eventGame = btnPlay.AddBox("Ticket").At(Anchor.TopRight, 8, 14).Size(96, 46);
        eventGame.AddImage("panel_counter").Fill();
        eventGame.AddImage(UIIconHelper.instance.GetIcon(EPresentType.EVENT_TICKET, false), "Ticket").Untouchable().At(Anchor.Left, 4, 0).Size(40, 40);
        txtNeedEventTicket = eventGame.AddLabel("", Styles.Heading with { Size = 24 }).Fill(new Margins(42, 0, 8, 2));
    }

    private void Play()
    {
        if (!mainPanel.Group().IsInteractable) return;
        if (canNotUseCurrSkill.Object.IsShown) CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_NOT_USE_BOOM_SKILL"));
        else puzzleGameStart_?.Invoke();
    }
}
