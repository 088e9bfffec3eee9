/*
 * Builds the texts, buttons and game over window of the level test and keeps them in step with the
 * play. Build must have made the labels before OnStart subscribes to the play's values, because a
 * reactive property hands over its current value at once. State changes arrive in Enter, while
 * Update polls the mission, the states that need a push and the level file. A saved file goes from
 * Update through TakeFile and LevelTest.Load to Reset, which starts the play anew.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using R3;

namespace GameLib.DevTools;

/// <summary>
/// Plays the level under test and shows all that a designer wants to know about it. It also continues the play where the game's own screens
/// would, such as after the intro and the result.
/// </summary>
public sealed class LevelTestPresenter : UiPart, IUpdated
{
    private const float NextSeconds = 1.5f, LookSeconds = 0.5f;

    private Label puzzleStateText = null!, levelText = null!, movesCountText = null!, comboCountText = null!, boardInfoText = null!;
    private Label missionTypeText = null!, missionValueText = null!, scoreText = null!, npcInfoText = null!, faultText = null!;
    private Button perfSkillLaunchButton = null!;
    private UiBox gameOverPopup = null!, msnBlockInfoSpot = null!, boardCenterPos = null!;
    private DateTime saved;
    private double lookedAt;
    /// <summary>
    /// The highest combo since Reset, which alone clears it; plays that follow by themselves after
    /// a result keep it.
    /// </summary>
    private int maxCombo_;

    /// <summary>
    /// Found by its registration, which lasts from OnWake to OnDestroy; outside that time there is
    /// none to return, whatever the type says.
    /// </summary>
    public static LevelTestPresenter instance => World.Current.Find<LevelTestPresenter>()!;

    public required PuzzleView View { get; init; }

    /// <summary>The text file that the level is read from, if it isn't one of the game's.</summary>
    public string? LevelFile { get; init; }

    private static PuzzleManager Play => PuzzleManager.instance;

    private static MyPuzzleLevel Level => MyPuzzleLevel.instance;

    private static OfflineGameOperator gameOperator => OfflineGameOperator.instance;

    public void SetComboText(int curCombo, int maxCombo) => comboCountText.Text = "콤보:{0} (최대 {1})".With(curCombo, maxCombo);

    public void Update()
    {
        ShowMission();
        if (Play.state.CurrentValue is (EPuzzleState.Ready or EPuzzleState.Intro or EPuzzleState.Clear) and var seen) Play.GoOnFrom(seen);
        // Real time keeps the looks half a second apart, whatever the pace of the game clock.
        if (LevelFile == null || World.Clock.RealTime < lookedAt + LookSeconds) return;
        lookedAt = World.Clock.RealTime;
        if (File.GetLastWriteTimeUtc(LevelFile) != saved) TakeFile();
    }

    protected override void Build()
    {
        // The margins leave 400 on the left for the texts and 200 on the right for the buttons, so
        // a wider column on either side needs a change here too.
        boardCenterPos = this.AddBox("Board").Fill(new Margins(400, 10, 200, 10));
        View.boardPlace = boardCenterPos;
        var texts = this.AddColumn(6, Anchor.TopLeft).Along(Edge.Left, 400, new Margins(16, 16, 0, 16));
        Label AddText() => texts.AddLabel("", Styles.Body with { Size = 22 }, Anchor.Left).Size(370, 30);
        (puzzleStateText, levelText, movesCountText, comboCountText, boardInfoText) = (AddText(), AddText(), AddText(), AddText(), AddText());
        (missionTypeText, missionValueText, scoreText, npcInfoText, faultText) = (AddText(), AddText(), AddText(), AddText(), AddText());
        foreach (var text in (ReadOnlySpan<Label>)[movesCountText, missionTypeText, missionValueText, npcInfoText, faultText]) text.MinSize = 11;
        // Serves as a position only, which PlaceSpots passes on as the collect spot of mission
        // blocks.
        msnBlockInfoSpot = texts.AddBox("Collected").Size(10, 10);
        var buttons = this.AddColumn(10, Anchor.Top).Along(Edge.Right, 190, new Margins(0, 16, 16, 16));
        buttons.AddSecondary("리셋").Size(170, 60).OnTap(Reset);
        buttons.AddSecondary("셔플").Size(170, 60).OnTap(static () =>
        {
            if (Play.state.CurrentValue == EPuzzleState.Idle) Play.SetState(EPuzzleState.Shuffle);
        });
        perfSkillLaunchButton = buttons.AddPrimary("스킬").Size(170, 60).Hidden().OnTap(static () =>
        {
            if (Play.IsPerfSkillAvailable()) Play.perfSkillActuator_.Act();
        });
        gameOverPopup = this.AddWindow("게임 오버", 460, 260).Hidden().Box;
        var choices = gameOverPopup.AddRow(16, Anchor.Center).Fill();
        choices.AddSecondary("다시 하기").Size(180, 72).OnTap(static () => ANetManager.GameOperator().PlayGame());
        choices.AddPrimary("이어하기").Size(180, 72).OnTap(static () => Play.SetState(EPuzzleState.Continue));
    }

    protected override void OnWake() => World.Register(this);

    protected override void OnDestroy() => World.Unregister(this);

    protected override void OnStart()
    {
        View.Moved += PlaceSpots;
        PzlBoardManager.instance.defaultBoardCenterPos = default;
        Follow(Play.state, Enter);
        Follow(Play.levelId, id =>
        {
            levelText.Text = "스테이지: {0}".With(id == LevelTest.Unfinished ? "작성 중인 레벨" : id);
            npcInfoText.Text = "";
        });
        // This and the next subscription share one label, so it shows whichever of moves and time
        // was published last.
        Follow(Play.remainedMoves, moves => movesCountText.Text = "무브: {0}/{1} (보너스 +{2})".With(moves, Level.moves, Play.extraMoves));
        Follow(Play.singleGameTimer.remainedTimeSec, seconds => movesCountText.Text = "시간: {0}/{1}".With(seconds, Play.limitTime));
        // The new maximum is stored within the call: after combos of 3, 5 and 2 it shows 2 with a
        // maximum of 5.
        Follow(Play.comboCnt, combo => SetComboText(combo, maxCombo_ = Math.Max(maxCombo_, combo)));
        Follow(Play.curScore, score => scoreText.Text = "점수: {0:#,##0}".With(score));
        Follow(Play.npcSkillActuator_.skillGauge, gauge =>
        {
            if (Level.missionType == EPuzzleMissionType.NpcBattle)
                npcInfoText.Text = "Npc정보: Id:{2} --- {0:#,##0}/{1:#,##0}".With(gauge, NpcSkillActuator.SKILLGAUGE_FULL, Level.missionValue);
        });
        Follow(Play.perfSkillActuator_.isPerfSkillReady, isReady => perfSkillLaunchButton.Shown(isReady));
        Play.ObserveBlockRemoved().Subscribe(ScorePopups.Show).AddTo(this);
        if (LevelFile == null) gameOperator.PlayGame();
        else TakeFile();
    }

    /// <summary>
    /// AddTo ends the subscription together with this part, so that later changes of the play don't
    /// reach labels that are gone.
    /// </summary>
    private void Follow<T>(Observable<T> value, Action<T> show) => value.Subscribe(show).AddTo(this);

    private void PlaceSpots()
    {
        Looks.Spots.SetMissionBlockCollectSpot(msnBlockInfoSpot.Object.Position);
        Looks.Spots.SetPerfSkillSourceCollectSpot(perfSkillLaunchButton.Object.Position);
    }

    /// <summary>Restarts with the level that the designer has just saved. If it has a mistake, shows that and keeps the old level.</summary>
    private void TakeFile()
    {
        // Taken before the file is read, so that a save during the load still counts as new at the
        // next look. A faulty file isn't tried again until it is saved once more, because its time
        // is noted too.
        saved = File.GetLastWriteTimeUtc(LevelFile!);
        var fault = LevelTest.Load(LevelFile!);
        faultText.Text = fault ?? "";
        if (fault == null) Reset();
    }

    private void Reset()
    {
        maxCombo_ = 0;
        SetComboText(0, 0);
        // Tweens of the old play must be gone before the new one starts, or they would run on into
        // it.
        World.Tweens.CancelAll();
        ANetManager.GameOperator().PlayGame();
    }

    private void Enter(EPuzzleState state)
    {
        puzzleStateText.Text = state.ToString();
        gameOverPopup.Shown(state == EPuzzleState.GameOver);
        if (state == EPuzzleState.Intro) boardInfoText.Text = "{0}: {1}x{2}".With("보드사이즈", PzlBoardManager.instance.boardSizeX, PzlBoardManager.instance.boardSizeY);
        // While the bot is on, it starts the next play itself, and a second start from here would
        // cut into that. Otherwise GameNext comes first, and its callback starts the next play
        // after 1.5 seconds.
        if (state == EPuzzleState.Result && !Play.botActuator_.isOn) gameOperator.GameNext(() => Object.After(NextSeconds, gameOperator.PlayGame));
    }

    /// <summary>
    /// Runs in each frame, because the count of collected blocks isn't followed by a subscription.
    /// For other kinds of mission both labels keep their last text.
    /// </summary>
    private void ShowMission()
    {
        if (Level.missionType == EPuzzleMissionType.BlockRemoval)
        {
            var group = Level.missionBlockRmvGrp;
            missionValueText.Text = "획득정보: {0}/{1}".With(Play.GetRemovedMissionBlockCount(group), Level.missionValue);
            missionTypeText.Text = group == EBlockRemovalGroup.Norms
                ? "{0}: {1}({2})".With("미션블록", group, string.Concat(Level.missionMatchTypes))
                : "{0}: {1}".With("미션블록", group);
        }
        else if (Level.missionType == EPuzzleMissionType.NpcBattle)
        {
            var goals = PuzzleDataTable.GetPuzzleLevelInfo(Play.levelId.Value);
            missionValueText.Text = "{0}: {1:#,##0}".With("획득점수", Play.curScore.Value);
            missionTypeText.Text = "{0}: {1:#,##0} | {2:#,##0}".With("목표점수", goals.score_1, goals.score_3);
        }
    }
}
