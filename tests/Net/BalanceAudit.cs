using System.Collections.Concurrent;

namespace GameLib.Tests;

/// <summary>Asks a real server after each request what the player has and how far all missions are, and notes where the game counts otherwise.</summary>
internal sealed class BalanceAudit(World world, IApiTransport? wire = null, IApiTransport? line = null) : IApiTransport
{
    private const ulong FirstNumber = 1UL << 40;
    private const int Questions = 10;

    /// <summary>In seconds: an answer of the server may be so old when the game hears it.</summary>
    public const int LongestDelay = 10;

    private readonly IApiTransport wire = wire ?? new HttpTransport();
    private readonly IApiTransport line = line ?? new HttpTransport();
    private readonly ConcurrentQueue<string> differences = [];
    private int sent, underWay;
    private ApiCall? last;

    /// <summary>What the server refused, or whose answer was lost, the game learns later.</summary>
    private bool IsHeard => wire is not IHearing { IsHeard: false };

    /// <summary>Whoever has left one since the question has the entry back.</summary>
    private static LiveState? Match => World.Current.Find<CommonModulesInstance>()?.netDuelConnector.state.CurrentValue;

    /// <summary>Whether a match may have taken its entry, of which the game hears a moment later; in a duel, when the rival is there.</summary>
    private static bool IsPaying
    {
        get
        {
            var root = CommonModulesInstance.instance;
            if (!root.netDuelConnector.IsProcessing()) return false;
            return root.netDuelConnector.kind == LiveKind.BattleRoyal ? root.pvpBattleRoyal.battleRoyalState.Value == EBattleRoyalConnectState.None : root.pvpDuel.duelState.Value is 0 or EDuelConnectState.MatchRegist;
        }
    }

    /// <summary>Whether the game has progress of a test's own by now, which no server knows.</summary>
    public bool IsOver { private get; set; }

    /// <summary>How often everything has been compared.</summary>
    public int Comparisons { get; private set; }

    /// <summary>Told at once, while it can still be seen what led there.</summary>
    public Action<string>? Differed { private get; set; }

    public void Check() => Assert.True(differences.IsEmpty, string.Join("\n", differences));

    /// <summary>The server has done something by itself. What it told before isn't compared any more.</summary>
    public void Expire() => Interlocked.Increment(ref sent);

    public async Task<ApiReply> Send(ApiCall call)
    {
        var (number, match) = (Interlocked.Increment(ref sent), Match);
        Interlocked.Increment(ref underWay);
        try
        {
            var reply = await wire.Send(call);
            if (call.Token.Length > 0) last = call;
            // What the server is still doing for other requests would be missing.
            if (IsHeard && reply.Code == 0 && call.Token.Length > 0 && Volatile.Read(ref underWay) == 1 && await Ask(call, number) is { } books)
                CompareSoon(call.Address, number, match, books);
            return reply;
        }
        finally
        {
            Interlocked.Decrement(ref underWay);
        }
    }

    /// <summary>Compares without any request of the game, unless one comes in between. The task ends before the comparison.</summary>
    public async Task Compare()
    {
        var (number, match) = (Interlocked.Increment(ref sent), Match);
        if (IsHeard && Volatile.Read(ref underWay) == 0 && await Ask(last!, number) is { } books) CompareSoon(last!.Address, number, match, books);
    }

    /// <summary>What the game asks for at once, when it has the answer, comes first.</summary>
    private void CompareSoon(string request, int number, LiveState? match, Books truth) => world.Post(() => world.Post(() => world.Post(() => Compare(request, number, match, truth))));

    private async Task<Books?> Ask(ApiCall call, int number)
    {
        var question = 0;
        var (owned, clothes, dances, tailor) = (Ask(new FNetProtocol.GetPlayerInfo.Req(["balance", "avatar", "vip", "detail"])), Ask(new FNetProtocol.GetParts.Req()), Ask(new FNetProtocol.GetMotion.Req("")), Ask(new FNetProtocol.GetStyleShopInfo.Req()));
        var (quest, booties, daily, timed, season) = (Ask(new FNetProtocol.GetQuestInfo.Req()), Ask(new FNetProtocol.BootyState.Req()), Ask(new FNetProtocol.GetDailyMissionState.Req()), Ask(new FNetProtocol.GetTimeMission.Req()), Ask(new FNetProtocol.GetSeasonPathState.Req()));
        return await owned != null && await clothes != null && await dances != null && await tailor != null && await quest != null && await booties != null && await daily != null && await timed != null && await season != null
            ? new Books((await owned)!, (await clothes)!, (await dances)!.owns, (await tailor)!, (await quest)!, (await booties)!.bossState, (await daily)!.dmsCurr, (await timed)!.tmsCurr, (await season)!.seasonPathCurr)
            : null;

        async Task<TAck?> Ask<TAck>(FReq<TAck> request) where TAck : FAck
        {
            var server = call.Address[..call.Address.IndexOf('/', "http://".Length)];
            var unique = FirstNumber + (ulong)(Questions * number + question++);
            var reply = await line.Send(new ApiCall($"{server}/{request.cmd}", unique, call.Token, WireJson.Write<object>(request), call.Timeout));
            return reply.Code == 0 ? WireJson.Read<TAck>(reply.Body) : null;
        }
    }

