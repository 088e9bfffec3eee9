/*
 * Sells event tickets in two sizes. A tap on a card goes straight to Buy, which sends the request
 * through Purchase and hands it OnExit to close the window.
 */
using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Shops;

/// <summary>Sells tickets for the event town, without asking for confirmation.</summary>
public sealed class UIMainEventTicketBuy : TopUpWindow
{
    private const int EVENT_TICKET_A_BUY_COUNT = 1, EVENT_TICKET_B_BUY_COUNT = 3;

    private readonly List<OfferCard> offers = [];

    public void OnEnter() => Show();

    protected override void Build()
    {
        var row = AddFrame("topup_ticket", 600, 350).Content.AddRow(30, Anchor.Center).Fill(new Margins(0, 18, 0, 0));
        foreach (var count in (ReadOnlySpan<int>)[EVENT_TICKET_A_BUY_COUNT, EVENT_TICKET_B_BUY_COUNT])
        {
            var tickets = count;
            // The count also serves as the heap, so three tickets show three pictures.
            var offer = row.AddPart(new OfferCard(EPresentType.EVENT_TICKET, tickets, tickets));
            // Takes the cost at the moment of the tap, as prices can be renewed while the window
            // is open.
            offer.Button.OnTap(() => Buy(offer.Cost, tickets));
            offers.Add(offer);
        }
    }

    protected override void Refresh()
    {
        foreach (var offer in offers) offer.Refresh();
    }

    /// <summary>
    /// The tickets handed over are built from the requested count; any code but 0 reports null.
    /// </summary>
    private void Buy(SObtain cost, int count) => Purchase.Run(
        done => ANetManager.BuyEventTicket(count, cost.giftValue, (code, _) => done(code == 0 ? [new SObtain(EPresentType.EVENT_TICKET, count)] : null)),
        cost, OnExit);
}
