using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The player against the boss whom everybody fights.</summary>
public sealed class PuzzleWorldBossAvatar : PuzzlePairAvatar
{
    public override void PlayResultMotions()
    {
        var (_, _, target) = PuzzleDataTable.GetPuzzleLevelScore(PuzzleManager.instance.levelId.Value);
        ShowResult(PuzzleManager.instance.curScore.CurrentValue >= target);
    }
}
