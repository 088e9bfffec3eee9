/*
 * Follows falling blocks frame by frame, first their speed and spacing, then the squash and bounce
 * of their pictures. A block's own position and its picture are separate: the block sits exactly
 * on its tile when it lands, while spriteRoot moves and scales around it. Distances are in cells,
 * so two blocks that touch are 1 apart. Most tests stop in the middle of a movement, disturb it
 * there, and then step on until the picture has to be at rest.
 */
using System.Numerics;

namespace GameLib.Tests;

/// <summary>Blocks fall with weight: ever faster, close behind each other but never into each other.</summary>
public sealed class FallFeelTests
{
    /// <summary>
    /// With even frames the blocks must stay exactly one cell apart. When short and long frames
    /// take turns, gaps may open up to 9 cells, but blocks may still not overlap.
    /// </summary>
    [Theory]
    [InlineData(0.033f, 0.033f, 1)]
    [InlineData(0.008f, 0.008f, 1)]
    [InlineData(0.03f, 0.12f, 9)]
    public void AColumnFallsAsOne(float shortFrame, float longFrame, float widest)
    {
        using var board = new TestBoard("v\n" + string.Join('\n', Enumerable.Repeat(".", 14)));
        var before = 0f;
        for (var i = 0; !board.Play.IsPlayEnd(); i++)
        {
            Assert.True(i < 500);
            // Steps the world and the play logic by hand, because the length of each frame has to
            // be chosen here.
            board.World.Step(i % 2 == 0 ? shortFrame : longFrame);
            board.Play.PlayPuzzleLogic();
            var column = BlockManager.instance.rentedBlocks.OfType<MainBlock>().ToArray();
            if (column.Length == 0) continue;
            // Pairs each block with the one rented right after it. This needs rentedBlocks to keep
            // the order of renting, so that the first block is the lowest.
            foreach (var (ahead, behind) in column.Zip(column.Skip(1)))
            {
                Assert.InRange(behind.Object.Position.Y - ahead.Object.Position.Y, 0.999f, widest + 0.001f);
                Assert.True(behind.state == BaseBlock.State.Move || ahead.state == BaseBlock.State.Land);
            }
            // A landed block no longer gains speed, so from here on only the spacing is checked.
            if (column[0].state == BaseBlock.State.Land) continue;
            Assert.True(column[0].spd > before);
            before = column[0].spd;
        }
    }

    [Fact]
    public void ABlockStaysClearOfOneThatIsHeldInMidAir()
    {
        using var board = new TestBoard("v\n.\n.\n.\n.");
        // Eight steps bring the block off the spawner but not to the ground, so the lock catches
        // it in mid-air.
        board.Step(8);
        var held = (MainBlock)BlockManager.instance.rentedBlocks[0];
        held.Lock();
        for (var i = 0; i < 30; i++)
        {
            board.Step();
            foreach (var other in BlockManager.instance.rentedBlocks)
                Assert.True(other == held || other.Object.Position.Y - held.Object.Position.Y > 0.999f);
        }
        held.Unlock();
        board.Rest();
    }

    [Fact]
    public void AFastLandingFlattensThePictureWhichComesToRest()
    {
        using var board = new TestBoard("v\n.\n.\n.\n.\n.");
        board.Step();
        var block = (MainBlock)BlockManager.instance.rentedBlocks[0];
        while (block.state != BaseBlock.State.Land) board.Step();
        Assert.True(block.spriteRoot.LocalScale is { X: > 1.02f, Y: < 0.98f });
        // The squash must not shift the block itself, which already lies on its tile.
        Assert.Equal(block.baseTile!.Object.Position, block.Object.Position);
        var highest = 0f;
        for (var i = 0; i < 30; i++)
        {
            board.Step();
            highest = MathF.Max(highest, block.spriteRoot.LocalPosition.Y);
        }
        Assert.InRange(highest, 0.03f, 0.4f);
        // Compared exactly, so the animation has to set its final values and not just come near
        // them.
        Assert.Equal((Vector3.Zero, Vector3.One), (block.spriteRoot.LocalPosition, block.spriteRoot.LocalScale));
    }

    [Fact]
    public void ABlockSwappedAtItsLandingDoesntStayFlat()
    {
        using var board = new TestBoard("v -\n. -\n. -\n. -\n. 2");
        board.Step();
        // After one step the spawner has made a single block, so the one that isn't the 2 at the
        // bottom right is the falling one.
        var landing = (MainBlock)BlockManager.instance.rentedBlocks.Single(block => block != board[1, 3].block);
        while (landing.state != BaseBlock.State.Land) board.Step();
        // Makes sure that the swipe really cuts into the squash. Otherwise the check at the end
        // would prove nothing.
        Assert.NotEqual(Vector3.One, landing.spriteRoot.LocalScale);
        new Turn(board).Swipe("1 3 <");
        board.Step(30);
        Assert.Equal((Vector3.Zero, Vector3.One), (landing.spriteRoot.LocalPosition, landing.spriteRoot.LocalScale));
    }

    [Fact]
    public void ABlockPressedAgainAndAgainKeepsItsSize()
    {
        using var board = new TestBoard("1 2");
        board.Rest();
        var (touch, block) = (board.Play.blockTouchingActuator_, board[0, 0].block!);
        for (var i = 0; i < 3; i++)
        {
            touch.OnFingerDown(0, block.Object.Position);
            board.Step(4);
            touch.OnFingerUp(0, default);
            board.Step(2);
            // The picture must still be off its size when the next press begins. If a press took
            // the current scale as its starting size, the error would grow with each round.
            Assert.NotEqual(1, block.spriteRoot.LocalScale.X, 2);
        }
        board.Step(30);
        Assert.Equal(1, block.spriteRoot.LocalScale.X, 4);
    }
}
