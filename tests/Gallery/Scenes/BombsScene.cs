using GameLib.AssetBuilder.Levels;

namespace GameLib.Gallery.Scenes;

/// <summary>Every special block and every pair of them goes off in the middle of a full board.</summary>
public sealed class BombsScene : TestScene
{
    private const string Level = """
        colours 1 2 3 4 5 6
        board
         v v v v v v v v v
         1 2 3 4 5 6 1 2 3
         4 5 6 1 2 3 4 5 6
         2 3 1 5 4 6 3 1 2
         5 1 4 2 6 3 5 4 1
         3 6 2 4 1 5 2 6 3
         1 4 5 3 6 2 4 5 1
         6 2 3 1 5 4 6 3 2
         4 5 1 6 2 3 1 4 5
        """;

    /// <summary>The pairs of blocks that are set off, and how many seconds each takes.</summary>
    private static readonly (EBlockProductID Swiped, EBlockProductID Other, int Seconds)[] shows =
    [
        (EBlockProductID.Square1, EBlockProductID.None, 2),
        (EBlockProductID.HCross4, EBlockProductID.None, 2),
        (EBlockProductID.VCross2, EBlockProductID.None, 2),
        (EBlockProductID.FiveMatch5, EBlockProductID.None, 2),
        (EBlockProductID.Rainbow, EBlockProductID.None, 3),
        (EBlockProductID.Square1, EBlockProductID.Square4, 3),
        (EBlockProductID.Square1, EBlockProductID.HCross3, 3),
        (EBlockProductID.Square6, EBlockProductID.FiveMatch5, 3),
        (EBlockProductID.HCross4, EBlockProductID.VCross6, 3),
        (EBlockProductID.HCross2, EBlockProductID.FiveMatch5, 4),
        (EBlockProductID.FiveMatch1, EBlockProductID.FiveMatch4, 3),
        (EBlockProductID.Rainbow, EBlockProductID.VCross5, 5),
        (EBlockProductID.Rainbow, EBlockProductID.Rainbow, 3),
    ];

    public override void Build()
    {
        BlocksScene.OpenArt();
        var camera = World.Current.Single<Cameras>().All[0];
        camera.HalfHeight = 5;
        camera.Object.Name = "PuzzleCamera";
        MyPuzzleLevel.instance.LoadFromJsonString(LevelFiles.Describe(Level));
        PzlBoardManager.instance.ImportStage(0);
        new SceneObject("Play").Add<BlocksScene.PlayLoop>();
        foreach (var (swiped, other, seconds) in shows)
        {
            Step(other == EBlockProductID.None ? $"{swiped}" : $"{swiped} and {other}", () => GoOff(swiped, other));
            for (var i = 1; i < seconds; i++) Step("and on", static () => { });
        }
    }

    private static void GoOff(EBlockProductID swiped, EBlockProductID other)
    {
        var first = Place(Cell.Zero, swiped);
        if (other == EBlockProductID.None) first.baseTile!.Hit(new HitSourceData(EBlockType.None, HitType.FromBombing, 1));
        else CombinedBombAction.SetCombinedBombAction(first, Place(Cell.Right, other));
    }

    private static BaseBlock Place(Cell cell, EBlockProductID product)
    {
        var tile = PzlBoardManager.instance.GetTile(cell)!;
        tile.GetMainBlock()?.KillSelfSilently(false);
        var bomb = BlockManager.instance.Rent(product, tile, tile.Object.Position)!;
        bomb.SetState(BaseBlock.State.Land, true);
        return bomb;
    }
}
