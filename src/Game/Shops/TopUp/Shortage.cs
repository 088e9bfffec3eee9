using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Shows players who lack something where to get more: offers for hearts and den, and places for everything.</summary>
public static class Shortage
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Tells players that they are out of hearts, wherever a play costs one.</summary>
    /// <param name="read">Called when the player has read it; by default more hearts are offered then.</param>
    /// <param name="isOptional">Whether the player can also choose to play without paying a heart.</param>
    public static void SayOutOfHearts(Action? read = null, bool isOptional = false)
    {
        var text = LanguageDataTable.GetSystemLanguage("SYS_POPUP_HEART_RUN_SHORT");
        if (isOptional) text += '\n' + LanguageDataTable.GetUILanguage("match_without_heart");
        Ui.popup.SetPopup<NextHeart>(text, read ?? Ui.heartBuyWindow.Show, static _ => { });
    }

    /// <summary>Shows where to get more of what is missing. Returns false if it can't: only the menu leads to other places.</summary>
    internal static bool ShowWays(SObtain missing)
    {
        if (CanvasMain.instance == null) return false;
        if (missing.Kind == EPresentType.DEN && Ui.denBuyWindow.IsAnyPayable) Ui.denBuyWindow.ShowMissing(missing);
        else if (missing.Kind is EPresentType.DEN or EPresentType.RUBY) Ui.itemObtainPath.SetMissing(missing);
        else return false;
        return true;
    }
}
