using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>Sends nonsense of all kinds to the socket servers, with a session and without, over many connections.</summary>
public static class HostileRun
{
    private const int FramesOfAConnection = 100, ConnectionsAtOnce = 16, LongestBody = 60, HighestId = 90;

    public static async Task Run(string[] addresses, string token, int frames, int seed) =>
        await Parallel.ForEachAsync(
            Enumerable.Range(0, frames / FramesOfAConnection),
            new ParallelOptions { MaxDegreeOfParallelism = ConnectionsAtOnce },
            async (i, stop) => await Pester(addresses[i % addresses.Length], token, new Random(seed + i), stop));

    private static async Task Pester(string address, string token, Random luck, CancellationToken stop)
    {
        using var client = new TcpClient();
        await client.ConnectAsync(IPEndPoint.Parse(address), stop);
        var bytes = new List<byte>();
        if (luck.Next(4) > 0) bytes.AddRange(SocketFrame.Of(new ReqSession(token)));
        for (var i = 0; i < FramesOfAConnection; i++) bytes.AddRange(Nonsense(luck));
        try
        {
            await client.GetStream().WriteAsync(bytes.ToArray(), stop);
            client.Client.Shutdown(SocketShutdown.Send);
            await client.GetStream().CopyToAsync(Stream.Null, stop);
        }
        catch (Exception e) when (e is IOException or SocketException or InvalidOperationException)
        {
            // The server has hung up.
        }
    }

    private static byte[] Nonsense(Random luck)
    {
        switch (luck.Next(100))
        {
            case 0:
                var noise = new byte[luck.Next(1, LongestBody)];
                luck.NextBytes(noise);
                return noise;
            case 1:
                var body = new byte[luck.Next(LongestBody)];
                luck.NextBytes(body);
                return SocketFrame.Around(body);
            case 2:
                return SocketFrame.Of(new SendChat(new string('가', luck.Next(20_000)), 0));
            default:
                // A well-formed array that some packet might have: numbers of all sizes behind an id.
                List<byte> array = [(byte)(0x90 + luck.Next(1, 8)), (byte)luck.Next(HighestId)];
                while (array.Count < 1 + (array[0] & 0xF)) array.Add((byte)(luck.Next(3) == 0 ? luck.Next(0xE0, 0x100) : luck.Next(0x80)));
                return SocketFrame.Around([.. array]);
        }
    }
}
