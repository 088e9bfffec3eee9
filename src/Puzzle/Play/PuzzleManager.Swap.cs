/*
 * Carries a swipe from the input to the board. OnSwiped lets through what CanSwipe allows, Swap
 * starts a single TrySwap routine, and that hands over to Exchange, Combine or MoveInto, depending
 * on what lies in the two cells. All three move only the sprites at first, check after the
 * animation that the blocks are still there, and only then change the cells. A move is spent only
 * when the swipe is accepted.
 */
using R3;

namespace GameLib.Puzzle;

/// <summary>The player's move: two blocks trade places, two special blocks go off together, or a block moves into a hole.</summary>
public partial class PuzzleManager
{
    private const float SwapSeconds = 0.22f;
    private const float SwapBackSeconds = 0.18f;
    /// <summary>
    /// Pop grows and shrinks for this long each, 0.11 + 0.11 = 0.22 seconds, so it ends together
    /// with a move of SwapSeconds.
    /// </summary>
    private const float PopSeconds = 0.11f;

    /// <summary>The largest scale of the moving block.</summary>
    private const float SwapSize = 1.5f, MoveSize = 1.23f;

    private readonly ReactiveProperty<int> mixedBombs = new(0);

    /// <summary>
    /// Set while a swipe is under way, which makes Swap refuse another; TrySwap clears it when it
    /// ends.
    /// </summary>
    private Routine? swapCrt;

    /// <summary>Which moves a lesson allows, by cell and direction; null allows all.</summary>
    public Func<Cell, Cell, bool>? ValidFunc { get; set; }

    public ReadOnlyReactiveProperty<int> bombCombiningCnt => mixedBombs;

    /// <summary>Carries out the last swipe, unless another one is still under way.</summary>
    public void Swap()
    {
        if (swapCrt != null || PuzzleSwipeInput.instance is not { swipedTile: { } tile } input) return;
        Object.Send(new BlockSwapInfo(tile, input.swipedDir));
        var started = Start(TrySwap(tile, input.swipedDir));
        // A routine that has ended already must not be stored: nothing would clear the field
        // afterwards, and every later swipe would be refused.
        if (started.IsRunning) swapCrt = started;
        // Idle doesn't step the board; only in Play are the matches struck and the gaps refilled
        // that this swipe brings about.
        if (state.CurrentValue == EPuzzleState.Idle) SetState(EPuzzleState.Play);
    }

    public void DecreaseRemainedMoves()
    {
        // Only plays with a move limit have moves to lose, but the used ones are counted in all
        // modes; UpdateNeedEasySpawn compares that count with its share of the limit.
        if (gameMode == EGameMode.MoveLimit) remainedMoves.Value--;
        accumUsedMoves.Value++;
    }

    private void OnSwiped(WorldTile tile, Cell direction)
    {
        if (CanSwipe(tile, direction)) Swap();
    }

    private bool CanSwipe(WorldTile tile, Cell direction)
    {
        var now = state.CurrentValue;
        if (NoMoreMoves() || NoMoreTime() || redZoneActuator_.IsRedAlertOn) return false;
        if (now is not (EPuzzleState.Idle or EPuzzleState.Play)) return false;
        if (ValidFunc != null && !ValidFunc(tile.LocalPlace, direction)) return false;
        // The pattern also fails on null, so a swipe over the edge of the board is refused here.
        if (tile.isLocked || PzlBoardManager.instance.GetTile(tile, direction) is not { isLocked: false } neighbour) return false;
        if (tile.block is not ISwipe swiped || !swiped.IsSwipeEnabled()) return false;
        // Into a hole only from rest: while blocks fall, it may be filled at any moment.
        return neighbour.isVacant ? now == EPuzzleState.Idle : neighbour.block is ISwipe other && other.IsSwipeEnabled();
    }

