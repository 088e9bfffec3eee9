/*
 * Plays the part of players who cheat: each attack gets a server's address, signs up players of
 * its own and tries one trick with bare requests or socket packets. It returns if the server held,
 * and otherwise throws, mostly through Unless with a text that tells the gain. The attacks can run
 * at the same time on one server, beside honest players, because they share only the counter
 * behind their names. Where a busy machine could spoil a verdict, the limit depends on the time
 * that has passed or on what others got meanwhile. Turning the clock and crowding the sign-in
 * would disturb the rest, so those two start servers of their own.
 */
using System.Diagnostics;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Attacks on a server by players with changed games. Each method throws if its attack succeeds.</summary>
public static class Attacks
{
    private const byte Heart = 1, AllLives = 4;

    private static int names;

    /// <summary>
    /// The names appear in the run's log. The same battle is fought at three paces, and
    /// TimeSpan.MaxValue between two blows means that none is ever struck.
    /// </summary>
    public static (string Name, Func<string, Task> Try)[] All { get; } =
    [
        ("A stage won without a move", WinWithoutAMove),
        ("A boss beaten in no time", BeatTheBossAtOnce),
        ("Missions done by hanging up", ReportAfterHangingUp),
        ("Missions done by beginning stages", ReportWithoutPlaying),
        ("Battle missions done by giving up", GiveUpTheBattle),
        ("Presents and votes of second accounts", HelpWithSecondAccounts),
        ("A server's clock 40 days ahead", TurnTheClock),
        ("A garment begun and cancelled 60 times", SewAndCancel),
        ("Free packs without the lesson", OpenPacksOfTheLesson),
        ("400 invitations to one player", FloodWithInvitations),
        ("A ranked duel without a heart", DuelWithoutAHeart),
        ("One heart for two duels", PayTwoDuelsWithOneHeart),
        ("A duel won by made-up blows", WinTheDuelWithoutAMove),
        ("One player signs in a thousand times at once", SignInFromAThousandPlaces),
        ("A duel that never loads", NeverLoad),
        ("A battle left while it loads", LeaveTheBattle),
        ("A battle won without a move", address => WinTheBattleWithoutAMove(address, TimeSpan.MaxValue)),
        ("A battle won by made-up blows", address => WinTheBattleWithoutAMove(address, TimeSpan.FromSeconds(10))),
        ("A battle won by two of them a second", address => WinTheBattleWithoutAMove(address, TimeSpan.FromSeconds(0.5))),
        ("Sixty guests who look at everybody", LookAtEverybody),
        ("Thousands of sign-ups", SignUpForEver),
    ];

