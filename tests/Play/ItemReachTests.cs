using R3;

namespace GameLib.Tests;

/// <summary>An item reaches whatever lies in its way, also on boards whose cells are carried on by rails after each move.</summary>
public sealed class ItemReachTests
{
    public static TheoryData<int, EPuzzleItemType> RidesAndItems
    {
        get
        {
            using var world = new World();
            int[] rides = [.. ShippedLevelTests.StagesWithAnEnd.Select(static row => row.Data).Where(static stage =>
            {
                MyPuzzleLevel.instance.LoadStage(stage);
                PzlBoardManager.instance.ImportStage(stage);
                return PzlBoardManager.instance.Rails.Count > 0;
            })];
            return new MatrixTheoryData<int, EPuzzleItemType>(rides, Enum.GetValues<EPuzzleItemType>());
        }
    }

    /// <summary>An item that is called for right after a move waits until the cells stand still. Then the player can aim at every cell with a block.</summary>
    [Theory]
    [MemberData(nameof(RidesAndItems))]
    public void EveryCellInItsWayIsHit(int stage, EPuzzleItemType item)
    {
        using var world = new World();
        var headless = new HeadlessPlay(stage, 1) { ExtraMoves = 1000 };
        var play = PuzzleManager.instance;
        headless.Begin();
        HashSet<Cell> hit = [], aimed = [];
        PzlBoardManager.instance.OnTileHitAsObservable().Subscribe(info => hit.Add(info.tile!.LocalPlace));
        for (var uses = 0; uses < 40 && !play.CheckMissionClear(); uses++)
        {
            var moves = play.accumUsedMoves.Value;
            while (play.accumUsedMoves.Value == moves && !headless.Step()) { }
            play.UseItem(item);
            while (play.state.CurrentValue != EPuzzleState.Item && !play.CheckMissionClear()) Frame(world);
            if (play.CheckMissionClear()) break;

            var cells = PzlBoardManager.instance.EnabledAllTilesQuery().Where(static tile => tile.block is { } block and not IUnbreakable && !tile.isVacant)
                .Select(static tile => tile.LocalPlace).ToHashSet();
            Assert.Equal(cells, play.itemActuator_.targets);
            // Chooses a cell that wasn't aimed at yet.
            var target = cells.Except(aimed).FirstOrDefault(cells.First());
            aimed.Add(target);
            var due = cells.Where(cell => IsInReach(item, cell - target)).ToHashSet();
            hit.Clear();
            play.itemActuator_.OnFingerTapped(PzlBoardManager.instance.CellToWorld(target));
            while (play.state.CurrentValue == EPuzzleState.Item) Frame(world);
            // The goal may be met before the blow has ended.
            if (!play.CheckMissionClear()) Assert.Empty(due.Except(hit));
        }
        Assert.NotEmpty(aimed);
    }

    private static bool IsInReach(EPuzzleItemType item, Cell way) => item switch
    {
        EPuzzleItemType.ToyHammer => way.IsZero,
        EPuzzleItemType.YoYo => way.X == 0 || way.Y == 0,
        _ => Math.Abs(way.X) <= 2 && Math.Abs(way.Y) <= 2 && Math.Abs(way.X) + Math.Abs(way.Y) < 4,
    };

    private static void Frame(World world)
    {
        world.Step(1 / 30f);
        world.EndFrame();
    }
}
