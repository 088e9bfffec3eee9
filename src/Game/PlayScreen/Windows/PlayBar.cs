using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The bar along the top while a window interrupts a play. It shows what the player has, and a button for help.</summary>
internal static class PlayBar
{
    /// <summary>The vertical offset of a window from the middle of the screen, which keeps it clear of the bar.</summary>
    public const float Below = -62;

    public static void Show()
    {
        var bar = CommonUIInstance.instance.topMenu;
        bar.Show(PlayerInfo.Instance.puzzle.kind.Fee, _den_token: true, _help: true, _option: true, _is_inventory: false, EHelpTabType.ThreeMatch);
        bar.ShowHelpExplain(LanguageDataTable.GetSystemLanguage("SYS_POPUP_HELP_EXPLAIN"));
    }

    public static void Hide()
    {
        if (World.Current.Find<CommonUIInstance>() is { IsAlive: true } ui) ui.topMenu.Disable();
    }
}
