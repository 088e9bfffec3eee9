namespace GameLib;

/// <summary>The windows of the chat. Only the strip is there yet.</summary>
public sealed class ChatPresenter : UiPart
{
    public UIPreviewChat mainChatPreview { get; private set; } = null!;

    /// <summary>Lines that no page has shown yet.</summary>
    public Queue<SChatMsgInfo> messages { get; } = new();

    /// <summary>The page that is open.</summary>
    public EChatChannelType GetChannelType() => EChatChannelType.General;

    public void PushMsgInQueue(SChatMsgInfo _msg_info) => messages.Enqueue(_msg_info);

    /// <summary>Ends the chat, for another player to begin.</summary>
    public void Reset()
    {
        mainChatPreview.Close();
        CommonModulesInstance.instance.netChatClient.StopClient();
    }

    protected override void Build() => mainChatPreview = this.AddPart(new UIPreviewChat());
}
