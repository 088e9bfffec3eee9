using GameLib.Puzzle;

namespace GameLib.Tutorial;

/// <summary>Two bombs at once: a rocket carries a line bomb to the boxes.</summary>
public sealed class Tutorial2008 : TutorialOfMoves
{
    private static readonly Cell rocketTarget = new(-3, -2);

    public override int tutorialID => 2008;

    public override void Set()
    {
        DesignationMode.On = true;
        DesignationMode.Clear();
        DesignationMode.rocketTargetPlaceQ.Enqueue(rocketTarget);
        base.Set();
    }

    protected override void Release()
    {
        DesignationMode.On = false;
        DesignationMode.Clear();
    }
}
