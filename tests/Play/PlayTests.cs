/*
 * Plays small levels written as text and checks the states that a play passes through, from the
 * intro to Clear, GameOver or Dead. TestPlay builds the level and moves time on: Until runs to one
 * of the given states, Run lets seconds pass and Step lets frames pass, while Swipe makes a move
 * on the board. Most tests wait for Idle first, since a swipe is taken up only when the board is
 * at rest. Some then write scores or move counts straight into the play to reach a situation
 * without playing up to it. A TestPlay works on shared managers such as BlockManager and
 * MyPuzzleLevel, so it is disposed when its test ends.
 */
using R3;
using static GameLib.Puzzle.EPuzzleState;

namespace GameLib.Tests;

/// <summary>From the first frame of a play to its end, and the moves in between.</summary>
public sealed class PlayTests
{
    /// <summary>Swiping the 2 of the upper row to the right completes three of colour 1.</summary>
    private const string Board = """
        colours 1 2 3 4
        board
         1 1 2 1
         3 4 3 4
         4 3 4 3
        """;

    /// <summary>
    /// The swipe removes three blocks of colour 1. That meets a goal of 3 with the single move, but
    /// leaves a goal of 4 one short. In the third case it is the two seconds that run out, with the
    /// goal of 9 far off.
    /// </summary>
    [Theory]
    [InlineData("moves 1\ngoal 3 colours 1", Clear)]
    [InlineData("moves 1\ngoal 4 colours 1", GameOver)]
    [InlineData("seconds 2\ngoal 9 colours 1", GameOver)]
    public void APlayEndsWhenTheGoalOrTheMovesAreReached(string rules, EPuzzleState end)
    {
        using var play = new TestPlay($"{rules}\n{Board}");
        play.Until(Idle).Swipe(2, 0, Cell.Right);
        Assert.Equal(end, play.Until(Clear, GameOver).State);
        Assert.Equal(1, play.Play.accumUsedMoves.Value);
    }

    /// <summary>
    /// Against a rival, 1000 points are just enough and 999 are one too few. Neither score ends the
    /// play early, so the used time must equal the whole limit of 3 seconds.
    /// </summary>
    [Theory]
    [InlineData(999, GameOver)]
    [InlineData(1000, Clear)]
    public void AScoreBattleIsWonOnPointsWhenTheTimeIsOver(int score, EPuzzleState end)
    {
        using var play = new TestPlay($"seconds 3\nbeat 1\n{Board}");
        play.Until(Idle).Play.curScore.Value = score;
        Assert.Equal(end, play.Until(Clear, GameOver).State);
        Assert.Equal(3, play.Play.accumUsedTime.CurrentValue);
    }

    /// <summary>Otherwise a play that is won or lost would first be dealt anew, and one against time would lose points by that.</summary>
    [Theory]
    [InlineData("seconds 60\ngoal 3 colours 1", Clear)]
    [InlineData("moves 1\ngoal 4 colours 1", GameOver)]
    public void ABoardIsNotDealtAnewWhenThePlayIsOver(string rules, EPuzzleState end)
    {
        // Taking three blocks out of a row of four in two colours can easily leave no move. Freeze
        // and Shuffle are among the awaited states so that a new deal would stop the wait and fail
        // the check, instead of being passed over.
        using var play = new TestPlay($"{rules}\ncolours 1 2\nboard\n 1 1 2 1");
        play.Until(Idle).Swipe(2, 0, Cell.Right);
        Assert.Equal(end, play.Until(Clear, GameOver, Freeze, Shuffle).State);
    }

    /// <summary>During the film before a battle, the player may begin the same stage anew. The time waits for the end of the new intro.</summary>
    [Fact]
    public void TimeOnlyRunsOnceTheIntroIsOver()
    {
        using var play = new TestPlay($"seconds 9\nbeat 1\n{Board}");
        // The restart falls into the running intro. A timer left over from the first start would
        // have counted by the time the three seconds are over.
        play.Until(Intro).Play.StartGame(1, 0);
        play.Run(3);
        Assert.Equal((Ready, 0, false), (play.State, play.Play.accumUsedTime.CurrentValue, play.Play.singleGameTimer.isRunning));
    }

    /// <summary>Two blocks become bombs, which is what the goal asks for.</summary>
    [Fact]
    public void ASkillThatWasUsedInTimeStillCounts()
    {
        using var play = new TestPlay($"seconds 2\ngoal 2 colours 1\n{Board}");
        var skill = play.Until(Idle).Play.perfSkillActuator_;
        skill.SetPerfSkill(new SPerfSkill { skillIndex = 101, block = 1, type = 1, bombNum = 2, needBlock = 9 });
        // The skill is used with about 0.4 seconds left. The remaining time of 0 in the check
        // shows that the clock ran out before the win, so the end of the play has to wait for the
        // bombs.
        play.Run(1.6f);
        skill.Act();
        Assert.Equal((Clear, 0), (play.Until(Clear, GameOver).State, play.Play.singleGameTimer.remainedTimeSec.Value));
    }

