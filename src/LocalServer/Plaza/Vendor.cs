using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The vendor of the plaza, who has one blueprint a day for each player.</summary>
internal static class Vendor
{
    private const string name = "vendor";

    private sealed record Goods(long Day, int Blueprint, bool Sold, int Refreshes);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.VendorProductInfo.Req, FNetProtocol.VendorProductInfo.Ack>(Show)
        .On<FNetProtocol.BuyVendorProduct.Req, FNetProtocol.BuyVendorProduct.Ack>(Buy);

    /// <summary>The vendor stays until midnight.</summary>
    public static long Until(Call call) => call.World.Clock.NextDayOf(call.Now);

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
            aToken = call.Rules.Economy.VendorPrice,
            sold = goods.Sold ? 1 : 0,
            refreshCost = CostOfRefresh(call, goods),
        };
    }

    private static FNetProtocol.BuyVendorProduct.Ack Buy(Call call, FNetProtocol.BuyVendorProduct.Req request)
    {
        var goods = Shown(call);
        Refusal.Unless(!goods.Sold && !call.Owns(goods.Blueprint));
        call.Pay(EPresentType.RUBY, call.Rules.Economy.VendorPrice);
        call.SetNote(name, goods with { Sold = true });
        return new() { obtains = call.Give(new SObtain(EPresentType.BLUE_PRINT, goods.Blueprint)) };
    }

    private static int CostOfRefresh(Call call, Goods goods) => call.Rules.Economy.VendorRefresh * (1 + goods.Refreshes);

    /// <summary>Today's goods, if the player has been shown them. A deal over yesterday's is off.</summary>
    private static Goods Shown(Call call)
    {
        var goods = Today(call);
        Refusal.Unless(goods != null);
        return goods!;
    }

    private static Goods Read(Call call) => Today(call) ?? Draw(call, 0, 0);

    private static Goods? Today(Call call) => call.Note<Goods>(name) is { } goods && goods.Day == call.World.Clock.DayOf(call.Now) ? goods : null;

    /// <summary>Takes something that is of use to the player and has not just been shown, as long as there is any.</summary>
    private static Goods Draw(Call call, int refreshes, int last)
    {
        var sex = call.Sex();
        var products = call.Rules.Rows<VendorRow>("vendor.tableVendorProduct").FindAll(row => row.gender == sex && row.id != last);
        var fresh = products.FindAll(row => !call.IsPastUse(row.id));
        if (fresh.Count > 0) products = fresh;
        var goods = new Goods(call.World.Clock.DayOf(call.Now), products[call.World.Luck.Next(products.Count)].id, Sold: false, refreshes);
        call.SetNote(name, goods);
        return goods;
    }
}
