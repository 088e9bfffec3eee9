/*
 * Two icon buttons toggle a menu each, and what is chosen there goes straight to the public chat
 * through the presenter. A menu is built on the first tap of its button and kept for later ones,
 * and a tap hides the other menu first, so that the two don't overlap.
 */
using GameLib.Foundation;

namespace GameLib.Social;

/// <summary>Buttons that send phrases and emoticons without opening the chat, for use during a match.</summary>
public sealed class ChatShortcuts : UiPart
{
    /// <summary>
    /// Comes to 2 * 42 + 8 = 92. AddMenu shifts the menus left by this and one more gap, 100 in
    /// all.
    /// </summary>
    public const float Width = 2 * Side + Gap;

    private const float Side = 42, Gap = 8;

    private UIQuickMenu? quickMsgMenuShortcut;
    private UIEmoticonMenu? emoticonMenuShortcut;

    private static ChatPresenter Chat => CommonUIInstance.instance.chatPresenter;

    protected override void Build()
    {
        this.Size(Width, Side);
        this.AddIconButton("quest").Named("Phrases").At(Anchor.Left).Size(Side, Side).OnTap(() =>
        {
            emoticonMenuShortcut?.Hidden();
            quickMsgMenuShortcut ??= AddMenu(new UIQuickMenu { Chosen = static phrase => Chat.SendPublicMsg(phrase) });
            // AddMenu returns the menu hidden, so the first tap opens it by the same toggle.
            quickMsgMenuShortcut.Shown(!quickMsgMenuShortcut.Object.IsShown);
        }, rest: GameButtons.RestAfterToggle);
        this.AddIconButton("smile").Named("Emoticons").At(Anchor.Right).Size(Side, Side).OnTap(() =>
        {
            quickMsgMenuShortcut?.Hidden();
            emoticonMenuShortcut ??= AddMenu(new UIEmoticonMenu { Chosen = static emoticon => Chat.SendPublicMsg(emoticon) });
            emoticonMenuShortcut.Shown(!emoticonMenuShortcut.Object.IsShown);
        }, rest: GameButtons.RestAfterToggle);
    }

    protected override void OnHide()
    {
        quickMsgMenuShortcut?.Hidden();
        emoticonMenuShortcut?.Hidden();
    }

    /// <summary>Adds a menu that opens beside the board, not over it.</summary>
    private T AddMenu<T>(T menu) where T : UiPart => this.AddPart(menu).At(Anchor.TopRight, -Width - Gap, 0).Hidden();
}
