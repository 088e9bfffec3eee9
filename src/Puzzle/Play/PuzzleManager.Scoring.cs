/*
 * Turns removed blocks into points, and points into the worth of a turn. OnBlockExploded prices a
 * block through CalcBlockRemovalScore, raises curScore, logs the block in removedBlockInfos and
 * only then deals with missions, extra time and the end of swiping. EndTurn closes the turn by
 * comparing curScore with lastScore, so points from AddBonus count towards the turn as well.
 */
using GameLib.Wire;
using R3;

namespace GameLib.Puzzle;

/// <summary>Points, combos, and what a turn was worth.</summary>
public partial class PuzzleManager
{
    private const float DanceTimeFactor = 1.5f;
    private const float MasterTokenFactor = 1.1f;

    /// <summary>Higher combos repeat this one's sound.</summary>
    private const int HighestComboSound = 5;

    private readonly Subject<RemovedBlockInfo> blockRemoved = new();

    public ReactiveProperty<int> curScore { get; } = new(0);

    /// <summary>Points that were not earned by removing blocks.</summary>
    public int bonusScore { get; private set; }

    /// <summary>Points of the last turn.</summary>
    public int getScore { get; private set; }

    public int lastScore { get; private set; }

    /// <summary>The combo that the last turn ended on.</summary>
    public int lastComboCnt { get; set; }

    public DanceRecord danceRecord { get; } = new();

    /// <summary>
    /// The mission count keeps an index into this list, so entries may only be appended; emptying
    /// it must go through ForgetRemovedBlocks, which resets that index too.
    /// </summary>
    public List<RemovedBlockInfo> removedBlockInfos { get; } = [];

    public Observable<RemovedBlockInfo> ObserveBlockRemoved() => blockRemoved;

    /// <summary>The points for one block, with the player's bonuses.</summary>
    public int CalcBlockRemovalScore(HitType hitType, EBlockType hitSource1, EBlockType hitSource2, int combo)
    {
        // Grade and dance time each add a share of the basic points, while token and collection
        // multiply the running sum, so the order matters. Only the grade's share is rounded to
        // nearest; the rest is cut off. With basic 100, grade 10, dance time, token and collection
        // 5: 100 + 10 + 150 = 260, then 286, then 300, and 150 under HalfScore.
        var basic = RemovalScore.Of(new HitSourceData(hitSource1, hitType, combo, hitSource2));
        var score = basic;
        var benefits = setup.Benefits;
        if (benefits.GradeScore > 0) score += (int)(basic * benefits.GradeScore * 0.01f + 0.5f);
        if (danceActuator_.IsDanceTimeNow) score += (int)(basic * DanceTimeFactor);
        if (benefits.HasMasterToken) score = (int)(score * MasterTokenFactor);
        if (benefits.CollectionScore != 0) score = (int)(score * (benefits.CollectionScore * 0.01f + 1));
        return challengeRule == EChallengeRule.HalfScore ? (int)(score * 0.5f) : score;
    }

    /// <summary>Adds points that were not earned by removing blocks.</summary>
    public void AddBonus(int points)
    {
        bonusScore += points;
        curScore.Value += points;
    }

    private void OnBlockExploded(BlockExploInfo block)
    {
        var hit = block.hitInfo.hitSrcData;
        var earned = CalcBlockRemovalScore(hit.hitType, hit.hitSource1, hit.hitSource2, hit.combo);
        curScore.Value += earned;
        var removed = new RemovedBlockInfo(accumTurns.CurrentValue, block.productID, block.matchType, block.finalPos, earned, block.isSeen);
        // Must precede Collect, which counts this list with the present block in it: for a goal of
        // 10, the tenth block gives 10 and is still sent, the eleventh gives 11 and is not.
        removedBlockInfos.Add(removed);
        blockRemoved.OnNext(removed);
        if (missionCheckEnabled_ && IsMissionBlockExploded(block)) Collect(block);
        if (block.hasTimeExtension) ExtendTime(block);
        if (CheckMissionClear()) ToggleSwipeInput(false);
    }

    private void ExtendTime(BlockExploInfo block)
    {
        // Starts the timer anew with what was left plus the extension.
        StartTimer(singleGameTimer.remainedTimeSec.Value + NormBlock.extendedTimeSec);
        Looks.Now.Show(EFxType.Fx_Pzl_TimeEx_Destroy, block.finalPos);
        Object.Send(new STimeExInfo());
    }

    private void OnCombo(int combo)
    {
        if (combo == 0) danceRecord.Add(lastComboCnt);
        else if (danceActuator_.IsDanceTimeNow) Looks.Now.Play(ESOUND_EFFECT.ingame_dancetime_combo);
        else Looks.Now.Play(ESOUND_EFFECT.ingame_combo_1 + Math.Min(combo, HighestComboSound) - 1);
    }

    private void EndTurn()
    {
        // A score risen from 900 to 1200 gives 300. lastComboCnt is stored before the combo is
        // zeroed, because OnCombo records it when given 0.
        getScore = curScore.Value - lastScore;
        lastComboCnt = comboCnt.Value;
        comboCnt.Value = 0;
        lastScore = curScore.Value;
    }
}