    private void Compare(string request, int number, LiveState? match, Books truth)
    {
        var player = PlayerInfo.Instance;
        // Another request has changed things since, or the server has by itself. Whoever has signed out hears no more answers.
        if (IsOver || number != sent || !IsHeard || player.avatar.GetNickname().Length == 0 || !ANetManager.Instance.isOnline || IsPaying || match != Match) return;
        // Some missions only count as rewarded once the player has seen the reward.
        if (ANetManager.Instance.isWaiting || CommonUIInstance.instance.obtainWindow.Object.IsShown)
        {
            world.Post(() => Compare(request, number, match, truth));
            return;
        }
        Note(Describe(player.monetary, player.avatar.GetAvatarInfo()), Describe(truth.Owned.balance, truth.Owned.avatar));
        if (player.inventory.parts.Count > 0) CompareThings();

        // The clock may have brought new missions.
        var (quest, daily, timed) = (player.quest, player.dailyQuest, player.timeQuest);
        quest.RefreshAdvanceQuestMissionAll();
        if (quest.questInfo.qId == truth.Quest.quest.qId)
        {
            Note(Describe(quest.questMissionInfos), Describe(truth.Quest.ms));
            Note($"booties {quest.IsBootyRewardObtain()}", $"booties {truth.Booties.Exists(static booty => booty.state == MissionState.RewardReady)}");
        }
        if (!daily.IsOver && daily.dailyMissionList.Select(static mission => mission.dmsId).ToHashSet().IsSubsetOf(truth.Daily.Select(static mission => mission.dmsId)) && daily.dailyMissionList.Count > 0)
        {
            daily.RefreshAllMissionCount();
            Note(Describe([.. daily.dailyMissionList, daily.allClearMission]), Describe(truth.Daily));
        }
        if (timed.timeMission.Count > 0 && timed.timeMission[0].toTs == truth.Timed[0].toTs)
        {
            timed.RefreshAdvanceTimeMissionAll();
            Note(Describe(timed.timeMission), Describe(truth.Timed));
        }
        foreach (var path in truth.Season)
            if (player.seasonPath.seasonPathInfoDic.GetValueOrDefault(path.pathId) is { } known && known.toTs == path.toTs)
                Note(Describe(known), Describe(path));
        Comparisons++;

        void CompareThings()
        {
            var (things, tailor) = (player.inventory, truth.Tailor);
            // What is over is given back in the menu.
            var rented = truth.Clothes.rents.ConvertAll(static rent => rent.clothId);
            Note(Describe("clothes", things.parts.Where(id => !things.IsRentCloth(id) || rented.Contains(id))), Describe("clothes", [.. truth.Clothes.owns, .. rented]));
            Note(Describe("dances", things.motions), Describe("dances", truth.Dances));
            Note(Describe("blueprints", things.blueprint.Select(static row => row.bpId)), Describe("blueprints", tailor.blueprint.Select(static row => row.bpId)));
            Note($"materials {things.GetFabricCount()} {things.partsRequisition} {things.instantComplete}", $"materials {(tailor.fabric.fbR, tailor.fabric.fbG, tailor.fabric.fbB)} {tailor.requisition} {tailor.bpt}");
            // The game adds its time when it hears of it, and the server a moment before.
            var vip = Math.Abs(player.vip - truth.Owned.vip) < LongestDelay ? truth.Owned.vip : player.vip;
            Note($"VIP {vip} {player.detail.duelRecord} {player.detail.brRecord}", $"VIP {truth.Owned.vip} {truth.Owned.detail.duelRecord} {truth.Owned.detail.brRecord}");
        }

        void Note(string game, string server)
        {
            if (game == server) return;
            differences.Enqueue($"{request}\n  game:   {game}\n  server: {server}");
            Differed?.Invoke(differences.Last());
        }
    }

    private static string Describe(string what, IEnumerable<int> ids) => $"{what} {string.Join(' ', ids.Order())}";

    /// <summary>Won battles may be knock-outs, which the game doesn't count itself.</summary>
    private static string Describe(List<SQuestMissionInfo> missions) => "quest " + string.Join(
        ' ', missions.Where(static mission => QuestMissionDataTable.GetQuestMissionType(mission.msId) != (int)EMissionType.NpcBattleWin).OrderBy(static mission => mission.msId).Select(static mission => $"{mission.msId}: {Math.Min(mission.curr, mission.max)}/{mission.max} {mission.state}"));

    private static string Describe(List<SDailyMission> missions) => "day " + string.Join(
        ' ', missions.OrderBy(static mission => mission.dmsId).Select(static mission => $"{mission.dmsId}: {Math.Min(mission.curr, mission.max)}/{mission.max} {mission.state}"));

    private static string Describe(List<STimeMission> sets) => "week " + string.Join(
        ' ', sets.OrderBy(static set => set.tmsId).Select(static set => $"{set.tmsId}: {Math.Min(set.curr, set.tmsState.Max(static step => step.max))} {string.Join('-', set.tmsState.Select(step => $"{step.max}{(step.state == MissionState.Rewarded ? "!" : "")}"))}"));

    private static string Describe(SSeasonPathState path) => $"path {path.pathId} {path.pass} " + string.Join(
        ' ', path.ms.OrderBy(static step => step.pathOrder).Select(static step => $"{step.pathOrder}: {Math.Min(step.curr, step.msTarget)}/{step.msTarget} {step.freeState}{step.passState}"));

    private static string Describe(SMonetary money, SAvatarInfo avatar) => string.Join(
        ' ', $"hearts {money.h}/{money.hMax} rubies {money.t} den {money.d} packs {money.sp}+{money.fs} items {string.Join('-', money.gItems)}",
        $"coins {money.rsc} vouchers {money.voucher} mileage {money.mileage} exp {avatar.exp} fashion {avatar.fp}");

    private sealed record Books(
        FNetProtocol.GetPlayerInfo.Ack Owned, FNetProtocol.GetParts.Ack Clothes, List<int> Dances, FNetProtocol.GetStyleShopInfo.Ack Tailor, FNetProtocol.GetQuestInfo.Ack Quest,
        List<SBootyState> Booties, List<SDailyMission> Daily, List<STimeMission> Timed, List<SSeasonPathState> Season);
}
