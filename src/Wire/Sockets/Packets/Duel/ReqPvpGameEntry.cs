namespace GameLib.Wire;

/// <summary>Enters a duel of a kind of <see cref="ENetRoomType"/>, paid with a heart or, with 2, a film.</summary>
public sealed record ReqPvpGameEntry(byte DuelType, byte Heart, long DuelNo) : ChatActPacket(TcpMsgID.REQ_PVP_GAME_ENTRY);
