using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Shows received rewards. They are booked already, however the window closes.</summary>
public static class RewardShow
{
    private static UIMainObtain Window => CommonUIInstance.instance.obtainWindow;

    /// <param name="receipt">Without anything received the callback runs at once.</param>
    /// <param name="then">Runs when the player has seen it.</param>
    public static void Show(Receipt receipt, Action? then = null) => Window.Show(receipt.Received, then);

    /// <summary>Shows what the player has bought.</summary>
    /// <param name="receipt">The goods that are there at once, which may be only a part of the purchase.</param>
    /// <param name="then">Runs when the player has seen them.</param>
    /// <param name="name">The name under which they were sold, if there is one.</param>
    public static void ShowBought(Receipt receipt, Action? then = null, string name = "") =>
        Window.Show(receipt.Received, then, name.Length > 0 ? LanguageDataTable.GetUILanguage("shop_bought_what").With(name) : LanguageDataTable.GetUILanguage("shop_bought"));

    /// <summary>Shows the contents of a first clear's box, with what every clear brings. If there are both, each card says which it is.</summary>
    public static void ShowCleared(List<SObtain> first, List<SObtain> always, Action then) =>
        Window.Show(first, then, always.Count == 0 ? LanguageDataTable.GetUILanguage("reward_first_clear") : "", always);

    /// <summary>Celebrates what follows from rewards that the player has just seen, wherever that was.</summary>
    public static void Follow(List<SObtain> won)
    {
        if (won.Exists(static gain => gain.Kind == EPresentType.EXP)) PlayerLevelManager.LevelUpCheck(null);
        if (won.Exists(static gain => gain.Kind == EPresentType.PARTS)) PlayerInfo.Instance.collection.IsCollectionComplete();
        CommonUIInstance.instance.fashionPoint.Set(won.Sum(static gain => gain.Kind == EPresentType.FASHION_POINT ? gain.giftValue : 0));
    }
}
