using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>
/// A battle royal, from the first party that gathers for it to the last player standing. Invented players fill the places that are left.
/// How it is played is in BattleMatch.Play, and what it earns in BattleMatch.Books.
/// </summary>
internal sealed partial class BattleMatch(ServerWorld world, ENetRoomType type) : Match(world, type)
{
    private const byte Stage = 1;

    private const int CountDownSeconds = 15;

    /// <summary>How many seconds before the beginning the last party may come. A later one wouldn't have loaded by then.</summary>
    private const int LastCallSeconds = 3;

    private const float LoadingWait = 60;

    /// <summary>How long players have to join before the first invented one does.</summary>
    private const float FirstResidentSeconds = 2;

    /// <summary>The time between two invented players who join.</summary>
    private const float NextResidentSeconds = 0.25f;

    private readonly Random luck = world.Dice();

    /// <summary>Players who were matched but have not connected yet.</summary>
    private readonly HashSet<long> expected = [];

    private readonly Arena arena = new(world.Dice(), Opponents.RedZoneOf(world.Rules, Stage));

    private Queue<(long Player, string Nick)>? residents;
    private EBattleRoyalConnectState state;
    private float untilResident = FirstResidentSeconds;

    /// <summary>How many seconds loaded players have waited for the last ones to load.</summary>
    private float lag;
    private long beginAt;

    /// <summary>Whether players are still fighting. Those who are out only watch, and lose nothing by leaving.</summary>
    protected override bool IsPlayed => state == EBattleRoyalConnectState.PuzzlePlay && Living.Any(static fighter => fighter.Board == null);

    private List<Fighter> fighters => arena.Fighters;

    private IEnumerable<Fighter> Living => arena.Living;

    /// <summary>Keeps places for a party. Returns false when it comes too late or there are too few places.</summary>
    public bool Expect(IReadOnlyCollection<long> party) => Do(() =>
    {
        if (state > EBattleRoyalConnectState.StartCountDown || state == EBattleRoyalConnectState.StartCountDown && beginAt - Now < LastCallSeconds
            || fighters.Count + expected.Count + party.Count > BattleCrowd.Most)
        {
            return false;
        }
        expected.UnionWith(party);
        foreach (var player in party) Grant(player, -1);
        return true;
    });

    /// <summary>Frees the places of a party that cancels. Returns false once the battle has begun.</summary>
    public bool Release(IReadOnlyCollection<long> party) => Do(() =>
    {
        if (state > EBattleRoyalConnectState.StartCountDown) return false;
        expected.ExceptWith(party);
        foreach (var player in party)
        {
            Withdraw(player);
            if (Find(player) != null) Leave(player);
        }
        return true;
    });

    public override void Close() => Do(() =>
    {
        base.Close();
        foreach (var fighter in Living) fighter.Board?.Dispose();
        return true;
    });

    protected override bool CanInvite(long host, int seat) => false;

    protected override bool IsAlone(long player) => false;

    protected override bool Entered(long player, byte fee)
    {
        if (!expected.Remove(player) || !TryPay(player, fee, out var fighter)) return false;
        Tell(player, State());
        Join(fighter);
        return true;
    }

