/*
 * Leads the shared popup through its forms, then the window for leaving the game and the system
 * popup. The steps hang together: some leave a question open on purpose so that a later one can
 * see it come back, and ForceExit clears the popup where a fresh start is needed. The callbacks
 * write into answer, which the conditions read to tell what was chosen. The clock stands still
 * from the first step to the last, so all of it has to work without game time.
 */
namespace GameLib.Gallery.Scenes;

/// <summary>Every form of the message box, answered by finger and by key.</summary>
public sealed class MessagesScene : UiScene
{
    /// <summary>
    /// Used whole in the scrolling popup and cut to its first 230 characters in the plain one.
    /// </summary>
    private const string LongText = "앙코르를 찾아 주셔서 고마워요!\n\n1. 무대에 오를 때마다 하트가 하나씩 필요해요. 하트는 시간이 지나면 다시 채워지고, 친구가 보내 준 선물에서도 얻을 수 있어요.\n\n"
        + "2. 의상은 의상실에서 도안과 옷감으로 만들 수 있어요. 패션 레벨이 높을수록 제작 시간이 짧아져요.\n\n"
        + "3. 광장에서는 다른 댄서들과 이야기를 나누고 하트를 주고받을 수 있어요. 서로 존중하는 말을 써 주세요.\n\n"
        + "4. 랭킹은 날마다 자정에 정리되고, 보상은 우편함으로 보내 드려요.";

    protected override void Compose()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var player = PlayerInfo.Instance;
        player.vip = long.MaxValue;
        player.playerSN = 1;
        player.todayAttendance = 7;
        (player.avatar.avatarInfo_.exp, player.avatar.avatarInfo_.fp) = (2400, 100_000);
        var popup = CommonUIInstance.instance.popup;
        var answer = "";

        Step("a message while the game stands still", () =>
        {
            World.Current.Clock.Scale = 0;
            popup.SetPopup("무대 준비가 끝났어요!");
        }, () => popup.btnSingleOk.Object.IsVisible);
        Step("it is read", () => Click(popup.btnSingleOk), () => !popup.Object.IsShown);
        // The yes callback stores "yes" and shows it as a new message in one go, so the next step
        // can check both that it was called and that a popup may open another.
        Step("a question", () => popup.SetPopup("의상 제작을 취소할까요?\n사용한 재료는 모두 돌려받아요.", () => popup.SetPopup(answer = "yes"), popup.CloseWindow));
        Step("yes, and it goes on", () => Click(popup.btnDoubleOk), () => answer == "yes" && popup.text == "yes");
        Step("the buttons speak the player's language", () =>
        {
            // The language changes before the popup is filled, and ForceExit removes the message
            // "yes" that is still open. "Quit?" then stays unanswered, because the step with the
            // back key expects it again.
            CommonModulesInstance.instance.languageType = ELANGUAGE_TYPE.EN;
            popup.ForceExit();
            popup.SetPopup("Quit?", null, null);
        }, () => popup.btnDoubleCancel.Text == "Cancel");
        Step("a question with a price", () =>
        {
            CommonModulesInstance.instance.languageType = ELANGUAGE_TYPE.KR;
            popup.SetUseDenPopup("작업실을 하나 더 열까요?", null, null, "12,000");
        });
        // The price question was opened over "Quit?". The first press answers the upper one and
        // brings "Quit?" back, and the second press, in the next step, closes that as well.
        Step("no by the back key, and the question before is asked again", Back, () => popup.text == "Quit?");
        Step("no again", Back, () => !popup.Object.IsShown);
        const string invitation = "친구의 초대를 받을까요?", again = "상점을 다시 열까요?";
        Step("a message that leads to a question", () => popup.SetPopup("상점이 닫혔어요.", () => popup.SetPopup(again, popup.CloseWindow, popup.CloseWindow)));
        // No button is pressed here, yet the condition wants the question from the message's own
        // callback: the message gives way, its question comes first, and the invitation waits
        // until that one is cancelled.
        Step("gives way to another one", () => popup.SetPopup(invitation, popup.CloseWindow, popup.CloseWindow), () => popup.text == again);
        Step("which is asked afterwards", () => Click(popup.btnDoubleCancel), () => popup.text == invitation);
        Step("and closes", () => Click(popup.btnDoubleCancel), () => !popup.Object.IsShown);
        Step("a question of the tailor's", () => popup.SetPopupBenefit("이 의상을 만들까요?", null, null, true), () => popup.text.Length > 0);
        Step("a purchase", () => popup.SetPopupInAppBuy(EPresentType.HEART, 5, EPresentType.RUBY, 1_234, null, true));
        Step("the master token is won", () => popup.SetMasterTokenPopup(EMasterTokenState.Exist, null));
        Step("and lost", () => popup.SetMasterTokenPopup(EMasterTokenState.Extort, null));
        Step("a long text", () => popup.SetScrollPopup(LongText, () => answer = "read"));
        Step("the back key is an answer, too", Back, () => answer == "read");
        // LongText has to keep at least 230 characters, or the range throws.
        Step("a text that just fits", () => popup.SetPopup(LongText[..230]));
        Step("the own server is out of reach", () =>
        {
            // Clears the message of the step before, so that this one does not have to share the
            // popup with it.
            popup.ForceExit();
            popup.SetPopup(Text(OwnServer.Unreachable));
        });
        Step("another one is behind a proxy", () =>
        {
            popup.ForceExit();
            popup.SetPopup(Text("INTERNAL_NET_ERROR_MSG_RECONNECT").With(Text(ApiFault.Proxy)), null, null);
        });
        Step("away", popup.ForceExit);
        // The step before has closed every popup, so the key reaches the window for leaving the
        // game instead of answering a question.
        Step("with nothing open, the back key leaves the game", Back, () => EscapeManager.instance.Window.IsRewardShown);
        Step("or not", () => Click(EscapeManager.instance.Window.btnCancel), () => !EscapeManager.instance.Window.Object.IsShown);
        // The button's callback is what hides this popup, by calling Hidden itself.
        Step("the last word", () => CommonUIInstance.instance.systemPopup.Set(
            InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_SYS_BUNDLE_OPEN_FAIL"), () => CommonUIInstance.instance.systemPopup.Hidden()));
        Step("it stays until its button is pressed", () => Click(CommonUIInstance.instance.systemPopup.btnConfirm), () =>
        {
            // The clock starts again inside the condition, not in the action. The condition may be
            // asked more than once, and setting 1 again changes nothing.
            World.Current.Clock.Scale = 1;
            return !CommonUIInstance.instance.systemPopup.Object.IsShown;
        });
    }

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);

    private static void Back()
    {
        // Press and release are reported together, so the key is not still held down when the next
        // step presses it.
        World.Current.Input.ReportKey(Key.Escape, true);
        World.Current.Input.ReportKey(Key.Escape, false);
    }
}
