using R3;

namespace GameLib.Puzzle;

/// <summary>The missions of the level, and whether they are done.</summary>
public partial class PuzzleManager
{
    /// <summary>Mission blocks count only between the intro and the end.</summary>
    private bool missionCheckEnabled_;

    /// <summary>How many entries of the removed blocks' list have been checked for mission blocks.</summary>
    private int countedBlocks;

    /// <summary>How many mission blocks were found among the checked entries of the removed blocks' list.</summary>
    private int countedMissionBlocks;

    /// <summary>How many blocks to remove, or the number of the opponent.</summary>
    public int msnTargetValue { get; private set; }

    /// <summary>Mission blocks that have arrived at the counter.</summary>
    public ReactiveProperty<int> curMsnBlockCollectCnt { get; } = new(0);

    /// <summary>Whether the play is won, though its last blocks may still fall, or its bonus isn't over.</summary>
    public bool IsWon => state.CurrentValue is EPuzzleState.Clear or EPuzzleState.Bonus || missionCheckEnabled_ && CheckMissionClear() || IsScoreSafe && IsWonOnPoints;

    /// <summary>Whether the score can't fall any more: the time is up, and no frozen board is about to cost a share of it.</summary>
    public bool IsScoreSafe => missionCheckEnabled_ && NoMoreTime() && state.CurrentValue is not (EPuzzleState.Intro or EPuzzleState.Freeze);

    private bool IsWonOnPoints => MyPuzzleLevel.instance.missionType == EPuzzleMissionType.NpcBattle && curScore.Value >= setup.Stars.One;

    public bool IsMissionBlockExploded(BlockExploInfo info) =>
        MyPuzzleLevel.instance is { missionType: EPuzzleMissionType.BlockRemoval } level
        && IsWanted(level, level.missionBlockRmvGrp, info.blockType, info.matchType);

    public int GetRemovedMissionBlockCount(EBlockRemovalGroup group)
    {
        var level = MyPuzzleLevel.instance;
        if (group != level.missionBlockRmvGrp) return CountRemoved(level, group);
        // The list only grows, and this is asked for each removed block.
        for (; countedBlocks < removedBlockInfos.Count; countedBlocks++)
        {
            var removed = removedBlockInfos[countedBlocks];
            if (IsWanted(level, group, removed.productID.Type(), removed.matchType)) countedMissionBlocks++;
        }
        return countedMissionBlocks;
    }

    public bool CheckMissionClear()
    {
        var level = MyPuzzleLevel.instance;
        return level.missionType switch
        {
            EPuzzleMissionType.BlockRemoval => GetRemovedMissionBlockCount(level.missionBlockRmvGrp) >= msnTargetValue,
            EPuzzleMissionType.NpcBattle => curScore.Value >= setup.Stars.Three,
            _ => false,
        };
    }

    /// <summary>Whether moves or time are used up without the mission being met.</summary>
    /// <param name="next">The state that follows; the present one if the play goes on.</param>
    public bool CheckGameOver(out EPuzzleState next)
    {
        next = state.CurrentValue;
        if (CheckMissionClear())
        {
            ToggleSwipeInput(false);
            return false;
        }
        if (!NoMoreMoves() && !NoMoreTime()) return false;
        next = IsWonOnPoints ? EPuzzleState.Clear : EPuzzleState.GameOver;
        return true;
    }

    private int CountRemoved(MyPuzzleLevel level, EBlockRemovalGroup group) =>
        removedBlockInfos.Count(removed => IsWanted(level, group, removed.productID.Type(), removed.matchType));

    private static bool IsWanted(MyPuzzleLevel level, EBlockRemovalGroup group, EBlockType type, EMatchType colour) =>
        Array.IndexOf(PuzzleLevelUtil.missionRemovalBlocks[group], type) >= 0
        && (group != EBlockRemovalGroup.Norms || level.missionMatchTypes.Contains(colour));

    /// <summary>Sends a removed mission block to the counter. Those beyond the goal stay where they are.</summary>
    private void Collect(BlockExploInfo block)
    {
        var group = MyPuzzleLevel.instance.missionBlockRmvGrp;
        if (GetRemovedMissionBlockCount(group) > msnTargetValue) return;
        if (group == EBlockRemovalGroup.UnlitStage) Count();
        else Looks.Now.CollectBlock(block, Looks.Spots.msnBlkCollSpot, Count);

        void Count() => curMsnBlockCollectCnt.Value++;
    }

    private void ForgetRemovedBlocks()
    {
        removedBlockInfos.Clear();
        countedBlocks = countedMissionBlocks = 0;
    }
}
