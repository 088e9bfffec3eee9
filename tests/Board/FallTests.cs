/*
 * Lets whole boards fill from their spawners and checks that they come to rest, with the right
 * cells filled. Settle gives the steps it took, or -1 if the board never rests, and Rest builds on
 * it. The random colours and choices come from a seed, which makes each run repeatable.
 */
namespace GameLib.Tests;

public sealed class FallTests
{
    /// <summary>
    /// Only whether the second argument is null matters. Its text just tells the reader how many
    /// cells stay empty.
    /// </summary>
    [Theory]
    [InlineData("""
        v v v
        . . .
        . . .
        1 b1 2
        """)]
    [InlineData("""
        board
          - . . . -
          > . . . -
          > . . . -
        flow
          . > > >
          > > >
          > > >
        """, "4 unfed")]
    [InlineData("""
        # Only what lies aside can fill the cells below the box.
        board
          v v v
          . b1 .
          . . .
          . . .
        """)]
    public void SpawnersFillWhatTheyCanReach(string text, string? unfed = null)
    {
        using var board = new TestBoard(text);
        Assert.True(board.IsComplete);
        // The lower bound also catches -1, the result for a board that never rests.
        Assert.InRange(board.Settle(), 1, 100);
        Assert.Equal(unfed != null, board.ToString().Contains('.'));
    }

    /// <summary>Blocks slide from one flow into another that runs the other way. They must not slide back and forth for ever.</summary>
    [Theory]
    [InlineData("""
        board
          - v v v
          . . . *
          . . . .
          b1 b1 * .
        flow
          . . . .
          v ^ ^ v
          v ^ ^ v
          v ^ ^ v
        """)]
    [InlineData("""
        board
          . . .
          * * *
          * . *
          * . .
        flow
          > ^ ^
          > ^ ^
          > ^ ^
          > ^ ^
        """)]
    public void FlowsAgainstEachOtherDontKeepBlocksGoingRound(string text)
    {
        for (var seed = 1; seed <= 5; seed++)
        {
            using var board = new TestBoard(text, seed);
            for (var move = 0; move < 3; move++)
            {
                board.Rest();
                board.Play.accumUsedMoves.Value++;
                // Blasting a normal block opens a new gap, so the flows must settle again from
                // another position. Three such gaps are tried for each of five seeds.
                board.Board.Tiles.Values.First(static tile => tile.block is NormBlock).Hit(BoardChecks.Blast);
            }
        }
    }

    [Fact]
    public void TheSameSeedGivesTheSameBoard()
    {
        Assert.Equal(Play(7), Play(7));
        Assert.NotEqual(Play(7), Play(8));

        static string Play(int seed)
        {
            using var board = new TestBoard(18, seed);
            var text = "";
            for (var round = 0; round < 5; round++)
            {
                // The texts are taken every 23 steps, often before things rest, so two runs must
                // agree on the way and not only in their final state.
                board.Step(23);
                board[4, 3].HitDeeply(HitSourceData.empty);
                text += board + "\n\n";
            }
            return text;
        }
    }
}
