namespace GameLib.Social;

/// <summary>The whispers between the player and one other.</summary>
public sealed class WhisperRoom(STargetTalkerInfo talker)
{
    public STargetTalkerInfo Talker => talker;

    public ChatMsgContainer Lines { get; } = new(CHATCONST.PRIVATE_MSG_MAX_CNT);

    /// <summary>What the player had begun to write when another room was opened.</summary>
    public string Draft { get; internal set; } = "";

    /// <summary>Whether something was said that the player hasn't looked at.</summary>
    public bool HasNews { get; internal set; }
}
