/*
 * Sets values of a running play by hand and checks which counters, words and announcements the HUD
 * shows for them. A test opens a stage with Open, which can change the level first, and then
 * writes score, moves, combo or state into Play, or calls a HUD part directly. It reads the
 * outcome through Texts, which gives what labels say, and Seen, which gives the names of what is
 * visible. Several effects come late or queue behind one another, so the time spent in World.Run,
 * Frame and Until between writing and reading is part of what is tested.
 */
namespace GameLib.Tests;

public sealed class CounterTests : PuzzleScreen
{
    [Fact]
    public void ExtraMovesAreCountedApartAndSpentFirst()
    {
        // The level's own 20 moves fix the border: 23 left reads as 20 and +3, at 20 the extra
        // part is gone, and at 19 the main number begins to fall.
        Open(1, static level => level.moves = 20);
        var counter = Part<UIPuzzleMoveGame>();
        Assert.Equal(["23 = 20 +3", "20 = 20", "19 = 19"], new[] { 23, 20, 19 }.Select(Show));

        // Writes the moves and reads the labels at once. Texts without a digit are dropped, so a
        // caption can't disturb the comparison.
        string Show(int moves)
        {
            Play.remainedMoves.Value = moves;
            return $"{moves} = {string.Join(' ', Texts(counter).Where(static text => text.Any(char.IsDigit)))}";
        }
    }

    [Fact]
    public void APlayBeginsWithAllMovesThatItHas()
    {
        // Has to be set before the play begins, because the extra moves are part of what a play
        // starts with.
        PlayerInfo.Instance.vip = long.MaxValue;
        Open(1);
        Part<PuzzleGamePresenter>().GoNextStage();
        var extra = Play.remainedMoves.Value - MyPuzzleLevel.instance.moves;
        // Without this check the test could pass on a counter that shows "+0".
        Assert.NotEqual(0, extra);
        Assert.Contains($"+{extra}", Texts(Part<UIPuzzleMoveGame>()));
    }

    [Fact]
    public void ABattleBeginsWithAllSecondsThatItHas()
    {
        PlayerInfo.Instance.vip = long.MaxValue;
        Open(5);
        Part<PuzzleGamePresenter>().GoNextStage();
        // Makes sure that the limit differs from the level's plain value. Otherwise a counter that
        // ignores the extra seconds would pass as well.
        Assert.NotEqual(MyPuzzleLevel.instance.moves, Play.limitTime);
        // The seconds are padded to two digits: a limit of 95 reads "1:35" and one of 65 reads
        // "1:05".
        Assert.Equal([$"{Play.limitTime / 60}:{Play.limitTime % 60:00}"], Texts(Part<UIPuzzleTimeGame>()));
    }

    /// <summary>A board without a move takes points away, also those that a battle was won with.</summary>
    [Fact]
    public void AWonBattleIsMarkedByTheScoreThatThereIs()
    {
        Open(50);
        var (stage, hud) = (PuzzleDataTable.GetPuzzleLevelInfo(50), Part<UIPuzzleBattleHud>());
        // The score goes up and down on purpose. One point below score_1 shows no mark, score_1
        // shows the clear, and falling back removes it; score_3 shows the KO, and one point less
        // returns to the clear. A mark that was merely switched on would fail at the third or
        // fifth value.
        Assert.Equal(["", "word_clear", "", "word_ko", "word_clear"], new[] { stage.score_1 - 1, stage.score_1, stage.score_1 - 1, stage.score_3, stage.score_3 - 1 }.Select(score =>
        {
            Play.curScore.Value = score;
            return string.Join(' ', Seen(hud).Where(static name => name.StartsWith("word_", StringComparison.Ordinal)));
        }));
    }

