using System.Collections.Concurrent;
using System.Diagnostics;

namespace GameLib.Tests;

/// <summary>Measures how fast a server answers while many players are in the chat.</summary>
public static class LoadRun
{
    public static async Task Run(ServerProcess server, int chatters, int players, int plays)
    {
        var address = server.Address;
        // All players connect at once. One after the other, they would share a connection, and only a few may sign up from one address.
        var chats = await Task.WhenAll(Enumerable.Range(0, chatters).Select(async i =>
        {
            var chatter = new ServerPlayer(address);
            await chatter.SignUp($"손님{i}", i % 2 == 0 ? "m" : "f");
            return await SocketPlayer.Chat(chatter, 0);
        }));
        using var over = new CancellationTokenSource();
        var listening = Task.WhenAll(chats.Select(async chat => { while (!over.IsCancellationRequested && await chat.Next() != null) { } }));
        var talking = Talk(chats, over.Token);

        var guests = Enumerable.Range(0, players).Select(_ => new ServerPlayer(address)).ToArray();
        await Task.WhenAll(guests.Select(static (guest, i) => guest.SignUp($"선수{i}", "f")));
        await Measure("sign-in burst", server, guests, async (player, watch) =>
        {
            await watch(() => player.Ask(new FNetProtocol.SignIn.Req(1, player.GuestId, 31, "", "")));
            await Task.WhenAll(SignInBurst.Of(player).Select(watch));
        });
        await Measure("stage begin and clear", server, guests, async (player, watch) =>
        {
            for (var i = 0; i < plays; i++)
            {
                var key = "";
                await watch(async () => key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey);
                await Task.Delay(KillRun.Play);
                await watch(() => player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 10, 50_000)));
            }
        });
        over.Cancel();
        foreach (var chat in chats) chat.Dispose();
        await Task.WhenAny(Task.WhenAll(listening, talking), Task.Delay(1000));
    }

    private static async Task Talk(SocketPlayer[] chats, CancellationToken over)
    {
        for (var i = 0; !over.IsCancellationRequested; i++)
        {
            await chats[i % chats.Length].Send(new SendChat("안녕하세요!", 0));
            await Task.Delay(20);
        }
    }

    private static async Task Measure(string name, ServerProcess server, ServerPlayer[] players, Func<ServerPlayer, Func<Func<Task>, Task>, Task> act)
    {
        var times = new ConcurrentBag<double>();
        var (all, before) = (Stopwatch.StartNew(), server.Spent);
        await Task.WhenAll(players.Select(player => act(player, Watch)));
        var (seconds, spent) = (all.Elapsed.TotalSeconds, (server.Spent - before).TotalSeconds);
        double[] sorted = [.. times.Order()];
        Console.WriteLine($"{name,-22} {sorted.Length / seconds,8:0} requests a second, half within {sorted[sorted.Length / 2]:0.0} ms, 99 of 100 within {sorted[sorted.Length * 99 / 100]:0.0} ms; with the chat, {spent / seconds:0.00} cores were busy");

        async Task Watch(Func<Task> ask)
        {
            var watch = Stopwatch.StartNew();
            await ask();
            times.Add(watch.Elapsed.TotalMilliseconds);
        }
    }
}
