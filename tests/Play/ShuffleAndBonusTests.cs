/*
 * Follows a play through its late states: a frozen board that is dealt anew, and the bonus after a
 * win. The tests set Freeze or Clear by hand, and Until then carries the play on from state to
 * state. Until fails when the wanted state isn't reached within 5000 frames, so reaching Result is
 * a check in itself.
 */
using static GameLib.Puzzle.EPuzzleState;

namespace GameLib.Tests;

public sealed class ShuffleAndBonusTests
{
    /// <summary>
    /// Three tenths of the score are lost, and the rest is a whole number: 999 leaves 699.
    /// </summary>
    [Theory]
    [InlineData(1000, 700)]
    [InlineData(999, 699)]
    public void AFrozenBoardCostsScoreAndIsDealtAnew(int before, int after)
    {
        using var play = new TestPlay("""
            seconds 60
            goal 99 colours 1
            board
             x . .
             . . .
             . . .
             . . .
            """);
        play.Until(Idle).Play.curScore.Value = before;
        play.Play.SetState(Freeze);
        play.Until(Unfreeze);
        Assert.Equal(after, play.Play.curScore.Value);
        play.Until(Idle);
        // The points that the frozen board has cost don't count for the turn that follows.
        Assert.Equal(0, play.Play.getScore);
        Assert.True(play[0, 0].isVacant);
        // The shuffle moves, scales and turns the blocks, so each must end exactly on its tile, at
        // full size and upright.
        Assert.All(BlockManager.instance.rentedBlocks, static block =>
            Assert.Equal((block.baseTile!.Object.Position, 1, 0), (block.Object.Position, block.Object.LocalScale.X, block.Object.Angle)));
        // Four rows of three less the vacant corner make eleven.
        Assert.Equal(11, BlockManager.instance.rentedBlocks.Count);
        Assert.False(play.Play.CheckBoardFrozen());
    }

    /// <summary>
    /// Each move left makes a bomb. Of 23 seconds, five bombs come, as for every five seconds
    /// begun: 23 / 5 = 4.6.
    /// </summary>
    [Theory]
    [InlineData("moves 7", 7)]
    [InlineData("seconds 23", 5)]
    public void WhatIsLeftBecomesBombs(string limit, int bombs)
    {
        using var play = new TestPlay($"""
            {limit}
            board
             v v v v v
             . . . . .
             . . . . .
             . . . . .
             . . . . .
            """);
        play.Until(Idle).Play.SetState(Clear);
        // The bonus is known as soon as the play is won, at 5000 a bomb, and sinks to zero as it
        // is paid out.
        Assert.Equal(bombs * 5000, play.Play.SureBonus);
        play.Until(Result);
        Assert.Equal(0, play.Play.SureBonus);
        // Blocks that the bombs remove earn points too, which are taken off so that only the bonus
        // is compared.
        var points = play.Play.removedBlockInfos.Sum(static block => block.earnedScore);
        Assert.Equal(bombs * 5000, play.Play.curScore.Value - points);
        Assert.Equal((0, 0), (play.Play.remainedMoves.Value, play.Play.singleGameTimer.remainedTimeSec.Value));
    }

    /// <summary>A bomb under a chain or on a dark stage can't go off, and a board may be blasted empty.</summary>
    [Theory]
    [InlineData("S1 2 3\n 2 3 1", "chains\n 3 . .\n . . .")]
    [InlineData("R 2 3\n 2 3 1", "unlit\n u . .\n . . .")]
    [InlineData("R R R\n R R R", "")]
    public void TheBonusAlwaysEnds(string blocks, string more)
    {
        using var play = new TestPlay($"moves 1\nboard\n {blocks}\n{more}");
        // Without moves left, no new bombs are made from them, and the blocks on the board decide
        // how the bonus ends.
        play.Until(Ready).Play.remainedMoves.Value = 0;
        play.Play.SetState(Clear);
        play.Until(Result);
    }

    [Fact]
    public void ABalloonThatBecomesABombLetsItsNeighbourGo()
    {
        using var play = new TestPlay("""
            moves 1
            board
             o1 o1
            chains
             3 .
            """);
        // The block is held on to here, as its ribbon is looked at again after its neighbour has
        // changed.
        var left = (BalloonBlock)play.Until(Ready)[0, 0].GetMainBlock()!;
        Assert.True(left.rightRibbon.IsShown);
        play.Play.SetState(Clear);
        play.Until(Bonus);
        while (play[1, 0].block is BalloonBlock) play.Step();
        Assert.False(left.rightRibbon.IsShown);
    }
}
