using GameLib.Wire;

namespace GameLib.Net;

/// <summary>One connection to a real-time server.</summary>
internal interface ISockLine
{
    /// <summary>Ends with true when there is a connection, and with false when there won't be one.</summary>
    Task<bool> Connecting { get; }

    /// <summary>Whether the server has hung up, and everything that it said has been taken.</summary>
    bool IsOver { get; }

    bool TryTake(out IChatActPacket packet);

    /// <summary>Frames leave in the order of the calls. The callback gets whether this one did, on any thread.</summary>
    void Send(byte[] frame, Action<bool>? done);

    /// <summary>What was sent before still leaves.</summary>
    void HangUp();
}
