namespace GameLib;

/// <summary>A line of the chat as a list shows it. It is used again for another line.</summary>
public abstract class UIChatItem : UiPart
{
    public abstract void Setup(SChatMsgInfo _msg);
}
