namespace GameLib.Wire;

/// <summary>A packet that only its number tells apart.</summary>
public sealed record PacketBase(sbyte MsgId) : ChatActPacket(MsgId);
