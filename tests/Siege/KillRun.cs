using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>
/// Kills the server at random moments while players win and spend. Players who get no answer repeat their request. After each restart and
/// in the end, everybody must have exactly what the answers said.
/// </summary>
public sealed class KillRun(string dataFile, int seed)
{
    private const int Players = 60, Hammer = 20, HammerPrice = 300, Shirt = 60300031;

    /// <summary>How long a play takes. Servers on which strangers play don't believe in faster wins.</summary>
    public static readonly TimeSpan Play = TimeSpan.FromSeconds(6);

    private readonly Random luck = new(seed);
    private volatile ServerProcess server = null!;
    private volatile bool isOver, isDown;

    /// <summary>How many actions the server has confirmed.</summary>
    public int Confirmed;

    /// <summary>How many actions had to be asked for again.</summary>
    public int Repeated;

    public async Task Run(int kills)
    {
        var port = FreePorts.Find();
        server = await ServerProcess.Start(dataFile, port);
        var playing = Enumerable.Range(0, Players).Select(Survive).ToArray();
        try
        {
            for (var i = 0; i < kills && !playing.Any(static player => player.IsFaulted); i++)
            {
                var enough = Confirmed + luck.Next(40);
                while (Confirmed < enough && !playing.Any(static player => player.IsFaulted)) await Task.Delay(1);
                await Task.Delay(luck.Next(10));
                server.Kill();
                server.Dispose();
                isDown = true;
                server = await ServerProcess.Start(dataFile, port);
                isDown = false;
            }
        }
        finally
        {
            isOver = true;
            await Task.WhenAll(playing);
            server.Dispose();
        }
    }

    private async Task Survive(int index)
    {
        using var player = new ServerPlayer(server.Address);
        var guest = await Insist(player, new FNetProtocol.IssueGuestId.Req());
        await Insist(player, new FNetProtocol.SignUp.Req(1, guest.guestId, 31, 0, "", "", $"생존자{index}", "m", 0));
        var have = (await Insist(player, new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance;
        var den = have.d;
        var hammers = have.gItems[0];
        var hearts = have.h;
        while (!isOver)
        {
            if (den > 2 * HammerPrice)
            {
                await Insist(player, new FNetProtocol.BuyPuzzleItem.Req(Hammer, 1, HammerPrice));
                (den, hammers) = (den - HammerPrice, hammers + 1);
            }
            await SewAndThinkAgain(player);
            var key = (await Insist(player, new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
            await Task.Delay(Play);
            if (isOver) return;
            var won = await Insist(player, new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 10, 50_000));
            den += won.den + won.denM + won.denG + Gained(EPresentType.DEN);
            hammers += Gained(EPresentType.TOY_HAMMER);

            have = (await Insist(player, new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance;
            if ((have.d, have.gItems[0], have.h) != (den, hammers, hearts))
                throw new InvalidOperationException($"The answers add up to {(den, hammers, hearts)}, but the server says {(have.d, have.gItems[0], have.h)}.");

            int Gained(EPresentType kind) => won.obtains.Where(gain => gain.Kind == kind).Sum(static gain => gain.giftValue);
        }
    }

    /// <summary>Begins to sew a garment and cancels it. That must return the materials exactly once.</summary>
    private async Task SewAndThinkAgain(ServerPlayer player)
    {
        var before = await Insist(player, new FNetProtocol.GetStyleShopInfo.Req());
        await Insist(player, new FNetProtocol.BlueprintAssembly.Req(1, Shirt));
        await Insist(player, new FNetProtocol.AssemblyCancel.Req(1));
        var after = await Insist(player, new FNetProtocol.GetStyleShopInfo.Req());
        if ((after.fabric, after.requisition, after.slots[0]) != (before.fabric, before.requisition, before.slots[0]))
            throw new InvalidOperationException($"{before.fabric} before a making that was called off, {after.fabric} after it.");
    }

    /// <summary>Asks until there is an answer.</summary>
    private async Task<TAck> Insist<TAck>(ServerPlayer player, FReq<TAck> request) where TAck : FAck
    {
        for (var isFirst = true; ; isFirst = false)
        {
            try
            {
                var answer = isFirst ? await player.Ask(request) : await player.AskAgain(request);
                Interlocked.Increment(ref Confirmed);
                return answer;
            }
            catch (Exception e) when (!(isOver && isDown) && e is (HttpRequestException or IOException or SocketException))
            {
                if (isFirst) Interlocked.Increment(ref Repeated);
                await Task.Delay(20);
            }
        }
    }
}
