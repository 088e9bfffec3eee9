/*
 * Follows an item that the player uses from the call to the blow, together with its price, the
 * clock and the input. Take calls for the item and runs one step, after which the item waits for a
 * target. A tap on a valid cell then sets it to work, and the play goes through Play back to Idle.
 * For each test a new play of 5 x 3 cells is brought to Idle first and disposed afterwards.
 */
using static GameLib.Puzzle.EPuzzleState;
using Use = GameLib.Puzzle.PuzzleItemActuator.State;

namespace GameLib.Tests;

public sealed class PlayerItemTests : IDisposable
{
    private readonly TestPlay play = new("""
        seconds 60
        goal 30 colours 1
        colours 1 2 3 4
        board
         1 2 3 4 2
         b2 1 4 2 3
         3 4 1 2 4
        """);

    private readonly PuzzleItemActuator items;

    public PlayerItemTests()
    {
        items = play.Play.itemActuator_;
        // The hammer's stock is the first number. It starts at 1, so a paid use leaves 0 and a
        // free one leaves 1.
        Possessions.Instance.Take(new SMonetary { gItems = [1, 1, 0] });
        play.Until(Idle);
    }

    private int SecondsLeft => play.Play.singleGameTimer.remainedTimeSec.Value;

    [Fact]
    public void AnItemStrikesTheTappedCellWhileTheClockStands()
    {
        Take(EPuzzleItemType.ToyHammer);
        Assert.Equal((Item, Use.Waiting), (play.State, items.state.CurrentValue));
        play.Tap(0, 1);
        var seconds = SecondsLeft;
        play.Run(0.5f);
        // While the blow is under way, the clock holds its second and the user interface takes no
        // input. Both must be back once the play is Idle again.
        Assert.Equal((Use.InProgress, seconds, false), (items.state.CurrentValue, SecondsLeft, play.World.Single<UiInput>().IsOn));
        play.Until(Play).Until(Idle);
        Assert.Equal(EBlockProductID.Box2, Assert.Single(play.Play.removedBlockInfos).productID);
        Assert.True(play.World.Single<UiInput>().IsOn && play.Play.singleGameTimer.isRunning);
        Assert.Equal((0, 1, 1), (PlayerInfo.Instance.monetary.gItems[0], play.Play.accumUsedItems.CurrentValue, play.Play.accumTurns.CurrentValue));
    }

    [Fact]
    public void ATapBesideTheBoardPutsTheItemBack()
    {
        Take(EPuzzleItemType.Glove);
        // The handler is set while the item waits for a target, and must be gone once the item has
        // been put back.
        PuzzleTapInput.instance.OnFingerTapped!(new(50, 50, 0));
        play.Until(Idle);
        // Nothing was used up, and all 5 x 3 = 15 blocks are still there.
        Assert.Equal((0, 15), (play.Play.accumUsedItems.CurrentValue, BlockManager.instance.rentedBlocks.Count));
        Assert.Null(PuzzleTapInput.instance.OnFingerTapped);
    }

    [Fact]
    public void ALockedItemStaysWhereItIs()
    {
        items.Lock(EPuzzleItemType.YoYo);
        Take(EPuzzleItemType.YoYo);
        Assert.Equal(Use.Idle, items.state.CurrentValue);
        play.Until(Idle);
    }

    [Fact]
    public void ALessonsItemIsFreeAndHitsOnlyItsCell()
    {
        // Limits the aim to one cell. The tap at (3, 0) is therefore ignored, and the item goes on
        // waiting.
        items.EnableSpecifiedTargeting(play[0, 0].LocalPlace);
        Take(EPuzzleItemType.ToyHammer);
        play.Tap(3, 0);
        Assert.Equal(Use.Waiting, items.state.CurrentValue);
        play.Tap(0, 0);
        play.Until(Play).Until(Idle);
        Assert.Equal(EBlockProductID.Norm1, Assert.Single(play.Play.removedBlockInfos).productID);
        // The limit lasts for a single use. Unlike a normal blow, this one takes nothing from the
        // stock and isn't counted as a used item.
        Assert.False(items.enableSpecifiedTargeting);
        Assert.Equal((1, 0), (PlayerInfo.Instance.monetary.gItems[0], play.Play.accumUsedItems.CurrentValue));
    }

    [Fact]
    public void TheEndOfTheTimeDoesNotWaitForATarget()
    {
        Take(EPuzzleItemType.ToyHammer);
        // The clock runs on while the player aims and stands only during the blow, so 61 seconds
        // outlast the limit of 60 and the item is withdrawn.
        play.Run(61);
        Assert.Equal((GameOver, Use.Idle), (play.State, items.state.CurrentValue));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void LeavingTheSceneEndsTheItemAndBringsNothingBack(bool isAtWork)
    {
        Take(EPuzzleItemType.YoYo);
        play.Step(3);
        // With the tap the scene is left during the blow, without it while the item still waits
        // for a target.
        if (isAtWork) play.Tap(0, 0);
        play.Run(0.2f);
        // The next scene builds nothing itself, so any root found in it would have been left there
        // by the item or the play.
        play.World.Scenes.Define("Next", static () => { });
        Assert.Empty(play.World.Scenes.Open("Next").Roots);
        Assert.True(play.World.Single<UiInput>().IsOn);
    }

    /// <summary>A rival's blocks keep coming while the player aims.</summary>
    [Fact]
    public void WhatArrivesMeanwhileCanBeHit()
    {
        Take(EPuzzleItemType.ToyHammer);
        var arriving = play[2, 0];
        // A locked block stands for one that is still arriving. It must not be a target until the
        // lock is released.
        using (new BlockLock(arriving.block!))
        {
            play.Step();
            Assert.DoesNotContain(arriving.LocalPlace, items.targets);
        }
        // The targets are gathered anew as frames pass, so one step after the release all 15 cells
        // can be hit, the box included.
        play.Step();
        Assert.Equal(15, items.targets.Count);
        play.Tap(2, 0);
        Assert.Equal(Use.InProgress, items.state.CurrentValue);
    }

    public void Dispose() => play.Dispose();

    private void Take(EPuzzleItemType item)
    {
        play.Play.UseItem(item);
        // The item is ready for a target only after a step, so a tap must not come before it.
        play.Step();
    }
}
