using R3;

namespace GameLib.Puzzle;

/// <summary>Whether the board rests, looked at each frame.</summary>
public partial class PuzzleManager
{
    /// <summary>Frames for which the board must rest to be calm.</summary>
    private const int CalmFrames = 2;

    private readonly ReactiveProperty<bool> isGood = new(false), isCalm = new(false);
    private int sameFrames;

    /// <summary>The board has blocks to swipe, and nothing moves.</summary>
    public ReadOnlyReactiveProperty<bool> IsGood => isGood;

    /// <summary>Whether <see cref="IsGood"/> has held for several frames.</summary>
    public ReadOnlyReactiveProperty<bool> IsCalm => isCalm;

    private void UpdateRest()
    {
        var isResting = IsBoardResting();
        sameFrames = isResting == isGood.Value ? Math.Min(sameFrames + 1, CalmFrames) : 0;
        isGood.Value = isResting;
        if (sameFrames == CalmFrames) isCalm.Value = isResting;
    }

    private static bool IsBoardResting()
    {
        var isAnySwipeable = false;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            if (tile.block is not { } block) continue;
            if (block.state != BaseBlock.State.Land || block is DummyBlock || tile.GetMainBlock() is { isLocked: true }) return false;
            isAnySwipeable |= block is ISwipe;
        }
        return isAnySwipeable;
    }
}
