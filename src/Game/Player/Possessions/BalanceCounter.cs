using GameLib.Foundation;
using GameLib.Wire;
using R3;

namespace GameLib.Player;

public static class BalanceCounter
{
    /// <summary>Shows the balance of a currency, for windows that cover the top bar.</summary>
    public static Counter AddBalance(this IUi parent, EPresentType currency)
    {
        var counter = parent.AddCounter(currency);
        Show();
        Possessions.Instance.Changes.Subscribe(_ => Show()).AddTo(counter);
        return counter;

        void Show() => counter.Value = PlayerInfo.Instance.monetary.BalanceOf(currency);
    }
}
