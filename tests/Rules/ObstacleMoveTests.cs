namespace GameLib.Tests;

/// <summary>
/// What is left of an obstacle, and the points of the move, in three cases: a match beside it (or with it, if it has the colour), a row
/// bomb that a swipe sets off, and the player's hammer.
/// </summary>
public sealed class ObstacleMoveTests
{
    [Theory]
    [InlineData("b2", "Box2 1, 150", "Box2 1, 390", ", 25")]
    [InlineData("b1", ", 150", ", 560", ", 25")]
    [InlineData("p2", "ButtonPot2 1, 150", "ButtonPot2 1, 390", ", 25")]
    [InlineData("m2", "Macaron2 1, 150", "Macaron2 1, 390", ", 25")]
    [InlineData("t2", "PopStar2 1, 150", "PopStar2 1, 390", ", 25")]
    [InlineData("w2", "Power2 1, 150", "Power2 1, 390", ", 25")]
    [InlineData("o2", "Balloon1x2 1, 150", "Balloon1x2 1, 390", ", 25")]
    [InlineData("O2", "Balloon2x2 1, 150", "Balloon2x2 1, 390", ", 25")]
    [InlineData("i1", ", 150", ", 560", ", 25")]
    [InlineData("G", ", 150", ", 560", ", 25")]
    [InlineData("D", "Dripper 3, 150", "Dripper 3, 390", "Juicy1 1, 25")]
    [InlineData("J", "Juicy1 1, 150", "Juicy1 1, 390", "Juicy1 1, 0")]
    [InlineData("c1", "Norm1 1, 100", "Norm1 1, 560", "Norm1 1, 25")]
    [InlineData("C1", "WholeCapsule1 1, 100", "WholeCapsule1 1, 390", "Norm1 1, 25")]
    // Obstacles that bind, carry or darken a block.
    [InlineData("1 chains 2", "Chain2 1 Norm1 1, 100", "Chain2 1 Norm1 1, 390", ", 25")]
    [InlineData("5 chains 1", "Chain1 1 Norm5 1, 150", "Norm5 1, 390", ", 25")]
    [InlineData("1 glass 2", "Glass2 1, 150", "Glass2 1, 560", ", 50")]
    [InlineData("5 glass 2", "Norm5 1 Glass2 2, 150", "Glass2 1, 560", ", 50")]
    [InlineData("5 unlit 1", "UnlitStage 1 Norm5 1, 150", "UnlitStage 1 Norm5 1, 390", "UnlitStage 1 Norm5 1, 0")]
    public void AnObstacleIsHit(string obstacle, string match, string blast, string item)
    {
        var partner = obstacle[..^1] is "c" or "C" || obstacle[0] == '1' ? 3 : 1;
        Assert.Equal(match, After($"- - 1 .|{partner} 1 2 _", obstacle, "2 0 v"));
        Assert.Equal(blast, After("- - H1 - .|1 1 2 5 _", obstacle, "2 0 v"));
        Assert.Equal(item, After("- - - .|1 1 2 _", obstacle, null));
    }

    /// <summary>
    /// What is left of the obstacle in the lower right corner, and the points: after a swipe, or after the player's hammer if there is
    /// none. The board has room for a coffee machine.
    /// </summary>
    private static string After(string field, string obstacle, string? swipe)
    {
        var words = obstacle.Split(' ');
        var rows = field.Replace("_", words[0]).Split('|');
        var column = rows[1].Split(' ').Length - 1;
        var text = $"pot 1 0\nboard\n {string.Join("\n ", rows)}";
        if (words.Length > 1) text += $"\n{words[1]}\n {string.Concat(Enumerable.Repeat(". ", column))}{words[2]}";
        using var board = new TestBoard(text);
        board.Rest();
        var tile = board[column, 1];
        var held = new BlockRental(tile.GetMainBlock()!);
        var turn = new Turn(board);
        if (swipe != null) Assert.True(turn.Swipe(swipe));
        else board.Board.Start(board.Board.Crt_HitWithToyHammer(tile));
        board.Step(30);
        board.Rest();
        // A star jumps elsewhere.
        var place = held.Current?.baseTile ?? tile;
        var left = Enum.GetValues<WorldTile.Layer>().Reverse().Select(layer => place.Read(layer)).Where(static block => block != "-");
        return $"{string.Join(' ', left)}, {turn.Points}";
    }
}