    /// <summary>A turn is rated once its score has been read, and the play may have ended by then.</summary>
    [Theory]
    [InlineData(EPuzzleState.GameOver)]
    [InlineData(EPuzzleState.Result)]
    public void NobodyIsPraisedAfterTheEnd(EPuzzleState end)
    {
        Open(1);
        Play.danceRecord.great.Value++;
        // Gives the rating a moment to get under way, so that the end arrives between the turn and
        // its word.
        World.Run(0.1f);
        Play.SetState(end);
        // Looks at each of 90 frames, since a word that came and went would escape a single look
        // at the end.
        for (var i = 0; i < 90; i++)
        {
            Frame();
            Assert.DoesNotContain(Seen(Part<UIPuzzleCommonHud>()), static name => name == "word_great");
        }
    }

    [Fact]
    public void OnlyTheLatestOfTheSameWordsIsWorthWaitingFor()
    {
        Open(1);
        var hud = Part<UIPuzzleCommonHud>();
        var left = hud.AddPart(new GainCall(30));
        List<int> heard = [];
        // All three calls are made for the same part before any time passes. The first, 40, is
        // read; 30 is still waiting when 20 replaces it, so two callbacks run.
        foreach (var count in new[] { 40, 30, 20 })
        {
            hud.announcer.Call(left, () =>
            {
                heard.Add(count);
                left.Say($"{count}");
            });
        }
        World.Run(5);
        Assert.Equal([40, 20], heard);
    }

    [Fact]
    public void WhatIsNoLongerTrueIsNotSaidOn()
    {
        Open(1);
        var hud = Part<UIPuzzleCommonHud>();
        // Three separate parts, so that none of the calls replaces another and they queue up
        // instead.
        GainCall[] words = [hud.AddPart(new GainCall(30)), hud.AddPart(new GainCall(30)), hud.AddPart(new GainCall(30))];
        foreach (var call in words) hud.announcer.Call(call, () => call.Say("!"));
        World.Run(0.5f);
        // Takes back the first two calls. The third must then show within a tenth of a second
        // instead of waiting out the time of the others.
        hud.announcer.TakeBack(words[0]);
        hud.announcer.TakeBack(words[1]);
        World.Run(0.1f);
        Assert.Equal([false, false, true], words.Select(static call => call.Object.IsShown));
    }

    [Fact]
    public void AGreatTurnTellsItsScoreAtOnceAndOneWordAtATime()
    {
        Open(1);
        Play.SetState(EPuzzleState.Play);
        (Play.comboCnt.Value, Play.curScore.Value) = (8, Play.curScore.Value + 24_125);
        Play.SetState(EPuzzleState.Idle);
        World.Run(0.1f);
        Assert.Contains("+24,125", Texts(Part<UIPuzzleCommonHud>()));

        var words = Part<UIPuzzleCommonHud>().Object.AllBelow<Shout>();
        HashSet<Shout> heard = [];
        // Samples three seconds in steps of a tenth. No sample may hold two words, and the set
        // counts a word once however many samples it stays for; two different ones must have come
        // by the end.
        for (var moment = 0; moment < 30; moment++)
        {
            var now = words.FindAll(static word => word.Object.IsVisible);
            Assert.True(now.Count < 2, $"{now.Count} words after {moment} tenths");
            heard.UnionWith(now);
            World.Run(0.1f);
        }
        Assert.Equal(2, heard.Count);
    }

    [Fact]
    public void ASkillIsAnnouncedWhenItGoesOffWhateverPraiseIsRead()
    {
        Open(1);
        Play.SetState(EPuzzleState.Play);
        Play.comboCnt.Value = 8;
        Play.SetState(EPuzzleState.Idle);
        World.Run(0.1f);
        Assert.Contains("word_amazing", Seen(Part<UIPuzzleCommonHud>()));
        // No time runs between this call and the checks, so the skill has to push the praise away
        // at once and not after its reading time.
        Part<UIPuzzleCommonHud>().PlaySkillFx(false);
        Assert.True(Part<SkillAnnouncement>().Object.IsVisible);
        Assert.DoesNotContain("word_amazing", Seen(Part<UIPuzzleCommonHud>()));
    }

