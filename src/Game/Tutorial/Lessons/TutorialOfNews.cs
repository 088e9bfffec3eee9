using GameLib.Player;

namespace GameLib.Tutorial;

/// <summary>Says at the board what the film before the stage has explained, for who skipped it.</summary>
public sealed class TutorialOfNews : TutorialOfMoves
{
    /// <summary>The lesson of a stage has its number after this.</summary>
    private const int First = 2000;

    public override int tutorialID { get; } = First + PlayerInfo.Instance.puzzle.normal.stage;

    public static bool Exists(int stage) => TutorialDataTable.GetTutorial(First + stage).Count > 0;
}
