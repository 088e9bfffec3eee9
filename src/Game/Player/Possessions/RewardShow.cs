using GameLib.Foundation;

namespace GameLib.Player;

/// <summary>Shows received rewards. They are booked already, however the window closes.</summary>
public static class RewardShow
{
    /// <param name="receipt">Without anything received the callback runs at once.</param>
    /// <param name="then">Runs when the player has seen it.</param>
    public static void Show(Receipt receipt, Action? then = null) => CommonUIInstance.instance.obtainWindow.Show(receipt.Received, then);

    /// <summary>The same for what the player has paid for.</summary>
    /// <param name="receipt">What is there at once, which may be only a part of it.</param>
    /// <param name="then">Runs when the player has seen it.</param>
    /// <param name="name">The name under which it was sold, if it has one.</param>
    public static void ShowBought(Receipt receipt, Action? then = null, string name = "") => CommonUIInstance.instance.obtainWindow.Show(receipt.Received, then, isBought: true, name);
}
