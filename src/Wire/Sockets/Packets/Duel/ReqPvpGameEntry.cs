namespace GameLib.Wire;

/// <summary>Enters a duel of a kind of <see cref="ENetRoomType"/>, paid with a heart (1), a video advert (2) or not at all (0).</summary>
public sealed record ReqPvpGameEntry(byte DuelType, byte Heart, long DuelNo) : ChatActPacket(TcpMsgID.REQ_PVP_GAME_ENTRY);
