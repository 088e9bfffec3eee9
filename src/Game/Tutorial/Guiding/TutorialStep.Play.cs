using System.Numerics;

namespace GameLib;

/// <summary>What guides through a play: single moves, with all others held back.</summary>
public partial class TutorialStep
{
    /// <summary>Whether it leads through a play at the moment.</summary>
    internal bool IsGuidingPlay { get; private set; }

    protected static PuzzleManager Play => PuzzleManager.instance;

    protected static bool IsResult => Play.state.CurrentValue is EPuzzleState.Clear or EPuzzleState.Bonus or EPuzzleState.Result;

    protected static bool IsIdle => Play.state.CurrentValue == EPuzzleState.Idle && Play.IsCalm.CurrentValue;

    /// <summary>The play's next rest; or its end.</summary>
    protected static Wait Rest() => Wait.Until(static () => IsIdle || IsResult);

    protected void GuidePlay()
    {
        IsGuidingPlay = true;
        Play.ToggleMatchHinter(false);
        World.Find<PuzzleGamePresenter>()?.ShowOpsionButton(false);
    }

    /// <summary>The player finishes freely.</summary>
    protected void LeavePlay()
    {
        if (!IsGuidingPlay) return;
        IsGuidingPlay = false;
        if (World.Find<PuzzleManager>() is not { Object.IsVisible: true } play) return;
        play.ValidFunc = null;
        play.ToggleSwipeInput(true);
        play.itemActuator_.DisableSepecifiedTargeting();
        if (!IsResult) play.ToggleMatchHinter(true);
        if (!TutorialManager.isCurrPuzzleStageForceTutorial && !IsResult) World.Find<PuzzleGamePresenter>()?.ShowOpsionButton(true);
    }

    protected static void HoldSwipes() => Play.ValidFunc = static (_, _) => false;

    /// <summary>Has the player make a move. Where the board has come to lie otherwise, another move takes its place.</summary>
    protected IEnumerator<Wait> PuzzleHoleAndTalk(STutorialShuffleBlock planned, bool isSilent = false)
    {
        yield return Rest();
        if (IsResult || Choose(planned) is not { } move) yield break;
        var moves = Play.accumUsedMoves.Value;
        Play.ValidFunc = (cell, way) => cell == move.shuffleBlock && way == move.direction || cell == move.shuffleBlock + move.direction && way == -move.direction;
        Cell[] cells = [move.shuffleBlock, move.shuffleBlock + move.direction, .. move.holes];
        var light = Point(new TutorialLight
        {
            Area = () => IsIdle ? TutorialPlaces.PixelsOf(cells) : null,
            Swipe = move,
            Line = isSilent ? default : NextLine(),
        });
        yield return Wait.Until(() => Play.accumUsedMoves.Value > moves || IsResult);
        PointNoMore(light);
        HoldSwipes();
        yield return Rest();
        Play.ValidFunc = null;
    }

    private static STutorialShuffleBlock? Choose(STutorialShuffleBlock planned)
    {
        var moves = new List<(WorldTile Tile, Cell Direction)>();
        PossibleMoves.Find(moves);
        foreach (var (tile, way) in moves)
            if (tile.LocalPlace == planned.shuffleBlock && way == planned.direction || tile.LocalPlace + way == planned.shuffleBlock && -way == planned.direction)
                return planned;
        return moves.Count == 0 ? null : new STutorialShuffleBlock(moves[0].Tile.LocalPlace, moves[0].Direction, []);
    }
}
