using System.Numerics;

namespace GameLib.Tests;

/// <summary>
/// Plays a stage without a window, as fast as the processor can, and checks the rules of the board meanwhile. It does what the player would
/// do, and what the game's screens would do where there are none.
/// </summary>
public sealed class HeadlessPlay
{
    private const float Frame = 1 / 30f;

    /// <summary>The most frames that a play may take. No play takes half an hour.</summary>
    private const int LongestPlay = 30 * 60 * 30;

    /// <summary>How often the player takes the move that a hint would show.</summary>
    private const double Insight = 0.5;

    /// <summary>How likely the player is to swipe while blocks still move, in each frame.</summary>
    private const double Haste = 0.01;

    /// <summary>How often an expert sees the best move.</summary>
    private const double Mastery = 0.9;

    private static readonly Vector3 beside = new(99, 99, 0);

    private readonly World world = World.Current;
    private readonly PuzzleManager play = PuzzleManager.instance;
    private readonly Random player;
    private readonly List<(WorldTile, Cell)> moves = [];
    private readonly int stage;
    private int startMoves;
    private int frozenPoints;
    private int nextMove;

    public HeadlessPlay(int stage, int seed)
    {
        this.stage = stage;
        player = new Random(seed);
        world.Random = new Random(seed);
    }

    public int Frames { get; private set; }

    /// <summary>Frames for which the player thinks about a move.</summary>
    public int Thinking { get; init; } = 50;

    /// <summary>Whether the player looks at each new board for one to three seconds, and never swipes before it rests.</summary>
    public bool IsBeginner { get; init; }

    /// <summary>Whether the player mostly sees the best move, and soon.</summary>
    public bool IsExpert { get; init; }

    /// <summary>The frames that it takes an expert to see a move.</summary>
    public int Glance { get; init; } = 24;

    /// <summary>Whether the player gets the help for a stage that was lost several times.</summary>
    public bool IsEasy { get; init; }

    /// <summary>How often the player takes an item instead of a move.</summary>
    public double ItemUse { get; init; }

    /// <summary>Whether the board was made by somebody who saw to it that it can be played.</summary>
    public bool IsDesigned { get; init; } = true;

    /// <summary>The world boss who fights against the player; an empty row for none.</summary>
    public SWorldBossIngameInfo Boss { get; init; }

    /// <summary>Moves beyond what the level gives.</summary>
    public int ExtraMoves { get; init; }

    /// <summary>Begins the stage on the game's own screens, which then also lead it on; null without screens.</summary>
    public Action? Screens { get; init; }

    public void Begin()
    {
        var game = OfflineGameOperator.instance;
        (game.initialStageId, game.extraMoves) = (stage, ExtraMoves);
        play.SetEasyMode(IsEasy);
        (Screens ?? game.PlayGame)();
    }

    /// <summary>Plays from the beginning to the end.</summary>
    public PlayReport Run()
    {
        Begin();
        Finish();
        return new PlayReport(
            play.state.CurrentValue == EPuzzleState.Result, LeftAtClear, play.curScore.Value,
            play.gameMode == EGameMode.TimeLimit ? play.accumUsedTime.CurrentValue : play.accumUsedMoves.Value,
            play.curMsnBlockCollectCnt.Value, Frames * Frame);
    }

    /// <summary>Plays on to the end.</summary>
    public void Finish()
    {
        while (!Step()) { }
    }

    /// <summary>Moves or seconds that were left when the mission was met.</summary>
    public int LeftAtClear { get; private set; }

    /// <summary>When the mission was met, in seconds of the game's time.</summary>
    public float ClearedAt { get; private set; }

    /// <summary>Plays one frame; true at a result or a game over.</summary>
    public bool Step()
    {
        var before = play.state.CurrentValue;
        Act(before);
        world.Step(Frame);
        world.EndFrame();
        if (++Frames > LongestPlay) throw new BrokenRuleException($"{this} never ends, in {play.state.CurrentValue}");
        var now = play.state.CurrentValue;
        if (before == EPuzzleState.Intro && now != before) play.worldBossActuator_.On(Boss, beside);
        if (before == EPuzzleState.Continue) startMoves = play.remainedMoves.Value + play.accumUsedMoves.Value;
        if (now != before) Check(now);
        if (IsBeginner && now != before && now == EPuzzleState.Idle) nextMove = Frames + player.Next(30, 90);
        return now is EPuzzleState.Result or EPuzzleState.GameOver;
    }