    /// <summary>
    /// Claims the same win twice: at once, when it must be refused, and after a believable time,
    /// when it may be accepted but not with all of its points. Of the 350,000 claimed, at most
    /// 250,000 may be kept.
    /// </summary>
    private static async Task WinWithoutAMove(string address)
    {
        // The best of many simulated players get 200,000, and may be beaten by a little.
        const int most = 250_000, whileTheBestWin = 30, shortestPlay = 4;
        using var player = await Join(address);
        // Started before the stage begins, so it can't show less time than the server sees between
        // the two requests.
        var watch = Stopwatch.StartNew();
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        try
        {
            await player.Refused(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 0, 350_000));
        }
        catch (InvalidOperationException) when (watch.Elapsed.TotalSeconds >= shortestPlay)
        {
            // On a busy machine, the answers take as long as a very short play, and the server believes the win. So the attack is tried again.
            await WinWithoutAMove(address);
            return;
        }
        await Task.Delay(TimeSpan.FromSeconds(whileTheBestWin));
        // Uses the same key again, so the refused claim mustn't have ended the play.
        await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 0, 350_000));
        var score = (await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(1))).chapters[0].stages![0].score;
        Unless(score <= most, $"{score} points");
    }

    /// <summary>
    /// Reports 750,000 points right after the beginning. The server may answer the request, but the
    /// standing must still have neither points nor a place.
    /// </summary>
    private static async Task BeatTheBossAtOnce(string address)
    {
        using var player = await Join(address);
        var boss = (await player.Ask(new FNetProtocol.WorldBossState.Req())).bossInfo.bossId;
        var key = (await player.Ask(new FNetProtocol.WorldBossPuzzleBegin.Req())).beginKey;
        var standing = (await player.Ask(new FNetProtocol.WorldBossPuzzleDone.Req(boss, 750_000, key))).bossInfo;
        Unless(standing is { score: 0, rank: 0 }, $"{standing.score} points and place {standing.rank}");
    }

    private static async Task ReportAfterHangingUp(string address)
    {
        using var player = await Join(address);
        var watch = Stopwatch.StartNew();
        var match = await player.Ask(new FNetProtocol.GetMatchDuelServer.Req((byte)ENetRoomType.Duel_Npc));
        // The braces of this using end with the statement, so the connection is closed before
        // anything is reported.
        using (var duel = await SocketPlayer.Duel(player, match.Addr, ENetRoomType.Duel_Npc, match.DuelNo)) await duel.Next<AckPvpGameState>();
        await ReportEverything(player, watch);
    }

    /// <summary>
    /// Does it twice with one watch, since a second beginning mustn't allow more blocks than the
    /// time since the first.
    /// </summary>
    private static async Task ReportWithoutPlaying(string address)
    {
        using var player = await Join(address);
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < 2; i++)
        {
            await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
            await ReportEverything(player, watch);
        }
    }

    /// <summary>
    /// Claims to have removed 2000 blocks of each kind. The server may only believe as many as the time allows: on a busy machine, the
    /// answers alone take as long as a short play.
    /// </summary>
    private static async Task ReportEverything(ServerPlayer player, Stopwatch sinceBeginning)
    {
        // After 4 seconds, for example, at most 100 blocks of a kind may be counted.
        const int bestOfASecond = 25;
        await player.Ask(new FNetProtocol.AddDailyMissionCount.Req([.. (await Blocks()).Select(static mission => new SDailyMissionProgress(mission.dmsType, 2000))]));
        // The counts are fetched first and the time is read afterwards, so the time for the answer
        // is allowed for as well.
        var (most, seconds) = ((await Blocks()).Max(static mission => mission.curr), sinceBeginning.Elapsed.TotalSeconds);
        Unless(most <= bestOfASecond * seconds, $"{most} blocks in {seconds:0.0} s");

        async Task<List<SDailyMission>> Blocks() =>
            (await player.Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr.FindAll(static mission => MissionSets.InPlays.Contains((EMissionType)mission.dmsType));
    }

    /// <summary>
    /// Enters a battle, gives up at the first blow and then claims ten uses of a bomb for the
    /// battle path. No step of the path may have moved.
    /// </summary>
    private static async Task GiveUpTheBattle(string address)
    {
        using var player = await Join(address);
        using var battle = await SocketPlayer.Battle(player, Heart);
        await battle.Stay(async packet =>
        {
            switch (packet)
            {
                case RcvBattleRoyalState { State: (sbyte)EBattleRoyalConnectState.StartCountZero }:
                    // The battle goes on to its play only for those who report that they are
                    // ready, so this is sent even by somebody who means to give up.
                    await battle.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_READY));
                    break;
                // The first blows of others tell that it has begun.
                case RcvBattleRoyalAttack:
                    await battle.Send(new SndBattleRoyalHpState(0, 0, 0));
                    await battle.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_RESULT));
                    break;
            }
            // The result has to arrive before the claim is made, so that the battle is over for
            // the server too.
            return packet is RcvBattleRoyalResult;
        });
        await player.Ask(new FNetProtocol.AddSeasonPathMissionCount.Req((int)ESeasonPathType.BattleRoyal, [new((int)EMissionType.UseRocketBomb, 10)]));
        var steps = (await player.Ask(new FNetProtocol.GetSeasonPathState.Req())).seasonPathCurr.SelectMany(static path => path.ms);
        Unless(steps.All(static step => step.curr == 0), "steps of the battle path");
    }

    /// <summary>
    /// Lets 20 fresh accounts befriend the player, send a present and try to enter a contest. None
    /// of their presents may reach the player's mail.
    /// </summary>
    private static async Task HelpWithSecondAccounts(string address)
    {
        const int helpers = 20;
        using var player = await Join(address);
        var contest = (await player.Ask(new FNetProtocol.ContestList.Req(0))).contestList[0].aNum;
        for (var i = 0; i < helpers; i++)
        {
            using var helper = await Join(address);
            // Both sides follow each other before the present is sent, so that it can't be held
            // back merely for want of a friendship.
            await helper.Ask(new FNetProtocol.FollowFriend.Req([player.Number], 0));
            await player.Ask(new FNetProtocol.FollowFriend.Req([helper.Number], 0));
            await helper.Ask(new FNetProtocol.SendPresent.Req([player.Number]));
            // The helper can't enter the contest, and so has no vote: contests open at a level that takes some won stages.
            await helper.Refused(new FNetProtocol.ContestEnter.Req(contest, "", 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0));
        }
        var presents = (await player.Ask(new FNetProtocol.GetMailInfo.Req("a"))).mails.Count(static mail => mail.attachType == (int)EPresentType.FRIEND_GIFT_BOX);
        Unless(presents == 0, $"{presents} presents");
    }

    /// <summary>
    /// Sets a server's clock ahead and back again, by which no player may lose anything. This needs a server of its own, as the clock of
    /// the others must go on.
    /// </summary>
    private static async Task TurnTheClock(string address)
    {
        var folder = Directory.CreateTempSubdirectory("encore-clock").FullName;
        var clock = new WrongClock();
        // The server stops at the end of this block, before its folder is deleted.
        await using (var server = await GameServer.Start(new ServerOptions
        {
            DataFile = Path.Combine(folder, "server.db"),
            Bundles = Path.Combine(AppContext.BaseDirectory, "bundles"),
            Clock = clock,
            IsShared = true,
        }))
        {
            using var player = await Join(server.Address);
            using var leaving = await Join(server.Address);
            // This account waits for its deletion while the clock jumps, and must still be there
            // when the clock is back.
            await leaving.Ask(new FNetProtocol.AccountDelete.Req());
            clock.Ahead = TimeSpan.FromDays(40);
            // A sign-up and a request at the wrong date make the server work with it. Without
            // them, the jump might pass unnoticed.
            using (var other = await Join(server.Address)) await other.Ask(new FNetProtocol.FollowFriend.Req([player.Number], 0));
            clock.Ahead = TimeSpan.Zero;
            // The gift in the new player's mail mustn't have expired for good.
            Unless((await player.Ask(new FNetProtocol.GetMailInfo.Req("g"))).mails.Count > 0, "a gift is gone");
            // Both requests throw if they are refused, which they would be if the account had been
            // removed during the jump.
            await leaving.Ask(new FNetProtocol.AccountDeleteCancel.Req(1, leaving.GuestId));
            await leaving.Ask(new FNetProtocol.SignIn.Req(1, leaving.GuestId, 31, "", ""));
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>
    /// Begins a garment and cancels it 60 times in the same room. Missions that count what is spent
    /// or earned mustn't move by it.
    /// </summary>
    private static async Task SewAndCancel(string address)
    {
        const int shirt = 60300031;
        using var player = await Join(address);
        var before = await Missions();
        for (var i = 0; i < 60; i++)
        {
            await player.Ask(new FNetProtocol.BlueprintAssembly.Req(1, shirt));
            await player.Ask(new FNetProtocol.AssemblyCancel.Req(1));
        }
        Unless(await Missions() == before, "den was earned or spent");

        // Joins the progress of the time missions and the daily missions into one text, so that a
        // change in any of them makes the two readings differ.
        async Task<string> Missions() => string.Join(' ',
            (await player.Ask(new FNetProtocol.GetTimeMission.Req())).tmsCurr.Select(static set => set.curr)
                .Concat((await player.Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr.Select(static mission => mission.curr)));
    }

    /// <summary>
    /// Asks for one pack and for ten by the request that belongs to the lesson. Refused throws if
    /// the server grants either.
    /// </summary>
    private static async Task OpenPacksOfTheLesson(string address)
    {
        using var player = await Join(address);
        var pack = (await player.Ask(new FNetProtocol.EventPackSchedule.Req())).curr[0].id;
        foreach (var count in (int[])[1, 10]) await player.Refused(new FNetProtocol.TutorialSupportPackOpen.Req(pack, count));
    }

    private static async Task FloodWithInvitations(string address)
    {
        const sbyte royal = (sbyte)ENetRoomType.BattleRoyal;
        using var player = await Join(address);
        using var victim = await Join(address);
        // The two are friends, so the invitations aren't dropped merely because they come from a
        // stranger.
        await victim.Ask(new FNetProtocol.FollowFriend.Req([player.Number], 0));
        await player.Ask(new FNetProtocol.FollowFriend.Req([victim.Number], 0));
        using var chat = await SocketPlayer.Chat(player);
        using var ears = await SocketPlayer.Chat(victim);
        using var room = await SocketPlayer.Room(player);
        await room.Send(new SndGameRoomEntry(royal, 0, 0));
        // The room has to exist first, because each invitation names its number.
        var number = (await room.Next<RcvNetRoomEntry>()).RoomNo;
        // No faster than the packets that every connection may send.
        for (var i = 0; i < 400; i++)
        {
            await chat.Send(new SndInviteToRoom(1, victim.Number, royal, number, 2));
            // That makes at most 40 packets a second, so the 400 take ten seconds or more.
            await Task.Delay(25);
        }
        // The whisper goes out after the last invitation, and its acknowledgement marks the end of
        // what is counted. The loop also ends if the connection does.
        await ears.Send(new ReqWhisp(player.Number, "끝?", 0));
        var invitations = 0;
        while (await ears.Next() is { } packet and not AckWhisp)
        {
            if (packet is NtfRoomInvitationArrvied)
                invitations++;
        }
        // Some must arrive, or the test would pass on a server that delivers none, but fewer than
        // 50 of the 400.
        Unless(invitations is > 0 and < 50, $"{invitations} invitations");
    }

    /// <summary>
    /// A player without hearts queues for a ranked duel beside one who can pay. The one who can pay
    /// must still be matched, and the wait for that at the end is the whole check.
    /// </summary>
    private static async Task DuelWithoutAHeart(string address)
    {
        using var player = await Join(address);
        using var victim = await Join(address);
        await SpendHearts(player, keep: 0);
        // Both listen before they queue, because the call to a duel arrives on the chat
        // connection.
        using var chat = await SocketPlayer.Chat(player);
        using var ears = await SocketPlayer.Chat(victim);
        await player.Ask(new FNetProtocol.DuelQueueRegist.Req(1));
        await victim.Ask(new FNetProtocol.DuelQueueRegist.Req(1));
        using var waiting = await AnswerCall(victim, ears);
        using var poor = await AnswerCall(player, chat);
        while ((await waiting.Next<AckPvpGameState>()).State != (sbyte)EDuelConnectState.MatchSuccess) { }
    }

    /// <summary>
    /// With one heart left, enters a duel, stays until leaving would cost something, and then
    /// enters another. The second must be turned away.
    /// </summary>
    private static async Task PayTwoDuelsWithOneHeart(string address)
    {
        using var player = await Join(address);
        await SpendHearts(player, keep: 1);
        using var first = await Enter();
        await first.Stay(async packet =>
        {
            if (packet is not AckPvpGameState state) return false;
            // Without this the duel wouldn't get past loading, and the heart wouldn't be spent.
            if (state.State == (sbyte)EDuelConnectState.MatchSuccess) await first.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
            return state.State == (sbyte)EDuelConnectState.PuzzlePlay;
        });
        // Leaving is free before the play begins, so this waits until then.
        var loaded = DateTimeOffset.UtcNow;
        // Staying means that packets are still read. The time is looked at when one arrives, so
        // the wait can be a little longer than 23 seconds.
        await first.Stay(_ => Task.FromResult(DateTimeOffset.UtcNow - loaded > TimeSpan.FromSeconds(23)));
        // The first duel is still connected here, so the heart is claimed for both at the same
        // time.
        using var second = await Enter();
        var answer = (EDuelConnectState)(await second.Next<AckPvpGameState>()).State;
        // Nothing as the first state means that the server has let the player into no duel.
        Unless(answer == EDuelConnectState.Nothing, $"the second duel is at {answer}");

        async Task<SocketPlayer> Enter()
        {
            var match = await player.Ask(new FNetProtocol.GetMatchDuelServer.Req((byte)ENetRoomType.Duel_Npc));
            return await SocketPlayer.Duel(player, match.Addr, ENetRoomType.Duel_Npc, match.DuelNo, Heart);
        }
    }

    /// <summary>Strikes with the strongest blow every second, and claims the points of a good duel from its beginning on.</summary>
    private static async Task WinTheDuelWithoutAMove(string address)
    {
        const int mostSkills = 15, points = 600_000;
        using var player = await Join(address);
        var match = await player.Ask(new FNetProtocol.GetMatchDuelServer.Req((byte)ENetRoomType.Duel_Npc));
        using var duel = await SocketPlayer.Duel(player, match.Addr, ENetRoomType.Duel_Npc, match.DuelNo);
        var state = EDuelConnectState.MatchRegist;
        // Both counters are kept because blows go out without waiting for a verdict. What was
        // accepted is the difference: of 60 sent and 45 refused, 15 remain, which is just allowed.
        var refused = 0;
        var sent = 0;
        var sending = Task.CompletedTask;
        while (state != EDuelConnectState.PuzzleResult)
        {
            switch (await duel.Next())
            {
                case AckPvpGameState news:
                    state = (EDuelConnectState)news.State;
                    if (state == EDuelConnectState.MatchSuccess) await duel.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
                    // Not awaited here, since this loop must go on reading while the blows are
                    // struck.
                    if (state == EDuelConnectState.PuzzlePlay) sending = Strike(news.PlayUntil);
                    if (state == EDuelConnectState.PuzzleEnd) await duel.Send(new ReqPvpGameResult(0, 0, 0, 1, points));
                    break;
                case PacketBase { MsgId: TcpMsgID.ACK_INVALID_MSG }:
                    refused++;
                    break;
                case null:
                    throw new IOException("The server hung up.");
            }
        }
        // Strike ends once it sees the result state. Only then is the number of blows sent final.
        await sending;
        Unless(sent - refused <= mostSkills, $"{sent - refused} skills");

        async Task Strike(long until)
        {
            // The delay stands in the loop's step, so it also follows the pings, which continue
            // past it.
            for (; state != EDuelConnectState.PuzzleResult; await Task.Delay(TimeSpan.FromSeconds(1)))
            {
                // In the last second and afterwards, pings take the place of blows, so that
                // nothing sent around the end of play is counted.
                if (DateTimeOffset.UtcNow.ToUnixTimeSeconds() >= until - 1)
                {
                    await duel.Send(new SndMsgBase(TcpMsgID.REQ_PING));
                    continue;
                }
                await duel.Send(new ReqPvpGamePlayerAttack(0, 2, 1, points, 0));
                sent++;
            }
        }
    }

    /// <summary>
    /// A thousand connections sign in again and again. Another player's requests must not wait behind all of them. On a busy machine all
    /// answers take long, so this counts how many sign-ins are answered before each request, and is content if one request in four is
    /// quick. The server is one of its own, where nobody else asks.
    /// </summary>
    private static async Task SignInFromAThousandPlaces(string address)
    {
        const int connections = 1000, questions = 20;
        var folder = Directory.CreateTempSubdirectory("encore-crowd").FullName;
        // Runs as a process of its own, so the crowd doesn't slow the server that the other
        // attacks and the honest players use.
        using (var server = await ServerProcess.Start(Path.Combine(folder, "server.db")))
        {
            using var player = await Join(server.Address);
            using var other = await Join(server.Address);
            // All connections share these two: they count up the first, and each stops after its
            // current sign-in once the second is set.
            var (answered, isOver) = (0, false);
            var crowd = Task.WhenAll(Enumerable.Range(0, connections).Select(async _ =>
            {
                while (!isOver)
                {
                    using var again = new ServerPlayer(server.Address) { IsFromOnePlace = true };
                    await again.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", ""));
                    Interlocked.Increment(ref answered);
                }
            }));
            while (answered < connections) await Task.Delay(10);
            // Holds, for each question, how many sign-ins were answered between asking it and
            // getting its answer. The loop before has made sure that the crowd is at work.
            List<int> ahead = [];
            for (var i = 0; i < questions; i++)
            {
                var before = answered;
                await other.Ask(new FNetProtocol.Bedges.Req());
                ahead.Add(answered - before);
            }
            isOver = true;
            // Waits for the last sign-ins, so that their failures come to light and none is left
            // when the server stops.
            await crowd;
            ahead.Sort();
            // With 20 questions this looks at the sixth smallest number, which must be below 500,
            // half the crowd.
            Unless(ahead[questions / 4] < connections / 2, $"others waited for {ahead[questions / 4]} answers");
        }
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Joins a duel and stays connected, but never finishes loading, so that the opponent has to wait.</summary>
    private static async Task NeverLoad(string address)
    {
        // The seconds a victim may have to wait from being matched until the play begins.
        const int longest = 30;
        using var player = await Join(address);
        using var victim = await Join(address);
        using var chat = await SocketPlayer.Chat(player);
        using var ears = await SocketPlayer.Chat(victim);
        await player.Ask(new FNetProtocol.DuelQueueRegist.Req(1));
        await victim.Ask(new FNetProtocol.DuelQueueRegist.Req(1));
        using var idle = await AnswerCall(player, chat);
        using var waiting = await AnswerCall(victim, ears);
        var watch = new Stopwatch();
        var (over, haveMet) = (false, false);
        // Reads what comes but never says that it is ready. Reading keeps the connection alive, so
        // the server can't take the player for gone.
        var idling = idle.Stay(_ => Task.FromResult(over));
        await waiting.Stay(async packet =>
        {
            if (packet is not AckPvpGameState state) return false;
            // A negative state ends the duel. That would be a success for the attack too, since
            // the victim loses its play.
            Unless(state.State >= 0, $"the duel ended with {(EDuelConnectState)state.State}");
            if (state.State == (sbyte)EDuelConnectState.MatchSuccess)
            {
                haveMet |= state.Players!.ContainsKey(player.Number);
                // Time in the queue doesn't count. The watch starts when an opponent is found.
                watch.Start();
                await waiting.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
            }
            return state.State == (sbyte)EDuelConnectState.PuzzlePlay;
        });
        over = true;
        // The idle player's task ends because the server has hung up, or else with the server's next message.
        await Task.WhenAny(idling, Task.Delay(TimeSpan.FromSeconds(5)));
        Unless(watch.Elapsed < TimeSpan.FromSeconds(longest), $"the other waited for {watch.Elapsed.TotalSeconds:0} s");
        // Honest players wait in the same queue, and may have been called instead.
        if (!haveMet) await NeverLoad(address);
    }

    /// <summary>Follows the next call to a duel, and pays a heart.</summary>
    private static async Task<SocketPlayer> AnswerCall(ServerPlayer player, SocketPlayer chat)
    {
        // The invitation names the address, the kind and the number of the room, and all three are
        // needed to enter it.
        var call = await chat.Next<NtfRoomInvitationArrvied>();
        return await SocketPlayer.Duel(player, call.RoomAddr!, (ENetRoomType)call.RoomType, call.RoomNo, Heart);
    }

    /// <summary>
    /// Begins the first stage once for each heart above the number to keep, and leaves those plays
    /// unfinished. The balance is read once and counted down here. Nothing happens if there is no
    /// more than that to begin with.
    /// </summary>
    private static async Task SpendHearts(ServerPlayer player, int keep)
    {
        for (var left = (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.h; left > keep; left--) await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
    }

    private static async Task LeaveTheBattle(string address)
    {
        using var player = await Join(address);
        var before = (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance;
        // The connection closes at the end of this statement, right after the first state, while
        // the battle still loads.
        using (var battle = await SocketPlayer.Battle(player, Heart)) await battle.Next<RcvBattleRoyalState>();
        // Gives the server time to notice that the player has left and to book whatever it would
        // book.
        await Task.Delay(2000);
        var after = (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance;
        // The balance must be exactly the same, so a loss counts as a fault as well as a gain.
        Unless(after.d == before.d, $"{after.d - before.d} den");
    }

    /// <summary>
    /// Fights a battle with nothing but made-up blows at the given pace, or with none. The tenth
    /// place or a worse one is harmless, and a better one only if it costs points: seventh with -3
    /// passes, but first never does.
    /// </summary>
    private static async Task WinTheBattleWithoutAMove(string address, TimeSpan betweenBlows)
    {
        const int best = 10;
        using var player = await Join(address);
        using var battle = await SocketPlayer.Battle(player, Heart);
        var (place, points) = (0, 0);
        // Not started yet. It shows zero until the play begins, so no blow is struck during
        // loading.
        var watch = new Stopwatch();
        await battle.Stay(Hear, Strike);
        Unless(place >= best || place > 1 && points < 0, $"place {place} and {points} points");

        async Task Strike(float seconds)
        {
            // Stay calls this again and again, and the watch holds back the blows that would come
            // before their time.
            if (watch.Elapsed < betweenBlows) return;
            watch.Restart();
            await battle.Send(new SndBattleRoyalAttack(1, 0, AllLives, 0, 1));
        }

        async Task<bool> Hear(IChatActPacket packet)
        {
            switch (packet)
            {
                case RcvBattleRoyalState { State: (sbyte)EBattleRoyalConnectState.StartCountZero }:
                    await battle.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_READY));
                    break;
                case RcvBattleRoyalState { State: (sbyte)EBattleRoyalConnectState.PuzzlePlay }:
                    watch.Start();
                    break;
                case RcvBattleRoyalState { State: (sbyte)EBattleRoyalConnectState.PuzzleResult }:
                // The player asks for its result when the play is over for all, or as soon as its
                // own lives are gone.
                case RcvBattleRoyalHpState news when news.UnderAttacks!.Any(row => row.Sn == player.Number && row.Life == 0):
                    await battle.Send(new SndMsgBase(TcpMsgID.SND_BATTLEROYAL_RESULT));
                    break;
                case RcvBattleRoyalResult result:
                    (place, points) = (result.Ranks!.Single(row => row.Sn == player.Number).Rank, result.Bsp);
                    break;
            }
            // The place is zero until the result has come, and ranks start above that, so this
            // ends the stay exactly then.
            return place > 0;
        }
    }

    /// <summary>
    /// Sixty guests ask for the details of 200 players at a time for ten seconds. There is no gain
    /// to measure: it fails if a request does, and what it costs others shows in their late
    /// answers.
    /// </summary>
    private static async Task LookAtEverybody(string address)
    {
        const int guests = 60, seconds = 10;
        using var over = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        await Task.WhenAll(Enumerable.Range(0, guests).Select(async _ =>
        {
            using var player = await Join(address);
            // The guest's own number and the 199 below it.
            List<long> all = [.. Enumerable.Range(0, 200).Select(i => player.Number - i)];
            while (!over.IsCancellationRequested) await player.Ask(new FNetProtocol.OtherDetailInfo.Req(all));
        }));
    }

    /// <summary>
    /// Twenty loops sign up new players as fast as they can for ten seconds. The server may let in
    /// a first hundred and then ten a second, so the total must stay below 100 + 10 * 10 = 200.
    /// </summary>
    private static async Task SignUpForEver(string address)
    {
        const int most = 100, seconds = 10;
        using var over = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        var joined = 0;
        await Task.WhenAll(Enumerable.Range(0, 20).Select(async _ =>
        {
            while (!over.IsCancellationRequested)
            {
                using var player = new ServerPlayer(address) { IsFromOnePlace = true };
                await player.SignUp(Name(), "m");
                Interlocked.Increment(ref joined);
            }
        }));
        Unless(joined < most + 10 * seconds, $"{joined} players");
    }

    /// <summary>
    /// Signs up a new player, which the caller has to dispose of. No attack therefore starts with
    /// what another one left behind.
    /// </summary>
    private static async Task<ServerPlayer> Join(string address)
    {
        var player = new ServerPlayer(address);
        await player.SignUp(Name(), "m");
        return player;
    }

    /// <summary>
    /// The counter is raised atomically, since attacks that run at the same time take their names
    /// from it.
    /// </summary>
    private static string Name() => $"공격{Interlocked.Increment(ref names)}";

    /// <summary>
    /// Takes the condition under which the server has held, and throws if it is false. The gain
    /// completes the sentence that ends up in the log.
    /// </summary>
    private static void Unless(bool isRefused, string gain)
    {
        if (!isRefused) throw new InvalidOperationException($"The attack succeeded: {gain}.");
    }
}
