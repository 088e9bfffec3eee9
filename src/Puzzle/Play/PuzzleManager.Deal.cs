using System.Numerics;
using R3;

namespace GameLib.Puzzle;

/// <summary>Deals normal blocks, when a play begins and whenever the board has no move left.</summary>
public partial class PuzzleManager
{
    /// <summary>The share of the score that is left after a board without a possible move has frozen.</summary>
    internal const float FreezePenalty = 0.7f;

    /// <summary>How often a battle's board is dealt before one without a move is accepted.</summary>
    private const int SHUFFLE_TRY_LIMIT = 10;

    /// <summary>How often any other board is dealt before it counts as unable to have a move.</summary>
    private const int DealTryLimit = 100;

    private const float FREEZING_TIME_LIMIT = 1;
    private const float GatherDelay = 0.75f;
    private const float GatherSeconds = 0.4f;
    private const float GatherDistance = 3;
    private const float PauseSeconds = 0.2f;
    private const float DealSeconds = 0.38f;

    private readonly List<EMatchType> rndNormDeck = [];
    private int shuffleRetryCount_;

    /// <summary>
    /// Whether the last deal has given up and no move has turned up since. Dealing the same board again would go on for ever.
    /// </summary>
    public bool isDealHopeless { get; private set; }

    private static Vector3 ShuffleSpot => PzlBoardManager.instance.boardCenterPos - Vector3.UnitY;

    private IEnumerator<Wait> StateCrt_Shuffle()
    {
        yield return Wait.For(RemoveAllEnabledNormBlocksForShuffle(true));
        yield return Wait.For(DealAnew());
    }

    private IEnumerator<Wait> StateCrt_Freeze()
    {
        yield return Wait.Seconds(FREEZING_TIME_LIMIT);
        KeepHoles();
        curScore.Value = (int)(curScore.Value * FreezePenalty);
        // The next turn's score is counted from here, so that it doesn't include the loss.
        lastScore = curScore.Value;
        if (kind.IsUnderAttack)
            PzlBoardManager.instance.DestroyAllImpediments();
        else if (MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle)
            npcSkillActuator_.DestroyAllNpcSkillBlocks();
        SetState(EPuzzleState.Unfreeze);
    }

    private IEnumerator<Wait> StateCrt_Unfreeze()
    {
        yield return Wait.For(RemoveAllEnabledNormBlocksForShuffle(false));
        yield return Wait.For(DealAnew());
    }

    private IEnumerator<Wait> DealAnew()
    {
        yield return Wait.Seconds(PauseSeconds);
        yield return Wait.For(PlaceNormBlocksOnBoard(DealSeconds));
        SetState(EPuzzleState.Play);
    }

    /// <summary>Whirls the normal blocks off the board.</summary>
    /// <param name="_empty_update">Whether cells that are empty now stay empty in the next deal.</param>
    private IEnumerator<Wait> RemoveAllEnabledNormBlocksForShuffle(bool _empty_update)
    {
        yield return Wait.Seconds(GatherDelay);
        Looks.Now.Play(ESOUND_EFFECT.ingame_shuffle);
        Looks.Now.Shuffle(ShuffleSpot);
        if (_empty_update) KeepHoles();
        var blocks = DealtBlocks().Where(static block => block.isReplacable).ToArray();
        yield return Wait.For(TweenUtil.BlockShuffleIn(
            blocks.Select(static block => block.Object), ShuffleSpot, GatherDistance, 1, GatherSeconds));
        TakeOff(blocks);
    }

    /// <summary>Fills the empty cells so that nothing matches yet and a move is possible.</summary>
    /// <param name="_anim_time">How long the blocks fly in; at 0 they are there at once.</param>
    private IEnumerator<Wait> PlaceNormBlocksOnBoard(float _anim_time)
    {
        shuffleRetryCount_ = 0;
        isDealHopeless = false;
        yield return Wait.Frame;
        BaseBlock[] dealt;
        while (true)
        {
            var isClean = DealColours();
            dealt = [.. DealtBlocks()];
            if (isClean && !CheckBoardFrozen()) break;
            isDealHopeless = ++shuffleRetryCount_ >= (shuffleMode == EShuffleMode.Limit ? SHUFFLE_TRY_LIMIT : DealTryLimit);
            if (isDealHopeless) break;
            TakeOff(dealt);
            yield return Wait.Frame;
        }
        if (_anim_time <= 0) yield break;
        Looks.Now.Play(ESOUND_EFFECT.ingame_shuffle);
        foreach (var block in dealt) TweenUtil.BlockShuffleOut(block.Object, block.Object.Position, ShuffleSpot, _anim_time);
        yield return Wait.Seconds(_anim_time);
    }

    /// <returns>False when a cell took a colour that matches, since every colour would.</returns>
    private bool DealColours()
    {
        var isClean = true;
        var colours = MyPuzzleLevel.instance.basicSpawnTypes;
        foreach (var flow in PzlBoardManager.instance.tileFlows)
        {
            foreach (var tile in flow)
            {
                if (tile.forceEmpty || tile.GetMainBlock() != null) continue;
                rndNormDeck.Clear();
                foreach (var colour in colours)
                {
                    if (!PuzzleMatch.CanMatchOccur(colour, tile))
                        rndNormDeck.Add(colour);
                }
                isClean &= rndNormDeck.Count > 0;
                Deal(tile, PuzzleUtil.GetElementRandomlyOnList(rndNormDeck.Count > 0 ? rndNormDeck : colours));
            }
        }
        return isClean;
    }

    private static void Deal(WorldTile tile, EMatchType colour)
    {
        var product = PuzzleUtil.GetProductIDInType(EBlockType.Norm, colour);
        if (BlockManager.instance.Rent(product, tile, tile.Object.Position) is not MainBlock block) return;
        block.SetState(BaseBlock.State.Land);
        block.moveDir = tile.flowDir;
    }

    private static IEnumerable<BaseBlock> DealtBlocks()
    {
        var colours = MyPuzzleLevel.instance.basicSpawnTypes;
        foreach (var tile in PzlBoardManager.instance.EnabledAllTilesQuery())
        {
            if (tile.block is NormBlock block && colours.Contains(block.MatchType()))
                yield return block;
        }
    }

    private static void TakeOff(BaseBlock[] blocks)
    {
        foreach (var block in blocks) block.SetState(BaseBlock.State.Dead);
    }

    private static void KeepHoles()
    {
        foreach (var tile in PzlBoardManager.instance.Tiles.Values) tile.forceEmpty = tile.isVacant;
    }
}