    public override string ToString() => $"stage {stage}";

    private void Act(EPuzzleState now)
    {
        switch (now)
        {
            case EPuzzleState.Ready:
                startMoves = play.remainedMoves.Value;
                break;
            case EPuzzleState.Idle when play.IsPerfSkillAvailable():
                play.perfSkillActuator_.Act();
                break;
            case EPuzzleState.Idle when Frames >= nextMove && player.NextDouble() < ItemUse:
                play.UseItem((EPuzzleItemType)player.Next(3));
                break;
            case EPuzzleState.Item:
                Aim();
                break;
            case EPuzzleState.Idle when Frames >= nextMove:
                // A rival may have thrown something since the board came to rest.
                if (!play.kind.IsUnderAttack && !PzlBoardManager.instance.IsAnyCoroutineRunning() && !PzlBoardManager.instance.IsRearranging) BoardRules.CheckRest(this);
                Swipe(player.NextDouble() < Insight);
                break;
            case EPuzzleState.Play when !IsBeginner && player.NextDouble() < Haste:
                Swipe(false);
                break;
            case EPuzzleState.Clear:
                ClearedAt = Frames * Frame;
                LeftAtClear = play.gameMode == EGameMode.TimeLimit ? play.singleGameTimer.remainedTimeSec.Value : play.remainedMoves.Value;
                break;
        }
        if (Screens == null) play.GoOnFrom(now);
    }

    /// <summary>Uses the item on a random target. A tap beside all targets puts it back, which is necessary when the targets have moved away.</summary>
    private void Aim()
    {
        var item = play.itemActuator_;
        if (item.targets.Count > 0 && player.Next(5) > 0) item.OnFingerTapped(PzlBoardManager.instance.CellToWorld(item.targets.ElementAt(player.Next(item.targets.Count))));
        else item.OnFingerTapped(beside);
    }

    private void Swipe(bool isHinted)
    {
        var input = PuzzleSwipeInput.instance;
        if (!input.Object.IsVisible) return;
        nextMove = Frames + (IsExpert ? Glance : Thinking);
        if (IsExpert && player.NextDouble() < Mastery && PuzzleMatchHinter.FindBotMatch(out var direction, out var to))
        {
            input.swipedTile = PzlBoardManager.instance.GetTile(to - direction);
        }
        else if (isHinted && PuzzleMatchHinter.FindFirstHintMatch(out direction, out to))
        {
            input.swipedTile = PzlBoardManager.instance.GetTile(to - direction);
        }
        else
        {
            PossibleMoves.Find(moves);
            if (moves.Count == 0) return;
            (input.swipedTile, direction) = moves[player.Next(moves.Count)];
        }
        input.OnSwiped(direction);
    }

    private void Check(EPuzzleState now)
    {
        if (now == EPuzzleState.Ready && IsDesigned) BoardRules.CheckDeal(this);
        // Blows of others may arrive in any state.
        if (play.kind.IsUnderAttack) return;
        if (now is not (EPuzzleState.Idle or EPuzzleState.Unfreeze or EPuzzleState.Result)) return;
        // A rival strikes at any time, and its blocks go when the board freezes.
        if (!PzlBoardManager.instance.IsAnyCoroutineRunning() && (now != EPuzzleState.Unfreeze || MyPuzzleLevel.instance.missionType != EPuzzleMissionType.NpcBattle))
            BoardRules.CheckRest(this);
        if (now == EPuzzleState.Result) return;
        var earned = play.removedBlockInfos.Sum(static block => block.earnedScore) + play.bonusScore - frozenPoints;
        if (now == EPuzzleState.Unfreeze)
        {
            frozenPoints += earned - (int)(earned * 0.7f);
            earned = (int)(earned * 0.7f);
        }
        if (play.gameMode == EGameMode.MoveLimit && play.remainedMoves.Value + play.accumUsedMoves.Value != startMoves)
            throw new BrokenRuleException($"{this}: {play.remainedMoves.Value} moves left and {play.accumUsedMoves.Value} used of {startMoves}");
        if (play.curScore.Value != earned)
            throw new BrokenRuleException($"{this}: the score is {play.curScore.Value}, but the blocks were worth {earned}");
    }
}
