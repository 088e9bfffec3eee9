using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Social;

/// <summary>The strip with the last lines of the chat at the edge of a screen. A tap opens the whole chat.</summary>
public sealed class UIPreviewChat : UiPart
{
    /// <summary>Two lines, whole.</summary>
    private const float Height = 66;

    private ChatLinesView lines = null!;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    /// <summary>Shows the strip.</summary>
    /// <param name="_chat_type">The channel whose lines are shown.</param>
    public void Open(EChatChannelType _chat_type)
    {
        Chat.Open(_chat_type);
        Object.IsShown = true;
        lines.Page = Chat.msgContainer;
    }

    public void Close()
    {
        Object.IsShown = false;
        Chat.CloseMainChatWindow();
    }

    public void Reset() => lines.Clear();

    protected override void Build()
    {
        var face = this.Size(430, Height).AddButton().Fill().OnTap(static () => Chat.OpenMainChatWindow());
        face.IsSpringy = false;
        face.AddWell().Fill().Opacity(0.75f);
        face.AddImage("icon_chat").Untouchable().At(Anchor.Left, 12, 0).Size(34, 34).Opacity(0.8f);
        lines = face.AddPart(new ChatLinesView(static () => new UIPreviewChatItem(), isAlwaysAtEnd: true)).Fill(new Margins(54, 6, 6, 6));
    }
}
