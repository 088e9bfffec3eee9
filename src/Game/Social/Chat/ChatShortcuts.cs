namespace GameLib;

/// <summary>Buttons that send phrases and emoticons without opening the chat, for use during a match.</summary>
public sealed class ChatShortcuts : UiPart
{
    private UIQuickMenu? quickMsgMenuShortcut;
    private UIEmoticonMenu? emoticonMenuShortcut;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    protected override void Build()
    {
        this.Size(136, 64);
        this.AddIconButton("edit").Named("Phrases").At(Anchor.Left).Size(64, 64).OnTap(() =>
        {
            emoticonMenuShortcut?.Hidden();
            quickMsgMenuShortcut ??= AddMenu(new UIQuickMenu { Chosen = static phrase => Chat.SendPublicMsg(phrase) });
            quickMsgMenuShortcut.Shown(!quickMsgMenuShortcut.Object.IsShown);
        });
        this.AddIconButton("smile").Named("Emoticons").At(Anchor.Right).Size(64, 64).OnTap(() =>
        {
            quickMsgMenuShortcut?.Hidden();
            emoticonMenuShortcut ??= AddMenu(new UIEmoticonMenu { Chosen = static emoticon => Chat.SendPublicMsg(emoticon) });
            emoticonMenuShortcut.Shown(!emoticonMenuShortcut.Object.IsShown);
        });
    }

    protected override void OnHide()
    {
        quickMsgMenuShortcut?.Hidden();
        emoticonMenuShortcut?.Hidden();
    }

    private T AddMenu<T>(T menu) where T : UiPart => this.AddPart(menu).At(Anchor.BottomLeft, 0, 76).Hidden();
}
