using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The vendor of the plaza, who has one blueprint a day for each player.</summary>
internal static class Vendor
{
    private const string Name = "vendor";
    private const int None = 0;

    private sealed record Goods(DateOnly Day, int Blueprint, bool Sold, int Refreshes);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.VendorProductInfo.Req, FNetProtocol.VendorProductInfo.Ack>(Show)
        .On<FNetProtocol.BuyVendorProduct.Req, FNetProtocol.BuyVendorProduct.Ack>(Buy);

    /// <summary>Until when the vendor stays: midnight, or 0 for players who have every blueprint.</summary>
    public static long Until(Call call) => Today(call) is { Blueprint: not None } || Useful(call).Count > 0 ? call.EndOfDay() : 0;

    /// <summary>The vendor's price in rubies, which is never higher than the clothes shop's.</summary>
    public static int PriceOf(Call call, int blueprint)
    {
        var cloth = blueprint - ItemNumber.BlueprintOffset;
        var sale = Math.Max(call.Rules.Economy.VendorSale, ClothSales.SaleOf(call.Rules, call.Season(), cloth));
        return ClothPrice.Of(call.Rules.Parts.GetValueOrDefault(cloth).price_ruby, EPresentType.BLUE_PRINT, sale);
    }

    private static FNetProtocol.VendorProductInfo.Ack Show(Call call, FNetProtocol.VendorProductInfo.Req request)
    {
        var goods = request.refresh == 1 ? Shown(call) : Read(call);
        if (request.refresh == 1)
        {
            call.Pay(EPresentType.DEN, CostOfRefresh(call, goods));
            goods = Draw(call, goods.Refreshes + 1, goods.Blueprint);
        }
        return new()
        {
            until = Until(call),
            bpId = goods.Blueprint,
            aToken = PriceOf(call, goods.Blueprint),
            sold = goods.Sold ? 1 : 0,
            refreshCost = CostOfRefresh(call, goods),
        };
    }

    private static FNetProtocol.BuyVendorProduct.Ack Buy(Call call, FNetProtocol.BuyVendorProduct.Req request)
    {
        var goods = Shown(call);
        Refusal.Unless(goods is { Sold: false, Blueprint: not None } && !call.IsPastUse(goods.Blueprint));
        call.Pay(EPresentType.RUBY, PriceOf(call, goods.Blueprint));
        call.SetNote(Name, goods with { Sold = true });
        return new() { obtains = call.Give(new SObtain(EPresentType.BLUE_PRINT, goods.Blueprint)) };
    }

    /// <summary>The price of other goods; 0 when there are none to show.</summary>
    private static int CostOfRefresh(Call call, Goods goods) => Useful(call).Exists(id => id != goods.Blueprint) ? call.Rules.Economy.VendorRefresh * (1 + goods.Refreshes) : 0;

    /// <summary>Today's goods, if the player has seen them. Yesterday's can't be bought any more.</summary>
    private static Goods Shown(Call call)
    {
        var goods = Today(call);
        Refusal.Unless(goods != null, ApiError.TooLate);
        return goods!;
    }

    private static Goods Read(Call call) => Today(call) ?? Draw(call, 0, None);

    /// <summary>The goods that were shown today, unless an update has removed them.</summary>
    private static Goods? Today(Call call) =>
        call.GetNote<Goods>(Name) is { } goods && call.IsStill(goods.Day) && (goods.Blueprint == None || call.Rules.HasBlueprint(goods.Blueprint)) ? goods : null;

    /// <summary>Draws a blueprint other than the last one shown, if there is any.</summary>
    private static Goods Draw(Call call, int refreshes, int last)
    {
        var products = Useful(call);
        if (products.Count > 1) products.Remove(last);
        var goods = new Goods(call.Today(), products.Count == 0 ? None : products[call.World.Luck.Next(products.Count)], Sold: false, refreshes);
        call.SetNote(Name, goods);
        return goods;
    }

    /// <summary>The blueprints that the vendor carries and the player could still sew.</summary>
    private static List<int> Useful(Call call)
    {
        var (sex, owned) = (call.Sex(), call.Belongings().ToHashSet());
        return [.. call.Rules.Rows<VendorRow>("vendor.tableVendorProduct")
            .Where(row => row.gender == sex && !owned.Contains(row.id) && !owned.Contains(row.id - ItemNumber.BlueprintOffset)).Select(static row => row.id)];
    }
}
