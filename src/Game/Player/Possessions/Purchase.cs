using GameLib.Wire;

namespace GameLib.Player;

/// <summary>Every purchase goes through here: the server is asked, its answer is booked, and the player sees the goods.</summary>
public static class Purchase
{
    /// <param name="request">Asks the server; it calls back with what was bought, or with null when that was refused.</param>
    /// <param name="price">The price that the server takes.</param>
    /// <param name="then">Runs when the player has seen the goods.</param>
    /// <param name="refused">Runs when nothing was bought.</param>
    public static void Run(Action<Action<List<SObtain>?>> request, SObtain price, Action? then = null, Action? refused = null) => Pay(request, price, receipt =>
    {
        if (receipt != null) RewardShow.ShowBought(receipt, then);
        else refused?.Invoke();
    });

    /// <summary>Buys something without showing the reward window. The callback gets null when nothing was bought.</summary>
    public static void Pay(Action<Action<List<SObtain>?>> request, SObtain price, Action<Receipt?> then)
    {
        // If den or rubies are missing, the request is sent all the same: the server's refusal leads the player to where they are sold.
        if (price.Kind is not (EPresentType.DEN or EPresentType.RUBY) && !PlayerInfo.Instance.monetary.CanPay(price, () => then(null))) return;
        request(bought =>
        {
            var receipt = bought == null ? null : Receipt.Of(price, bought);
            if (receipt != null) Possessions.Instance.Book(receipt);
            then(receipt);
        });
    }
}