    [Fact]
    public void TheRideThatFollowsTheLastMoveIsOverBeforeThePlay()
    {
        using var play = new TestPlay("""
            moves 9
            goal 99 colours 1
            colours 1 2 3 4
            board
             - v - - - - - -
             1 . - - 1 1 2 1
             - - - - 3 4 3 4
             - - - - 4 3 4 3
            rails
             > > v - - - - -
             ^ < < - - - - -
             - - - - - - - -
            """);
        // The counters are set by hand as if nine moves had been played. CheckBoardUpdate then
        // starts the ride that belongs to the ninth.
        play.Until(Idle).Play.remainedMoves.Value = 0;
        play.Play.accumUsedMoves.Value = 9;
        play.Board.CheckBoardUpdate();
        // Without a ride under way here, the last check would hold for a play that never had one
        // to wait for.
        Assert.True(play.Board.IsRailRoadUpdating());
        play.Until(GameOver);
        // The rails have taken over the count of used moves, 9, and have come to rest before the
        // play ends.
        Assert.Equal((9, false), (play.Board.railUpdateTurnCnt, play.Board.IsRailRoadUpdating()));
    }

    /// <summary>Once the cells have moved on, two of the upper row's blocks and one of the lower row's make a line.</summary>
    [Fact]
    public void ABoardWhoseCellsStillMoveIsNotTakenForOneWithoutAMove()
    {
        using var play = new TestPlay("""
            moves 9
            goal 99 colours 1
            colours 1 2 3 4 5 6
            board
             1 1 2 1 - 5 5 6 5
             3 4 5 6 - - - - -
            rails
             > > > v - - - - -
             ^ < < < - - - - -
            """);
        play.Until(Idle).Swipe(7, 0, Cell.Right);
        var states = new List<EPuzzleState>();
        // A new subscriber gets the current state at once, so the first Play in the list is that
        // of the swipe just made. A new deal would show up as a further state, such as Shuffle.
        using var following = play.Play.state.Subscribe(states.Add);
        play.Run(3);
        Assert.Equal([Play, Idle, Play, Idle], states);
    }

    /// <summary>Three chained blocks lie in a line. Their chains lose two links in one turn and the rest in the next, wherever the player moves.</summary>
    [Fact]
    public void NothingLiesInALineWhenATurnIsOver()
    {
        using var play = new TestPlay($"moves 9\ngoal 99 colours 1\n{Board}\n 2 2 2 -\nchains\n - - - -\n - - - -\n - - - -\n 3 3 3 -");
        // The chains start with 3 links. The line is already struck before the player's first
        // move, which leaves 1 link.
        Assert.Equal(1, play.Until(Idle)[0, 3].block!.hp.CurrentValue);
        play.Swipe(2, 0, Cell.Right);
        play.Until(Play).Until(Idle);
        // Three blocks of colour 1 go with the swipe, and three of colour 2 once their chains are
        // broken, which makes 6.
        Assert.Equal((null, 6), (play[0, 3].GetBindBlock(), play.Play.removedBlockInfos.Count));
    }

    [Fact]
    public void AScoreBattleEndsAtOnceWithTheHighestStar()
    {
        // 3000 points end the battle within a step, although nearly all of the 60 seconds are
        // left. Lower winning scores wait for the clock.
        using var play = new TestPlay($"seconds 60\nbeat 1\n{Board}");
        play.Until(Idle).Play.curScore.Value = 3000;
        play.Step();
        Assert.Equal(Clear, play.State);
    }

    [Fact]
    public void WhatThePlayerBringsAddsMovesAndTime()
    {
        using var moves = new TestPlay($"moves 25\n{Board}", extraMoves: 3);
        Assert.Equal(28, moves.Play.remainedMoves.Value);
        // This has to be set before the restart, as the moves are handed out by StartGame: 25 of
        // the level, 3 extra and 2 more for this player make 30.
        PlayerInfo.Instance.vip = long.MaxValue;
        moves.Play.StartGame(1, 3);
        Assert.Equal(30, moves.Play.remainedMoves.Value);

        // A play against time gets seconds in place of moves, here 15 on top of the level's 25.
        using var time = new TestPlay($"seconds 25\n{Board}", extraMoves: 3);
        Assert.Equal(40, time.Play.limitTime);
    }

