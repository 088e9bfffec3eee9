using GameLib.Wire;

namespace GameLib.Net;

/// <summary>How connections to the real-time servers are made.</summary>
internal sealed class SockLines
{
    /// <summary>Connects to a port of a host that sends packets of the given kinds.</summary>
    public Func<string, int, PacketIndex, ISockLine> Open { get; set; } = static (host, port, packets) => new SockConnection(host, port, packets);
}
