using System.Net;
using System.Net.Sockets;
using BenchmarkDotNet.Attributes;

namespace GameLib.Benchmarks;

/// <summary>The cost of a frame in which packets of a battle have arrived. They are read in the background.</summary>
[MemoryDiagnoser, InvocationCount(1), IterationCount(100)]
public class PacketBenchmarks
{
    private readonly TcpListener server = new(IPAddress.Loopback, 0);
    private World world = null!;
    private Socket line = null!;
    private byte[] frames = [];
    private int lives;

    /// <summary>How many packets arrive in a frame. Fifty players who all attack at once cause fifty.</summary>
    [Params(0, 1, 50)]
    public int Packets { get; set; }

    [GlobalSetup]
    public void Connect()
    {
        world = new World();
        server.Start();
        var client = CommonModulesInstance.instance.netPvpClient;
        client.On<RcvBattleRoyalHpState>(state => lives += state.UnderAttacks!.Length);
        client.ConnectToServer(server.LocalEndpoint.ToString()!, null);
        line = server.AcceptSocket();
        while (!client.isConnected) Frame();
        var frame = SocketFrame.Of(new RcvBattleRoyalHpState([new SHpStateInfo(123_456, 3, 20, 654_321)]));
        frames = [.. Enumerable.Repeat(frame, Packets).SelectMany(static bytes => bytes)];
    }

    [IterationSetup]
    public void Send()
    {
        if (Packets > 0) line.Send(frames);
        Thread.Sleep(20);
    }

    [Benchmark]
    public void Frame()
    {
        world.Step(1 / 60f);
        world.EndFrame();
    }

    [GlobalCleanup]
    public void End()
    {
        if (Packets > 0 && lives == 0) throw new InvalidOperationException("No packet has arrived.");
        line.Dispose();
        server.Dispose();
        world.Dispose();
    }
}
