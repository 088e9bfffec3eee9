using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Player;

namespace GameLib.PlayScreen;

/// <summary>The bar along the top, for as long as a window interrupts a play: what the player has, and help for who hasn't understood something.</summary>
internal static class PlayBar
{
    /// <summary>How far from the middle of the screen a window keeps clear of it.</summary>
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
