using System.Collections.Concurrent;

namespace GameLib.Tests;

/// <summary>Asks a real server after each request what the player has and how far the quest is, and notes where the game counts otherwise.</summary>
internal sealed class BalanceAudit(World world) : IApiTransport
{
    private const ulong FirstNumber = 1UL << 40;

    private static readonly FNetProtocol.GetPlayerInfo.Req belongings = new(["balance", "avatar"]);
    private static readonly FNetProtocol.GetQuestInfo.Req missions = new();

    private readonly HttpTransport wire = new();
    private readonly ConcurrentQueue<string> differences = [];
    private int sent, underWay;

    public void Check() => Assert.True(differences.IsEmpty, string.Join("\n", differences));

    public async Task<ApiReply> Send(ApiCall call)
    {
        var number = Interlocked.Increment(ref sent);
        Interlocked.Increment(ref underWay);
        try
        {
            var reply = await wire.Send(call);
            // What the server is still doing for other requests would be missing.
            if (reply.Code == 0 && call.Token.Length > 0 && Volatile.Read(ref underWay) == 1
                && await Ask(call, belongings, 2 * number) is { } owned && await Ask(call, missions, 2 * number + 1) is { } quest)
                world.Post(() => Compare(call.Address, number, Describe(owned.balance, owned.avatar), quest));
            return reply;
        }
        finally
        {
            Interlocked.Decrement(ref underWay);
        }
    }

    private async Task<TAck?> Ask<TAck>(ApiCall call, FReq<TAck> request, int number) where TAck : FAck
    {
        var server = call.Address[..call.Address.IndexOf('/', "http://".Length)];
        var reply = await wire.Send(new ApiCall($"{server}/{request.cmd}", FirstNumber + (ulong)number, call.Token, WireJson.Write<object>(request), call.Timeout));
        return reply.Code == 0 ? WireJson.Read<TAck>(reply.Body) : null;
    }

    private void Compare(string request, int number, string truth, FNetProtocol.GetQuestInfo.Ack quest)
    {
        // Another request has changed things since.
        if (number != sent || PlayerInfo.Instance.avatar.GetNickname().Length == 0) return;
        if (ANetManager.Instance.isWaiting)
        {
            world.Post(() => Compare(request, number, truth, quest));
            return;
        }
        var known = Describe(PlayerInfo.Instance.monetary, PlayerInfo.Instance.avatar.GetAvatarInfo());
        Note(known, truth);
        var counted = PlayerInfo.Instance.quest;
        // Some games begin without their quests.
        if (counted.questInfo.qId == quest.quest.qId) Note(Describe(counted.questMissionInfos), Describe(quest.ms));

        void Note(string game, string server)
        {
            if (game != server) differences.Enqueue($"{request}\n  game:   {game}\n  server: {server}");
        }
    }

    private static string Describe(List<SQuestMissionInfo> missions) => string.Join(
        ' ', missions.OrderBy(static mission => mission.msId).Select(static mission => $"{mission.msId}: {Math.Min(mission.curr, mission.max)}/{mission.max}"));

    private static string Describe(SMonetary money, SAvatarInfo avatar) => string.Join(
        ' ', $"hearts {money.h}/{money.hMax} rubies {money.t} den {money.d} packs {money.sp}+{money.fs} items {string.Join('-', money.gItems)}",
        $"coins {money.rsc} vouchers {money.voucher} mileage {money.mileage} exp {avatar.exp} fashion {avatar.fp}");
}
