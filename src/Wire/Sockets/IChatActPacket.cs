namespace GameLib.Wire;

/// <summary>A packet of any of the servers.</summary>
public interface IChatActPacket : IWireArray
{
    /// <summary>The kind of packet: see <see cref="TcpMsgID"/>.</summary>
    sbyte MsgId { get; }
}