    [Fact]
    public void AContinueGivesItsOwnMovesAndCountsTheMissionAgain()
    {
        using var play = new TestPlay($"moves 1\ngoal 5 colours 1 3\n{Board}");
        play.Until(Idle).Swipe(2, 0, Cell.Right);
        play.Until(GameOver).Play.additionalMove = 5;
        play.Play.SetState(Continue);
        play.Run(1.6f);
        // The new moves are not there yet while the play is still in Continue. They are handed out
        // by the time it is Idle or has to shuffle.
        Assert.Equal((Continue, 0), (play.State, play.Play.remainedMoves.Value));
        Assert.Equal(5, play.Until(Idle, Shuffle).Play.remainedMoves.Value);
        // Colours 1 and 3 fill the same goal. The swipe brought three blocks, and the one killed
        // here must be added to them and not start a new count: 3 + 1 = 4.
        play.Board.Tiles.Values.Select(static tile => tile.block).OfType<NormBlock>().First(static block => block.MatchType() == EMatchType.Type_3).KillSelfSilently(true);
        Assert.Equal(4, play.Play.curMsnBlockCollectCnt.Value);
    }

    /// <summary>The player has paid for them, and they may be the move that the board lacks.</summary>
    [Fact]
    public void TheBombsOfAContinueComeBeforeTheBoardIsDealtAnew()
    {
        using var play = new TestPlay("moves 1\ngoal 9 colours 1\ncolours 1 2 3 4\nboard\n 1 1 2 1\n 3 4 3 4");
        play.Until(Idle).Swipe(2, 0, Cell.Right);
        play.Until(GameOver).Play.additionalMove = 5;
        // The bomb is ordered before the state changes to Continue. It must already lie on the
        // board when Shuffle begins, which is where the wait stops.
        play.Board.PlaceContinueBenefitBomb(EBlockType.BombSquare);
        play.Play.SetState(Continue);
        play.Until(Shuffle);
        Assert.Single(BlockManager.instance.rentedBlocks, static block => block is BombBlock);
    }

    [Fact]
    public void AMoveThatDoesNothingIsTakenBackForFree()
    {
        using var play = new TestPlay($"moves 9\n{Board}");
        // Swapping the first two blocks of the middle row gives 4 3 3 4, with no three alike in
        // any direction, so the blocks have to go back.
        play.Until(Idle).Swipe(0, 1, Cell.Right);
        Assert.Equal(Play, play.State);
        // This swipe would make a line, but it comes while the first one is still being taken back
        // and must be ignored. Otherwise a move would have been used.
        play.Swipe(2, 0, Cell.Right);
        play.Until(Idle);
        Assert.Equal((9, 0, 0), (play.Play.remainedMoves.Value, play.Play.accumUsedMoves.Value, play.Play.lastComboCnt));
        Assert.Equal(EMatchType.Type_3, ((IMatch)play[0, 1].block!).MatchType());
        Assert.Equal(default, play[0, 1].block!.spriteRoot.LocalPosition);
    }

    [Fact]
    public void TwoBombsGoOffTogetherWhateverTheirColours()
    {
        using var play = new TestPlay("""
            moves 9
            board
             1 2 3 4
             S1 H2 4 3
             2 1 3 4
            """);
        // The swap alone makes no line: the colours of the row become 2 1 4 3, and the columns
        // hold two alike at most. So it is the meeting of the bombs that uses the move.
        play.Until(Idle).Swipe(0, 1, Cell.Right);
        play.Run(0.5f);
        Assert.Equal((8, 1, 1), (play.Play.remainedMoves.Value, play.Play.comboCnt.Value, play.Play.bombCombiningCnt.CurrentValue));
    }

    [Fact]
    public void ABlockMovesIntoAHoleOnlyFromRestAndOnlyToMatch()
    {
        using var play = new TestPlay("""
            moves 9
            goal 30 colours 1
            colours 1 2 3 4
            board
             3 x 1 2
             4 1 3 4
             2 1 4 3
            """);
        // A 3 in the hole would stand above two blocks of colour 1 and match nothing. The second
        // swipe does match, but comes before the board is at rest, so neither may count.
        play.Until(Idle).Swipe(0, 0, Cell.Right);
        play.Swipe(2, 0, Cell.Left);
        play.Until(Idle);
        Assert.Equal(0, play.Play.accumUsedMoves.Value);
        Assert.True(play[1, 0].isVacant);

        // The same swipe from rest puts a 1 above the two in the second column, and those three
        // are removed.
        play.Swipe(2, 0, Cell.Left);
        play.Until(Idle, Shuffle);
        Assert.Equal((1, 3), (play.Play.accumUsedMoves.Value, play.Play.removedBlockInfos.Count));
        // No block that merely held the place of the hole may stay rented after the move.
        Assert.DoesNotContain(BlockManager.instance.rentedBlocks, static block => block is PlaceHolderBlock);
    }

