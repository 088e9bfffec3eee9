namespace GameLib.Wire;

/// <summary>Enters a battle royal, paid with a heart (1), a video advert (2) or not at all (0).</summary>
public sealed record SndBattleRoyalEntry(byte BattleType, byte Heart, long BattleNo) : ChatActPacket(TcpMsgID.SND_BATTLEROYAL_ENTRY);
