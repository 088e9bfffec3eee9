namespace GameLib.Wire;

/// <summary>A request that only its number tells apart.</summary>
public sealed record SndMsgBase(sbyte MsgId) : ChatActPacket(MsgId);
