using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Social;

/// <summary>The strip with the last lines of the chat at the edge of a screen. A tap opens the whole chat.</summary>
public sealed class UIPreviewChat(WhisperRooms rooms) : UiPart
{
    /// <summary>The height of two whole lines.</summary>
    private const float Height = 66;

    private const float Width = 416, ShortWidth = 290, Margin = 18;

    /// <summary>For how many seconds a strip beside a result ignores clicks, as the player may still be skipping what came before.</summary>
    private const float Deaf = 2;

    private ChatLinesView lines = null!;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    /// <summary>Shows the strip.</summary>
    /// <param name="_chat_type">The channel whose lines are shown.</param>
    /// <param name="isAside">Whether dancers stand in its usual corner. Then the strip is narrower, and lies in the right corner.</param>
    /// <param name="height">How far above the window's lower edge the strip lies, for buttons beside it that stand higher than most.</param>
    public void Open(EChatChannelType _chat_type, bool isAside = false, float height = 16)
    {
        Chat.Open(_chat_type);
        this.At(isAside ? Anchor.BottomRight : Anchor.BottomLeft, isAside ? -Margin : Margin, height).Width(isAside ? ShortWidth : Width);
        Object.IsShown = true;
        this.Group().IsInteractable = !isAside;
        // The open chat would hide the result, and the back key would leave the result unseen.
        if (isAside) Chat.CloseMainChatWindow();
        if (isAside) Object.After(Deaf, () => this.Group().IsInteractable = true);
        lines.Page = Chat.msgContainer;
        // In another width the lines have other heights, so the newest must be scrolled into view again.
        lines.ShowNewest();
    }

    public void Close()
    {
        Object.IsShown = false;
        Chat.CloseMainChatWindow();
    }

    public void Reset() => lines.Clear();

    private static UiBox Invite(IUi place) => place.AddLabel("", UIPreviewChatItem.Lettering, Anchor.Left).Fill(new Margins(4, 0, 4, 0)).Say("chat_line_empty").Box;

    protected override void Build()
    {
        var face = this.Size(Width, Height).AddButton().Fill().OnTap(static () => Chat.OpenFromStrip());
        face.IsSpringy = false;
        face.AddWell().Fill().Opacity(0.75f);
        face.AddImage("icon_chat").Untouchable().At(Anchor.Left, 12, 0).Size(34, 34).Opacity(0.8f);
        // The margins cover any part of a third line above.
        lines = face.AddPart(new ChatLinesView(static () => new UIPreviewChatItem(), isAlwaysAtEnd: true) { Silence = Invite, Spacing = 0 }).Fill(new Margins(54, 12, 6, 6));
        face.AddPart(new WhisperDot(rooms)).At(Anchor.TopRight, 6, 6);
    }
}
