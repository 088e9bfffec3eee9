using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Shown when moves or time are used up: how much was missing, and the choice to continue for rubies, restart or give up.</summary>
public sealed class UIPuzzleGameOver : UiPart
{
    /// <summary>Prevents a swipe on the board from pressing a button by accident.</summary>
    private const float ButtonDelaySeconds = 1.5f;

    private WindowFrame frame = null!;
    private Label txtLicenseExplain = null!, txtPuzzleFailTip = null!;
    private MissionCount missionLeft = null!;
    private UiBox buttons = null!;
    private FreeContinue free = null!;
    private UiBox scores = null!;
    private Label txtScore = null!, txtTarget = null!;
    private Button btnGotoLicenseCenter = null!;

    /// <summary>The number of this continue within the play, as the server counts.</summary>
    private int gameOverCount_;

    public required PuzzleGamePresenter main { get; init; }

    /// <summary>The price of the next continue, in rubies.</summary>
    public int gameContinuePrice_ { get; private set; }

    public ContinueButton btnContinueOk { get; private set; } = null!;

    public ContinueButton btnContinueSale { get; private set; } = null!;

    public Button btnContinueCancel { get; private set; } = null!;

    public Button btnRestart { get; private set; } = null!;

    /// <summary>Whether so little was missing that it is worth telling the player.</summary>
    private static bool IsClose
    {
        get
        {
            const float share = 0.8f;
            var (level, play) = (MyPuzzleLevel.instance, PuzzleManager.instance);
            return level.missionType == EPuzzleMissionType.NpcBattle
                ? play.curScore.Value >= share * PuzzleDataTable.GetPuzzleLevelInfo(play.levelId.Value).score_1
                : play.GetRemovedMissionBlockCount(level.missionBlockRmvGrp) >= share * level.missionValue;
        }
    }

    private static bool IsExamOpen => PlayerInfo.Instance.puzzle.kind.IsOnMap && GradeDataTable.TryCurrUpgradePossible();

    /// <summary>Whether the player can choose.</summary>
    public bool IsOpen => Object.IsVisible && buttons.Group().IsInteractable;

