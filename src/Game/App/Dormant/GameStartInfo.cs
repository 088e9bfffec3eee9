using GameLib.PlayScreen;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>The panel about a stage with a limited number of moves, which also has a goal.</summary>
public sealed class GameStartInfo : GameStartInfoParent
{
    private MissionCount mission = null!;

    public override void Set(int _chapter, int _stage)
    {
        base.Set(_chapter, _stage);
        mission.Set(MyPuzzleLevel.instance);
    }

    protected override void Build()
    {
        base.Build();
        mission = this.AddPart(new MissionCount("puzzle_goal")).Along(Edge.Top, 144, new Margins(20, 64, 20, 0));
    }
}
