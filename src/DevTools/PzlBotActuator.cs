using System.Globalization;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.DevTools;

/// <summary>
/// Plays stages automatically, each a number of times, and writes a line about every play to a file in the working folder. The player's own
/// progress doesn't change.
/// </summary>
public sealed class PzlBotActuator : Component, IUpdated
{
    /// <summary>How often a play is continued at most, since a stage that can't be won must end some time.</summary>
    private const int MostContinues = 10;

    private const int ContinueMoves = 5, ContinueSeconds = 25;

    private readonly List<BaseBlock> hintMarkBlocks_ = [];
    private IDisposable? following;
    private IGameOperator? replaced;
    private EPuzzleState before;
    private int continueCnt_, currTestStage_, lastTestStage_, currPlayCountPerStage_, targetRepeatCnt_;

    public bool isOn { get; private set; }

    /// <summary>The file with the results of this run.</summary>
    public string logFilePath_ { get; private set; } = "";

    private static PuzzleManager Play => PuzzleManager.instance;

    private PuzzleGamePresenter? Screen => World.Find<PuzzleGamePresenter>();

    /// <summary>Starts a run with its first stage, and ends the one that is under way.</summary>
    public void On(int startStage, int endStage, int targetPlayCnt)
    {
        Off();
        currTestStage_ = startStage;
        lastTestStage_ = endStage;
        targetRepeatCnt_ = targetPlayCnt;
        currPlayCountPerStage_ = 0;
        isOn = true;
        OpenLog(startStage, endStage);
        if (Screen is { } screen) (replaced, screen.gameOperator_) = (screen.gameOperator_, new Unheard());
        following = Play.state.Skip(1).Subscribe(this, static (state, bot) => bot.Enter(state));
        TestGame();
    }

    public void Off()
    {
        following?.Dispose();
        if (replaced != null && Screen is { } screen) screen.gameOperator_ = replaced;
        following = null;
        replaced = null;
        isOn = false;
        continueCnt_ = 0;
    }

    /// <summary>Makes a move when the board has rested for two frames.</summary>
    public void Update()
    {
        var now = Play.state.CurrentValue;
        var isResting = isOn && now == EPuzzleState.Idle && before == EPuzzleState.Idle;
        before = now;
        if (!isResting || !PuzzleMatchHinter.FindBotMatch(out var direction, out _, hintMarkBlocks_) || hintMarkBlocks_.Count == 0) return;
        var input = PuzzleSwipeInput.instance;
        (input.swipedDir, input.swipedTile) = (direction, hintMarkBlocks_[0].baseTile);
        Play.Swap();
    }

    /// <summary>Starts the next play of the run, or ends the run after the last one.</summary>
    public void TestGame()
    {
        if (currPlayCountPerStage_ == targetRepeatCnt_) (currTestStage_, currPlayCountPerStage_) = (currTestStage_ + 1, 0);
        if (currTestStage_ > lastTestStage_ || !PuzzleDataTable.PuzzleLevelInfoExists(currTestStage_))
        {
            Off();
            // The next play is a human's again, at the usual speed.
            World.Clock.Pace = 1;
            return;
        }
        currPlayCountPerStage_++;
        // A tutorial would interrupt the play.
        TutorialManager.ClearTutorial();
        (Play.additionalMove, Play.additionalTime) = (ContinueMoves, ContinueSeconds);
        Play.StartGame(currTestStage_, PlayerInfo.Instance.puzzle.TryGetCurrGradeInfo(out var grade) ? grade.addMoves : 0);
    }

    protected override void OnDestroy() => Off();

    private void Enter(EPuzzleState state)
    {
        if (state == EPuzzleState.GameOver && continueCnt_ < MostContinues)
        {
            continueCnt_++;
            World.Post(static () => Play.SetState(EPuzzleState.Continue));
        }
        else if (state is EPuzzleState.Result or EPuzzleState.GameOver)
        {
            SaveLog();
            continueCnt_ = 0;
            // This play is still entering its state, so the next one begins a little later.
            World.Post(() =>
            {
                if (!isOn) return;
                TestGame();
                // The server didn't get the last result, so the game can't go on from there. It starts the player's own stage instead.
                if (!isOn) Screen?.GoNextStage();
            });
        }
    }

    /// <summary>Opens a new file, so that the log of an older run is never continued.</summary>
    private void OpenLog(int first, int last)
    {
        var name = $"{DateTime.Now.ToString("yyyy.MM.dd", CultureInfo.InvariantCulture)}_{first}-{last}_PlayTestLog";
        logFilePath_ = $"./{name}.csv";
        for (var i = 1; File.Exists(logFilePath_); i++) logFilePath_ = $"./{name}({i}).csv";
        Write("Stage ID,Moves(Time),Used Moves(Time),Score,Continue");
    }

    private void SaveLog()
    {
        var limit = Play.gameMode == EGameMode.TimeLimit ? Play.limitTime : MyPuzzleLevel.instance.moves + Play.extraMoves;
        var result = Play.result;
        Write($"{result.Level},{limit},{result.Used},{result.Score},{continueCnt_}");
    }

    private void Write(string line)
    {
        try
        {
            File.AppendAllText(logFilePath_, line + Environment.NewLine);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"The bot can't write {logFilePath_}: {e.Message}");
        }
    }

    /// <summary>Takes the place of the server, so that nothing is won, lost or paid.</summary>
    private sealed class Unheard : IGameOperator
    {
        public void PlayGame() { }

        public void GameNext(Action? callback) { }

        public void GameClear(GameClearCallback? callback) { }

        public void GameFail(GameFailCallback? callback) { }

        public void GameContinue(int _cnt, int _price, int _adv, GameContinueCallback? callback) { }

        public void GameAbandon(Action? callback) { }

        public void UseItem(EPuzzleItemType _item_type, Action<bool>? callback) { }
    }
}
