/*
 * Judges the win by whether the current score has reached the level's third target, and hands that
 * verdict to ShowResult for the closing motions.
 */
using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The player against the boss whom everybody fights.</summary>
public sealed class PuzzleWorldBossAvatar : PuzzlePairAvatar
{
    public override bool IsWonAtEnd => PuzzleManager.instance.curScore.CurrentValue >= PuzzleDataTable.GetPuzzleLevelScore(PuzzleManager.instance.levelId.Value).Item3;

    protected override bool Begs => false;

    public override void PlayResultMotions() => ShowResult(IsWonAtEnd);
}
