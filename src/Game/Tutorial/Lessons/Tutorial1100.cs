using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>A lost play of a lesson goes on with five more moves.</summary>
public sealed class Tutorial1100 : TutorialStep
{
    private const int Moves = 5;

    public override int tutorialID => 1100;

    protected override IEnumerator<Wait> Step()
    {
        yield return Wait.For(AreaHoleAndTalk("Move_count"));
        Play.additionalMove = Moves;
        Play.SetState(EPuzzleState.Continue);
        yield return Rest();
        if (!IsResult) yield return Wait.For(AreaHoleAndTalk("Move_count"));
    }
}
