using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The advice after a lost play. Only what is true of this board and helps on it.</summary>
internal static class FailTip
{
    private const int Tips = 15, LastStageOfBeginners = 40;

    public static string Text => LanguageDataTable.GetUILanguage("puzzle_fail_tip_{0:0#}".With(Choose()));

    /// <summary>Whether a tip fits the play on the board.</summary>
    public static bool Fits(int tip)
    {
        var (play, level) = (PuzzleManager.instance, MyPuzzleLevel.instance);
        var isTimed = level.gameMode == EGameMode.TimeLimit;
        var goal = level.missionType == EPuzzleMissionType.BlockRemoval ? level.missionBlockRmvGrp : EBlockRemovalGroup.Norms;
        return tip switch
        {
            // The tip to match low on the board, which only moves more blocks where all of them come from above.
            1 => PzlBoardManager.instance.Tiles.Values.All(static tile => tile.flowDir == Cell.Down),
            // The tip to match next to the blocks of the mission.
            2 => goal is EBlockRemovalGroup.Boxes or EBlockRemovalGroup.Buttons,
            // How bombs are made is soon known.
            >= 4 and <= 6 when PlayerInfo.Instance.puzzle.lastStage > LastStageOfBeginners => false,
            // Tips about kinds of bombs, some of which a challenge forbids.
            >= 4 and <= 8 => play.challengeRule == EChallengeRule.None,
            9 => HasItem(EPuzzleItemType.ToyHammer),
            10 => HasItem(EPuzzleItemType.YoYo),
            // The tip that the glove saves a move.
            11 => !isTimed && HasItem(EPuzzleItemType.Glove),
            12 => BlockManager.instance.rentedBlocks.Any(static block => block.blockType == EBlockType.BindChain),
            13 => goal == EBlockRemovalGroup.Coffee,
            // The tip to match the colour of the skill.
            14 => play.perfSkillActuator_.fillSoulCnt > 0 && play.challengeRule != EChallengeRule.NoPerfSkill
                && level.basicSpawnTypes.Contains(play.perfSkillActuator_.soulMatchType_),
            // The tip not to hurry, since a clear returns the heart. That holds only without a time limit, and on the map.
            15 => !isTimed && PlayerInfo.Instance.puzzle.kind.IsOnMap,
            _ => true,
        };
    }

    /// <summary>Whether the player may use an item here, and has one.</summary>
    private static bool HasItem(EPuzzleItemType item) =>
        !PuzzleManager.instance.itemActuator_.IsLocked(item) && PlayerInfo.Instance.monetary.gItems[(int)item] > 0;

    private static int Choose()
    {
        int[] fitting = [.. Enumerable.Range(1, Tips).Where(Fits)];
        return fitting[World.Current.LooksRandom.Next(fitting.Length)];
    }
}
