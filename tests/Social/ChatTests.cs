using System.Numerics;

namespace GameLib.Tests;

public sealed class ChatTests : GameFixture
{
    private readonly SocketServer server = new();

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    private static SceneObject Window => Chat.mainChatWindow.Object;

    private static NetChatClient Client => CommonModulesInstance.instance.netChatClient;

    private static SPlayerSession Session => ANetManager.Instance.playerSession;

    private static string Said => string.Join('|', Chat.msgContainer.Lines.Select(static line => line.msg));

    /// <summary>Messages over a real connection need real time.</summary>
    public ChatTests() => World.IsPatient = false;

    public override void Dispose()
    {
        server.Dispose();
        base.Dispose();
    }

    [Fact]
    public void WhoSpeaksTooFastHasToWait()
    {
        var blocker = new ChatBlocker();
        var reported = new List<float>();
        blocker.OnChatBlocked += reported.Add;
        // How many seconds pass before each message, and whether it may be sent.
        foreach (var (after, isSaid) in ((float, bool)[])[(0, true), (1, true), (1, true), (4.1f, true), (0.5f, false), (4.5f, false), (10.4f, false), (0.2f, true), (0, true), (0, true), (0, false)])
        {
            World.Run(after);
            Assert.Equal(isSaid, blocker.TrySendChat());
        }
        Assert.Equal([15, 11, 1, 15], reported);
    }

    [Fact]
    public void WhatIsHeldBackCanStillBeSaid()
    {
        var entry = new SceneObject("Canvas").Add(new Canvas()).AddPart(new ChatEntry(static _ => CommonModulesInstance.instance.chatBlocker.TrySendChat())).Object;
        var field = entry.GetBelow<TextField>()!;
        foreach (var isSaid in (bool[])[true, true, true, false])
        {
            World.Run(0.5f);
            field.Text = "안녕!";
            entry.Find("Send")!.Get<Button>()!.Click();
            Assert.Equal(isSaid ? "" : "안녕!", field.Text);
        }
    }

    /// <summary>That holds even while the chat is still connecting. But if the player is typing in another field, that field keeps the keys.</summary>
    [Fact]
    public void WhoOpensTheChatCanWriteAtOnce()
    {
        var canvas = new SceneObject("Canvas").Add(new Canvas());
        var entry = canvas.AddPart(new ChatEntry(static _ => { })).Size(600, ChatEntry.Height);
        var (field, other) = (entry.Object.GetBelow<TextField>()!, canvas.AddTextField("").At(0, 200).Size(200, 60));
        Ask(false);
        Assert.False(field.IsFocused);
        other.Focus();
        Ask(true);
        Assert.True(other.IsFocused);
        other.Unfocus();
        Ask(true);
        Assert.True(field.IsFocused);

        void Ask(bool isOpen)
        {
            Frame();
            entry.SetOpen(isOpen, "CHAT_PLACEHOLDER_TEXT_A");
        }
    }

    /// <summary>The send button, a picture and a phrase take the keys away from the text field, which has to get them back.</summary>
    [Fact]
    public void WhoHasSentSomethingWritesOn()
    {
        Open();
        Chat.OpenMainChatWindow();
        AssertWrites("a");
        Tap(Window.Find("Send")!.Get<Button>()!);
        AssertWrites("b");
        Tap(Window.Find("Emoticons")!.Get<Button>()!);
        Tap(Seen<UIEmoticonItem>()[0]);
        AssertWrites("bc");
        Tap(Window.Find("Phrases")!.Get<Button>()!);
        Tap(Seen<UIChatPreset>()[0]);
        AssertWrites("bcd");
        // That also holds for a menu that is closed without sending anything.
        foreach (var menu in (string[])["Phrases", "Board"])
        {
            Tap(Window.Find(menu)!.Get<Button>()!);
            PressEscape(20);
        }
        AssertWrites("bcde");
        Tap(Seen<TabBar>()[0].Object.GetBelow<Button>()!);
        AssertWrites("bcdef");
        Tap(Window.Find("Phrases")!.Get<Button>()!);
        Tap(Seen<UIChatPreset>()[0].Object.Find("Edit")!.Get<Button>()!);
        PressEscape(20);
        AssertWrites("bcdefg");
        Tap(Seen<ChatLinesView>()[0]);
        AssertWrites("bcdefgh");
        // A text that was begun for everybody must not be sent to an opponent.
        World.Input.Composition = "안";
        Chat.Open(EChatChannelType.Duel);
        Assert.Equal(("", ""), (Seen<ChatEntry>()[0].Object.GetBelow<TextField>()!.Text, World.Input.Composition));
        Chat.Open(EChatChannelType.General);
        AssertWrites("bcdefgh안i");

        void AssertWrites(string text)
        {
            World.Run(0.1f);
            World.Input.ReportText(text[^1]);
            Frame();
            Assert.Equal(text, Seen<ChatEntry>()[0].Object.GetBelow<TextField>()!.Text);
        }
    }

