/*
 * Sells den for rubies in fixed packs, one OfferCard each. ShowMissing remembers a target balance,
 * and Refresh puts what is still lacking into the title until the window is hidden. DenBuy asks
 * for confirmation, then runs the exchange through Purchase.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Exchanges rubies for den, in packs.</summary>
public sealed class UIMainDenBuy : TopUpWindow
{
    private static readonly int[] denValue_ = [3300, 16000, 36000, 82600, 240000, 496000];

    private readonly OfferCard[] offers = new OfferCard[denValue_.Length];

    /// <summary>How much den the player needs to pay for something; 0 if they just want more.</summary>
    private int wanted;

    public bool IsAnyPayable => offers.Any(static offer => PlayerInfo.Instance.monetary.Has(offer.Cost));

    /// <summary>Opens it for a player who can't pay something.</summary>
    public void ShowMissing(SObtain missing)
    {
        // Stored as a total, not a difference, so that it stays right as den comes in: with 500
        // den and 300 missing it is 800. It must precede Show, whose Refresh reads it.
        wanted = PlayerInfo.Instance.monetary.den + missing.giftValue;
        Show();
    }

    public void DenBuy(int _index)
    {
        var quantity = denValue_[_index];
        // Read once, so that the price confirmed is also the price sent.
        var cost = offers[_index].Cost;
        CommonUIInstance.instance.popup.SetPopupInAppBuy(EPresentType.DEN, quantity, cost.Kind, cost.giftValue, () =>
            Purchase.Run(
                done => ANetManager.MonetaryExchange((int)EPresentType.DEN, quantity, cost.giftValue, bought => done(bought.giftType == 0 ? null : [bought])),
                cost), true);
    }

    protected override void Build()
    {
        var grid = AddFrame("topup_den", 780, 600).Content.AddGrid(210, 214, 18).Size(666, 446).At(0, -8);
        for (var i = 0; i < offers.Length; i++)
        {
            // A copy for each pass; the lambda would otherwise see the loop's final i.
            var index = i;
            // The heap grows from 1 to 6, the most that OfferCard has layouts for.
            offers[i] = grid.AddPart(new OfferCard(EPresentType.DEN, denValue_[i], i + 1));
            offers[i].Button.OnTap(() => DenBuy(index));
        }
    }

    protected override void Refresh()
    {
        // Zero or less once the target is reached or if none was set, which brings back the normal
        // title.
        var missing = wanted - PlayerInfo.Instance.monetary.den;
        if (missing > 0) Frame.Title.Text = Balances.TextOf(new SObtain(EPresentType.DEN, missing));
        else Frame.Title.Say("topup_den");
        foreach (var offer in offers) offer.Refresh();
    }

    protected override void OnHide()
    {
        base.OnHide();
        wanted = 0;
    }
}
