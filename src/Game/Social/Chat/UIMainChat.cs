using GameLib.Foundation;
using GameLib.Net;
using GameLib.Puzzle;
using R3;

namespace GameLib.Social;

/// <summary>The whole chat: the channel and the whispers, and what can be sent besides words.</summary>
public sealed class UIMainChat : UiPart
{
    private const int PublicTab = 0, PrivateTab = 1;

    private TabBar tabs = null!;
    private UIEmoticonMenu emoticonMenu = null!;
    private UIQuickMenu quickMsgMenu = null!;
    private ChatTalkerFinder talkerFinder = null!;
    private UIDisplayBoardRegist displayBoardRegist = null!;

    private UIPublicChat publicChat = null!;
    private UIPrivateChat privateChat = null!;

    /// <summary>A line that was begun for everybody, kept while the player writes to an opponent.</summary>
    private string draft = "";

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    private static NetChatClient Client => CommonModulesInstance.instance.netChatClient;

    public bool IsPublicChatOpened() => tabs.Selected == PublicTab;

    public bool IsPrivateChatOpened() => tabs.Selected == PrivateTab;

    public void MoveToPublicTab() => SetTab(PublicTab);

    public void MoveToPrivateTab() => SetTab(PrivateTab);

    /// <summary>Opens the room with somebody.</summary>
    public void MoveToPrivateTab(STargetTalkerInfo _talker)
    {
        Chat.rooms.SelectActiveRoom(Chat.rooms.AddRoom(_talker));
        SetTab(PrivateTab);
    }

    public void SetTab(int _tab)
    {
        tabs.Selected = _tab;
        publicChat.Shown(_tab == PublicTab);
        privateChat.Shown(_tab == PrivateTab);
        CloseMenus();
    }

    /// <summary>Names the channel, with its number once the player is in one.</summary>
    public void RefreshTitle() => tabs.Rename(PublicTab, Chat.chatType switch
    {
        EChatChannelType.General => LanguageDataTable.GetSystemLanguage("CHAT_CHANNEL_GENERAL").With($"{Client.curChannel.Value:#}").TrimEnd(),
        EChatChannelType.Duel => LanguageDataTable.GetSystemLanguage("CHAT_CHANNEL_TITLE_DUEL"),
        EChatChannelType.BattleRoyal => LanguageDataTable.GetSystemLanguage("CHAT_CHANNEL_TITLE_BR"),
        _ => LanguageDataTable.GetSystemLanguage("CHAT_CHANNEL_TITLE_ROOM_NO"),
    });

    /// <summary>
    /// Called when the player's lines will go to others than before. A line begun for everybody waits until they are back, and one begun
    /// for an opponent is dropped.
    /// </summary>
    public void ChangeListeners(EChatChannelType former, EChatChannelType next)
    {
        var begun = publicChat.Entry.Exchange(next == EChatChannelType.General ? draft : "");
        if (former == EChatChannelType.General) draft = begun;
    }

    public void OpenFinder() => Toggle(talkerFinder);

    /// <summary>Sends a picture to whoever the player talks to.</summary>
    public void Send(ushort _emoticon)
    {
        if (IsPublicChatOpened()) Chat.SendPublicMsg(_emoticon);
        else privateChat.SendPrivateMsg(_emoticon);
    }

    /// <inheritdoc cref="Send(ushort)"/>
    public void Send(string _msg)
    {
        if (IsPublicChatOpened()) Chat.SendPublicMsg(_msg);
        else privateChat.SendPrivateMsg(_msg);
    }

    protected override void Build()
    {
        const float toolSize = 64;
        var background = this.AddButton().Fill().OnTap(Close, ESOUND_EFFECT.button_choice);
        (background.IsSpringy, background.Surprise) = (false, UiInput.LongSurprise);
        background.AddBlocker(0.5f);
        var panel = this.AddImage("panel_window").Named(nameof(UIMainChat)).Size(1100, 640);
        tabs = panel.AddTabs(SetTab).At(Anchor.TopLeft, 30, -20).Size(620, 60).Tab(" ", "globe").Tab("chat_whispers", "chat");
        tabs.LeadsBack = true;
        panel.AddCloseButton().OnTap(Close, ESOUND_EFFECT.button_Press);
        var room = new Margins(30, 88, 30 + toolSize + 16, 28);
        publicChat = panel.AddPart(new UIPublicChat(this)).Fill(room);
        privateChat = panel.AddPart(new UIPrivateChat(this)).Fill(room).Hidden();

        var tools = panel.AddColumn(12, Anchor.Bottom).Along(Edge.Right, toolSize, new Margins(0, 88, 30, 28));
        AddTool("board", "Board", () => Toggle(displayBoardRegist));
        AddTool("quest", "Phrases", () => Toggle(quickMsgMenu));
        AddTool("smile", "Emoticons", () => Toggle(emoticonMenu));

        quickMsgMenu = panel.AddPart(new UIQuickMenu { Chosen = Send }).At(Anchor.BottomRight, -118, 100).Hidden();
        emoticonMenu = panel.AddPart(new UIEmoticonMenu { Chosen = Send }).At(Anchor.BottomRight, -118, 28).Hidden();
        talkerFinder = this.AddPart(new ChatTalkerFinder(this)).Fill().Hidden();
        displayBoardRegist = this.AddPart(new UIDisplayBoardRegist()).Fill().Hidden();
        Chat.rooms.Changed += ShowNews;
        ShowNews();
        Client.curChannel.Subscribe(_ => RefreshTitle()).AddTo(this);

        void AddTool(string sign, string name, Action action) =>
            tools.AddIconButton(sign).Named(name).Size(toolSize, toolSize).OnTap(action, rest: GameButtons.RestAfterToggle);
    }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Close);

    protected override void OnHide()
    {
        EscapeManager.RemoveEscape(Object.Id);
        CloseMenus();
    }

    protected override void OnDestroy() => Chat.rooms.Changed -= ShowNews;

    private void Close() => Object.IsShown = false;

    /// <summary>Marks the tab of the whispers while some are unread. On their own page, each room has its mark instead.</summary>
    private void ShowNews() => tabs.SetNews(PrivateTab, Chat.rooms.HasNews && !Chat.rooms.IsLookedAt);

    /// <summary>Opens or closes one of the menus and panels, of which only one can be open.</summary>
    private void Toggle(UiPart part)
    {
        var opens = !part.Object.IsShown;
        CloseMenus();
        part.Shown(opens);
    }

    private void CloseMenus()
    {
        foreach (var part in (ReadOnlySpan<UiPart>)[quickMsgMenu, emoticonMenu, talkerFinder, displayBoardRegist]) part?.Hidden();
    }
}
