/*
 * Shows the short messages that lie over a scene: a notice window, and two bars for news. Nothing
 * is closed between the steps, so each message meets what the one before has left.
 */
namespace GameLib.Gallery.Scenes;

public sealed class NoticesScene : UiScene
{
    protected override void Compose()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var ui = CommonUIInstance.instance;
        Canvas.AddWindow("스타 광장", 900, 520);
        Step("a confirmation", () => ui.noticeWindow.Set(ENoticeType.Confirm, "우편함으로 보냈어요!"));
        // The window is set again while in use, and the first letter tells that the hint has
        // replaced the confirmation.
        Step("a hint takes its place", () => ui.noticeWindow.Set(ENoticeType.Hint, "튜토리얼 중에는 이용할 수 없어요."), () => ui.noticeWindow.text.StartsWith('튜'));
        Step("a long one", () => ui.noticeWindow.Set(ENoticeType.Confirm, "친구에게 선물을 보냈어요! 친구도 내일까지 선물을 보내면 두 사람 모두 특별한 상자를 받을 수 있어요."));
        Step("news that fit", () => ui.urgentNoticePopup.Post("잠시 후 서버 점검을 시작해요.", 2, false));
        // The text contains a line break although it goes to PostOneLine.
        Step("news that don't", () => ui.generalNoticePopup.PostOneLine("별빛 무대 이벤트가 시작되었어요!\n 오늘부터 일주일 동안 이벤트타운에서 특별 의상을 만나 보세요. 친구와 함께하면 보상이 두 배예요!", 1));
        Step("they slide on", () => { }, () => ui.generalNoticePopup.Object.IsVisible);
    }
}
