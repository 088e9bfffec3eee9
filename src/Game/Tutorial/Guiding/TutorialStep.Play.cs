using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Tutorial;

/// <summary>Guides through single moves of a play, with all others held back.</summary>
public partial class TutorialStep
{
    /// <summary>Whether the lesson guides the player's moves at present.</summary>
    internal bool IsGuidingPlay { get; private set; }

    protected static PuzzleManager Play => PuzzleManager.instance;

    /// <summary>Whether there is nothing left to guide through, won or lost.</summary>
    protected static bool IsResult => IsWon || Play.state.CurrentValue == EPuzzleState.GameOver;

    private static bool IsWon => Play.state.CurrentValue is EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result;

    protected static bool IsIdle => Play.state.CurrentValue == EPuzzleState.Idle && Play.IsCalm.CurrentValue;

    /// <summary>Waits until the play is at rest or has ended.</summary>
    protected static Wait Rest() => Wait.Until(static () => IsIdle || IsResult);

    /// <summary>Begins to guide the player's moves. The clock and the rival stand still meanwhile.</summary>
    protected void GuidePlay()
    {
        IsGuidingPlay = true;
        Play.singleGameTimer.isHeld = true;
        Play.ToggleMatchHinter(false);
        World.Find<PuzzleGamePresenter>()?.ShowOpsionButton(false);
    }

    /// <summary>Lets the player finish the play freely.</summary>
    protected void StopGuidingPlay()
    {
        if (!IsGuidingPlay) return;
        IsGuidingPlay = false;
        if (World.Find<PuzzleManager>() is not { Object.IsVisible: true } play) return;
        play.singleGameTimer.isHeld = false;
        play.ValidFunc = null;
        play.ToggleSwipeInput(true);
        play.itemActuator_.DisableSepecifiedTargeting();
        if (!IsWon) play.ToggleMatchHinter(true);
        if (!TutorialManager.isCurrPuzzleStageForceTutorial && !IsWon) World.Find<PuzzleGamePresenter>()?.ShowOpsionButton(true);
    }

    /// <summary>Lets the player enjoy the result and then shows the way on, with the lesson's last words beside it.</summary>
    protected IEnumerator<Wait> LeaveResult()
    {
        yield return Wait.For(Admire());
        count = tutorials.Count - 1;
        yield return Wait.For(Touch(static () => ButtonOf(TutorialPlaces.Find("Btn_GoMain")), isSpokenAside: true));
    }

    /// <summary>Leaves the result bright and free of words for a while, or until the player touches the screen.</summary>
    protected IEnumerator<Wait> Admire()
    {
        const float seconds = 2.4f;
        yield return Seen("Btn_GoMain");
        var (isSeen, end) = (false, World.Clock.Time + seconds);
        var light = Point(new TutorialLight { Area = TutorialLight.Everywhere, Touched = () => isSeen = true });
        yield return Wait.Until(() => isSeen || World.Clock.Time > end);
        PointNoMore(light);
    }

    protected static void HoldSwipes() => Play.ValidFunc = static (_, _) => false;

    /// <summary>
    /// Has the player make a move. If none is planned, or the board is another than planned or changes before the move is made, another move
    /// takes its place. A plan without a direction only shows its cells, until the player touches the screen.
    /// </summary>
    protected IEnumerator<Wait> PuzzleHoleAndTalk(STutorialShuffleBlock? planned, bool isSilent = false)
    {
        yield return Rest();
        if (planned is { direction.IsZero: true } shown)
        {
            HoldSwipes();
            if (!IsResult) yield return Wait.For(Look(() => TutorialPlaces.PixelsOf(shown.holes), isSilent));
            yield break;
        }
        var line = isSilent ? default : NextLine();
        var moves = Play.accumUsedMoves.Value;
        while (Play.accumUsedMoves.Value == moves && !IsResult && Choose(planned) is { } move)
        {
            var light = Point(Allow(move, line));
            yield return Wait.Until(() => !IsIdle || IsResult);
            HoldSwipes();
            yield return Rest();
            PointNoMore(light);
        }
        HoldSwipes();
        yield return Rest();
        Play.ValidFunc = null;
    }

    private static TutorialLight Allow(STutorialShuffleBlock move, in STutorial line)
    {
        Play.ValidFunc = (cell, way) => cell == move.shuffleBlock && way == move.direction || cell == move.shuffleBlock + move.direction && way == -move.direction;
        Cell[] cells = [move.shuffleBlock, move.shuffleBlock + move.direction, .. move.holes];
        return new TutorialLight { Area = () => IsIdle && TutorialPlaces.IsOpen(cells[0]) ? TutorialPlaces.PixelsOf(cells) : null, Swipe = move, Line = line };
    }

    /// <summary>The planned move if it is possible, or else the one that a hint would show.</summary>
    private static STutorialShuffleBlock? Choose(STutorialShuffleBlock? planned)
    {
        var moves = new List<(WorldTile Tile, Cell Direction)>();
        PossibleMoves.Find(moves);
        if (planned is { } plan && moves.Exists(move => (move.Tile.LocalPlace, move.Direction) == (plan.shuffleBlock, plan.direction)
                || (move.Tile.LocalPlace + move.Direction, -move.Direction) == (plan.shuffleBlock, plan.direction)))
        {
            return plan;
        }
        var blocks = new List<BaseBlock>();
        if (!PuzzleMatchHinter.FindFirstHintMatch(out var direction, out var place, blocks)) return null;
        return new STutorialShuffleBlock(place - direction, direction, [.. blocks.Select(static block => block.baseTile!.LocalPlace)]);
    }
}
