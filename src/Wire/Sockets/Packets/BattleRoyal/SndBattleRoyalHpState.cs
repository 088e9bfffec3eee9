namespace GameLib.Wire;

/// <summary>The player's lives and obstacles, and who attacked last.</summary>
public sealed record SndBattleRoyalHpState(byte Life, byte Box, long Attacker) : ChatActPacket(TcpMsgID.SND_BATTLEROYAL_HP_STATE)
{
    /// <summary>The lives that a whole board has.</summary>
    public const byte AllLives = 4;
}
