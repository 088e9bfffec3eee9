namespace GameLib.Wire;

/// <summary>An attack: its blocks and kind, the attacker's lives and obstacles, and how strong it is.</summary>
public sealed record SndBattleRoyalAttack(byte Match, byte Skill, byte Life, byte Box, byte PowerLv) : ChatActPacket(TcpMsgID.SND_BATTLEROYAL_ATTACK)
{
    /// <summary>How often a player may use each skill.</summary>
    public const int UsesOfSkill = 2;
}
