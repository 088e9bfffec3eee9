using System.Collections.Concurrent;
using System.Text;
using GameLib.LocalServer;
using Microsoft.Data.Sqlite;

namespace GameLib.Tests;

/// <summary>
/// Compares what the game and the server know of the player, after each request. Whenever both have counted the same number of changes,
/// everything must be equal. Changes that no answer reports must be reported over the chat.
/// </summary>
internal sealed class BalanceAudit(World world, Func<GameServer> server, IApiTransport? wire = null) : IApiTransport
{
    /// <summary>For how many seconds the game may be unaware of a change while it asks for nothing.</summary>
    private const int LongestSecretSeconds = 3;

    private readonly ConcurrentQueue<string> differences = [];
    private readonly IApiTransport wire = wire ?? new HttpTransport();

    private float untilLook;

    /// <summary>The number of changes that the server had counted at the last look.</summary>
    private long changes;

    /// <summary>For how many looks in a row the game hasn't known of all changes.</summary>
    private int unheard;

    /// <summary>The number of the last change that was made without the game, and that nobody has to report to it.</summary>
    private long excused;

    public GameServer Server => server();

    /// <summary>How often everything has been compared.</summary>
    public int Comparisons { get; private set; }

    public bool HasDiffered => !differences.IsEmpty;

    /// <summary>Called as soon as a difference is found, while it can still be seen what led there.</summary>
    public Action<string>? Differed { private get; set; }

    public void Check() => Assert.True(differences.IsEmpty, string.Join("\n", differences));

    public async Task<ApiReply> Send(ApiCall call)
    {
        var reply = await wire.Send(call);
        // The game handles the answer first, and sends the requests that follow from it.
        world.Post(() => world.Post(() => world.Post(() => Compare(call.Address))));
        return reply;
    }

    /// <summary>Looks once a second whether the game knows of all changes.</summary>
    public void Pass(float seconds)
    {
        if ((untilLook -= seconds) > 0) return;
        untilLook = 1;
        var net = ANetManager.Instance;
        var known = RecordBook.Instance.Number;
        var last = changes;
        if (!net.isOnline || known == 0) return;
        changes = CountChanges();
        unheard = changes > Math.Max(known, excused) && changes == last && !net.isWaiting
            && CommonModulesInstance.instance.netChatClient is { isConnected: true, curChannel.Value: > 0 } ? unheard + 1 : 0;
        if (unheard == LongestSecretSeconds) Fail($"Nobody has told the game of changes: it knows of {known}, and there are {changes}.");
    }

    /// <summary>Accepts the changes that somebody has made for the player without the game.</summary>
    public void Excuse() => excused = CountChanges();

    public void Compare(string occasion)
    {
        var (book, player) = (RecordBook.Instance, PlayerInfo.Instance);
        if (!book.IsComplete || !Array.TrueForAll(PagesOf(player.pages), static page => page.Number > 0)) return;
        if (Books.Of(Server, player.playerSN) is not { } truth || truth.Number != book.Number) return;
        Note(Describe(player.monetary, player.avatar.GetAvatarInfo()), Describe(truth.Owned.balance, truth.Owned.avatar));
        Note($"VIP {player.vip} {player.detail.duelRecord} {player.detail.brRecord}", $"VIP {truth.Owned.vip} {truth.Owned.detail.duelRecord} {truth.Owned.detail.brRecord}");
        CompareThings();
        // After a win, the game may still be waiting for the stage's record.
        if (!ANetManager.Instance.isWaiting) Note(Describe(player.puzzle.chapterInfoContainer.Values), Describe(truth.Chapters));

        // The clock may have brought new missions, which the game asks for when somebody looks.
        var quest = player.quest;
        var daily = player.dailyQuest;
        var timed = player.timeQuest;
        quest.RefreshAdvanceQuestMissionAll();
        Note(Describe(quest.questInfo, quest.questMissionInfos), Describe(truth.Quest.quest, truth.Quest.ms));
        Note($"booties {quest.IsBootyRewardObtain()}", $"booties {truth.Booties.Exists(static booty => booty.state == MissionState.RewardReady)}");
        if (daily.until == truth.Daily.toTs)
        {
            daily.RefreshAllMissionCount();
            Note(Describe([.. daily.dailyMissionList, daily.allClearMission]), Describe(truth.Daily.dmsCurr));
        }
        if (timed.timeMission.Count > 0 && timed.timeMission[0].toTs == truth.Timed[0].toTs)
        {
            timed.RefreshAdvanceTimeMissionAll();
            Note(Describe(timed.timeMission), Describe(truth.Timed));
        }
        foreach (var path in truth.Season)
        {
            if (player.seasonPath.seasonPathInfoDic.GetValueOrDefault(path.pathId) is { } known && known.toTs == path.toTs)
                Note(Describe(known), Describe(path));
        }
        Comparisons++;

        void CompareThings()
        {
            var (things, tailor) = (player.inventory, truth.Tailor);
            // Clothes whose time is over are only given back in the menu.
            var rented = truth.Clothes.rents.ConvertAll(static rent => rent.clothId);
            Note(Describe("clothes", things.parts.Where(id => !things.IsRentCloth(id) || rented.Contains(id))), Describe("clothes", [.. truth.Clothes.owns, .. rented]));
            Note(Describe("dances", things.motions), Describe("dances", truth.Dances));
            Note(Describe("sewn", tailor.slots.Select(slot => things.GetSlotBpAssembly(slot.slot).bpId)), Describe("sewn", tailor.slots.Select(static slot => slot.bpId)));
            Note(Describe("blueprints", things.blueprint.Select(static row => row.bpId)), Describe("blueprints", tailor.blueprint.Select(static row => row.bpId)));
            Note($"materials {things.GetFabricCount()} {things.partsRequisition} {things.instantComplete} {things.eventTicket}",
                $"materials {(tailor.fabric.fbR, tailor.fabric.fbG, tailor.fabric.fbB)} {tailor.requisition} {tailor.bpt} {truth.Tickets}");
        }

        void Note(string game, string server)
        {
            if (game != server) Fail($"{occasion}, after {truth.Number} changes\n  game:   {game}\n  server: {server}");
        }
    }

