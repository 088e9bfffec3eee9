namespace GameLib.Wire;

/// <summary>An attack in a duel.</summary>
public sealed record AckPvpGamePlayerAttack(
    long Fr, long To, byte Match, byte Skill, uint Score, ushort Box) : ChatActPacket(TcpMsgID.ACK_PVP_GAME_PLAYER_ATTACK)
{
    /// <summary>Whether the attack has blocks. Without them it only tells the score.</summary>
    public bool HasBlocks() => Match > 0 || Skill > 0;
}
