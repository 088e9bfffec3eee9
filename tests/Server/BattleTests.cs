using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class BattleTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private const byte Free = 0, Heart = 1;

    /// <summary>Two players fight among the server's invented ones: one goes out early, the other sees the end.</summary>
    [Fact]
    public async Task FiftyFightAndOneIsLeft()
    {
        using var one = await Battler.Join(server, "일등할래");
        using var other = await Battler.Join(server, "같이하자");
        var hearts = await one.Hearts();
        server.AskToday(one.Player, EMissionType.PlayPvP);
        server.As(other.Player, static call => call.Score("bsp", 5));
        await one.Start(Heart);
        await other.Start(Free);
        one.Companion = other;
        var joined = await one.Hear<RcvBattleRoyalPlayerNickname>(server, static news => news.AliveCnt!.Length == 50);
        Assert.Equal(50, joined.AliveCnt!.Distinct().Count());
        await one.State(server, EBattleRoyalConnectState.StartCountZero);
        await one.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        await other.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        var play = await one.State(server, EBattleRoyalConnectState.PuzzlePlay);
        Assert.Equal((50, 1), (play.AliveCnt, play.Stage));

        // Blows arrive, and only hit players who are still in the battle.
        while (server.Clock.Seconds <= play.BeginAt + BattleClock.IntroSeconds)
        {
            server.Clock.Turn(TimeSpan.FromSeconds(1));
            await one.StayAwake();
        }
        await other.Battle.Send(new SndBattleRoyalAttack(1, 0, 4, 0, 1));
        var blow = (await one.Hear<RcvBattleRoyalAttack>(server, news => news.Attacks!.Any(row => row.Fr == other.Player.Number))).Attacks!.First(row => row.Fr == other.Player.Number);
        Assert.Contains(blow.To, joined.AliveCnt!);
        Assert.Equal((1, 0), (blow.Match, blow.Skill));

        // Lives don't come back, and nobody who never struck is named as the attacker.
        await other.Battle.Send(new SndBattleRoyalHpState(0, 9, one.Player.Number));
        var state = await one.Hear<RcvBattleRoyalHpState>(server, news => news.UnderAttacks!.Any(row => row.Sn == other.Player.Number && row.Life == 0));
        var end = state.UnderAttacks!.First(row => row.Sn == other.Player.Number);
        Assert.NotEqual(one.Player.Number, end.Attacker);
        await other.Say(TcpMsgID.SND_BATTLEROYAL_RESULT);
        var early = await other.Hear<RcvBattleRoyalResult>(server, static _ => true);
        one.Companion = null;
        Assert.Equal(50, early.Ranks!.Single(row => row.Sn == other.Player.Number).Rank);

        await one.State(server, EBattleRoyalConnectState.PuzzleResult);
        Assert.InRange(server.Clock.Seconds - play.BeginAt, 150, 400);
        await one.Say(TcpMsgID.SND_BATTLEROYAL_RESULT);
        var result = await one.Hear<RcvBattleRoyalResult>(server, static _ => true);
        Assert.Equal(Enumerable.Range(1, 50), result.Ranks!.Select(static row => (int)row.Rank));
        // Nobody wins by doing nothing, even if the game reports no lost life. A player who hasn't paid gets no den, and nobody loses more points
        // than they have.
        Assert.InRange(result.Ranks!.Single(row => row.Sn == one.Player.Number).Rank, 10, 49);
        Assert.True(result.Den > 0 && early.Den == 0 && early.Bsp == -5);
        Assert.Equal(hearts - 1, await one.Hearts());
        await one.Player.Ask(new FNetProtocol.DailyMissionClear.Req(1));
        // Blocks removed in the battle count for the battle path.
        await one.Player.Ask(new FNetProtocol.AddSeasonPathMissionCount.Req(1, [new(53, 10)]));
        await one.Player.Ask(new FNetProtocol.GetSeasonPathReward.Req(1, 101, 0));

        // Players who stay connected long after the battle can still chat.
        for (var minute = 0; minute < 15; minute++) server.Clock.Turn(TimeSpan.FromMinutes(1));
        await one.Battle.Send(new SendChat("아직 있어?", 0));
        await one.Hear<RecvChat>(server, static line => line.ChatMsg == "아직 있어?");

        // The party is back, and the next battle begins without a restart of anything.
        one.Battle.Dispose();
        await one.Party.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_END_GAME_PLAY));
        await one.Start(Free);
        await one.State(server, EBattleRoyalConnectState.StartCountDown);
    }

    /// <summary>
    /// A changed game may report blows that its player never struck. The server still notices that no real board would bear the blows of
    /// the others for so long.
    /// </summary>
    [Theory]
    [InlineData(10f)]
    [InlineData(0.5f)]
    public void MadeUpBlowsWinNoBattle(float betweenBlows)
    {
        const float frame = 0.05f;
        var rules = new GameRules(Path.Combine(AppContext.BaseDirectory, "bundles"));
        var luck = new Random(1);
        var arena = new Arena(luck, Opponents.RedZoneOf(rules, 1));
        var cheat = new Fighter(1, "", false, null) { IsNewcomer = true };
        arena.Fighters.Add(cheat);
        while (arena.Fighters.Count < BattleCrowd.Most)
            arena.Fighters.Add(new Fighter(arena.Fighters.Count + 1, "", false, Opponents.ForBattle(rules, 1, Arena.DrawSkill(luck), luck.Next())));
        foreach (var fighter in arena.Fighters) fighter.Board?.Step(1);
        arena.Begin();
        for (var (seconds, next) = (0f, betweenBlows); !cheat.IsIdle; seconds += frame)
        {
            arena.Step(frame);
            foreach (var dead in arena.Living.Where(static fighter => fighter.Board is { IsOut: true }).ToArray()) arena.PutOut(dead, (long)seconds);
            Assert.True(arena.Living.Count() > 1);
            if (seconds < next) continue;
            next += betweenBlows;
            if (cheat.Strike(0)) arena.Strike(cheat, 0, 1, 1);
        }
        foreach (var left in arena.Living) left.Board?.Dispose();
    }

    /// <summary>A player stays in the battle by making moves, even ones that strike nobody. What the board does by itself doesn't count.</summary>
    [Fact]
    public void OnlyWhoMakesNoMoveForLongIsOutAndIsWarnedBefore()
    {
        var fighter = new Fighter(1, "", false, null);
        List<int> warned = [];
        var seconds = 0;
        for (; !fighter.IsIdle; seconds++)
        {
            fighter.Step(1, isLocked: false);
            if (fighter.TakeWarning()) warned.Add(seconds);
            if (seconds == 110) fighter.Move();
            if (seconds != 220) continue;
            fighter.TakeReport(3, 0);
            fighter.Strike(0);
        }
        Assert.Equal([100, 211], warned);
        Assert.Equal(232, seconds);
    }

    [Fact]
    public async Task WhoMakesNoMoveIsToldWhyTheyAreOut()
    {
        using var one = await Battler.Join(server, "잠꾸러기");
        await Fight(one);
        Assert.Equal(Fighter.WarningSeconds, (await one.Hear<RcvBattleRoyalIdle>(server, static _ => true)).Left);
        // The board still takes blows, which doesn't count as a move.
        await one.Battle.Send(new SndBattleRoyalHpState(4, 5, 0));
        Assert.Equal(0, (await one.Hear<RcvBattleRoyalIdle>(server, static _ => true)).Left);
        await one.Hear<RcvBattleRoyalHpState>(server, news => news.UnderAttacks!.Any(row => row.Sn == one.Player.Number && row.Life == 0));
    }

    /// <summary>
    /// This player is out already and only watches. That leaves nothing to lose while the machine sleeps, so the battle goes on from where
    /// it was.
    /// </summary>
    [Fact]
    public async Task NobodyDancesWhileTheMachineSleeps()
    {
        using var one = await Battler.Join(server, "노트북덮어");
        await Fight(one);
        await one.Battle.Send(new SndBattleRoyalHpState(0, 9, 0));
        await one.Hear<RcvBattleRoyalHpState>(server, news => news.UnderAttacks!.Any(row => row.Sn == one.Player.Number && row.Life == 0));
        var before = await Left();
        server.Clock.Sleep(TimeSpan.FromMinutes(8));
        server.Clock.Turn(TimeSpan.FromSeconds(0.1));
        Assert.InRange(before - await Left(), 0, 5);

        async Task<int> Left()
        {
            await one.Say(TcpMsgID.SND_BATTLEROYAL_STATE);
            return (await one.Hear<RcvBattleRoyalState>(server, static _ => true)).AliveCnt;
        }
    }

    [Fact]
    public async Task AKnockOutAfterOnesOwnEndCounts()
    {
        using var one = await Battler.Join(server, "늦은한방");
        using var victim = await Battler.Join(server, "맞은사람");
        await Fight(one, victim);
        for (var isHit = false; !isHit;)
        {
            await victim.Battle.Send(new SndBattleRoyalHpState(3, 5, 0));
            // Both players report a move, as players who make none are put out.
            foreach (var player in (Battler[])[one, victim]) await player.Say(TcpMsgID.SND_BATTLEROYAL_MOVE);
            await one.Battle.Send(new SndBattleRoyalAttack(1, 0, 3, 3, 1));
            var blows = await one.Hear<RcvBattleRoyalAttack>(server, news => news.Attacks!.Any(row => row.Fr == one.Player.Number));
            isHit = blows.Attacks!.Any(row => row.Fr == one.Player.Number && row.To == victim.Player.Number);
        }
        await one.Battle.Send(new SndBattleRoyalHpState(0, 9, 0));
        // The game of a player who is out and watches asks for the result each time that somebody else goes out.
        for (var time = 0; time < 3; time++) await AskForResult();
        var before = KnockOuts();
        await victim.Battle.Send(new SndBattleRoyalHpState(0, 9, one.Player.Number));
        for (var patience = 0; KnockOuts() == before; patience++)
        {
            Assert.True(patience < 200);
            server.Clock.Turn(TimeSpan.FromSeconds(0.25));
            await Task.Delay(10);
        }
        await AskForResult();
        var told = one.Battle.Told;
        Assert.True(told.Count > 1);
        Assert.All(told.Zip(told.Skip(1)), static pair => Assert.True(pair.First.Now <= pair.Second.Since, "told twice"));

        async Task AskForResult()
        {
            await one.Say(TcpMsgID.SND_BATTLEROYAL_RESULT);
            await one.Hear<RcvBattleRoyalResult>(server, static _ => true);
        }

        int KnockOuts()
        {
            var knockOuts = 0;
            server.As(one.Player, call => knockOuts = call.GetNote<SBattleRoyalRecord>(Schema.BattleRecord).ko);
            return knockOuts;
        }
    }

    [Fact]
    public async Task TheLastOneGetsAThirdOfWhatTheFirstGets()
    {
        using var player = await server.Join("꼴찌라도");
        var last = new Fighter(player.Number, "", false, null) { HasPaid = true };
        last.GoOut(BattleCrowd.Most, server.Clock.Seconds);
        server.As(player, call =>
        {
            var (economy, earned) = (call.Rules.Economy, BattleBooking.Book(call, 0, last, BattleCrowd.Most, played: 60, hasPath: false));
            Assert.Equal((economy.BattleDen / 3, economy.BattleExp / 3), (earned.Den, earned.Exp));
        });
    }

    /// <summary>If everybody loses the connection at once, the network has failed, and nobody has given up.</summary>
    [Fact]
    public async Task ABattleThatAllLeaveTogetherCostsNothing()
    {
        using var one = await Battler.Join(server, "같이끊겨");
        using var other = await Battler.Join(server, "나도끊겨");
        var (hearts, den) = (await one.Hearts(), await Den());
        await one.Start(Heart);
        await other.Start(Heart);
        one.Companion = other;
        await one.State(server, EBattleRoyalConnectState.StartCountZero);
        await one.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        await other.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        await one.State(server, EBattleRoyalConnectState.PuzzlePlay);
        await one.Hear<RcvBattleRoyalAttack>(server, static _ => true);
        Assert.Equal(hearts - 1, await one.Hearts());
        one.Battle.Dispose();
        other.Battle.Dispose();
        for (var patience = 0; await one.Hearts() < hearts || await other.Hearts() < hearts; patience++)
        {
            Assert.True(patience < 200);
            server.Clock.Turn(TimeSpan.FromSeconds(0.5));
            await Task.Delay(10);
        }
        Assert.Equal(den, await Den());

        async Task<int> Den() => (await one.Player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.d;
    }

    /// <summary>The game's own server ends when its window is closed. The battle is booked before that, as if the player had given up.</summary>
    [Fact]
    public async Task ClosingTheWindowAtHomeIsNoFreeWayOut()
    {
        using var one = await Battler.Join(server, "창닫고가");
        var hearts = await one.Hearts();
        await Fight(one, fee: Heart);
        await server.Restart();
        one.Player.Address = server.Server.Address;
        Assert.Equal(hearts - 1, await one.Hearts());
        Assert.InRange((await one.Player.Ask(new FNetProtocol.GetPlayerInfo.Req(["detail"]))).missed.rank, 40, 50);
    }

    [Fact]
    public async Task WhoLoadsTooLongGetsTheHeartBackAndTheOthersBegin()
    {
        using var slow = await Battler.Join(server, "느린기계");
        using var one = await Battler.Join(server, "기다렸어");
        var hearts = await slow.Hearts();
        await slow.Start(Heart);
        await one.Start(Free);
        one.Companion = slow;
        await one.State(server, EBattleRoyalConnectState.StartCountZero);
        Assert.Equal(hearts - 1, await slow.Hearts());
        await one.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        await one.State(server, EBattleRoyalConnectState.PuzzlePlay);
        await slow.State(server, EBattleRoyalConnectState.LoadingTimeOut);
        Assert.Equal(hearts, await slow.Hearts());
    }

    [Fact]
    public async Task APartyThatThinksBetterOfItPaysNothing()
    {
        using var master = await Battler.Join(server, "마음변해");
        var hearts = await master.Hearts();
        await master.Start(Heart);
        // Accepts any state, since another battle may be gathering players already.
        await master.Hear<RcvBattleRoyalState>(server, static _ => true);
        Assert.Equal(hearts - 1, await master.Hearts());
        await master.Party.Send(new SndMsgBase(TcpMsgID.SND_NETROOM_CANCEL_MATCHING));
        await master.Party.Next<RcvNetRoomCancelMatching>();
        Assert.Equal(hearts, await master.Hearts());
    }

    private async Task Fight(Battler one, Battler? other = null, byte fee = Free)
    {
        one.Companion = other;
        await one.Start(fee);
        if (other != null) await other.Start(Free);
        await one.State(server, EBattleRoyalConnectState.StartCountZero);
        await one.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        if (other != null) await other.Say(TcpMsgID.SND_BATTLEROYAL_READY);
        var play = await one.State(server, EBattleRoyalConnectState.PuzzlePlay);
        while (server.Clock.Seconds <= play.BeginAt + BattleClock.IntroSeconds)
        {
            server.Clock.Turn(TimeSpan.FromSeconds(1));
            await one.StayAwake();
        }
    }
}
