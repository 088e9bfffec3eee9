using System.Net;
using System.Net.Sockets;

namespace GameLib.Tests;

/// <summary>Ports for servers that are started again, which must have the same ones then.</summary>
public static class FreePorts
{
    /// <summary>A server takes the three after its own, too.</summary>
    private const int Each = 4;

    /// <summary>Systems give those of this range to nobody while a server is down.</summary>
    private const int First = 20_000, Count = 10_000;

    /// <summary>Nor does a run give them twice. Others that run beside it begin elsewhere.</summary>
    private static int last = Environment.ProcessId % (Count / Each) * Each;

    /// <summary>The first of four that nobody uses.</summary>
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