    /// <param name="add">Moves or seconds that a continue gives.</param>
    /// <param name="sale">In percent; 0 for none.</param>
    /// <param name="bombs">How many of each kind come with it.</param>
    public void Set(int count, int price, int add, int sale, List<int>? bombs)
    {
        // A sale above 100 % would make the price negative.
        sale = Math.Clamp(sale, 0, 100);
        price = Math.Max(0, price);
        (gameOverCount_, gameContinuePrice_) = (count, ContinuePrice.Of(price, sale));
        // More moves don't help a board without a possible move.
        var isStuck = PuzzleManager.instance.isDealHopeless;
        btnContinueOk.Shown(sale == 0 && !isStuck).Set(price);
        btnContinueSale.Shown(sale > 0 && !isStuck).Set(gameContinuePrice_, price, sale);
        btnContinueOk.Offer(add, bombs);
        btnContinueSale.Offer(add, bombs);
        btnRestart.Shown(PlayerInfo.Instance.puzzle.kind.CanRestart);
        frame.Title.Say(isStuck ? "puzzle_over_stuck" : MyPuzzleLevel.instance.gameMode == EGameMode.TimeLimit ? "puzzle_over_time" : "puzzle_over_moves");
        ShowMission();
        txtPuzzleFailTip.Text = FailTip.Text;
        if (PlayerInfo.Instance.puzzle.kind.Consolation is { } consolation) txtPuzzleFailTip.Say(consolation);
        btnGotoLicenseCenter.Shown(IsExamOpen);
        if (isStuck || gameContinuePrice_ == 0) free.Leave();
        else free.Offer();
        Object.IsShown = true;
        Choose(false);
        buttons.Object.CancelTweens();
        buttons.Group().Opacity = 0.4f;
        frame.SpringOpen();
        Object.CancelTweens();
        Object.After(ButtonDelaySeconds, () =>
        {
            // Hidden and shown again, so that a swipe that still goes on can't press a button.
            buttons.Hidden().Shown(true);
            Choose(true);
            buttons.Group().FadeTo(1, UiInput.Surprise);
        });
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_mission_fail);
    }

    /// <summary>The back key asks before it gives up, as soon as the player can choose.</summary>
    public void GoBack()
    {
        if (!IsOpen) return;
        var popup = CommonUIInstance.instance.popup;
        popup.SetChoice(LanguageDataTable.GetUILanguage("puzzle_over_leave_ask"), ("puzzle_over_stay", null), ("UI_GIVE_UP", () => popup.CloseWindow(btnContinueCancel.Click)));
    }

    protected override void Build()
    {
        this.AddBlocker(0.15f);
        // Between the avatar, whose reaction stays visible, and the goals.
        frame = UIPuzzleCommonHud.AddBoardColumn(this, nameof(UIPuzzleGameOver)).AddWindow("", 680, 520).At(0, PlayBar.Below);
        frame.Title.Box.Parent!.Width = 520;
        missionLeft = frame.Content.AddPart(new MissionCount("puzzle_over_missing")).At(Anchor.Top, 0, -42).Size(300, 120);
        scores = frame.Content.AddWell().Untouchable().At(Anchor.Top, 0, -46).Size(420, 116).Box;
        txtScore = scores.AddLabel("", Styles.Gold with { Size = 42 }).Along(Edge.Top, 62, new Margins(10, 6, 10, 0));
        txtTarget = scores.AddLabel("", Styles.Heading with { Size = 25 }).Along(Edge.Bottom, 40, new Margins(10, 0, 10, 8));
        txtLicenseExplain = frame.Content.AddLabel("", Styles.Body with { Size = 24 }).Along(Edge.Top, 36, new Margins(0, 6, 0, 0));
        txtLicenseExplain.MinSize = 16;
        buttons = frame.Content.AddBox("Choices").At(Anchor.Bottom, 0, -12).Size(560, 186);
        var offers = AddRow(Edge.Top, 112);
        btnContinueOk = AddContinue();
        btnContinueSale = AddContinue();
        free = offers.AddPart(new FreeContinue(Choose, ContinueForAdvert)).Grow().Height(112).Hidden();
        var ways = AddRow(Edge.Bottom, 58);
        btnContinueCancel = AddWay("UI_GIVE_UP", "exit").OnTap(Leave);
        btnRestart = AddWay("UI_RESTART", "retry").OnTap(main.Restart);
        btnGotoLicenseCenter = AddWay("menu_license", "medal").Named("License center").OnTap(() => GiveUp(main.GoToExam));
        txtPuzzleFailTip = frame.Content.AddLabel("", Styles.Small with { Size = 20 }).Along(Edge.Bottom, 28, new Margins(0, 0, 0, 212));
        txtPuzzleFailTip.MinSize = 14;

        ContinueButton AddContinue() => offers.AddPart(new ContinueButton()).Grow().Height(112).OnTap(Continue);

        Button AddWay(string name, string sign)
        {
            var way = ways.AddSecondary(name).Grow().Height(58);
            way.AddImage("icon_" + sign).Untouchable().At(Anchor.Left, 14, 3).Size(30, 30);
            way.Label!.Fill(new Margins(46, 4, 14, 10));
            return way;
        }

        StackLayout AddRow(Edge edge, float height) => buttons.AddRow(8, Anchor.Center).Along(edge, height);
    }

    protected override void OnShow()
    {
        // A large board would look out from under the window.
        main.puzzleCamera.IsEnabled = false;
        PlayBar.Show();
        ANetManager.Instance.Refused += ChooseAgain;
    }

    protected override void OnHide()
    {
        free.Leave();
        PlayBar.Hide();
        if (World.Find<ANetManager>() is { } server) server.Refused -= ChooseAgain;
    }

    private void ShowMission()
    {
        var level = MyPuzzleLevel.instance;
        txtLicenseExplain.Text = LanguageDataTable.GetSystemLanguage(level.missionType == EPuzzleMissionType.NpcBattle
            ? "SYS_POPUP_PUZZLE_GAME_OVER_NPCBATTLE"
            : "SYS_POPUP_PUZZLE_GAME_OVER_BLOCK_REMOVAL");
        if (IsClose) txtLicenseExplain.Text += " " + LanguageDataTable.GetUILanguage("puzzle_over_close");
        missionLeft.Shown(level.missionType == EPuzzleMissionType.BlockRemoval);
        scores.Shown(level.missionType == EPuzzleMissionType.NpcBattle);
        if (level.missionType == EPuzzleMissionType.NpcBattle)
        {
            txtScore.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_SCORE_NUM").With(PuzzleManager.instance.curScore.Value);
            txtTarget.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAR_SQUARE_BOSS_TARGET_SCORE")
                .With(PuzzleDataTable.GetPuzzleLevelInfo(PuzzleManager.instance.levelId.Value).score_1);
        }
        if (level.missionType != EPuzzleMissionType.BlockRemoval) return;
        // The last blocks may still be flying to the counter.
        missionLeft.Set(level, Math.Max(0, level.missionValue - PuzzleManager.instance.GetRemovedMissionBlockCount(level.missionBlockRmvGrp)));
    }

    private void Choose(bool canChoose) => buttons.Group().IsInteractable = canChoose;

    private void Continue()
    {
        if (!PlayerInfo.Instance.monetary.CanPay(new(EPresentType.RUBY, gameContinuePrice_))) return;
        if (gameContinuePrice_ == 0) Buy();
        else CommonUIInstance.instance.popup.SetPopupInAppBuy(btnContinueOk.Gain, EPresentType.RUBY, gameContinuePrice_, Buy, null);
    }

    private void Buy()
    {
        Choose(false);
        main.gameOperator_.GameContinue(gameOverCount_, gameContinuePrice_, 0, (add, bombs) =>
        {
            Possessions.Instance.Book(Receipt.Of(new SObtain(EPresentType.RUBY, gameContinuePrice_)));
            Resume(add, bombs);
        });
    }

    /// <summary>Enables the buttons again when the server has refused a continue for want of rubies, since the other choices remain.</summary>
    private void ChooseAgain(string path, int code)
    {
        if (code == ApiError.NotEnoughRubies) Choose(true);
    }

    private void ContinueForAdvert() => main.gameOperator_.GameContinue(0, 0, 1, (add, bombs) =>
    {
        AdsManager.instance.ResetAdsConditionByKey(EAdsKey.FREE_STAGE_BUY_MOVES);
        Resume(add, bombs);
    });

    private void Resume(int add, int[]? bombs)
    {
        var play = PuzzleManager.instance;
        if (play.gameMode == EGameMode.TimeLimit) play.additionalTime = add;
        else if (play.gameMode == EGameMode.MoveLimit) play.additionalMove = add;
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_mission_continue);
        frame.SpringClosed(() =>
        {
            Object.IsShown = false;
            PlaceBombs(bombs ?? []);
            play.SetState(EPuzzleState.Continue);
        });
    }

    private static void PlaceBombs(int[] bombs)
    {
        var board = PzlBoardManager.instance;
        for (var kind = 0; kind < bombs.Length; kind++)
        {
            for (var left = Math.Min(bombs[kind], board.Tiles.Count); left > 0; left--)
            {
                if (BombOf(kind) is { } bomb)
                    board.PlaceContinueBenefitBomb(bomb);
            }
        }
    }

    private static EBlockType? BombOf(int kind) => kind switch
    {
        0 => EBlockType.BombSquare,
        1 => PuzzleUtil.PickRandomNumberInRange(0, 2) == 0 ? EBlockType.BombHori : EBlockType.BombVert,
        2 => EBlockType.BombFiveMatch,
        3 => EBlockType.SbombRainbow,
        _ => null,
    };

    private void GiveUp(Action then)
    {
        Choose(false);
        main.gameOperator_.GameAbandon(then);
    }

    /// <summary>Leaves the play. If the player can take an exam, asks whether to go there or to the map.</summary>
    private void Leave()
    {
        if (!IsExamOpen)
        {
            GiveUp(main.ReturnToMain);
        }
        else
        {
            CommonUIInstance.instance.popup.SetChoice(LanguageDataTable.GetUILanguage("puzzle_over_exam_ask"),
                ("puzzle_over_to_map", () => GiveUp(main.ReturnToMain)), ("puzzle_over_to_exam", () => GiveUp(main.GoToExam)));
        }
    }
}
