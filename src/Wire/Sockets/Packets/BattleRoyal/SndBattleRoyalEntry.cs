namespace GameLib.Wire;

/// <summary>Enters a battle royal, paid with a heart with 1, a film with 2.</summary>
public sealed record SndBattleRoyalEntry(byte BattleType, byte Heart, long BattleNo) : ChatActPacket(TcpMsgID.SND_BATTLEROYAL_ENTRY);