    [Fact]
    public void TheCallToHurryWaitsUntilNoOtherWordIsRead()
    {
        Open(5);
        Part<UIPuzzleCommonHud>().PlaySkillFx(true);
        // Asks for the hurry call while the skill is still being announced, so the call has to
        // wait.
        Part<UIPuzzleTimeGame>().RefreshTimeCount(30);
        Assert.DoesNotContain("word_hurry_up", Seen(Part<UIPuzzleCommonHud>()));
        Until(() => Seen(Part<UIPuzzleCommonHud>()).Contains("word_hurry_up"));
        // Until stops as soon as the hurry call is seen, so this proves that the two don't
        // overlap.
        Assert.False(Part<SkillAnnouncement>().Object.IsVisible);
    }

    [Fact]
    public void DanceCardsCanBeSeenWhileTheScoreMakesRoomForADance()
    {
        Open(1);
        // Lets both parts come to rest, as positions taken during an entrance would make the
        // comparison worthless.
        World.Run(1);
        var (slots, score) = (Part<UIDanceSlotHud>().Object, Part<UIPuzzleScoreHud>().Object);
        var (before, above) = (slots.Position, score.Position.Y);
        Part<UIPuzzleCommonHud>().MakeRoom(true);
        World.Run(1);
        Assert.Equal((before, true), (slots.Position, score.Position.Y > above));
    }

    /// <summary>A continue announces what it gives a little later. The player may have begun again by then.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(5)]
    public void ANewPlayDoesNotAnnounceWhatTheLastOneWasGiven(int stage)
    {
        Open(stage);
        Play.SetState(EPuzzleState.Continue);
        // Stops short of the delayed announcement. The 1.5 seconds after the new start then leave
        // time for a leftover one to appear.
        World.Run(0.5f);
        Part<PuzzleGamePresenter>().GoNextStage();
        World.Run(1.5f);
        Assert.DoesNotContain(Texts(Part<UIPuzzleCommonHud>()), static text => text.StartsWith('+'));
    }

    [Fact]
    public void TheTimeHurriesThePlayerAtTheEndButNotInTheBonus()
    {
        Open(5);
        var counter = Part<UIPuzzleTimeGame>();
        Assert.Equal("HURRY", Show(30, "0:30"));
        // 3661 seconds are one hour, one minute and one second, which is written as hours and
        // minutes and not as "61:01". Below zero the text stays at "0:00" and nobody is hurried.
        Assert.Equal("", Show(3661, "1:01"));
        Assert.Equal("", Show(-1, "0:00"));
        Play.SetState(EPuzzleState.Bonus);
        Assert.Equal("", Show(30, "0:30"));

        string Show(int seconds, string text)
        {
            // Leaving and setting up again gives each reading a fresh counter, so that a call from
            // the reading before doesn't count for this one.
            counter.OnExit();
            counter.Set();
            counter.RefreshTimeCount(seconds);
            Assert.Contains(text, Texts(counter));
            return Seen(Part<UIPuzzleCommonHud>()).Contains("word_hurry_up") ? "HURRY" : "";
        }
    }

    [Fact]
    public void TheLastSecondsAreCountedUnlessTimeIsGained()
    {
        Open(5);
        // At 6 nothing is counted and at 5 the count appears. A gain to 8 hides it, and at 1 it is
        // back.
        Assert.Equal([false, true, false, true], new[] { 6, 5, 8, 1 }.Select(IsCounted));
        Play.SetState(EPuzzleState.Bonus);
        // The count is still up from the last value, 1. It is put away first, so that what is
        // checked is whether 3 brings it back in the bonus.
        Part<PuzzleCountdown>().Hidden();
        Assert.False(IsCounted(3));

        bool IsCounted(int seconds)
        {
            Play.singleGameTimer.remainedTimeSec.Value = seconds;
            return Part<PuzzleCountdown>().Object.IsShown;
        }
    }

