namespace GameLib.LocalServer;

/// <summary>Purchases with the game's own currencies. Prices are always the server's.</summary>
internal static class ShopRequests
{
    private const int heartsAtOnce = 5, mostClothes = 50;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.BuyParts.Req, FNetProtocol.BuyParts.Ack>(BuyClothes)
        .On<FNetProtocol.BuyHeart.Req, FNetProtocol.BuyHeart.Ack>((call, _) => Buy(call, Present.Heart, heartsAtOnce, new FNetProtocol.BuyHeart.Ack()))
        .On<FNetProtocol.BuyPuzzleItem.Req, FNetProtocol.BuyPuzzleItem.Ack>(BuyItem)
        .On<FNetProtocol.MonetaryExchange.Req, FNetProtocol.MonetaryExchange.Ack>(Exchange);

    private static FNetProtocol.BuyPuzzleItem.Ack BuyItem(Call call, FNetProtocol.BuyPuzzleItem.Req request)
    {
        Refusal.Unless((Present)request.gItem is Present.ToyHammer or Present.Yoyo or Present.Glove);
        return Buy(call, (Present)request.gItem, request.qty, new FNetProtocol.BuyPuzzleItem.Ack());
    }

    private static FNetProtocol.MonetaryExchange.Ack Exchange(Call call, FNetProtocol.MonetaryExchange.Req request)
    {
        Refusal.Unless((Present)request.id == Present.Den);
        return Buy(call, Present.Den, request.qty, new FNetProtocol.MonetaryExchange.Ack());
    }

    private static TAck Buy<TAck>(Call call, Present product, int quantity, TAck answer)
    {
        call.PayFor(product, quantity);
        call.Give(product, quantity);
        return answer;
    }

    private static FNetProtocol.BuyParts.Ack BuyClothes(Call call, FNetProtocol.BuyParts.Req request)
    {
        var (currency, term) = ((Present)request.currency, (Present)request.apparelType);
        Refusal.Unless(currency is Present.Ruby or Present.Voucher && term is Present.Part or Present.Blueprint or Present.Part7Days or Present.Part30Days);
        Refusal.Unless(request.clothIds.Count is > 0 and <= mostClothes && request.clothIds.Distinct().Count() == request.clothIds.Count);

        var price = 0;
        List<SObtain> bought = [];
        foreach (var id in request.clothIds)
        {
            var part = call.Rules.Parts.GetValueOrDefault(id);
            var basis = currency == Present.Ruby ? part.price_ruby : part.price_ticket;
            var item = term == Present.Blueprint ? id + Closet.BlueprintOffset : id;
            Refusal.Unless(part.dpType == 1 && basis > 0 && !call.Owns(item));
            Refusal.Unless(term != Present.Blueprint || call.Rules.HasBlueprint(item));
            price += PriceOf(basis, term);
            bought.Add(new SObtain(request.apparelType, item, 0));
        }
        call.Pay(currency, price);
        return new() { obtains = call.Give(bought) };
    }

    /// <summary>The price for a term, in single precision and rounded up, as the clients reckon it.</summary>
    private static int PriceOf(int basis, Present term) => term switch
    {
        Present.Part => (int)MathF.Ceiling(6f * basis),
        Present.Blueprint => (int)MathF.Ceiling(2.5f * basis),
        Present.Part30Days => (int)MathF.Ceiling(2f * basis),
        _ => basis,
    };
}