    /// <summary>A press on a whisper in the strip opens the chat with its writer. On the page used last, everybody might read the answer.</summary>
    [Fact]
    public void WhoPressesAWhisperAnswersItsWriter()
    {
        Chat.mainChatPreview.Open(EChatChannelType.General);
        Hear(SChatMsgInfo.MsgType.Private_Other, 2);
        Hear(SChatMsgInfo.MsgType.Private_Other, 3);
        AssertOpens(3, waiting: 2);
        // A message that has only just arrived can't be the one that the player meant to press.
        Hear(SChatMsgInfo.MsgType.Private_Other, 2);
        Hear(SChatMsgInfo.MsgType.Channel_User, 4, 0.1f);
        Hear(SChatMsgInfo.MsgType.Private_Other, 3, 0.1f);
        AssertOpens(2, waiting: 3);
        Chat.mainChatWindow.MoveToPublicTab();
        Hear(SChatMsgInfo.MsgType.Channel_User, 4);
        AssertOpens(null, waiting: 3);
        // In a duel, the chat opens for the opponent. Otherwise a friend would read what the opponent was meant to.
        Chat.mainChatWindow.MoveToPrivateTab();
        Chat.Open(EChatChannelType.Duel);
        Hear(SChatMsgInfo.MsgType.Channel_User, 4);
        AssertOpens(null, waiting: 3);

        void Hear(SChatMsgInfo.MsgType type, long writer, float seconds = 1)
        {
            Chat.PushMsgInQueue(new(type, writer, "b", 1, "?", 0));
            World.Run(seconds);
        }

        static void AssertOpens(long? talker, long waiting)
        {
            Chat.mainChatPreview.Object.GetBelow<Button>()!.Click();
            Assert.Equal(talker, Chat.mainChatWindow.IsPrivateChatOpened() ? Chat.rooms.Active?.Talker.sn : null);
            Assert.Equal([waiting], Chat.rooms.All.Where(static room => room.HasNews).Select(static room => room.Talker.sn));
            Chat.CloseMainChatWindow();
        }
    }

