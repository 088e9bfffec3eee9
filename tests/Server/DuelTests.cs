using GameLib.LocalServer;
using static GameLib.LocalServer.ChatAccess;
using static GameLib.LocalServer.SocketAccess;

namespace GameLib.Tests;

public sealed class DuelTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private const byte Heart = 1;

    private static readonly FNetProtocol.DuelQueueRegist.Req queue = new(1);

    [Fact]
    public async Task TwoWhoQueueFightAndTheBetterOneWins()
    {
        using var one = await Duellist.Join(server, "첫번째야");
        using var other = await Duellist.Join(server, "두번째야");
        server.AskToday(one.Player, EMissionType.PlayPvP);
        await Meet(one, other);
        var hearts = await one.Hearts();
        await Load(one, other);

        // Nobody strikes during the intro.
        await one.Refused(new ReqPvpGamePlayerAttack(0, 1, 0, 0, 0));
        Turn(21);
        await one.Match.Send(new ReqPvpGamePlayerAttack(0, 1, 0, 3000, 2));
        Assert.Equal(new AckPvpGamePlayerAttack(one.Player.Number, other.Player.Number, 1, 0, 3000, 2), await other.Match.Next<AckPvpGamePlayerAttack>());
        await one.Match.Send(new ReqPvpPlayerDanceTime(long.MaxValue));
        Assert.Equal(server.Clock.Seconds, (await other.Match.Next<AckPvpOtherDanceTime>()).When);

        // The server refuses a score that no board gives, a score that shrinks, an attack with too many blocks, and more attacks than anybody can
        // make.
        await one.Refused(new ReqPvpGamePlayerAttack(0, 1, 0, 900_000, 0));
        await one.Refused(new ReqPvpGamePlayerAttack(0, 1, 0, 10, 0));
        await one.Refused(new ReqPvpGamePlayerAttack(0, 9, 0, 4000, 0));
        await one.Refused(new ReqPvpGamePlayerAttack(0, 2, 0, 4000, 0));
        for (var i = 0; i < 20; i++) await one.Match.Send(new ReqPvpGamePlayerAttack(0, 1, 0, 4000, 0));
        await one.Refused(new ReqPvpGamePlayerAttack(0, 1, 0, 4000, 0));
        // A skill isn't ready so soon again.
        for (var i = 0; i < 2; i++) await one.Match.Send(new ReqPvpGamePlayerAttack(0, 2, 1, 4000, 0));
        await one.Refused(new ReqPvpGamePlayerAttack(0, 2, 1, 4000, 0));

        // With this answer, all refusals have come.
        await one.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_STATE));
        await one.State(EDuelConnectState.PuzzlePlay);
        Turn(120);
        await one.State(EDuelConnectState.PuzzleEnd);
        // An attack that was sent before the time was up may arrive later, and isn't refused.
        await one.Match.Send(new ReqPvpGamePlayerAttack(0, 1, 0, 4000, 0));
        await one.Match.Send(new ReqPvpGameResult(9, 8, 7, 1, 50_000));
        await other.Match.Send(new ReqPvpGameResult(1, 2, 3, 1, 60_000));
        while (await one.Match.Next() is var answer and not AckPvpGameState) Assert.Equal(new PacketBase(TcpMsgID.ACK_PONG), answer);
        var rows = (await one.Match.Next<AckPvpGameResult>()).Ranks!;
        Assert.Equal([other.Player.Number, one.Player.Number], rows.Select(static row => row.Sn));
        Assert.Equal((60_000u, 20, 0), (rows[0].Score, rows[0].Bsp, rows[1].Bsp));
        await one.Player.Ask(new FNetProtocol.DailyMissionClear.Req(1));
        Assert.Equal((0, 1), await one.Record());
        Assert.Equal((1, 0), await other.Record());
        Assert.Equal(hearts, await one.Hearts());

        // The two can talk for as long as they sit there.
        for (var minute = 0; minute < 15; minute++) Turn(60);
        await one.Match.Send(new SendChat("한 판 더?", 0));
        Assert.Equal("한 판 더?", (await other.Match.Next<RecvChat>()).ChatMsg);
    }

    /// <summary>Two who are equal in everything have both won.</summary>
    [Theory]
    [InlineData("퍼펙트", 5, 0, 0, 4, 9, 9)]
    [InlineData("그레이트", 5, 4, 0, 5, 3, 9)]
    [InlineData("쿨하다", 5, 4, 3, 5, 4, 2)]
    [InlineData("똑같다", 5, 4, 3, 5, 4, 3)]
    public async Task WithEqualPointsTheBetterDancingDecides(string nick, ushort perfect, ushort great, ushort cool, ushort otherPerfect, ushort otherGreat, ushort otherCool)
    {
        // Whoever is the first to come has no advantage.
        using var other = await Duellist.Join(server, "상대" + nick);
        using var one = await Duellist.Join(server, nick);
        await Meet(other, one);
        await Load(other, one);
        Turn(141);
        await one.State(EDuelConnectState.PuzzleEnd);
        await other.Match.Send(new ReqPvpGameResult(otherPerfect, otherGreat, otherCool, 1, 9000));
        await one.Match.Send(new ReqPvpGameResult(perfect, great, cool, 1, 9000));
        var rows = (await one.Match.Next<AckPvpGameResult>()).Ranks!.ToDictionary(static row => row.Sn);
        var isShared = nick == "똑같다";
        Assert.Equal((1, isShared ? 1 : 2), (rows[one.Player.Number].Rank, rows[other.Player.Number].Rank));
        Assert.Equal(isShared, rows[one.Player.Number].Bsp == rows[other.Player.Number].Bsp);
        Assert.Equal(((1, 0), isShared ? (1, 0) : (0, 1)), (await one.Record(), await other.Record()));
    }

    /// <summary>A server that stood still reads the players' messages late, and must not treat them as late.</summary>
    [Fact]
    public async Task AServerThatStoodStillWaitsForThoseWhoAreThere()
    {
        using var one = await Duellist.Join(server, "멈춰봐라");
        using var other = await Duellist.Join(server, "기다려줘");
        await one.Player.Ask(queue);
        await other.Player.Ask(queue);
        StandStill();
        await one.Answer(Heart);
        await other.Answer(Heart);
        Assert.Contains(other.Player.Number, (await one.State(EDuelConnectState.MatchSuccess)).Players!.Keys);
        await other.State(EDuelConnectState.MatchSuccess);
        await Load(one, other);
        Turn(141);
        await one.State(EDuelConnectState.PuzzleEnd);
        StandStill();
        await one.Match.Send(new ReqPvpGameResult(9, 8, 7, 1, 50_000));
        await other.Match.Send(new ReqPvpGameResult(1, 2, 3, 1, 60_000));
        Assert.Equal([60_000u, 50_000u], (await one.Match.Next<AckPvpGameResult>()).Ranks!.Select(static row => row.Score));

        // All this time passes in one step.
        void StandStill() => server.Clock.Turn(TimeSpan.FromMinutes(11));
    }

    /// <summary>Otherwise friends could collect points without playing.</summary>
    [Theory]
    [InlineData("떠나기만")]
    [InlineData("가만히만")]
    public async Task NobodyWinsWhereNobodyFights(string nick)
    {
        using var one = await Duellist.Join(server, nick);
        using var other = await Duellist.Join(server, "나도" + nick);
        var hearts = await one.Hearts();
        await Meet(one, other);
        await Load(one, other);
        Turn(30);
        if (nick == "떠나기만")
        {
            Array.ForEach([one, other], static side => side.Match.Dispose());
        }
        else
        {
            await one.State(EDuelConnectState.PuzzleEnd, () => Turn(5));
            foreach (var side in (Duellist[])[one, other]) await side.Match.Send(new ReqPvpGameResult(0, 0, 0, 1, 0));
        }
        await Until(async () =>
        {
            Turn(1);
            return await one.Hearts() == hearts && await other.Hearts() == hearts;
        });
        Assert.Equal(((0, 0), (0, 0)), (await one.Record(), await other.Record()));
    }

    /// <summary>
    /// A game that gives up closes its connection to the duel and reads nothing more on it. So the chat has to tell it that the heart is
    /// back.
    /// </summary>
    [Fact]
    public async Task WhoGivesUpHearsOfTheHeartOverTheChat()
    {
        using var one = await Duellist.Join(server, "마음바꿔");
        using var other = await Duellist.Join(server, "오는중야");
        var hearts = await one.Hearts();
        await one.Player.Ask(queue);
        await other.Player.Ask(queue);
        await one.Answer(Heart);
        await one.State(EDuelConnectState.MatchRegist);
        await one.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_CANCEL));
        one.Match.Dispose();
        var told = await one.Chat.Next<RecvChanges>();
        Assert.Equal((hearts, told.Now), (await one.Hearts(), one.Player.Changes.After));
    }

    [Fact]
    public async Task WhoIsAloneMeetsAResidentWhoPlays()
    {
        using var one = await Duellist.Join(server, "혼자왔어");
        var rival = await MeetResident(one);
        // Nobody plays longer because the machine's clock is set back.
        Turn(-7200);
        Turn(140);
        var (blows, scores) = (new List<AckPvpGamePlayerAttack>(), new List<uint>());
        while (await one.Match.Next() is var packet && packet is not AckPvpGameState { State: (sbyte)EDuelConnectState.PuzzleEnd })
        {
            if (packet is not AckPvpGamePlayerAttack blow) continue;
            scores.Add(blow.Score);
            if (blow.HasBlocks()) blows.Add(blow);
        }
        Assert.All(blows, blow => Assert.Equal((rival, one.Player.Number), (blow.Fr, blow.To)));
        Assert.InRange(blows.Count, 3, 60);
        Assert.InRange(blows.Count(static blow => blow.Skill == 1), 2, 4);
        await one.Match.Send(new ReqPvpGameResult(0, 0, 0, 1, 0));
        var rows = (await one.Match.Next<AckPvpGameResult>()).Ranks!;
        Assert.Equal(rival, rows[0].Sn);
        // The player sees the opponent's score as it was a second ago, and a move may have brought some thousand points since.
        Assert.InRange(scores.Count, 20, 200);
        Assert.InRange(scores[^1], rows[0].Score / 2, rows[0].Score);
    }

    /// <summary>Before dawn, the server's invented players seem to have been away for hours, except for one who has just fought.</summary>
    [Fact]
    public async Task AResidentWhoFoughtWasHere()
    {
        var now = server.Clock.GetLocalNow().DateTime;
        server.Clock.Turn(now.Date.AddHours(28) - now);
        using var one = await Duellist.Join(server, "방금만나");
        var rival = await MeetResident(one);
        Turn(16 * 60);
        var seen = (await one.Player.Ask(new FNetProtocol.GetOtherInfo.Req([rival]))).others.Single().lastTs;
        Assert.InRange(server.Clock.GetUtcNow().ToUnixTimeSeconds() - seen, 16 * 60, 20 * 60);
    }

    /// <summary>
    /// The score of a resident, one of the server's invented players, leaps in dance time, so the player has to see why. Even an expert may
    /// not find three cards in a duel, so several are played.
    /// </summary>
    [Fact]
    public async Task ResidentsTellOfTheirDanceTime()
    {
        using var one = await Duellist.Join(server, "춤춰볼까");
        server.As(one.Player, static call =>
        {
            for (var win = 0; win < 12; win++) DuelSkill.Learn(call, hasWon: true);
        });
        for (var duels = 1; !await IsTold(); duels++) Assert.True(duels < 5);

        async Task<bool> IsTold()
        {
            await MeetResident(one);
            Turn(140);
            while (true)
            {
                var packet = await one.Match.Next();
                if (packet is not (AckPvpOtherDanceTime or AckPvpGameState { State: (sbyte)EDuelConnectState.PuzzleEnd })) continue;
                one.Match.Dispose();
                return packet is AckPvpOtherDanceTime;
            }
        }
    }

    [Fact]
    public async Task ADuelThatNeverTookPlaceCostsNothing()
    {
        using var one = await Duellist.Join(server, "남은이");
        using var other = await Duellist.Join(server, "떠난이");
        var hearts = await one.Hearts();
        await Meet(one, other);
        Assert.Equal(hearts - 1, await one.Hearts());
        await Load(one, other);
        // The rival leaves during the intro.
        Turn(5);
        other.Match.Dispose();
        await one.State(EDuelConnectState.LoadingTimeOut);
        Assert.Equal((hearts, hearts), (await one.Hearts(), await other.Hearts()));
    }

    [Fact]
    public async Task WhoLeavesTheBoardHasLost()
    {
        using var one = await Duellist.Join(server, "끝까지해");
        using var other = await Duellist.Join(server, "도망간다");
        await Meet(one, other);
        await Load(one, other);
        Turn(30);
        await other.Match.Send(new ReqPvpGamePlayerAttack(0, 1, 0, 9000, 0));
        await one.Match.Next<AckPvpGamePlayerAttack>();
        other.Chat.Dispose();
        await Until(() =>
        {
            var isInChat = true;
            server.As(other.Player, call => isInChat = call.World.Chat.Find(call.Player) != null);
            return Task.FromResult(!isInChat);
        });
        other.Match.Dispose();
        await Until(async () =>
        {
            Turn(1);
            return await other.Record() == (0, 1);
        });
        Assert.Equal(one.Player.Number, (await one.Match.Next<AckPvpGameResult>()).Ranks![0].Sn);
        // A player who wasn't there at the end is told of the result later, until the message was read.
        Assert.Equal(0, (await Missed(one)).at);
        var missed = await Missed(other);
        Assert.Equal(2, missed.rank);
        await other.Player.Ask(new FNetProtocol.GetPlayerInfo.Req([], missed.at - 1));
        Assert.Equal(missed, await Missed(other));
        await other.Player.Ask(new FNetProtocol.GetPlayerInfo.Req([], missed.at));
        Assert.Equal(0, (await Missed(other)).at);
        // A game that was started again in between has asked for everything before the result was booked, so the chat tells it of the change.
        using var back = await SocketPlayer.Connect((await other.Player.Ask(new FNetProtocol.GetChatServerInfo.Req())).addr, PacketIndex.FromChatServer, other.Player.Token);
        await back.Next<RecvChanges>();

        static async Task<SMissedMatch> Missed(Duellist side) => (await side.Player.Ask(new FNetProtocol.GetPlayerInfo.Req(["detail"]))).missed;
    }

    /// <summary>Two friends could take turns at leaving.</summary>
    [Fact]
    public async Task WhoLeavesAtOnceLeavesNoPoints()
    {
        using var one = await Duellist.Join(server, "거저이겨");
        using var other = await Duellist.Join(server, "바로나가");
        var hearts = await one.Hearts();
        await Meet(one, other);
        await Load(one, other);
        Turn(25);
        other.Match.Dispose();
        await one.State(EDuelConnectState.PuzzleEnd, () => Turn(1));
        await one.Match.Send(new ReqPvpGameResult(0, 0, 0, 1, 100));
        var won = (await one.Match.Next<AckPvpGameResult>()).Ranks![0];
        Assert.Equal((one.Player.Number, 0, 0, 0), (won.Sn, won.Bsp, won.Den, won.Exp));
        Assert.Equal((hearts, hearts - 1), (await one.Hearts(), await other.Hearts()));
        Assert.Equal(((1, 0), (0, 1)), (await one.Record(), await other.Record()));
        // The game believes that the heart is spent, so it is told that something has changed.
        await one.Match.Next<RecvChanges>();
    }

    [Fact]
    public async Task WinsThatAreLeftToOneBringPointsAFewTimesADay()
    {
        const int played = 60, nobody = 0, rival = 5;
        using var one = await server.Join("늘양보받아");
        var most = server.Server.World.Rules.Economy.DuelWalkovers;
        Assert.Equal([.. Enumerable.Repeat(20, most), 0, 0], Points(most + 2, rival));
        // Further wins without a fight still bring den. Wins against rivals who stay bring points as ever.
        Assert.Equal([20, 20], Points(2, nobody));
        Turn(24 * 3600);
        Assert.Equal([20], Points(1, rival));

        List<int> Points(int duels, long leaver)
        {
            List<int> points = [];
            server.As(one, call =>
            {
                for (var duel = 0; duel < duels; duel++)
                {
                    var earned = DuelBooking.Book(call, duel, hasWon: true, hasPaid: true, played, leaver);
                    Assert.True(earned.Den > 0);
                    points.Add(earned.Points);
                }
            });
            return points;
        }
    }

    /// <summary>
    /// Games ask for a duel when they invite a friend. If nobody came, the server would play it alone for half a minute, so only the
    /// player's last two stay open.
    /// </summary>
    [Fact]
    public async Task NobodyOpensDuelsByTheDozen()
    {
        using var one = await server.Join("방만들기");
        List<long> asked = [];
        for (var i = 0; i < 5; i++)
        {
            foreach (var type in (ENetRoomType[])[ENetRoomType.Duel_Friendly, ENetRoomType.Duel_Npc])
                asked.Add((await one.Ask(new FNetProtocol.GetMatchDuelServer.Req((byte)type))).DuelNo);
        }
        Assert.Equal(asked[^2..], asked.Where(number => server.Server.World.Live.Find(number) != null));
    }

    /// <summary>
    /// On a shared server, the players of a duel can't have ended the server, so the duel costs them nothing. Time goes on until the server
    /// has stopped.
    /// </summary>
    [Fact]
    public async Task ADuelThatEndsWithItsServerIsOff()
    {
        await using var shared = new ServerFixture { IsShared = true };
        await shared.InitializeAsync();
        using var one = await Duellist.Join(shared, "서버꺼져");
        using var other = await Duellist.Join(shared, "나도꺼져");
        var hearts = await one.Hearts();
        await Meet(one, other);
        await Load(one, other);
        shared.Clock.Turn(TimeSpan.FromSeconds(60));
        var restart = shared.Restart();
        while (!restart.IsCompleted)
        {
            shared.Clock.Turn(TimeSpan.FromSeconds(1));
            await Task.Delay(1);
        }
        await restart;
        await one.State(EDuelConnectState.Nothing);
        await other.State(EDuelConnectState.Nothing);
        (one.Player.Address, other.Player.Address) = (shared.Server.Address, shared.Server.Address);
        Assert.Equal((hearts, hearts), (await one.Hearts(), await other.Hearts()));
        Assert.Equal(((0, 0), (0, 0)), (await one.Record(), await other.Record()));
    }

    /// <summary>The other player doesn't have to wait for a minute, but plays against a resident, one of the server's invented players.</summary>
    [Theory]
    [InlineData("로딩중이")]
    [InlineData("꺼졌나봐")]
    public async Task WhoNeverLoadsIsReplacedByAResident(string late)
    {
        using var one = await Duellist.Join(server, "준비" + late);
        using var other = await Duellist.Join(server, late);
        var hearts = await other.Hearts();
        await Meet(one, other);
        await one.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
        await one.Match.Next<AckPvPGameDoneLoad>();
        if (late == "꺼졌나봐")
        {
            other.Match.Dispose();
        }
        else
        {
            Turn(19);
            Assert.Equal(hearts - 1, await other.Hearts());
            Turn(2);
            await other.State(EDuelConnectState.LoadingTimeOut);
        }
        Assert.DoesNotContain(other.Player.Number, (await one.State(EDuelConnectState.MatchSuccess)).Players!.Keys);
        Turn(4);
        await one.State(EDuelConnectState.PuzzlePlay);
        Assert.Equal(hearts, await other.Hearts());
    }

    /// <summary>Of two who are called, one stays away, can't pay, thinks better of it, or has given up by then.</summary>
    [Theory]
    [InlineData("관뒀어요")]
    [InlineData("안온다")]
    [InlineData("빈털터리")]
    [InlineData("그냥간다")]
    public async Task WhoseOpponentDoesNotComeMeetsAResident(string missing)
    {
        using var one = await Duellist.Join(server, "기다려" + missing);
        using var other = await Duellist.Join(server, missing);
        if (missing == "빈털터리") server.As(other.Player, call => call.Store.Run($"UPDATE stock SET amount = 0 WHERE sn = {call.Player} AND code = {(int)EPresentType.HEART}"));
        var hearts = await one.Hearts();
        await one.Player.Ask(queue);
        await other.Player.Ask(queue);
        await one.Answer(Heart);
        await one.State(EDuelConnectState.MatchRegist);
        if (missing == "안온다")
        {
            Turn(11);
        }
        else if (missing == "관뒀어요")
        {
            await other.Chat.Next<NtfRoomInvitationArrvied>();
            await other.Chat.Send(new SndDeclineRoomInvitation(0, InvitationAgent.DeclinedByItself));
        }
        else
        {
            if (missing == "그냥간다")
            {
                one.Match.Dispose();
                await Until(async () => await one.Hearts() == hearts);
            }
            await other.Answer(Heart);
        }
        var left = missing == "그냥간다" ? other : one;
        var rivals = (await left.State(EDuelConnectState.MatchSuccess)).Players!.Keys.Except([left.Player.Number]);
        Assert.DoesNotContain(Assert.Single(rivals), (long[])[one.Player.Number, other.Player.Number]);
    }

    /// <summary>If the duel has hardly begun, nobody wins. In either case, the server closes it.</summary>
    [Theory]
    [InlineData("앞서간다", 60)]
    [InlineData("막시작해", 30)]
    public async Task WhenTheNetworkDropsBothTheLeaderWins(string nick, int seconds)
    {
        using var one = await Duellist.Join(server, nick);
        using var other = await Duellist.Join(server, "뒤" + nick);
        var hearts = await one.Hearts();
        await Meet(one, other);
        await Load(one, other);
        Turn(seconds);
        await one.Match.Send(new ReqPvpGamePlayerAttack(0, 1, 0, 9000, 0));
        await other.Match.Next<AckPvpGamePlayerAttack>();
        // The score can fall, since a frozen board costs points.
        await one.Match.Send(new ReqPvpGamePlayerAttack(0, 1, 0, 6300, 0));
        Assert.Equal(6300u, (await other.Match.Next<AckPvpGamePlayerAttack>()).Score);
        one.Match.Dispose();
        var duel = (await other.State(EDuelConnectState.PuzzleEnd, () => Turn(1))).DuelNo;
        other.Match.Dispose();
        await Until(() =>
        {
            Turn(1);
            return Task.FromResult(server.Server.World.Live.Find(duel) == null);
        });
        var isOff = seconds == 30;
        Assert.Equal(isOff ? ((0, 0), (0, 0)) : ((1, 0), (0, 1)), (await one.Record(), await other.Record()));
        if (isOff) Assert.Equal((hearts, hearts), (await one.Hearts(), await other.Hearts()));
    }

    [Fact]
    public async Task EachDuelCostsAHeartOfItsOwn()
    {
        using var one = await Duellist.Join(server, "또한판해");
        using var other = await Duellist.Join(server, "상대역할");
        await Meet(one, other);
        await Load(one, other);
        Turn(30);
        var hearts = await one.Hearts();
        // The first duel isn't booked yet when the second begins.
        one.Match.Dispose();
        await one.Player.Ask(queue);
        Turn(9);
        await one.Answer(Heart);
        await one.State(EDuelConnectState.MatchSuccess);
        Assert.Equal(hearts - 1, await one.Hearts());
    }

    /// <summary>
    /// Players wait for each other only for a short time before a resident comes. At home it is even shorter, since hardly anybody else can
    /// come.
    /// </summary>
    [Theory]
    [InlineData(false, 1, ENetRoomType.Duel_Ranking)]
    [InlineData(false, 2, ENetRoomType.Duel_Npc)]
    [InlineData(true, 7, ENetRoomType.Duel_Ranking)]
    [InlineData(true, 8, ENetRoomType.Duel_Npc)]
    public async Task WhoeverComesTooLateFindsAResidentInTheirPlace(bool isShared, int seconds, ENetRoomType met)
    {
        await using var own = new ServerFixture { IsShared = isShared };
        await own.InitializeAsync();
        using var one = await Duellist.Join(own, "기다려요");
        using var other = await Duellist.Join(own, "늦었어요");
        await one.Player.Ask(queue);
        own.Clock.Turn(TimeSpan.FromSeconds(seconds));
        await other.Player.Ask(queue);
        Assert.Equal((sbyte)met, (await one.Chat.Next<NtfRoomInvitationArrvied>()).RoomType);
    }

    [Fact]
    public async Task AFullDiskOnlyDelaysTheResult()
    {
        using var one = await Duellist.Join(server, "꽉찬디스크");
        using var other = await Duellist.Join(server, "참고기다려");
        await Meet(one, other);
        await Load(one, other);
        Turn(141);
        await one.State(EDuelConnectState.PuzzleEnd);
        var store = server.Server.World.Store;
        // Finishes the server's work in the background, which would also complain of the full disk.
        server.Server.Settle();
        store.Run("PRAGMA query_only = 1");
        await one.Match.Send(new ReqPvpGameResult(9, 8, 7, 1, 50_000));
        await other.Match.Send(new ReqPvpGameResult(1, 2, 3, 1, 60_000));
        await Until(() =>
        {
            Turn(2);
            return Task.FromResult(BookingNotes() > 0);
        });
        Turn(20);
        store.Run("PRAGMA query_only = 0");
        Turn(2);
        Assert.Equal(60_000u, (await one.Match.Next<AckPvpGameResult>()).Ranks![0].Score);
        Assert.Equal((1, 0), await other.Record());
        // Counts only the notes about the result. The server's invented players can't be stored either, which leaves other notes.
        Assert.Equal(1, BookingNotes());
        server.Notes.Clear();

        int BookingNotes()
        {
            lock (server.Notes) return server.Notes.Count(note => note.StartsWith("A match can't be booked", StringComparison.Ordinal));
        }
    }

    [Fact]
    public async Task AKilledServerGivesTheHeartBack()
    {
        using var one = await Duellist.Join(server, "정전이야");
        using var other = await Duellist.Join(server, "나도정전");
        var hearts = await one.Hearts();
        await Meet(one, other);
        Assert.Equal(hearts - 1, await one.Hearts());
        await server.Restart();
        (one.Player.Address, other.Player.Address) = (server.Server.Address, server.Server.Address);
        Assert.Equal((hearts, hearts), (await one.Hearts(), await other.Hearts()));
    }

    /// <summary>The game's own server ends when its window is closed. The match is booked before that, as if the player had given up.</summary>
    [Theory]
    [InlineData("창닫아", 60)]
    [InlineData("끝에닫아", 141)]
    public async Task ClosingTheWindowAtHomeIsNoFreeWayOut(string nick, int seconds)
    {
        using var one = await Duellist.Join(server, nick);
        var hearts = await one.Hearts();
        await MeetResident(one);
        Turn(seconds);
        await server.Restart();
        one.Player.Address = server.Server.Address;
        Assert.Equal((hearts - 1, (0, 1)), (await one.Hearts(), await one.Record()));
        Assert.Equal(2, (await one.Player.Ask(new FNetProtocol.GetPlayerInfo.Req(["detail"]))).missed.rank);
    }

    /// <summary>
    /// Games may stay open while the server restarts. They know it by a name or address that it doesn't know itself, and have to be sent to
    /// that one.
    /// </summary>
    [Fact]
    public async Task AfterARestartPlayersAreCalledToWhereTheyFoundTheServer()
    {
        using var player = new ServerPlayer(server.Server.Address.Replace("127.0.0.1", "localhost"));
        await player.SignUp("늘열어둬", "f");
        await server.Restart();
        player.Address = server.Server.Address;
        var port = server.Server.World.Ports.Chat;
        using var chat = await SocketPlayer.Connect($"127.0.0.1:{port}", PacketIndex.FromChatServer, player.Token);
        await chat.Next<AckSession>();
        await chat.Send(new ReqEnterCh(1));
        await chat.Next<AckEnterCh>();
        await player.Ask(queue);
        Turn(9);
        Assert.StartsWith("localhost:", (await chat.Next<NtfRoomInvitationArrvied>()).RoomAddr);
    }

    [Fact]
    public async Task AFriendComesByInvitationOnly()
    {
        const sbyte friendly = (sbyte)ENetRoomType.Duel_Friendly;
        using var host = await Duellist.Join(server, "도전할래");
        using var guest = await Duellist.Join(server, "좋아하자");
        using var stranger = await Duellist.Join(server, "나도끼자");
        server.Server.Befriend(host.Player.Number, guest.Player.Number);
        await host.Player.Refused(new FNetProtocol.GetMatchDuelServer.Req((byte)ENetRoomType.Duel_Ranking));
        var room = await host.Player.Ask(new FNetProtocol.GetMatchDuelServer.Req((byte)friendly));
        host.Match = await SocketPlayer.Duel(host.Player, room.Addr, ENetRoomType.Duel_Friendly, room.DuelNo);
        await host.State(EDuelConnectState.MatchRegist);

        stranger.Match = await SocketPlayer.Duel(stranger.Player, room.Addr, ENetRoomType.Duel_Friendly, room.DuelNo);
        Assert.Equal(0, (await stranger.Match.Next<AckPvpGameState>()).DuelType);

        // The first invitation is withdrawn, and the second one accepted.
        await host.Chat.Send(new SndInviteToRoom(1, guest.Player.Number, friendly, room.DuelNo, -1));
        Assert.Equal(0, (await host.Chat.Next<RcvInviteToRoom>()).ResCode);
        await guest.Chat.Next<NtfRoomInvitationArrvied>();
        await host.Chat.Send(new SndInviteToRoom(0, guest.Player.Number, friendly, room.DuelNo, -1));
        Assert.Equal(0, (await guest.Chat.Next<NtfRoomInvitationArrvied>()).InviteType);
        guest.Match = await SocketPlayer.Duel(guest.Player, room.Addr, ENetRoomType.Duel_Friendly, room.DuelNo);
        Assert.Equal(0, (await guest.Match.Next<AckPvpGameState>()).DuelType);

        await host.Chat.Send(new SndInviteToRoom(1, guest.Player.Number, friendly, room.DuelNo, -1));
        await host.Chat.Next<RcvInviteToRoom>();
        // Nobody is flooded with invitations.
        for (var i = 0; i < 30; i++) await host.Chat.Send(new SndInviteToRoom(1, guest.Player.Number, friendly, room.DuelNo, -1));
        var arrived = 0;
        for (var i = 0; i < 30; i++) arrived += (await host.Chat.Next<RcvInviteToRoom>()).ResCode == 0 ? 1 : 0;
        Assert.InRange(arrived, 10, 25);
        await guest.Answer();
        await guest.State(EDuelConnectState.MatchSuccess);
        await host.State(EDuelConnectState.MatchSuccess);
        Assert.Equal(10, await host.Hearts());
    }

    private static async Task Until(Func<Task<bool>> condition)
    {
        for (var i = 0; !await condition(); i++)
        {
            Assert.True(i < 100);
            await Task.Delay(10);
        }
    }

    /// <summary>Begins a duel with a resident, the invented player who comes when no real one does.</summary>
    private async Task<long> MeetResident(Duellist one)
    {
        await one.Player.Ask(queue);
        Turn(9);
        await one.Answer(Heart);
        var rival = (await one.State(EDuelConnectState.MatchSuccess)).Players!.Keys.Single(player => player != one.Player.Number);
        await one.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
        await one.Match.Next<AckPvPGameDoneLoad>();
        Turn(4);
        await one.State(EDuelConnectState.PuzzlePlay);
        return rival;
    }

    /// <summary>Brings two players together for a duel. Both pay a heart.</summary>
    private static async Task Meet(Duellist one, Duellist other)
    {
        await one.Player.Ask(queue);
        await other.Player.Ask(queue);
        await one.Answer(Heart);
        await other.Answer(Heart);
        await one.State(EDuelConnectState.MatchSuccess);
        await other.State(EDuelConnectState.MatchSuccess);
    }

    private static async Task Load(Duellist one, Duellist other)
    {
        await one.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
        Assert.Equal([one.Player.Number], (await other.Match.Next<AckPvPGameDoneLoad>()).Done!);
        await other.Match.Send(new SndMsgBase(TcpMsgID.REQ_PVP_GAME_READY));
        await one.State(EDuelConnectState.PuzzlePlay);
        await other.State(EDuelConnectState.PuzzlePlay);
    }

    private void Turn(int seconds) => server.Clock.Turn(TimeSpan.FromSeconds(seconds));
}
