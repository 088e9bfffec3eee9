namespace GameLib;

/// <summary>A packet of any of the servers.</summary>
public interface IChatActPacket : IWireArray
{
    /// <summary>What it is: see <see cref="TcpMsgID"/>.</summary>
    sbyte MsgId { get; }
}
