namespace GameLib.Wire;

/// <summary>An attack: its blocks and kind, the attacker's score and obstacles.</summary>
public sealed record ReqPvpGamePlayerAttack(
    byte Target, byte Match, byte Skill, uint Score, ushort Box) : ChatActPacket(TcpMsgID.REQ_PVP_GAME_PLAYER_ATTACK)
{
    /// <summary>Whether the attack has blocks. Without them it only tells the score.</summary>
    public bool HasBlocks() => Match > 0 || Skill > 0;
}
