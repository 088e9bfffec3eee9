namespace GameLib.Social;

/// <summary>A line in a list of the chat. It is reused for other lines.</summary>
public abstract class UIChatItem : UiPart
{
    public abstract void Setup(SChatMsgInfo _msg);
}
