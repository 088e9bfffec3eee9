using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>Ports for servers that are started again, which must have the same ones then.</summary>
public static class FreePorts
{
    /// <summary>How many ports a server takes: its own and the three after it.</summary>
    private const int Each = 4;

    /// <summary>The range of ports to choose from. The system gives these to no other program, so they stay free while a server is down.</summary>
    private const int First = 20_000, Count = 10_000;

    /// <summary>
    /// The last port that was given out, counted from the first of the range. No port is given out twice in a run, and runs at the same
    /// time begin at different ones.
    /// </summary>
    private static int last = Environment.ProcessId % (Count / Each) * Each;

    /// <summary>The first of four ports in a row that nobody uses.</summary>
    public static int Find()
    {
        while (true)
        {
            var found = First + Interlocked.Add(ref last, Each) % Count;
            if (Enumerable.Range(found, Each).All(IsFree)) return found;
        }
    }

    private static bool IsFree(int port)
    {
        using var socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }
}
