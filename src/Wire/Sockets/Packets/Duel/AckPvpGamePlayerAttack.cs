namespace GameLib.Wire;

/// <summary>An attack in a duel.</summary>
public sealed record AckPvpGamePlayerAttack(
    long Fr, long To, byte Match, byte Skill, uint Score, ushort Box) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_PLAYER_ATTACK);
