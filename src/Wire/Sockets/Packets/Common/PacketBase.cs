namespace GameLib.Wire;

/// <summary>A packet that consists of its number alone.</summary>
public sealed record PacketBase(sbyte MsgId) : ChatActPacket(MsgId);