    private IEnumerator<Wait> TrySwap(WorldTile tile, Cell direction)
    {
        if (PzlBoardManager.instance.GetTile(tile, direction) is not { } neighbour || tile.block is not MainBlock block1) yield break;
        var block2 = neighbour.isVacant ? null : neighbour.block as MainBlock;
        // The swiped block passes above the other.
        var sprite = block1.curProperty.spriteRenderer;
        sprite.Order++;
        try
        {
            // Both locks are released on leaving the try block, before the finally block clears
            // swapCrt, so the next swipe can't begin while they are held.
            using var lock1 = new BlockLock(block1);
            using var lock2 = block2 == null ? null : new BlockLock(block2);
            block1.spriteRoot.CancelTweens();
            block2?.spriteRoot.CancelTweens();
            // It may have been squashed by its landing.
            block2?.spriteRoot.ScaleTo(1, PopSeconds);
            Looks.Now.Play(ESOUND_EFFECT.InGame_move);
            yield return Wait.For(block2 == null ? MoveInto(neighbour, block1, direction)
                : block1 is ICombine && block2 is ICombine ? Combine(block1, block2)
                : Exchange(block1, block2, direction));
        }
        finally
        {
            sprite.Order--;
            swapCrt = null;
        }
    }

    private IEnumerator<Wait> Exchange(MainBlock block1, MainBlock block2, Cell direction)
    {
        blockTouchingActuator_.Reset();
        var (place1, place2) = (block1.Object.Position, block2.Object.Position);
        var effect = new FxRental(Looks.Now.Show(
            direction.Y != 0 ? EFxType.Fx_Pzl_Blk_Swap2 : EFxType.Fx_Pzl_Blk_Swap, (place1 + place2) / 2));
        var move1 = block1.spriteRoot.Move(place2, SwapSeconds).Ease(Ease.InOutExpo);
        var move2 = block2.spriteRoot.Move(place1, SwapSeconds).Ease(Ease.InOutExpo);
        var pop = Pop(block1, SwapSize);
        yield return Wait.For(move1);
        yield return Wait.For(move2);
        yield return Wait.For(pop);
        effect.Dispose();
        // The board may have changed during the waits, so cells are only traded if both blocks are
        // still in place; otherwise the sprites return to their blocks and no move is spent.
        if (!AreOnBoard(block1, block2))
        {
            CentreSprites(block1, block2);
            yield break;
        }
        // Asked while both blocks are still in their old cells, hence the direction: for a swipe
        // of (1, 0), block1 is tested towards (1, 0) and block2 towards (-1, 0). One success is
        // enough.
        if (block1.CheckSwapSuccess(direction) || block2.CheckSwapSuccess(-direction))
        {
            BaseBlock.Swap(block1, block2);
            CentreSprites(block1, block2);
            block1.PostSwapAction(block2);
            block2.PostSwapAction(block1);
            DecreaseRemainedMoves();
            yield break;
        }

        Looks.Now.Play(ESOUND_EFFECT.InGame_move);
        effect = new FxRental(Looks.Now.Show(
            EFxType.Fx_Pzl_Blk_Swap_Back, (block1.spriteRoot.Position + block2.spriteRoot.Position) / 2));
        // Both sprites take equally long to return, so waiting for one is enough.
        var back = block1.spriteRoot.Move(place1, SwapBackSeconds).Ease(Ease.InOutExpo);
        block2.spriteRoot.Move(place2, SwapBackSeconds).Ease(Ease.InOutExpo);
        block1.spriteRoot.ScaleTo(1, PopSeconds);
        yield return Wait.For(back);
        effect.Dispose();
        // Others may have come to lie beside these two while they were held, so both are tested
        // for matches in the next frame, though the swipe failed and cost nothing.
        PushMatchCheckList(block1);
        PushMatchCheckList(block2);
    }

