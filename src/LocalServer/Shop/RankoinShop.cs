using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The shop that takes the coins from the rankings. Its dances and blueprints change each week.</summary>
internal static class RankoinShop
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.RankoinShopList.Req, FNetProtocol.RankoinShopList.Ack>((call, _) => new() { products = Products(call) })
        .On<FNetProtocol.RankoinShopBuy.Req, FNetProtocol.RankoinShopBuy.Ack>(Buy);

    /// <summary>The version of the list, which changes whenever the list does.</summary>
    public static int Version(Call call) => call.Week().DayNumber;

    private static FNetProtocol.RankoinShopBuy.Ack Buy(Call call, FNetProtocol.RankoinShopBuy.Req request)
    {
        var product = Products(call).Find(product => product.rscProdNo == request.prodNo);
        BlackMarket.RefuseRenewed(request.toTs, product.toTs);
        Refusal.Unless(product.rscProdNo != 0 && !Draws.IsOwned(call, (EPresentType)product.oType, product.oValue));
        call.Pay(EPresentType.RANKOIN, product.price);
        return new() { obtains = call.Give(new SObtain(product.oType, product.oValue)) };
    }

    private static List<SRankoinShopProduct> Products(Call call)
    {
        var until = call.EndOfWeek();
        return [.. call.Rules.Rows<RankoinRow>("server.tableRankoinShop")
            .Select(row => new SRankoinShopProduct(row.number, until, row.price, row.type, row.value != 0 ? row.value : OfTheWeek(call, row)))];
    }

    /// <summary>The item of a grade that is sold this week. All have their turn before one comes again.</summary>
    private static int OfTheWeek(Call call, RankoinRow row)
    {
        var choices = Draws.Choices(call, (EPresentType)row.type, row.grade);
        new Random(row.grade).Shuffle(choices);
        return choices[Calendar.NumberOf(call.Week()) % choices.Length];
    }
}
