namespace GameLib.Wire;

/// <summary>An attack in a duel.</summary>
public sealed record AckPvpGamePlayerAttack(
    long Fr, long To, byte Match, byte Skill, uint Score, ushort Box) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_PLAYER_ATTACK)
{
    /// <summary>Without blocks only the score is told.</summary>
    public bool HasBlocks() => Match > 0 || Skill > 0;
}
