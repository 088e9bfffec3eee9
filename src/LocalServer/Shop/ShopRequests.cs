/*
 * Answers the requests that buy clothes, hearts, puzzle items and DEN. A handler first refuses
 * what it doesn't sell, then charges, then gives. The price in a request is only the one that the
 * player agreed to. Single products go through Buy, which hands it to PayFor, while BuyClothes
 * adds up its own total and compares.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Purchases with the game's own currencies. Prices are always the server's.</summary>
internal static class ShopRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.BuyParts.Req, FNetProtocol.BuyParts.Ack>(BuyClothes)
        .On<FNetProtocol.BuyHeart.Req, FNetProtocol.BuyHeart.Ack>((call, request) => Buy(call, EPresentType.HEART, FNetProtocol.BuyHeart.Hearts, request.price, new FNetProtocol.BuyHeart.Ack()))
        .On<FNetProtocol.BuyPuzzleItem.Req, FNetProtocol.BuyPuzzleItem.Ack>(BuyItem)
        .On<FNetProtocol.MonetaryExchange.Req, FNetProtocol.MonetaryExchange.Ack>(Exchange);

    private static FNetProtocol.BuyPuzzleItem.Ack BuyItem(Call call, FNetProtocol.BuyPuzzleItem.Req request)
    {
        // The item type is a bare number from the client, so without this list Buy would be asked
        // for any kind of present.
        Refusal.Unless((EPresentType)request.gItem is EPresentType.TOY_HAMMER or EPresentType.YOYO or EPresentType.GLOVE);
        return Buy(call, (EPresentType)request.gItem, request.qty, request.price, new FNetProtocol.BuyPuzzleItem.Ack());
    }

    private static FNetProtocol.MonetaryExchange.Ack Exchange(Call call, FNetProtocol.MonetaryExchange.Req request)
    {
        Refusal.Unless((EPresentType)request.id == EPresentType.DEN);
        return Buy(call, EPresentType.DEN, request.qty, request.price, new FNetProtocol.MonetaryExchange.Ack());
    }

    /// <summary>
    /// Charges before it gives, and returns the answer it was passed unchanged, so handlers with
    /// different answer types can share it.
    /// </summary>
    private static TAck Buy<TAck>(Call call, EPresentType product, int quantity, int agreed, TAck answer)
    {
        call.PayFor(product, quantity, agreed);
        call.Give(product, quantity);
        return answer;
    }

    private static FNetProtocol.BuyParts.Ack BuyClothes(Call call, FNetProtocol.BuyParts.Req request)
    {
        var (currency, term) = ((EPresentType)request.currency, (EPresentType)request.apparelType);
        Refusal.Unless(currency is EPresentType.RUBY or EPresentType.PARTS_EXCHANGE_VOUCHER);
        Refusal.Unless(term is EPresentType.PARTS or EPresentType.BLUE_PRINT or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY);
        // Ownership is checked before anything is given, so an id sent twice would pass both times
        // and be charged twice.
        Refusal.Unless(request.clothIds.Count > 0 && request.clothIds.Distinct().Count() == request.clothIds.Count);

        var price = 0;
        List<SObtain> bought = [];
        foreach (var id in request.clothIds)
        {
            var part = call.Rules.Parts.GetValueOrDefault(id);
            var basis = currency == EPresentType.RUBY ? part.price_ruby : part.price_ticket;
            // A blueprint has its own number, so owning the garment doesn't prevent buying its
            // blueprint. Price and sale still go by the garment's id.
            var item = term == EPresentType.BLUE_PRINT ? id + ItemNumber.BlueprintOffset : id;
            // A basis of 0 means not sold for this currency, rather than free.
            Refusal.Unless(part.dpType == 1 && basis > 0 && !call.Owns(item));
            Refusal.Unless(term != EPresentType.BLUE_PRINT || call.Rules.HasBlueprint(item));
            price += ClothPrice.Of(basis, term, ClothSales.SaleOf(call.Rules, call.Season(), id));
            bought.Add(new SObtain(request.apparelType, item));
        }
        // Nothing has been taken or given yet, so a refusal here leaves the player as before.
        Refusal.Unless(request.price == price, ApiError.PriceChanged);
        call.Pay(currency, price);
        return new() { obtains = call.Give(bought) };
    }
}
