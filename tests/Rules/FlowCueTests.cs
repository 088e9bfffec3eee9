/*
 * Checks the cue that shows where blocks flow on boards where they don't just fall. Play builds a
 * board from its parts, starts the cue by hand and returns its longest delay; the other test lets
 * the cue start by itself.
 */
namespace GameLib.Tests;

public sealed class FlowCueTests
{
    /// <summary>
    /// The time is 0.1 seconds for each cell of the flow, its end included: six cells take 0.6, and
    /// the four around the warp 0.4.
    /// </summary>
    [Theory]
    [InlineData("- v\n- 1\n- 2", "", "", 0f)]
    // Three cells to the right, then three down.
    [InlineData("> 1 2 3 4\n- - - - 5\n- - - - 6", "> > > v\n- - - v\n- - - .", "", 0.6f)]
    // Through a warp: the arrow stops before it, and the next begins behind it.
    [InlineData("> 1 2 - 3 4", "> > - > .", ". A - a .", 0.4f)]
    public void ArrowsRunAlongFlowsThatDontJustFall(string grid, string flow, string warps, float seconds) =>
        Assert.Equal(seconds, Play(grid, flow, warps), 0.001);

    private static float Play(string grid, string flow, string warps)
    {
        // The first column holds the source in the cases with a flow, so the flow and warp rows
        // get a filler cell in front to line up with the grid.
        var text = $"board\n {grid.Replace("\n", "\n ")}";
        if (flow != "") text += $"\nflow\n - {flow.Replace("\n", "\n - ")}";
        if (warps != "") text += $"\nwarps\n . {warps}";
        using var board = new TestBoard(text);
        FxArt.bundle = Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", FxArt.BundleName));
        _ = PuzzleLooks.instance;
        var cue = board.Play.tileFlowMaker_;
        cue.StartFlowMaker(true);
        Assert.Equal(cue.max_accum_delay > 0 ? 2 : 0, FxManager.instance.rentedFxs.Count);
        board.World.Run(2);
        Assert.Empty(FxManager.instance.rentedFxs);
        return cue.max_accum_delay;
    }

    [Fact]
    public void TheCueComesAgainWhileTheBoardRestsAndStopsWithAMove()
    {
        using var board = new TestBoard("board\n > 1 2 1 1\nflow\n - > > > .");
        var cue = board.Play.tileFlowMaker_;
        board.World.Step(0.01f);
        Turn.Await(board);
        var sprite = board[0, 0].block!.spriteRoot;
        // The blocks still rest after 4.4 seconds and have begun to move by 4.8.
        board.World.Run(4.4f);
        Assert.Equal(0, sprite.LocalPosition.X);
        board.World.Run(0.4f);
        Assert.True(sprite.LocalPosition.X > 0.03f);
        board.Play.SetState(EPuzzleState.Play);
        board.World.Run(3);
        Assert.Equal(0, sprite.LocalPosition.X, 0.001);
        // A move ends the movement but doesn't switch the cue off.
        Assert.True(cue.isOn_);
    }
}
