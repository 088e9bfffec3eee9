namespace GameLib;

/// <summary>What all packets have. They are never changed once they are made.</summary>
public abstract record ChatActPacket(sbyte MsgId) : IChatActPacket;