    /// <summary>How many changes the server has counted for the player; 0 while it is being restarted, or can't read.</summary>
    private long CountChanges()
    {
        try
        {
            return Server.World.Store.Look(static store => Changes.Of(store, PlayerInfo.Instance.playerSN)).Now;
        }
        catch (Exception e) when (e is InvalidOperationException or SqliteException)
        {
            return 0;
        }
    }

    private void Fail(string difference)
    {
        differences.Enqueue(difference);
        Differed?.Invoke(difference);
    }

    private static RecordPage[] PagesOf(PlayerPages all) =>
        [all.Money, all.Profile, all.Clothes, all.Dances, all.Tailor, all.Tickets, all.Quest, all.Booties, all.Daily, all.Timed, all.SeasonPath, all.Stages, all.Friends];

    private static string Describe(IEnumerable<SChapters> chapters) => "stages " + string.Join(
        ' ', from chapter in chapters from stage in chapter.stages ?? [] where stage.score > 0 orderby stage.stage select $"{stage.stage}: {stage.star} {stage.score}");

    private static string Describe(string what, IEnumerable<int> ids) => $"{what} {string.Join(' ', ids.Order())}";

    private static string Describe(SQuestInfo quest, List<SQuestMissionInfo> missions) => $"quest {quest.qId} " + string.Join(
        ' ', missions.OrderBy(static mission => mission.msId).Select(static mission => $"{mission.msId}: {Math.Min(mission.curr, mission.max)}/{mission.max} {mission.state}"));

    private static string Describe(List<SDailyMission> missions) => "day " + string.Join(
        ' ', missions.OrderBy(static mission => mission.dmsId).Select(static mission => $"{mission.dmsId}: {Math.Min(mission.curr, mission.max)}/{mission.max} {mission.state}"));

    private static string Describe(List<STimeMission> sets) => "week " + string.Join(
        ' ', sets.OrderBy(static set => set.tmsId).Select(static set => $"{set.tmsId}: {Math.Min(set.curr, set.tmsState.Max(static step => step.max))} {string.Join('-', set.tmsState.Select(step => $"{step.max}{(step.state == MissionState.Rewarded ? "!" : "")}"))}"));

    private static string Describe(SSeasonPathState path) => $"path {path.pathId} {path.pass} " + string.Join(
        ' ', path.ms.OrderBy(static step => step.pathOrder).Select(static step => $"{step.pathOrder}: {Math.Min(step.curr, step.msTarget)}/{step.msTarget} {step.freeState}{step.passState}"));

    /// <summary>Leaves out the player's name. After buying a new one, the game signs in again, and learns it only then.</summary>
    private static string Describe(SMonetary money, SAvatarInfo avatar) => string.Join(
        ' ', $"hearts {money.h}/{money.hMax} rubies {money.t} den {money.d} packs {money.sp}+{money.fs} items {string.Join('-', money.gItems)}",
        $"coins {money.rsc} vouchers {money.voucher} mileage {money.mileage} {Encoding.UTF8.GetString(WireJson.Write(avatar with { e = 0, m = 0, nick = "" }))}");
}
