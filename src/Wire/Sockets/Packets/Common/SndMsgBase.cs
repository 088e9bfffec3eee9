namespace GameLib.Wire;

/// <summary>A request that consists of its number alone.</summary>
public sealed record SndMsgBase(sbyte MsgId) : ChatActPacket(MsgId);
