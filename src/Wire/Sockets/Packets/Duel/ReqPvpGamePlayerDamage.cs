namespace GameLib.Wire;

/// <summary>The player's obstacles.</summary>
public sealed record ReqPvpGamePlayerDamage(ushort Box) : ChatActPacket(TcpMsgID.REQ_PVP_GAME_PLAYER_DAMAGE);
