namespace GameLib.Wire;

/// <summary>The base of all packets. They are never changed once they are made.</summary>
public abstract record ChatActPacket(sbyte MsgId) : IChatActPacket;
