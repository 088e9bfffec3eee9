/*
 * Opens a stage with far more moves than it needs, waits until the board is idle and then sets off
 * each bomb alone and each pair once. GoOff looks for two plain neighbours near the middle of the
 * board, Place swaps bombs in for them, and then the bomb is hit or the two are combined. Each
 * case gets several seconds to settle before the next one looks for plain blocks.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>In the middle of a play every kind of bomb goes off, alone and with each of the others.</summary>
public sealed class BombsScene : TestScene
{
    /// <summary>A stage with a full board.</summary>
    private const int Stage = 4;

    /// <summary>How long the board takes to come to rest.</summary>
    private const int RestSeconds = 4;

    public override void Build()
    {
        var level = MyPuzzleLevel.instance;
        level.LoadStage(Stage);
        // The goal and the moves are both raised before the puzzle opens, so that the play doesn't
        // end among the many explosions.
        level.missionValue = level.moves = 100_000;
        OfflineGameOperator.instance.initialStageId = Stage;
        PlayScene.OpenPuzzle();
        for (var i = 0; i < 6; i++) Step("the play begins", static () => { });
        Step("and waits for a move", static () => { }, static () => PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle);
        var bombs = BombTemplates.All.Select(static bomb => bomb.Product).ToArray();
        foreach (var (i, swiped) in bombs.Index())
        {
            // The slice starts at the bomb itself, so each pair comes up once, whichever is
            // swiped. Three bombs A, B and C would give A alone, AA, AB, AC, B alone, BB, BC, C
            // alone and CC.
            foreach (var other in bombs[i..].Prepend(EBlockProductID.None))
            {
                Step(other == EBlockProductID.None ? $"{swiped}" : $"{swiped} and {other}", () => GoOff(swiped, other));
                // The explosion's own step counts as the first second, so three more follow.
                for (var second = 1; second < RestSeconds; second++) Step("and on", static () => { });
            }
        }
    }

    /// <summary>Two bombs side by side, or one alone.</summary>
    internal static void GoOff(EBlockProductID swiped, EBlockProductID other)
    {
        PuzzleManager.instance.SetState(EPuzzleState.Play);
        var board = PzlBoardManager.instance;
        var pairs = board.Tiles.Keys.Where(cell => IsPlain(cell) && IsPlain(cell + Cell.Right)).ToArray();
        // Takes the middle one of all pairs found, number 4 of 9 for example. The board must have
        // at least one pair.
        var middle = pairs[pairs.Length / 2];
        var first = Place(middle, swiped);
        if (other == EBlockProductID.None) first.baseTile!.Hit(new HitSourceData(EBlockType.None, HitType.FromBombing, 1));
        else CombinedBombAction.SetCombinedBombAction(first, Place(middle + Cell.Right, other));

        // A cell without a tile counts as not plain, so pairs never reach over the edge.
        bool IsPlain(Cell cell) => board.GetTile(cell)?.GetMainBlock() is NormBlock;
    }

    private static BaseBlock Place(Cell cell, EBlockProductID product)
    {
        var tile = PzlBoardManager.instance.GetTile(cell)!;
        // The old block leaves silently before the bomb takes its tile.
        tile.GetMainBlock()?.KillSelfSilently(false);
        var bomb = BlockManager.instance.Rent(product, tile, tile.Object.Position)!;
        // The bomb is put into the landed state at once, as it hasn't fallen into place.
        bomb.SetState(BaseBlock.State.Land, true);
        return bomb;
    }
}
