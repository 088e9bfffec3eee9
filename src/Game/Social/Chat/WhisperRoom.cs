namespace GameLib.Social;

/// <summary>The whispers between the player and one other.</summary>
public sealed class WhisperRoom(STargetTalkerInfo talker)
{
    public STargetTalkerInfo Talker => talker;

    public ChatMsgContainer Lines { get; } = new(CHATCONST.PRIVATE_MSG_MAX_CNT);

    /// <summary>Whether something was said that the player hasn't looked at.</summary>
    public bool HasNews { get; internal set; }
}