    [Fact]
    public void ASecondPressOnANameClosesItsButtonsAgain()
    {
        Open();
        Chat.OpenMainChatWindow();
        Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Channel_User, 4, "b", 1, "?", 0));
        World.Run(1);
        var line = Seen<UIMainChatItem>()[0];
        foreach (var isOpen in (ReadOnlySpan<bool>)[true, false, true])
        {
            line.Object.Find("settings")!.Get<Button>()!.Click();
            World.Run(1);
            Assert.Equal(isOpen, line.Object.Find("chat")!.IsShown);
        }
    }

    [Fact]
    public void AHalfWrittenWhisperStaysWithItsRoom()
    {
        Open();
        Chat.OpenMainChatWindow();
        foreach (var talker in (long[])[2, 3]) Chat.mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(talker, "b", 1));
        World.Run(0.1f);
        var field = Seen<ChatEntry>()[0].Object.GetBelow<TextField>()!;
        World.Input.ReportText('안');
        World.Input.Composition = "녕";
        foreach (var (room, text) in (ReadOnlySpan<(int, string)>)[(0, ""), (1, "안녕")])
        {
            Tap(Seen<UIRoomItem>()[room]);
            Assert.Equal((text, true), (field.Text, field.IsFocused));
        }
    }

    /// <summary>Other phrases lie beside the field in which one is changed. A click on them ends the change, and must not send them to everybody.</summary>
    [Fact]
    public void ARewrittenPhraseIsKeptUnlessTheBackKeyEndsIt()
    {
        List<string> said = [];
        var menu = new SceneObject("Canvas").Add(new Canvas()).AddPart(new UIQuickMenu { Chosen = said.Add });
        var phrases = menu.Object.AllBelow<UIChatPreset>();
        var field = menu.Object.GetBelow<TextField>()!;
        var last = phrases[3].Phrase;
        Rewrite(0, "하나");
        Tap(phrases[5]);
        Rewrite(1, "둘");
        World.Input.ReportKey(Key.Enter, true);
        Frame();
        // Pressing the pencil of another phrase ends this change and begins the next.
        Rewrite(2, "셋");
        Rewrite(3, "넷");
        EscapeManager.instance.EscapePop();
        Assert.Equal(["하나", "둘", "셋", last], phrases.Take(4).Select(static phrase => phrase.Phrase));
        Assert.Equal((false, 0), (menu.Object.IsShown, said.Count));

        void Rewrite(int phrase, string text)
        {
            Tap(phrases[phrase].Object.Find("Edit")!.Get<Button>()!);
            Assert.Equal(phrases[phrase].Phrase, field.Text);
            field.Text = text;
        }
    }

    /// <summary>While the server is asked, the mouse is blocked, but Enter isn't. Pressing it again must not pay twice.</summary>
    [Fact]
    public void ATextForTheBoardIsPaidOnce()
    {
        var answer = new TaskCompletionSource();
        var board = CommonUIInstance.instance.chatPresenter.displayBoardManager;
        var fake = new FakeServer().On((FNetProtocol.PostDisplayText.Req request) =>
        {
            board.AddDisplayText(new SDisplayTextInfo("별", request.text, request.color));
            return new FNetProtocol.PostDisplayText.Ack();
        });
        fake.Late = (FReq.PathOf(typeof(FNetProtocol.PostDisplayText.Req)), answer.Task);
        var popup = CommonUIInstance.instance.popup;
        var panel = new SceneObject("Canvas").Add(new Canvas()).AddPart(new UIDisplayBoardRegist());
        panel.SelectPaletteColor(2);
        panel.TryRegistText("안녕");
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the question");
        popup.btnDoubleUseDenOk.Click();
        World.Run(1);
        panel.TryRegistText("안녕");
        Assert.False(popup.Object.IsShown);
        answer.SetResult();
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "word of it");
        Assert.Equal(LanguageDataTable.GetSystemLanguage("DPBOARD_REGIST_SUCCESS"), popup.text);
        Assert.Equal(2, Assert.Single(board.lastTexts).textColorIdx);
        // However often the panel is shown, the text stands there once.
        for (var looks = 0; looks < 2; looks++) panel.Hidden().Shown(true);
        World.Run(0.1f);
        Assert.Single(panel.Object.AllBelow<UIDisplayTextItem>(), static line => line.Object.IsVisible);
    }

    [Fact]
    public void AnOutageIsToldOnceAndAnotherPlayerStartsAfresh()
    {
        Open();
        server.Say(new PacketBase(TcpMsgID.ACK_WELCOME), new AckSession(0), new AckEnterCh(0, 4, null), new AckEnterCh(-1, 4, null), new AckEnterCh(-3, 4, null));
        Until(static () => Chat.msgContainer.Lines.Count == 4, "what the server said");
        Chat.Reset();
        Assert.Equal((SockClient.State.Disconnected, ""), (Client.state.CurrentValue, Said));
        World.Run(20);
        Assert.Equal(SockClient.State.Disconnected, Client.state.CurrentValue);

        (Session.chatTargetIP, Session.chatTargetPort) = ("127.0.0.1", 1);
        World.Run(60);
        Until(static () => Said.Length > 0, "word of the outage");
        World.Run(60);
        Assert.Equal(LanguageDataTable.GetSystemLanguage("CHAT_SYS_NTC_TRY_TO_CONN"), Said);
    }

    [Fact]
    public void TwoGamesOfOnePlayerDontFightOverTheChat()
    {
        Open();
        server.Say(new PacketBase(TcpMsgID.RECV_KILLSIGN));
        Until(static () => CommonUIInstance.instance.popup.Object.IsShown, "the message");
        Client.StopClient();
        World.Run(30);
        Assert.Equal(SockClient.State.Disconnected, Client.state.CurrentValue);
        // Whoever signs in here again is welcome.
        Client.Receive(new AckSession(0));
        Assert.False(Client.isEvicted);
    }

    [Theory]
    [InlineData("<b>{0}</b> %s", "<b>{0}</b> %s")]
    [InlineData("a\nb\u0007c\u202ed\te", "a bcd e")]
    [InlineData("\u3164👩‍🎤 ❤️\u200B", "👩‍🎤 ❤️")]
    public void WhatPlayersWriteStaysOnItsLine(string written, string shown) => Assert.Equal(shown, written.AsOneLine());

    /// <summary>Each new line pushes out the first one of a full page.</summary>
    [Fact]
    public void WhoHasScrolledBackReadsOnInPeace()
    {
        var page = new ChatMsgContainer(20);
        var view = new SceneObject("Canvas").Add(new Canvas()).AddPart(new ChatLinesView(static () => new UIMainChatItem())).Size(600, 400);
        view.Page = page;
        for (var i = 0; i < 20; i++) Say($"{i}");
        World.Input.ReportWheel(1);
        view.Object.GetBelow<ScrollView>()!.Position = 0.5f;
        Frame();
        var height = HeightOf("10");
        for (var i = 0; i < 3; i++) Say("!");
        Assert.Equal(height, HeightOf("10"), 0.01f);

        void Say(string text)
        {
            page.PushMsgInQueue(new SChatMsgInfo(SChatMsgInfo.MsgType.Channel_User, 2, "a", 1, text, 0));
            Frame();
            Frame();
        }

        float HeightOf(string text) => view.Object.AllBelow<Label>().Find(label => label.Text == text)!.Object.Position.Y;
    }

    [Fact]
    public void WhispersHaveARoomEach()
    {
        var mark = new SceneObject("Canvas").Add(new Canvas()).AddPart(new ChatLine()).Object.Find("badge_dot")!;
        Assert.False(mark.IsShown);
        for (var i = 0; i < 26; i++) Whisper(2, $"{i}");
        Whisper(3, "?");
        Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Me, 3, "c", 1, "!", 0));
        var rooms = Chat.rooms;
        Assert.Equal((2L, 25, "1", true), (rooms.Active!.Talker.sn, rooms.Active.Lines.Lines.Count, rooms.Active.Lines.Lines.First().msg, rooms.HasNews));
        Assert.Equal([(3L, "?"), (SockClient.myUID, "!")], rooms.All[1].Lines.Lines.Select(static line => (line.uid, line.msg)));
        Chat.mainChatPreview.Open(EChatChannelType.General);
        Assert.True(Chat.mainChatPreview.Object.Find("badge_dot")!.IsVisible);
        // Whispers count as read once the conversation with their writer is shown, not when the window opens on another page.
        Chat.OpenMainChatWindow();
        Assert.Equal((true, true, true), (rooms.All[0].HasNews, rooms.All[1].HasNews, mark.IsShown));
        Chat.mainChatWindow.MoveToPrivateTab();
        Assert.Equal((false, true, true), (rooms.All[0].HasNews, rooms.All[1].HasNews, mark.IsShown));
        rooms.SelectActiveRoom(rooms.All[1]);
        Assert.False(rooms.HasNews || mark.IsShown);
        // What the player has said is no news, though the server's answer comes after the window was closed.
        Chat.CloseMainChatWindow();
        Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Me, 3, "c", 1, "!", 0));
        Assert.False(mark.IsShown);
        // The next player has none of them.
        Chat.Reset();
        Assert.Empty(rooms.All);

        static void Whisper(long from, string text) => Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Other, from, "b", 1, text, 0));
    }

    /// <summary>If the other player has left, the server's answer contains no name.</summary>
    [Fact]
    public void WhatNobodyHeardCanStillBeRead()
    {
        Chat.mainChatPreview.Open(EChatChannelType.General);
        Chat.OpenMainChatWindow();
        Chat.mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(2, "b", 1));
        Client.Receive(new AckWhisp(-2, 2, "", 0, "안녕", 0));
        Assert.Equal(["안녕", LanguageDataTable.GetSystemLanguage("CHAT_ERROR_TALKER_OFFLINE")], Assert.Single(Chat.rooms.All).Lines.Lines.Select(static line => line.msg));
        Assert.Equal("b", Chat.msgContainer.Lines.First().nickname);
    }

    /// <summary>Whoever has chosen somebody isn't told to look for one.</summary>
    [Fact]
    public void AFirstWhisperHasItsRoom()
    {
        Chat.OpenMainChatWindow();
        Chat.mainChatWindow.MoveToPrivateTab();
        Assert.Equal((true, false), (IsSaid("chat_no_whispers"), IsSaid("chat_quiet")));
        Chat.mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(2, "b", 1));
        Assert.Equal((false, true), (IsSaid("chat_no_whispers"), IsSaid("chat_quiet")));
        Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Me, 2, "b", 1, "!", 0));
        Assert.Equal((false, false), (IsSaid("chat_no_whispers"), IsSaid("chat_quiet")));

        static bool IsSaid(string text) =>
            Chat.mainChatWindow.Object.AllBelow<Label>().Exists(label => label.Object.IsVisible && label.Text == LanguageDataTable.GetUILanguage(text));
    }

    [Fact]
    public void TheLastFourPicturesAreKept()
    {
        foreach (var id in (ushort[])[5, 9, 5, 12, 3, 8]) RecentEmoticons.Add(id);
        Assert.Equal([9, 12, 3, 8], RecentEmoticons.Load());
        World.Single<LocalStore>().Set("Lastest_Used_Emoticon", "7;x;;3;");
        Assert.Equal([7, 3], RecentEmoticons.Load());

        // Places that are still empty are hidden, so that they can't be sent.
        var menu = new SceneObject("Canvas").Add(new Canvas()).AddPart(new UIEmoticonMenu { Chosen = static _ => { } });
        Assert.Equal([true, true, false, false], menu.Object.AllBelow<UIEmoticonItem>().Take(RecentEmoticons.Most).Select(static item => item.Object.IsShown));
    }

    [Fact]
    public void TheBoardShowsOneTextAtATime()
    {
        Chat.Object.IsShown = true;
        for (var i = 0; i < 31; i++) Chat.displayBoardManager.AddDisplayText(new SDisplayTextInfo("a", $"{i}", 99));
        var banner = Chat.displayBoardPopup;
        foreach (var text in (string[])["a: 0", "a: 1"])
        {
            World.Run(9);
            Assert.Equal(text, banner.text);
            World.Run(0.9f);
        }
        Assert.Equal(("1", 30), (Chat.displayBoardManager.lastTexts.Peek().text, Chat.displayBoardManager.lastTexts.Count));
    }

    /// <summary>Its conditions and its button lie where the board's texts appear.</summary>
    [Fact]
    public void TheBoardKeepsAwayFromTheLicensePage()
    {
        GameScenes.Define(World.Scenes);
        Chat.displayBoardPopup.ShowPopup(true);
        World.Scenes.Open("LicenseCenter");
        World.Run(0.5f);
        Assert.False(Chat.displayBoardPopup.Object.IsShown);
        World.Scenes.Active.GetBelow<MainLicenseCenter>()!.UpgradeChallange();
        Assert.True(Chat.displayBoardPopup.Object.IsShown);
    }

    /// <summary>The parts of a kind in the chat's window that can be seen.</summary>
    private static List<T> Seen<T>() where T : Component => Window.AllBelow<T>().FindAll(static part => part.Object.IsVisible);

    private void Tap(UiPart part)
    {
        // What has just opened takes no press yet.
        World.Run(0.6f);
        var camera = part.Object.GetAbove<Canvas>()!.Camera;
        new Hand(World, () => Frame()).Tap(camera.ToScreen(Vector3.Transform(new Vector3(part.Box.Area.Center, 0), part.Object.ToWorld)));
    }

    private void Open()
    {
        PlayerInfo.Instance.playerSN = 7;
        _ = ServerAddress.TryParse(server.Address, out var address);
        (Session.chatTargetIP, Session.chatTargetPort) = (address.Host, address.Port);
        Chat.mainChatPreview.Open(EChatChannelType.General);
        Until(static () => Client.isConnected, "a connection");
    }
}
