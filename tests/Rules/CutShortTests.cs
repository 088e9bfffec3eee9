/*
 * Takes a cell away in the middle of a blast and checks that the blocks which remain look as they
 * did before. The pair fills columns 1 and 2 of the middle row.
 */
using System.Numerics;

namespace GameLib.Tests;

/// <summary>A blast may lose its bomb, its partner or a target at any moment; nothing stays locked, hidden or swollen.</summary>
public sealed class CutShortTests
{
    [Theory]
    [InlineData("S1 2")]
    [InlineData("R 2")]
    [InlineData("R H2")]
    [InlineData("H2 R")]
    [InlineData("R F2")]
    [InlineData("R R")]
    [InlineData("S1 S2")]
    [InlineData("H1 S2")]
    [InlineData("F1 H2")]
    [InlineData("F1 F2")]
    public void ALostCellEndsWhatItDid(string pair)
    {
        // The lost cell is the left neighbour, the first of the pair or the second, at frames 1,
        // 7, 13 and so on up to 79, each time on a new board.
        for (var lost = 0; lost < 3; lost++)
        {
            for (var frames = 1; frames < 80; frames += 6)
            {
                using var board = new TestBoard($"""
                    b4 3 b4 c2 b4
                    2  {pair} 2 3
                    b4 2 b4 b4 2
                    """);
                var turn = new Turn(board);
                // This pair has only one bomb, so it is set off by a hit and not by a swipe.
                if (pair == "S1 2") board[1, 1].Hit(BoardChecks.Blast);
                else Assert.True(turn.Swipe("1 1 >"));
                board.Step(frames);
                board.Board.RemoveRedZone([board[lost, 1]]);
                board.Rest();
                foreach (var block in BlockManager.instance.rentedBlocks)
                {
                    // Gives movements that are still ending the time to do so.
                    board.World.Run(0.5f);
                    Assert.Equal((Vector3.Zero, Vector3.One), (block.spriteRoot.LocalPosition, Round(block.spriteRoot.LocalScale)));
                    Assert.Equal(1, block.curProperty.spriteRenderer.Tint.W);
                    Assert.True(block.curProperty.Object.IsShown, $"{block.productID} is hidden after {frames} frames");
                }
            }
        }
    }

    private static Vector3 Round(Vector3 scale) => new(MathF.Round(scale.X, 2), MathF.Round(scale.Y, 2), MathF.Round(scale.Z, 2));
}
