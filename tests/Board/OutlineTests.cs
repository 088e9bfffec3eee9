/*
 * Checks which outline parts are shown around a board's cells, and that the alert rim animates
 * only while it is wanted.
 */
namespace GameLib.Tests;

public sealed class OutlineTests
{
    [Fact]
    public void EmptyCellsDrawTheEdgesOfTheirNeighbours()
    {
        using var board = new TestBoard("""
            . .
            . -
            """);
        // The missing cell has neighbours above and to the left, so it draws long lines on those
        // sides and an inner curve where they meet. The place diagonally outside the top left
        // corner draws just an outer curve.
        var inner = Piece(board, 1, 1);
        Assert.Equal([OutlinePart.topLongLine, OutlinePart.leftLongLine, OutlinePart.topLeftInCurve, OutlinePart.topRightHShortLine, OutlinePart.bottomLeftVShortLine], inner);
        Assert.Equal([OutlinePart.bottomRightOutCurve], Piece(board, -1, -1));
        Assert.Equal([OutlinePart.leftLongLine, OutlinePart.topLeftVShortLine, OutlinePart.bottomLeftVShortLine], Piece(board, 2, 0));
    }

    [Fact]
    public void TheAlertRimPulsesUntilItIsHidden()
    {
        using var board = new TestBoard(".");
        // A single cell has eight places around it, and each holds a hidden piece.
        Assert.Equal(8, board.Board.alertOutlines_.Count);
        Assert.All(board.Board.alertOutlines_, static piece => Assert.False(piece.Object.IsShown));
        var before = board.World.Tweens.Count;
        board.Board.ShowAlertOutlines();
        board.Board.PlayAlertOutlines(0.7f, 1);
        // Playing again while the rim pulses must not stack animations: the count of tweens grows
        // by one, not two.
        board.Board.PlayAlertOutlines(0.7f, 3);
        // Waits until the rim has lit up.
        board.Step(30);
        Assert.Equal(before + 1, board.World.Tweens.Count);
        board.Board.HideAlertOutlines();
        board.Step();
        Assert.Equal(before, board.World.Tweens.Count);
    }

    private static List<OutlinePart> Piece(TestBoard board, int column, int row)
    {
        // Columns count from the left and rows from the top, so the row is subtracted from
        // yPosMax. An index of -1 lies just outside the board.
        var cell = new Cell(board.Board.xPosMin + column, board.Board.yPosMax - row);
        var piece = board.Board.Outlines_.Single(piece => piece.LocalPlace == cell);
        return [.. Enum.GetValues<OutlinePart>().Where(piece.IsShown)];
    }
}