    [Fact]
    public void TheLastThreeBlocksAreAnnouncedUnlessTheMissionBeganWithThem()
    {
        Open(1, static level => level.missionValue = 3);
        // The mission starts at 3, so 3 is no news; 2 and 1 are announced, and 0 is not.
        Assert.Equal(["", "2", "1", ""], new[] { 3, 2, 1, 0 }.Select(Announced));

        string Announced(int left)
        {
            Part<UIPuzzleBlockHud>().RefreshCount(left);
            // The last character of a name such as "digit_2" is the digit itself. "digit_x" has
            // the same beginning but is no number, so it is left out.
            return string.Concat(Seen(Part<UIPuzzleRemainBlockFx>()).Where(static name => name.StartsWith("digit_") && name != "digit_x").Select(static name => name[^1]));
        }
    }

    /// <summary>The announcement would lie behind the window that asks whether to go on.</summary>
    [Fact]
    public void BlocksThatArriveTooLateAreNotAnnounced()
    {
        Open(1);
        Play.SetState(EPuzzleState.GameOver);
        Part<UIPuzzleBlockHud>().RefreshCount(2);
        Assert.DoesNotContain("Mission", Seen(Part<UIPuzzleRemainBlockFx>()));
    }

    [Theory]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void TheAnnouncementNamesEveryColourThatCounts(int stage, int colours)
    {
        Open(stage);
        // Each colour of the mission has an icon named "Mission" in the announcement, so counting
        // the name counts the colours.
        Part<UIPuzzleBlockHud>().RefreshCount(2);
        Assert.Equal(colours, Seen(Part<UIPuzzleRemainBlockFx>()).Count(static name => name == "Mission"));
    }

    [Fact]
    public void CollectedBlocksFlyToTheCounterAndTheLastOneTicksIt()
    {
        Open(1, static level => level.missionValue = 2);
        var counter = Part<UIPuzzleBlockHud>();
        var icon = counter.Object.Find("Mission")!.Position;
        // Flying blocks aim at this spot, so it has to match the icon's place on the counter.
        Assert.InRange(System.Numerics.Vector3.Distance(icon, Looks.Spots.msnBlkCollSpot), 0, 0.1f);
        Play.curMsnBlockCollectCnt.Value = 1;
        Assert.Contains("1", Texts(counter));
        // With both blocks collected, the check mark stands where a "0" would otherwise be.
        Play.curMsnBlockCollectCnt.Value = 2;
        Assert.DoesNotContain("0", Texts(counter));
        Assert.Contains("icon_check", Seen(counter));
    }

    [Fact]
    public void StarsStayLitWhenABoardWithoutAMoveTakesPointsAway()
    {
        Open(1);
        var gauge = Part<UIPuzzleScoreHud>().Object.GetBelow<ScoreGauge>()!;
        var (one, two, _) = PuzzleDataTable.GetPuzzleLevelScore(1);
        // One point below the second threshold, and even at zero, two stars stay lit. They go out
        // when a new play begins, as the last check shows.
        foreach (var (score, lit) in ((int, int)[])[(one, 1), (two, 2), (two - 1, 2), (0, 2)])
        {
            Play.curScore.Value = score;
            Assert.Equal(lit, Enumerable.Range(0, 3).Count(gauge.IsLit));
        }
        Part<PuzzleGamePresenter>().PlayGame();
        Assert.False(gauge.IsLit(0));
    }

    [Theory]
    [InlineData(3, "")]
    [InlineData(4, "word_nice")]
    [InlineData(7, "word_amazing")]
    [InlineData(11, "word_wonderful")]
    [InlineData(15, "word_unbelievable")]
    public void LongCombosAreCalledOutWhenTheTurnIsOver(int combo, string call)
    {
        Open(1);
        Play.SetState(EPuzzleState.Play);
        // Raises the combo one by one, as a turn does. The call comes when the turn ends, which
        // shows in the combo going back to 0.
        for (var i = 1; i <= combo; i++) Play.comboCnt.Value = i;
        Until(() => Play.comboCnt.Value == 0);
        string[] calls = ["word_nice", "word_amazing", "word_wonderful", "word_unbelievable"];
        // Keeps just the four combo words, so other visible names don't matter. A combo of 3
        // leaves an empty string.
        Assert.Equal(call, string.Concat(Seen(Part<UIPuzzleCommonHud>()).Intersect(calls)));
    }
}
