/*
 * Checks how touches become swipes and taps. Start sets up a board of one row and a camera, and
 * sets a swipe callback that records into the list a test then compares. Fingers arrive either
 * through the world's input, with the world run on between reports, or straight through the
 * OnFinger methods. PixelOf asks the swipe input's camera for the pixel of a cell, so Start has to
 * come first.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class InputTests
{
    /// <param name="way">Where the finger goes, in pixels from the middle one of three blocks.</param>
    /// <param name="swipes">The directions of the swipes that are reported.</param>
    [Theory]
    [InlineData("30,0", "(1, 0)")]
    [InlineData("-30,10", "(-1, 0)")]
    [InlineData("30,30", "(0, 1)")]
    [InlineData("-30,-30", "(0, -1)")]
    [InlineData("20,20", "")]
    [InlineData("20,0 30,0 30,200 -90,0", "(1, 0)")]
    public void AFingerSwipesOnce(string way, string swipes)
    {
        using var board = Start(out var found);
        var input = board.World.Input;
        var start = PixelOf(board, 1);
        input.ReportDown(start);
        board.World.Step(0.03f);
        // Each stop gets a step of its own. In the last case the finger goes on up and then far to
        // the left, yet only the first swipe is reported.
        foreach (var stop in way.Split(' '))
        {
            var by = stop.Split(',');
            input.ReportMove(start + new Vector2(int.Parse(by[0]), int.Parse(by[1])));
            board.World.Step(0.03f);
        }
        input.ReportUp(start);
        board.World.Step(0.03f);
        Assert.Equal(swipes, string.Join(' ', found.Select(static swipe => swipe.Way)));
        // This also passes for an empty list, so the case 20,20, which is too short for a swipe,
        // rests on the comparison above.
        Assert.All(found, swipe => Assert.Same(board[1, 0], swipe.Tile));
    }

    [Fact]
    public void OnlyAFingerThatCameDownOnABlockSwipesAndASecondTakesOver()
    {
        using var board = Start(out var found);
        var swipe = PuzzleSwipeInput.instance;
        // Column 3 is the cell without a block. The next finger is over a block, but came down
        // over the GUI.
        Drag(new Finger(0, PixelOf(board, 3)));
        Drag(new Finger(0, PixelOf(board, 1), startedOverGui: true));
        Assert.Empty(found);

        var first = new Finger(0, PixelOf(board, 0));
        var second = new Finger(1, PixelOf(board, 2));
        swipe.OnFingerDown(first);
        swipe.OnFingerDown(second);
        // The first finger has lost its swipe to the second, so even 100 pixels report nothing.
        Move(first);
        Assert.Empty(found);
        Move(second);
        Assert.Same(board[2, 0], Assert.Single(found).Tile);

        // While the play has switched it off, the input hears nothing, and it forgets the finger.
        swipe.OnFingerDown(first);
        swipe.Object.IsShown = false;
        swipe.Object.IsShown = true;
        Move(first);
        Assert.Single(found);

        void Drag(Finger finger)
        {
            swipe.OnFingerDown(finger);
            Move(finger);
            swipe.OnFingerUp(finger);
        }

        void Move(Finger finger)
        {
            finger.ScreenPosition += new Vector2(100, 0);
            swipe.OnFingerSet(finger);
        }
    }

    [Fact]
    public void TapsAreCountedAndTellTheirPlace()
    {
        using var board = Start(out _);
        var tap = PuzzleTapInput.instance;
        var places = new List<Cell>();
        var lifted = 0;
        tap.OnFingerTapped = place => places.Add(board.Board.WorldPointToCell(place));
        tap.OnFingerUp += (_, _) => lifted++;
        tap.RequiredTapCount = 2;
        Tap(0.05f);
        Assert.Empty(places);
        Tap(0.05f);
        Assert.Equal([board[2, 0].LocalPlace], places);
        // This tap could open a new pair, but the second that passes breaks it off, so the next
        // tap doesn't complete it.
        Tap(0.05f);
        board.World.Run(1);
        Tap(0.05f);
        Assert.Single(places);
        // With zero, a single tap is enough: the next two bring the count from 1 to 3.
        tap.RequiredTapCount = 0;
        // The finger may rest as long as it likes, but must not have moved elsewhere meanwhile.
        Tap(0.6f);
        Tap(0);
        Assert.Equal(3, places.Count);
        Tap(0.1f, to: 1);
        Assert.Equal(3, places.Count);
        // All seven taps count as lifted, even those that told no place.
        Assert.Equal(7, lifted);

        void Tap(float seconds, int to = 2)
        {
            board.World.Input.ReportDown(PixelOf(board, 2));
            board.World.Run(seconds);
            board.World.Input.ReportUp(PixelOf(board, to));
            board.World.Run(0.05f);
        }
    }

    private static TestBoard Start(out List<(WorldTile Tile, Cell Way)> swipes)
    {
        var board = new TestBoard("1 2 1 .");
        new SceneObject("PuzzleCamera").Add<Camera>();
        // A lambda can't capture an out parameter, so the callback reaches the list through a
        // local.
        var found = swipes = [];
        (_, _) = (PuzzleSwipeInput.instance, PuzzleTapInput.instance);
        board.World.Step(0.03f);
        PuzzleSwipeInput.instance.onSwiped = (tile, way) => found.Add((tile, way));
        return board;
    }

    private static Vector2 PixelOf(TestBoard board, int column) =>
        PuzzleSwipeInput.instance.puzzleCamera!.ToScreen(board[column, 0].Object.Position);
}
