/*
 * Turns the server's tables into one flat list of trades, which the price tests compare and chain
 * into circles. Of reads the shops itself and adds sewing, opening packs and playing. Rewards go
 * through Content, which replaces a pack by its average content from Drawn; Drawn in turn calls
 * Content for each row of a pool. Amounts are therefore averages and may be fractions.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>All that can be bought, sewn, taken apart, opened, exchanged or played for, as the server's rules say.</summary>
internal static class Trades
{
    /// <summary>
    /// These texts are keys as well as words for messages: PricesTests finds exchange rates by
    /// Standing and Coins, and tells one shop from another by comparing places.
    /// </summary>
    public const string Standing = "the price list", Coins = "the shop for rank coins"; private const string Market = "the black market";

    /// <summary>
    /// Inside this class the constant hides the server's type of the same name, so that one is
    /// written LocalServer.Vendor.
    /// </summary>
    private const string Vendor = "the plaza's vendor", Clothes = "the clothes shop", Packages = "the package shop";

    /// <summary>
    /// What a row with id 100 or 101 and a quantity of 10 is taken to give: at a price of 110, one
    /// piece costs 10, not 11.
    /// </summary>
    private const int ForTen = 11;

    /// <summary>Whether only chance brings this offer. Every card of the black market has a "SALE" badge.</summary>
    public static bool IsBargain(Trade trade) => trade.Place is Market or Vendor;

    /// <summary>
    /// The order matters: PricesTests takes the first fitting trade of a place as the exchange
    /// rate, so rows stay in table order. A garment makes up to four trades, for two currencies and
    /// for garment or blueprint. In a daily package, cond2 multiplies the reward but not the
    /// rubies, which are listed even when they are 0.
    /// </summary>
    public static List<Trade> Of(Call call) =>
    [
        .. from row in PriceList.Of(call)
           where Purse.Counted.Contains((EPresentType)row.id)
           select Trade.Sale(Standing, (EPresentType)row.currency, row.price, (new Good((EPresentType)row.id), row.qty == 10 && row.id is 100 or 101 ? ForTen : row.qty)),
        .. from part in call.Rules.Parts.Values
           where part is { dpType: 1, price_ruby: > 0 }
           from (EPresentType Currency, int Price) basis in new[] { (EPresentType.RUBY, part.price_ruby), (EPresentType.PARTS_EXCHANGE_VOUCHER, part.price_ticket) }
           from term in new[] { EPresentType.PARTS, EPresentType.BLUE_PRINT }
           let id = term == EPresentType.PARTS ? part.partsID : part.partsID + ItemNumber.BlueprintOffset
           where term == EPresentType.PARTS || call.Rules.HasBlueprint(id)
           select Trade.Sale(Clothes, basis.Currency, ClothPrice.Of(basis.Price, term, 0), (new Good(term, id), 1)),
        // Season passes are left out, since they are worth what their holder wins with them.
        .. from row in call.Rules.Rows<SInAppInfo>("inapp.tableInAppInfo")
           where row.cond1 != PackageKind.SeasonPass
           let times = row.cond1 == PackageKind.Daily ? row.cond2 : 1
           select Trade.Sale(Packages, (EPresentType)row.priceType, row.priceValue,
               [(new Good(EPresentType.RUBY), row.rubyReal + row.rubyBonus), .. Purse.Parse(row.immediatelyReward) is var reward ? Content(call, reward.Kind, reward.giftValue, 0, times) : []]),
        .. from row in call.Rules.Rows<RankoinRow>("server.tableRankoinShop") select Trade.Sale(Coins, EPresentType.RANKOIN, row.price, Content(call, (EPresentType)row.type, row.value, row.grade)),
        .. from row in call.Rules.Rows<MarketRow>("server.tableBlackMarket")
            select Trade.Sale(Market, (EPresentType)row.currency, row.price, Content(call, (EPresentType)row.type, row.value, row.grade)),
        .. from row in call.Rules.Rows<VendorRow>("vendor.tableVendorProduct")
            select Trade.Sale(Vendor, EPresentType.RUBY, LocalServer.Vendor.PriceOf(call, row.id), (new Good(EPresentType.BLUE_PRINT, row.id), 1)),
        .. Sewing(call), .. Opening(call), .. Playing(call),
    ];

    /// <summary>Sewing each garment and taking it apart again, with the greatest possible bonus. The blueprint is kept.</summary>
    private static IEnumerable<Trade> Sewing(Call call)
    {
        // A percentage: the largest bonus of any level plus all matching collection bonuses. A sum
        // of 100 would double the fabric.
        var best = call.Rules.Rows<SLevelFp>("playerlevel.tableLevelFp").Max(static row => row.addFabric)
            + call.Rules.Rows<SCollectionInfo>("collection.tableCollection")
                .Where(row => row.buffType == (int)ECollectionBenefitType.DisassemblyAddFabric && row.gender is "p" or "f").Sum(static row => row.buffValue);
        foreach (var row in call.Rules.Rows<SBlueprintInfo>("tailorshop.tableBlueprintInfo"))
        {
            var part = call.Rules.Parts[row.partsID];
            (Good, double)[] garment = [(new Good(EPresentType.PARTS, row.partsID), 1)];
            // The three colours are added up as red, just as Good.Of counts them: 3 red, 2 blue
            // and 1 green make 6.
            yield return new Trade("sewing",
                [
                    (new Good(EPresentType.FABRIC_RED), row.fabricRed + row.fabricBlue + row.fabricGreen),
                    (new Good(EPresentType.PARTS_REQUISITION), row.requisition), (new Good(EPresentType.DEN), Tailor.Balance(call, "den", part)),
                ],
                garment);
            // Closes the circle from fabric to garment and back. If sewing takes 100 fabrics and
            // this gives 40, the circle yields 0.4; above 1 the circle test fails.
            yield return new Trade("taking apart", garment, [(new Good(EPresentType.FABRIC_RED), Tailor.FabricOf(call, part) * (1 + best / 100))]);
        }
    }

    /// <summary>
    /// Pools whose names fit neither pack are skipped here, but Content can still reach them
    /// through a reward. Each event pool makes its own trade for one style pack.
    /// </summary>
    private static IEnumerable<Trade> Opening(Call call) =>
        from pool in call.Rules.Rows<DrawRow>("server.tableDraw").GroupBy(static row => row.pool)
        let pack = pool.Key == "support" ? EPresentType.SUPPORT_PACK : pool.Key == "style" || pool.Key.StartsWith("event", StringComparison.Ordinal) ? EPresentType.STYLE_PACK : EPresentType.NONE
        where pack != EPresentType.NONE
        let mileage = pack == EPresentType.SUPPORT_PACK ? call.Rules.Economy.SupportMileage : call.Rules.Economy.StyleMileage
        select new Trade("opening " + pool.Key, [(new Good(pack), 1)], [.. Drawn(call, pool.Key), (new Good(EPresentType.PACK_MILEAGE), mileage)]);

    /// <summary>Playing the stages of the event town, whose tickets can be bought.</summary>
    private static IEnumerable<Trade> Playing(Call call) =>
        from row in call.Rules.Rows<SEventStageInfo>("eventstage.tableEventStage")
        where row.provideType != 1
        select new Trade("the event town", [(new Good(EPresentType.EVENT_TICKET), 1)],
            [(new Good(EPresentType.DEN), call.Rules.Economy.ClearDen + call.Rules.Economy.ClearDenStar), .. Content(call, (EPresentType)row.rewardType, row.rewardValue, 0, row.rewardOdds / 100.0)]);

    /// <summary>
    /// What a reward contains, and how much of it on average. If it can be any thing of a grade, one stands for all, as their prices are
    /// the same.
    /// </summary>
    private static IEnumerable<(Good What, double Amount)> Content(Call call, EPresentType kind, int value, int grade, double times = 1)
    {
        // For a pack, value is the number of packs: 3 packs at times 0.5, each with 0.2 of a thing
        // on average, give 0.3. Content and Drawn call each other, so no pool may lead back to
        // itself, or this would never end.
        if (Draws.PoolOf(kind) is { } pool) return Drawn(call, pool).Select(good => (good.What, good.Amount * value * times));
        var good = Good.Of(kind, value != 0 ? value : Draws.Choices(call, kind, grade)[0]);
        // If the good kept its number, value was that number and not an amount. With times 0.1, a
        // value of 50 rubies counts as 5, but garment 50 as 0.1 garments.
        return [(good, good.Id != 0 ? times : value * times)];
    }

    private static IEnumerable<(Good What, double Amount)> Drawn(Call call, string pool)
    {
        var rows = call.Rules.Rows<DrawRow>("server.tableDraw").FindAll(row => row.pool == pool);
        // Held as a double so that the shares below aren't cut to whole numbers: a weight of 5 in
        // 200 gives 0.025.
        double all = rows.Sum(static row => row.weight);
        // Equal goods are added up, since the circle test keeps only the largest rate for each
        // pair. 100 rubies at a quarter and 20 at three quarters make 25 + 15 = 40; apart, only 25
        // would count.
        return
        [
            .. from row in rows
               let kind = LocalServer.PackSets.IsEventPack((EPresentType)row.type) ? EPresentType.PARTS : (EPresentType)row.type
               from content in Content(call, kind, row.value, row.grade, row.weight / all)
               group content.Amount by content.What into same
               select (same.Key, same.Sum()),
        ];
    }
}
