namespace GameLib.Wire;

/// <summary>Where a duel stands; its kind is 0 when there is none. A computer opponent has a negative number.</summary>
public sealed record AckPvpGameState(
    long DuelNo, byte DuelType, sbyte State, long ServerTs, long PlayUntil,
    Dictionary<long, bool>? Players, Dictionary<long, bool>? VipPlayers, byte Stage) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_STATE);
