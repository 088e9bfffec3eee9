/*
 * Shows the lines of the open channel, with an entry below them to write to it and a control to
 * change the channel. Build wires it all: the lines come from Chat.channelLines, written text goes
 * to Chat.SendPublicMsg, and each line gets this object so that it can call OpenOptions, Whisper
 * or Follow. One line at a time may have its options open, and curActiveOtherChatItem remembers
 * which. Update keeps the entry in step with the connection.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Social;

/// <summary>The open channel, or that of the match that the player is in.</summary>
public sealed class UIPublicChat(UIMainChat main) : UiPart, IUpdated
{
    private Button chChannelButton = null!;
    private TextField channelIPF = null!;
    private UIMainChatItem? curActiveOtherChatItem;

    public ChatEntry Entry { get; private set; } = null!;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    /// <summary>
    /// The connection is checked first, so a player in a duel who is offline gets the B text and
    /// not the duel one.
    /// </summary>
    private static string Hint => !Chat.publicClient.isConnected ? "CHAT_PLACEHOLDER_TEXT_B" : Chat.chatType == EChatChannelType.Duel ? "CHAT_PLACEHOLDER_TEXT_DUEL" : "CHAT_PLACEHOLDER_TEXT_A";

    public void Update() => Entry.SetOpen(Chat.publicClient.isConnected, Hint);

    internal void OpenOptions(UIMainChatItem line)
    {
        // Read before CloseOptions, which would clear it if this line is the open one. With A
        // open, a call for B closes A and opens B; a second call for B only closes it.
        var wasOpen = line.HasOptions;
        CloseOptions();
        if (wasOpen) return;
        curActiveOtherChatItem = line;
        line.ShowOptions(true);
    }

    internal void Whisper(SChatMsgInfo line)
    {
        CloseOptions();
        main.MoveToPrivateTab(new STargetTalkerInfo(line.uid, line.nickname, line.grade));
    }

    internal void Follow(SChatMsgInfo line)
    {
        CloseOptions();
        NetHelper.AskToBeFriends([line.uid], "CHAT_FOLLOWFRIEND_REQUEST_SUCCESS");
    }

    protected override void Build()
    {
        var area = this.AddButton().Fill(new Margins(0, 0, 0, ChatEntry.Height + 12)).OnClick(CloseOptions);
        area.IsSpringy = false;
        area.AddWell().Fill()
            .AddPart(new ChatLinesView(() => new UIMainChatItem(this)) { Silence = static place => place.AddNothingHere("chat", "chat_quiet") })
            .Fill(12).Page = Chat.channelLines;

        Entry = this.AddPart(new ChatEntry(Chat.SendPublicMsg)).Along(Edge.Bottom, ChatEntry.Height, new Margins(92, 0, 0, 0));
        chChannelButton = this.AddIconButton("globe").Named("Channel").At(Anchor.BottomLeft, 8, 0).Size(64, 64).OnTap(ChooseChannel);
        channelIPF = this.AddTextField("1~100").Named("Channel number").At(Anchor.BottomLeft, 0, 2).Size(88, 60).Hidden().OnSubmit(EnterChannel).OnEnd(_ => ShowChannelButton());
        (channelIPF.Limit, channelIPF.Accepts) = (3, char.IsAsciiDigit);
    }

    protected override void OnHide() => CloseOptions();

    private void CloseOptions()
    {
        curActiveOtherChatItem?.ShowOptions(false);
        curActiveOtherChatItem = null;
    }

    private void ChooseChannel()
    {
        chChannelButton.Hidden();
        channelIPF.Shown(true).Focus();
    }

    /// <summary>
    /// The field lets three digits through, but a channel must fit a byte: "42" asks for 42, while
    /// "300" or an empty text fails to parse and asks for 0.
    /// </summary>
    private void EnterChannel(string number)
    {
        // The server decides which channels there are.
        CommonModulesInstance.instance.netChatClient.ReqChangeChannel(byte.TryParse(number, out var channel) ? channel : (byte)0);
        // The channel button isn't brought back here but by the field's OnEnd, which also covers
        // editing that ends without a submit.
        channelIPF.Unfocus();
    }

    private void ShowChannelButton()
    {
        channelIPF.Text = "";
        channelIPF.Hidden();
        chChannelButton.Shown(true);
    }
}