    private IEnumerator<Wait> Combine(MainBlock block1, MainBlock block2)
    {
        // Only the sprite roots move, so each block's Object.Position still gives its starting
        // place.
        var move1 = block1.spriteRoot.Move(block2.Object.Position, SwapSeconds).Ease(Ease.InOutExpo);
        var move2 = block2.spriteRoot.Move(block1.Object.Position, SwapSeconds).Ease(Ease.InOutExpo);
        var pop = block1.spriteRoot.ScaleTo(MoveSize, PopSeconds).Ease(Ease.InOutCirc).PingPong(2);
        yield return Wait.For(move1);
        yield return Wait.For(move2);
        yield return Wait.For(pop);
        if (!AreOnBoard(block1, block2))
        {
            CentreSprites(block1, block2);
            yield break;
        }
        BaseBlock.Swap(block1, block2);
        CentreSprites(block1, block2);
        CombinedBombAction.SetCombinedBombAction(block1, block2);
        DecreaseRemainedMoves();
        // A combination needs no match to be accepted and doesn't pass through StrikeMatches, so
        // it raises the combo itself.
        comboCnt.Value++;
        mixedBombs.Value++;
    }

    private IEnumerator<Wait> MoveInto(WorldTile hole, MainBlock block, Cell direction)
    {
        block.spriteRoot.CancelTweens();
        blockTouchingActuator_.Reset();
        var start = block.Object.Position;
        bool isAccepted;
        // The hole stays reserved through the animation and the match test. Leaving the block by
        // any way, the early exit included, frees it, so it is empty again before SetTile puts the
        // block there.
        using (ReserveForMatch(hole))
        {
            var move = block.spriteRoot.Move(hole.Object.Position, SwapSeconds).Ease(Ease.InOutExpo);
            var pop = Pop(block, MoveSize);
            yield return Wait.For(move);
            yield return Wait.For(pop);
            if (block.baseTile == null || block.isActivating) yield break;
            isAccepted = block.CheckSwapSuccess(direction);
        }
        if (!isAccepted)
        {
            Looks.Now.Play(ESOUND_EFFECT.InGame_move);
            yield return Wait.For(block.spriteRoot.Move(start, SwapBackSeconds));
            yield break;
        }
        block.SetTile(hole);
        // The sprite already stands over the hole. Moving the object there and then zeroing the
        // sprite's offset leaves the picture where it is.
        block.Object.Position = hole.Object.Position;
        CentreSprites(block);
        block.PostSwapAction(null);
        DecreaseRemainedMoves();
    }

    /// <summary>Makes the match test see a cell as taken, for as long as the result isn't disposed.</summary>
    private static Reservation ReserveForMatch(WorldTile hole)
    {
        var holder = (PlaceHolderBlock)BlockManager.instance.Rent(EBlockProductID.PlaceHolder, hole, hole.Object.Position)!;
        holder.allowMatch = true;
        holder.Lock();
        return new Reservation(new BlockRental(holder));
    }

    /// <summary>
    /// Returns only the growing half; the shrinking half is delayed until that ends and runs on
    /// without being waited for.
    /// </summary>
    private static Tween Pop(MainBlock block, float size)
    {
        var pop = block.spriteRoot.ScaleTo(size, PopSeconds).Ease(Ease.InOutCirc);
        block.spriteRoot.ScaleTo(1, PopSeconds).Ease(Ease.InOutCirc).Delay(PopSeconds);
        return pop;
    }

    /// <summary>False when an item or the loss of a cell has taken a block away during the move.</summary>
    private static bool AreOnBoard(MainBlock block1, MainBlock block2) =>
        block1 is { baseTile: not null, isActivating: false } && block2 is { baseTile: not null, isActivating: false };

    /// <summary>
    /// Drops the offset that the animation left between a sprite and its block. After an accepted
    /// swipe, call it once the block has its new cell, or the sprite shows at the old one.
    /// </summary>
    private static void CentreSprites(params ReadOnlySpan<MainBlock> blocks)
    {
        foreach (var block in blocks) block.spriteRoot.LocalPosition = default;
    }

    private readonly struct Reservation(BlockRental holder) : IDisposable
    {
        /// <summary>
        /// Does nothing if the rental no longer holds a block.
        /// </summary>
        public void Dispose() => holder.Current?.KillSelfSilently(false);
    }
}
