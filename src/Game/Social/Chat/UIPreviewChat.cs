using System.Numerics;

namespace GameLib;

/// <summary>The strip with the last lines of the chat at the edge of a screen. A tap opens the whole chat.</summary>
public sealed class UIPreviewChat : UiPart
{
    private const float Height = 92;

    /// <summary>Where it was first shown.</summary>
    private Vector2? home;

    private ChatLinesView lines = null!;
    private ChatShortcuts shortcuts = null!;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    /// <summary>Shows the strip.</summary>
    /// <param name="_chat_type">Whose lines are heard.</param>
    /// <param name="_enable_shortcut">Whether phrases and pictures can be sent from it.</param>
    /// <param name="_lift">How far above its usual place.</param>
    public void Open(EChatChannelType _chat_type, bool _enable_shortcut, float _lift = 0)
    {
        Chat.Open(_chat_type);
        shortcuts.Shown(_enable_shortcut);
        home ??= Box.Offset;
        Box.Offset = home.Value + new Vector2(0, _lift);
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
        shortcuts = this.AddPart(new ChatShortcuts()).At(Anchor.Right, 146, 0);
    }
}