    /// <summary>Two cells never have a move, and dealing them again would go on for ever.</summary>
    [Fact]
    public void ABoardThatCannotHaveAMoveEndsThePlay()
    {
        using var play = new TestPlay("moves 9\nboard\n . .");
        Assert.Equal((GameOver, 9), (play.Until(GameOver).State, play.Play.remainedMoves.Value));
        // The bombs of a continue bring a move. When they are used up, the board is dealt anew before the play ends.
        for (var column = 0; column < 2; column++)
        {
            var bomb = BlockManager.instance.Rent(EBlockProductID.HCross1, null, default)!;
            BaseBlock.ReplaceThenKillSelfOld(play[column, 0].block!, bomb, false);
        }
        play.Play.additionalMove = 5;
        play.Play.SetState(Continue);
        // Two bombs side by side are a move, so the play must still be Idle some frames later,
        // instead of shuffling or ending.
        play.Until(Idle).Step(3);
        Assert.Equal(Idle, play.State);
        play.Swipe(0, 0, Cell.Right);
        // The wait stops at whichever state comes first, which proves that a deal is tried before
        // the play is given up.
        Assert.Equal(Shuffle, play.Until(Shuffle, GameOver).State);
    }

    [Fact]
    public void ABlockReturnsToItsCellWhenItsPartnerGoesInTheMiddleOfASwap()
    {
        using var play = new TestPlay($"moves 9\n{Board}");
        play.Until(Idle).Swipe(2, 0, Cell.Right);
        // Stops in the middle of the swap, so that one block loses its partner while both are on
        // their way.
        play.Run(0.1f);
        var (stays, goes) = (play[2, 0].block!, play[3, 0].block!);
        goes.KillSelfLoudly(false);
        play.Run(1);
        // The remaining block must belong to its old cell and have no offset left from the broken
        // swap.
        Assert.Equal((play[2, 0], default), (stays.baseTile, stays.spriteRoot.LocalPosition));
    }

    [Fact]
    public void TheLevelIsReadAgainOnlyWhenAnotherOneWasLookedAt()
    {
        using var play = new TestPlay($"moves 9\n{Board}");
        var level = MyPuzzleLevel.instance;
        // The change is made in the loaded level only. It survives a restart of stage 1, so the 7
        // proves that the level was not read again.
        level.moves = 7;
        play.Play.StartGame(1, 0);
        // The board has 4 x 3 cells, so 12 rented blocks mean that the restart gave back the
        // earlier ones.
        Assert.Equal((7, 12), (play.Play.remainedMoves.Value, BlockManager.instance.rentedBlocks.Count));
        // Loading another stage replaces what is held. Stage 1 must then be read anew, which
        // brings back its 9 moves.
        level.LoadStage(2);
        play.Play.StartGame(1, 0);
        Assert.Equal(9, play.Play.remainedMoves.Value);
    }

    [Fact]
    public void ABattlesBoardHasFourLives()
    {
        // Two cells never offer a move, so the board is dealt again and again. The first deal
        // already takes a life, hence 3 are left of 4.
        using var play = new TestPlay("players 50\nboard\n 1 2", EPuzzlePlayType.BattleRoyal);
        for (var left = 3; left > 0; left--)
        {
            play.Until(Shuffle);
            Assert.Equal(left, play.Play.shuffleLifeCnt.CurrentValue);
            // Leaves the current Shuffle behind, so that the next wait finds a new one and not the
            // same one again.
            play.Until(Play);
        }
        play.Until(Dead);
        Assert.Equal(0, play.Play.shuffleLifeCnt.CurrentValue);
    }

    [Fact]
    public void EasyPlaysEaseTheirFirstMoves()
    {
        using var play = new TestPlay($"moves 20\n{Board}");
        play.Play.SetEasyMode(true);
        // The used moves are set directly. The help holds for counts 0 to 5 and is over from 6 on.
        for (var used = 0; used < 8; used++)
        {
            play.Play.accumUsedMoves.Value = used;
            Assert.Equal(used < 6, play.Play.UpdateNeedEasySpawn());
        }
    }

    [Fact]
    public void AWaitingPlayLeavesNoGarbage()
    {
        using var play = new TestPlay($"moves 9\n{Board}");
        // Frames are run before the measurement too, so that what is allocated once on coming to
        // rest is not counted against the waiting itself.
        play.Until(Idle).Step(30);
        Assert.Equal(0, Garbage.OfEach(() => play.Step(60)));
    }
}
