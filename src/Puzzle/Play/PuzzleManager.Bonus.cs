using R3;

namespace GameLib.Puzzle;

/// <summary>After the mission, what is left of moves or time becomes bombs, and all bombs go off.</summary>
public partial class PuzzleManager
{
    private const int BonusBombScore = 5000;
    private const float BeamIntervalSeconds = 0.32f;
    private const float AfterBeamsSeconds = 1.5f;
    private const float AfterBlastSeconds = 1.2f;
    private const float RainbowIntervalSeconds = 0.7f;
    private const float BeforeResultSeconds = 1;

    /// <summary>What the bonus is sure to bring. The blocks that its bombs take along come on top.</summary>
    public int SureBonus => BonusBombs * BonusBombScore;

    /// <summary>How many bombs the moves or seconds that are left make.</summary>
    private int BonusBombs => gameMode != EGameMode.TimeLimit ? remainedMoves.Value
        : NoMoreTime() ? 0 : singleGameTimer.remainedTimeSec.Value / SecondsPerMove + 1;

    private IEnumerator<Wait> StateCrt_Bonus()
    {
        foreach (var spawner in PzlBoardManager.instance.spawners) spawner.spawnMode = BlockSpawner.SpawnMode.AfterClear;
        // A pop star may still be jumping, or a cell still moving.
        yield return Wait.Until(static () => !PzlBoardManager.instance.IsRearranging);
        yield return Wait.For(CreateBonusBombs(gameMode == EGameMode.TimeLimit ? singleGameTimer.remainedTimeSec : remainedMoves));
        var trigger = Start(StateCrt_BombAutoTrigger());
        try
        {
            do
            {
                PlayPuzzleLogic();
                yield return Wait.Frame;
            }
            while (!IsBonusOver());
        }
        finally
        {
            trigger.Stop();
        }
        yield return Wait.Seconds(BeforeResultSeconds);
        SetState(EPuzzleState.Result);
    }

    /// <summary>Whether the board rests without a bomb that could go off. One under a cover stays where it is.</summary>
    private bool IsBonusOver()
    {
        // Skips the wait for calm on a board without blocks, which is never calm.
        if (!IsTurnOver() || isGood.Value && !isCalm.Value) return false;
        foreach (var tile in PzlBoardManager.instance.Tiles.Values)
        {
            if (tile.block is (BombBlock or RainbowBomb) and { isReplacable: true } && tile.IsEnabledTile())
                return false;
        }
        return true;
    }

    /// <summary>Spends moves or seconds on beams, each of which makes a bomb.</summary>
    private IEnumerator<Wait> CreateBonusBombs(ReactiveProperty<int> _source)
    {
        var beams = BonusBombs;
        if (beams == 0) yield break;
        var price = gameMode == EGameMode.TimeLimit ? SecondsPerMove : 1;
        var targets = PzlBoardManager.instance.EnabledAllTilesQuery().Select(static tile => tile.block)
            .Where(static block => block is NormBlock or StaticObstBlock or DymObstBlock && block.isReplacable).ToArray();
        World.Random.Shuffle(targets);
        foreach (var target in targets.Take(beams))
        {
            Start(SendBeam(target!, () => _source.Value = Math.Max(0, _source.Value - price)));
            yield return Wait.Seconds(BeamIntervalSeconds);
        }
        yield return Wait.Seconds(AfterBeamsSeconds);
    }

    private IEnumerator<Wait> SendBeam(BaseBlock chosen, Action pay)
    {
        using var target = new BlockLock(chosen);
        pay();
        var seconds = PuzzlePlayProps.inst.data.bonusBombGenDuration;
        Looks.Now.FlyBonusBeam(Looks.Spots.bonusBombGenSpot, chosen.Object.Position, seconds);
        yield return Wait.Seconds(seconds);
        target.Dispose();
        if (target.Block is { } struck) ConvertToBonusBomb(struck);
    }

    private void ConvertToBonusBomb(BaseBlock _target)
    {
        var product = PuzzleUtil.GetProductIDInType(PuzzleUtil.PickBombTypeRandomly(challengeRule), PuzzleUtil.PickMatchTypeRandomly());
        if (BlockManager.instance.Rent(product, null, _target.Object.Position) is not { } bomb) return;
        BaseBlock.ReplaceThenKillSelfOld(_target, bomb, true);
        PzlBoardManager.instance.SetupBalloonTie();
        bomb.SetState(BaseBlock.State.Land);
        AddBonus(BonusBombScore);
    }

    /// <summary>Sets off one kind of bombs after another, the weakest first.</summary>
    private IEnumerator<Wait> StateCrt_BombAutoTrigger()
    {
        while (true)
        {
            var type = PuzzleUtil.FindBombsInDescendingOrderOfPriorityOnBoard(out var bombs);
            if (type == EBlockType.SbombRainbow)
            {
                if (isCalm.Value) yield return Wait.For(SetOffRainbows(bombs));
            }
            else if (bombs.Length > 0)
            {
                for (var i = bombs.Length - 1; i >= 0; i--)
                {
                    if (bombs[i].state == BaseBlock.State.Land)
                        bombs[i].SetState(BaseBlock.State.Act);
                }
                yield return Wait.Seconds(AfterBlastSeconds);
            }
            yield return Wait.Frame;
        }
    }

    private static IEnumerator<Wait> SetOffRainbows(BaseBlock[] bombs)
    {
        // Bombs later in the list may be blasted by earlier ones.
        foreach (var rainbow in Array.ConvertAll(bombs, static bomb => new BlockRental(bomb)))
        {
            if (rainbow.Current is not RainbowBomb { isActivating: false } waiting) continue;
            waiting.ActivateWithNorm(PuzzleUtil.FindMostBlockTypeOnBoard());
            yield return Wait.Seconds(RainbowIntervalSeconds);
        }
    }
}
