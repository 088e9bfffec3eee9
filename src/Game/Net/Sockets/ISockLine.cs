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

    /// <summary>Sends a frame. Frames leave in the order of the calls. The callback gets whether this one has left, and may run on any thread.</summary>
    void Send(byte[] frame, Action<bool>? done);

    /// <summary>Closes the connection. Frames that were sent before still leave.</summary>
    void HangUp();
}