    protected override bool Take(long player, IChatActPacket packet)
    {
        if (Find(player) is not { } fighter) return false;
        switch (packet)
        {
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_STATE }:
                Tell(player, State());
                return true;
            case SndBattleRoyalUserList:
                Tell(player, new RcvBattleRoyalPlayerList(
                    [.. Living.Select(static one => one.Player)],
                    [.. fighters.Where(static one => one.Rank > 0).Select(static one => one.Player)]));
                return true;
            case SndMsgBase { MsgId: TcpMsgID.SND_BATTLEROYAL_READY } when state == EBattleRoyalConnectState.StartCountZero:
                fighter.IsLoaded = true;
                TellLoaded();
                return true;
            default:
                return state >= EBattleRoyalConnectState.PuzzlePlay && TakePlay(fighter, packet);
        }
    }

    protected override void Left(long player)
    {
        if (Find(player) is { } fighter)
        {
            if (state < EBattleRoyalConnectState.StartCountZero)
            {
                Leave(player);
            }
            else if (fighter.Rank == 0 && isPlaying && !HasStoodStill)
            {
                fighter.LeftAt = Now;
                LetGo();
            }
            else if (fighter.Rank == 0)
            {
                CallOff(fighter);
            }
        }
    }

    protected override void Step(float seconds)
    {
        BookTheRest();
        if (Here.Count == 0 && expected.Count == 0 && fighters.TrueForAll(static fighter => fighter.Board != null || fighter.Earnings != null))
        {
            Close();
            return;
        }
        switch (state)
        {
            case EBattleRoyalConnectState.WaitForUserJoin or EBattleRoyalConnectState.StartCountDown:
                Gather(seconds);
                break;
            case EBattleRoyalConnectState.StartCountZero:
                Load(seconds);
                break;
            case EBattleRoyalConnectState.PuzzlePlay:
                Play(seconds);
                break;
            case EBattleRoyalConnectState.PuzzleResult:
                Applaud(seconds);
                break;
        }
    }

    protected override void Fail()
    {
        GiveBack();
        Enter(EBattleRoyalConnectState.Nothing);
    }

    private Fighter? Find(long player) => fighters.Find(fighter => fighter.Player == player);

    private RcvBattleRoyalState State() => new(
        Number, (byte)Type, (sbyte)state, Now, beginAt,
        (byte)Living.Count(), (byte)fighters.Count(static one => one.Rank > 0), (byte)fighters.Count(static one => one.IsVip), Stage);

    private void Enter(EBattleRoyalConnectState next)
    {
        (state, Waited) = (next, 0);
        TellAll(State());
    }

    private void Join(Fighter fighter)
    {
        fighters.Add(fighter);
        TellOf(fighter, hasCome: true);
        if (state == EBattleRoyalConnectState.WaitForUserJoin && fighters.Count >= BattleCrowd.Enough)
        {
            beginAt = Now + CountDownSeconds;
            Enter(EBattleRoyalConnectState.StartCountDown);
        }
    }

    private void Leave(long player)
    {
        var fighter = Find(player)!;
        fighters.Remove(fighter);
        GiveBack(fighter);
        TellOf(fighter, hasCome: false);
        if (state == EBattleRoyalConnectState.StartCountDown && fighters.Count < BattleCrowd.Enough) Enter(EBattleRoyalConnectState.WaitForUserJoin);
    }

    /// <summary>Takes a player out without a result, because they missed the beginning or the network failed. Nothing is paid or counted.</summary>
    private void CallOff(Fighter fighter)
    {
        GiveBack(fighter);
        fighter.Earnings = default(MatchEarnings);
        fighter.IsCalledOff = true;
        fighter.GoOut(Living.Count(), Now);
    }

    private void TellOf(Fighter fighter, bool hasCome) => TellAll(new RcvBattleRoyalPlayerNickname(
        hasCome, fighter.Player, fighter.Nick, fighter.IsVip,
        [.. fighters.Select(static one => one.Player)], [.. fighters.Where(static one => one.IsVip).Select(static one => one.Player)]));

    private void Gather(float seconds)
    {
        if (state == EBattleRoyalConnectState.StartCountDown && Now >= beginAt)
        {
            expected.Clear();
            WithdrawAll();
            Enter(EBattleRoyalConnectState.StartCountZero);
            return;
        }
        // A matched party that never connects must not keep the match open.
        if (Here.Count == 0 && Waited > LoadingWait) Close();
        untilResident -= seconds;
        if (Here.Count == 0 || untilResident > 0 || fighters.Count + expected.Count >= BattleCrowd.Most) return;
        untilResident = NextResidentSeconds;
        residents ??= new Queue<(long, string)>(InviteResidents());
        if (residents.TryDequeue(out var resident))
            Join(new Fighter(resident.Player, resident.Nick, false, Opponents.ForBattle(World.Rules, Stage, Arena.DrawSkill(luck), luck.Next())));
    }

    private void Load(float seconds)
    {
        // Invented players finish loading at random moments, as real ones do, but nobody waits for them.
        var isWaited = fighters.TrueForAll(static fighter => fighter.Board != null || fighter.IsLoaded || fighter.Rank > 0);
        var ready = fighters.FindAll(fighter => fighter is { Board: not null, IsLoaded: false } && (isWaited || luck.NextSingle() < 0.02f));
        foreach (var fighter in ready) fighter.IsLoaded = true;
        if (ready.Count > 0) TellLoaded();
        if (fighters.Exists(static fighter => fighter is { Board: null, IsLoaded: true })) lag += Math.Min(seconds, LongestStepSeconds);
        var isLate = Waited > LoadingWait || lag > LongestLagSeconds;
        if (!isLate && fighters.Exists(static fighter => !fighter.IsLoaded && fighter.Rank == 0)) return;
        foreach (var late in Living.Where(static fighter => !fighter.IsLoaded).ToArray())
        {
            Tell(late.Player, State() with { State = (sbyte)EBattleRoyalConnectState.LoadingTimeOut });
            CallOff(late);
        }
        Begin();
    }

    private void TellLoaded() => TellAll(new RcvBattleRoyalDoneLoad([.. fighters.Where(static fighter => fighter.IsLoaded).Select(static fighter => fighter.Player)]));
}
