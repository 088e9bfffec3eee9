using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Leads whoever lacks something to more of it: for hearts and den there are offers, and for everything there are places.</summary>
public static class Shortage
{
    private static CommonUIInstance Ui => CommonUIInstance.instance;

    /// <summary>Shown wherever a play costs a heart.</summary>
    /// <param name="read">Runs when the player has read it; by default more hearts are offered then.</param>
    /// <param name="isOptional">Whether a tick decides that it does, so that the play can be had without one.</param>
    public static void SayOutOfHearts(Action? read = null, bool isOptional = false)
    {
        var text = LanguageDataTable.GetSystemLanguage("SYS_POPUP_HEART_RUN_SHORT");
        if (isOptional) text += '\n' + LanguageDataTable.GetUILanguage("match_without_heart");
        Ui.popup.SetPopup<NextHeart>(text, read ?? Ui.heartBuyWindow.Show, static _ => { });
    }

    /// <summary>Only the menu has ways to other places.</summary>
    internal static bool ShowWays(SObtain missing)
    {
        if (CanvasMain.instance == null) return false;
        if (missing.Kind == EPresentType.DEN && Ui.denBuyWindow.IsAnyPayable) Ui.denBuyWindow.ShowMissing(missing);
        else if (missing.Kind is EPresentType.DEN or EPresentType.RUBY) Ui.itemObtainPath.SetMissing(missing);
        else return false;
        return true;
    }
}
