/*
 * Opens the main menu and feeds the chat with messages that look as if they came from a server.
 * Say and the private messages go into the queue of the presenter, which hands them on in its own
 * time, so steps that depend on them wait for the lines or rooms to appear. The steps share one
 * chat window and the stack of open windows, so each relies on what the one before has left open.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>The chat over the main menu: the strip, the whole window with its menus, whispers, and the board for all.</summary>
public sealed class ChatScene : TestScene
{
    /// <summary>
    /// Two hundred letters without a space, so a line can't be broken between words.
    /// </summary>
    private static readonly string endless = new('ㅋ', 200);

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    private static SceneObject Window => Chat.mainChatWindow.Object;

    public override void Build()
    {
        var player = PlayerInfo.Instance;
        (player.playerSN, ANetManager.Instance.playerSession.chatTargetIP) = (7, "127.0.0.1");
        player.avatar.Setup(new SAvatarInfo { nick = "별빛댄서", sex = "f", exp = 2400, grade = 3 });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        _ = CommonUIInstance.instance;
        var scenes = World.Current.Scenes;
        GameScenes.Define(scenes);
        scenes.Open("02.Main");
        ContentInfo.Instance.inApp.isPamphletView = false;
        Step("the strip", static () => { }, static () => CanvasMain.instance!.Object.GetBelow<ChatLine>()!.Object.IsVisible);
        Step("nobody has spoken", static () => Chat.OpenMainChatWindow());
        Step("nor whispered", static () => Chat.mainChatWindow.MoveToPrivateTab());
        Step("yet", static () => Chat.mainChatWindow.MoveToPublicTab());
        Step("somebody speaks", static () => Say(2, "춤추는고양이", 2, "안녕하세요! 오늘 보스 보신 분?"));
        // Six messages from here and the one of the step before make the seven lines that are
        // waited for.
        Step("and others", static () =>
        {
            EscapeManager.instance.EscapePop();
            // Name and text hold markup, placeholders, a line break, a mark that turns the writing
            // direction and a control character, to see what the chat makes of them.
            Say(3, "<b>{0}</b>", 1, "<color=#FF0000>%s {0}</color>\n\u202eabc\u0007");
            Say(7, "별빛댄서", 3, "광장에 있어요. 벌써 세 번 도전했는데 아직 전설이 못 됐어요!");
            // An empty text with a picture number makes a message that is only a picture.
            Say(4, "아주아주긴이름을가진댄서", 12, "", 3);
            Say(7, "별빛댄서", 3, "", 12);
            Say(5, "끝없이", 5, endless);
            // Has picture characters made of several code points, with a skin tone, a joiner and a
            // flag, which must not be cut apart.
            Say(4, "갂갂앆", 2, "축하해요 🎉👩🏽‍🎤🇰🇷 앆!");
            Chat.Say("CHAT_SYS_NTC_CHAT_BLOCKED", 12f);
        }, static () => Chat.channelLines.Lines.Count >= 7);
        Step("the window", static () => Chat.OpenMainChatWindow());
        Step("pictures", static () => Press("Emoticons"));
        Step("phrases", static () => Press("Phrases"));
        Step("the board is empty", static () => Press("Board"));
        // The room with player 2 is open, so its messages count as read, while the one from player
        // 4 is news. The pattern wants exactly these two rooms in this order.
        Step("whispers", static () =>
        {
            Chat.mainChatWindow.MoveToPrivateTab(new STargetTalkerInfo(2, "춤추는고양이", 2));
            Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Other, 2, "춤추는고양이", 2, "혹시 친구 할래요?", 0));
            Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Me, 2, "춤추는고양이", 2, "좋아요!", 0));
            Chat.PushMsgInQueue(new(SChatMsgInfo.MsgType.Private_Other, 4, "아주아주긴이름을가진댄서", 12, "저기요", 0));
        }, static () => Chat.rooms.All is [{ HasNews: false }, { HasNews: true }]);
        Step("finding somebody", static () => Press("Find"));
        // Two windows are taken away, the search and the chat below it, and then the menu changes,
        // so the text is seen over another screen.
        Step("a text on the board", static () =>
        {
            EscapeManager.instance.EscapePop();
            EscapeManager.instance.EscapePop();
            foreach (var text in (ReadOnlySpan<string>)["생일 축하해 달이야! 오늘 밤 무대에서 만나자. 늦으면 안 돼, 모두 기다리고 있어!", "안녕"])
                Chat.displayBoardManager.AddDisplayText(new SDisplayTextInfo("별빛댄서", text, (byte)(text.Length % 8)));
            CanvasMain.instance!.SetUIActive(EMAIN_UI_TYPE.GAME_START);
        });
        // The syllable occurs only in the first of the two texts, so this waits for that one and
        // not for the short greeting.
        Step("stays a while", static () => { }, static () => Chat.displayBoardPopup.text.Contains('달'));
        Step("is remembered", static () =>
        {
            Chat.OpenMainChatWindow();
            Press("Board");
        });
    }

    private static void Press(string name) => Window.Find(name)!.Get<Button>()!.Click();

    /// <summary>
    /// A message with number 7 is the player's own, as Build sets playerSN to 7. Without a picture
    /// number it is a plain text.
    /// </summary>
    private static void Say(long sn, string nick, int grade, string text, ushort emoticon = 0) =>
        Chat.PushMsgInQueue(new SChatMsgInfo(SChatMsgInfo.MsgType.Channel_User, sn, nick, grade, text, emoticon));
}
