/*
 * Resizes the display around an open stage, projects the outermost cells of the board through the
 * puzzle camera, and compares them in screen pixels with the camera's area and the inner edges of
 * the HUDs on both sides.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class PuzzleViewTests : PuzzleScreen
{
    [Theory]
    [InlineData(1280, 720, 1)]
    [InlineData(1024, 768, 4)]
    [InlineData(1680, 720, 4)]
    [InlineData(3840, 2160, 10)]
    [InlineData(800, 1000, 4)]
    public void TheBoardLiesWholeBetweenTheCountersWhateverTheWindow(int width, int height, int stage)
    {
        Open(stage);
        World.Single<Display>().Size = new Vector2(width, height);
        Frame();
        Frame();
        var board = PzlBoardManager.instance;
        var camera = World.Single<Cameras>().Find("PuzzleCamera")!;
        // Half a cell is taken off the lowest cell and added to the highest, so the outer borders
        // are measured.
        var corner = new Vector3(PzlBoardManager.halfCellSize);
        var min = camera.ToScreen(board.CellToWorld(new Cell(board.xPosMin, board.yPosMin)) - corner);
        var max = camera.ToScreen(board.CellToWorld(new Cell(board.xPosMax, board.yPosMax)) + corner);

        Assert.InRange(min.Y, camera.PixelArea.Y, max.Y);
        Assert.InRange(max.Y, min.Y, camera.PixelArea.Top);
        Assert.True(min.X > Edge(Part<UIPuzzleScoreHud>(), true), "the board covers the score");
        Assert.True(max.X < Edge(Part<UIPuzzleBlockHud>(), false), "the board covers the mission");

        // A HUD is drawn by its canvas's own camera, so its edge goes through that camera to be
        // comparable with the board's pixels.
        float Edge(IUi part, bool isRight)
        {
            var area = part.Box.Area;
            return part.Box.Object.GetAbove<Canvas>()!.Camera.ToScreen(Vector3.Transform(new Vector3(isRight ? area.Right : area.X, 0, 0), part.Box.Object.ToWorld)).X;
        }
    }
}
