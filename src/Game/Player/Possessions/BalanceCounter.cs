using R3;

namespace GameLib;

public static class BalanceCounter
{
    /// <summary>Shows how much the player has of a currency, for windows where the bar with the money isn't there.</summary>
    public static Counter AddBalance(this IUi parent, EPresentType currency)
    {
        var counter = parent.AddCounter(currency);
        Show();
        Possessions.Instance.Changes.Subscribe(_ => Show()).AddTo(counter);
        return counter;

        void Show() => counter.Value = PlayerInfo.Instance.monetary.BalanceOf(currency);
    }
}
