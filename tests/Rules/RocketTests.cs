namespace GameLib.Tests;

/// <summary>Where rockets go, mission by mission. The targets are read from cells: column and row from the upper left.</summary>
public sealed class RocketTests
{
    [Theory]
    // Missions for a colour: as long as more blocks of it can come, rockets go for plain blocks, then capsules, then chained blocks. After that it is
    // the other way round.
    [InlineData("goal 9 colours 1", "v -|c1 b1|2 1", "", "1 1")]
    [InlineData("goal 9 colours 1", "v -|c1 b1|2 3", "", "0 0")]
    [InlineData("goal 9 colours 1", "v -|2 b1|1 3", ". .|1 .", "0 1")]
    [InlineData("goal 9 colours 1", "c1 b1|1 1", ". .|1 .", "0 1")]
    [InlineData("goal 9 colours 1", "c1 b1|2 1", "", "0 0")]
    [InlineData("goal 9 colours 1", "b1 2|2 1", "", "1 1")]
    // If no block has the colour, rockets go for obstacles, chains first.
    [InlineData("goal 9 colours 1", "b1 2|2 3", ". .|. 1", "1 1")]
    [InlineData("goal 9 colours 1", "b1 m1|2 3", "", "0 0")]
    [InlineData("goal 9 colours 1", "2 m1|2 3", "", "1 0")]
    [InlineData("goal 9 squares", "S1 H2|b1 3", "", "0 0")]
    [InlineData("goal 9 crosses", "S1 H2|b1 3", "", "1 0")]
    [InlineData("goal 9 boxes", "S1 b2|m1 3", "", "1 0")]
    [InlineData("goal 9 stars", "b1 t2|m1 3", "", "1 0")]
    [InlineData("goal 9 buttons", "p1 m2|b1 3", "", "0 0")]
    [InlineData("goal 9 buttons", "1 m2|b1 3", "", "1 0")]
    // Missions for coffee: rockets go for a block close below a coffee, and for coffee machines.
    [InlineData("goal 9 coffee", "J 1|2 b1|3 3", "", "0 1")]
    [InlineData("goal 9 coffee", "J 1|. b1|. 3|2 3", "", "1 1")]
    [InlineData("goal 9 lights", "w1 b1|2 3", "", "0 0")]
    // In a play against time, rockets don't go by the mission.
    [InlineData("seconds 60\ngoal 9 colours 1", "1 b1|1 2", "", "1 0")]
    public void ARocketGoesWhereItHelps(string goal, string grid, string chains, string target)
    {
        var text = $"{goal}\nboard\n {grid.Replace("|", "\n ")}" + (chains == "" ? "" : $"\nchains\n {chains.Replace("|", "\n ")}");
        for (var seed = 1; seed <= 5; seed++)
        {
            using var board = new TestBoard(text, seed);
            var found = SquareBombBehaviour.FindTargetOfRocket()!;
            var place = found.baseTile!.LocalPlace;
            Assert.Equal(target, $"{place.X - board.Board.xPosMin} {board.Board.yPosMax - place.Y}");
            Assert.True(found.IsTopmostOnTile());
        }
    }

    [Fact]
    public void BlocksInTheDarkSendItToAPowerBlock()
    {
        using var board = new TestBoard("""
            goal 9 colours 1
            board
             1 b1 w2
            unlit
             1 .  .
            """);
        Assert.Equal(EBlockProductID.Power2, SquareBombBehaviour.FindTargetOfRocket()!.productID);
    }

    [Fact]
    public void BuriedTrophiesSendItToTheGlass()
    {
        using var board = new TestBoard("""
            bury 1 0
            goal 1 trophies
            board
             b1 1
             b2 2
            glass
             . 1
             . 1
            figures
             . a
             . a
            """);
        for (var i = 0; i < 5; i++) Assert.IsType<NormBlock>(SquareBombBehaviour.FindTargetOfRocket());
    }

    [Fact]
    public void RocketsInFlightDontShareATargetAndATutorialMayChooseIt()
    {
        using var board = new TestBoard("S1 H2 3 4 b1 b1");
        board[4, 0].block!.Lock();
        Assert.Same(board[5, 0].block, SquareBombBehaviour.FindTargetOfRocket());
        board[4, 0].block!.Unlock();
        DesignationMode.On = true;
        DesignationMode.rocketTargetPlaceQ.Enqueue(board[3, 0].LocalPlace);
        var turn = new Turn(board);
        Assert.True(turn.Swipe("0 0 >"));
        board.Rest();
        Assert.Equal(board[3, 0].LocalPlace, turn.Hits[1].tile!.LocalPlace);
    }
}
