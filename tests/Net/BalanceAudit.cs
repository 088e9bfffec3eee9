using System.Collections.Concurrent;

namespace GameLib.Tests;

/// <summary>Asks a real server after each request what the player has now, and notes where the game counts otherwise.</summary>
internal sealed class BalanceAudit(World world) : IApiTransport
{
    private const ulong FirstNumber = 1UL << 40;

    private static readonly FNetProtocol.GetPlayerInfo.Req question = new(["balance", "avatar"]);

    private readonly HttpTransport wire = new();
    private readonly ConcurrentQueue<string> differences = [];
    private int sent;

    public void Check() => Assert.True(differences.IsEmpty, string.Join("\n", differences));

    public async Task<ApiReply> Send(ApiCall call)
    {
        var number = Interlocked.Increment(ref sent);
        var reply = await wire.Send(call);
        if (reply.Code != 0 || call.Token.Length == 0) return reply;
        var server = call.Address[..call.Address.IndexOf('/', "http://".Length)];
        var told = await wire.Send(new ApiCall($"{server}/{question.cmd}", FirstNumber + (ulong)number, call.Token, WireJson.Write<object>(question), call.Timeout));
        if (told.Code == 0)
        {
            var truth = WireJson.Read<FNetProtocol.GetPlayerInfo.Ack>(told.Body);
            world.Post(() => Compare(call.Address, number, Describe(truth.balance, truth.avatar)));
        }
        return reply;
    }

    private void Compare(string request, int number, string truth)
    {
        // Another request has changed things since.
        if (number != sent || PlayerInfo.Instance.avatar.GetNickname().Length == 0) return;
        if (ANetManager.Instance.isWaiting)
        {
            world.Post(() => Compare(request, number, truth));
            return;
        }
        var known = Describe(PlayerInfo.Instance.monetary, PlayerInfo.Instance.avatar.GetAvatarInfo());
        if (known != truth) differences.Enqueue($"{request}\n  game:   {known}\n  server: {truth}");
    }

    private static string Describe(SMonetary money, SAvatarInfo avatar) => string.Join(
        ' ', $"hearts {money.h}/{money.hMax} rubies {money.t} den {money.d} packs {money.sp}+{money.fs} items {string.Join('-', money.gItems)}",
        $"coins {money.rsc} vouchers {money.voucher} mileage {money.mileage} exp {avatar.exp} fashion {avatar.fp}");
}
