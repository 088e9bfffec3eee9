/*
 * Turns the player's money into packs, clothes, dances and grades by sending the requests a client
 * would send. Payments go into Book as well as to the server, because the test compares both after
 * each day. Shop runs its four steps in sequence and RaiseGrade stands apart from them. The steps
 * read balances or possessions from the server when they need them, since an earlier step may have
 * changed them.
 */
using GameLib.LocalServer;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

// How the player spends money: on packs, clothes, dances and the next grade.
internal sealed partial class NormalPlayer
{
    private const int SupportPack = 100, StylePack = 101, Coins = 7, Vouchers = 9, Mileage = 15, AtOnce = 10;

    /// <summary>How many garments and dances suit the player, but aren't owned yet.</summary>
    public async Task<(int Clothes, int Motions)> Wants()
    {
        var (clothes, motions) = (await wire.Ask(new GetParts.Req()), await wire.Ask(new GetMotion.Req("")));
        return (
            Rules.Parts.Values.Count(part => part is { dpType: 1, gender: not "m" } && !clothes.owns.Contains(part.partsID)),
            Rules.Rows<SAvatarMotion>("avatar_motion.tableAvatarMotion").Count(row => row is { dpType: 1, dGrade: > 0 } && !motions.owns.Contains(row.partsID)));
    }

    private async Task Shop()
    {
        await OpenPacks();
        await Sew();
        await SpendCoins();
        await SpendVouchers();
    }

    /// <summary>Opens packs for watched films first, then those for tickets, and then ten at once, as long as enough money is left.</summary>
    private async Task OpenPacks()
    {
        // These reserves must remain after a purchase of ten, so a price of 9000 den would need a
        // balance of 14000.
        const int denToKeep = 5000, rubiesToKeep = 100;
        var eventPack = (await wire.Ask(new EventPackSchedule.Req())).curr.FirstOrDefault().id;
        // An event pack id of 0 means that none is running, and its film is then skipped.
        foreach (var (film, pack) in ((int, int)[])[(1, eventPack), (2, SupportPack)])
        {
            if (pack != 0 && (await wire.Ask(new GetAdvState.Req())).adv.Exists(state => state.advNo == film && state.nextTs <= server.Clock.Seconds))
                await Open(pack);
        }
        // The pattern matches whatever the balance is, so only the return below ends the loop. The
        // balance is read again for each round because the last purchase changed it.
        while (await Balance() is var now)
        {
            // A ticket is booked under the code of its pack, at a price of 1.
            if (now.sp > 0) await Buy(SupportPack, SupportPack, 1);
            else if (now.fs > 0 && eventPack != 0) await Buy(eventPack, StylePack, 1);
            else if (now.d >= PriceOf(SupportPack, AtOnce) + denToKeep) await Buy(SupportPack, Den, PriceOf(SupportPack, AtOnce), AtOnce);
            else if (now.t >= PriceOf(StylePack, AtOnce) + rubiesToKeep) await Buy(StylePack, Ruby, PriceOf(StylePack, AtOnce), AtOnce);
            else return;
        }
    }

    private async Task Buy(int pack, int currency, int price, int count = 1)
    {
        Book.Spend("packs", currency, price);
        await Open(pack, price, count);
    }

    /// <summary>
    /// A price of 0 marks a pack opened for a film and sets the request's third argument to 1. Only
    /// the contents are booked here, so paid packs must come through Buy.
    /// </summary>
    private async Task Open(int pack, int price = 0, int count = 1) =>
        Book.Gain("packs", (await wire.Ask(new SupportPackOpen.Req(pack, count, price == 0 ? 1 : 0, price))).packObtains.Select(static card => card.obtain));

    private int PriceOf(int product, int quantity = 1) => Rules.Rows<SPriceInfo>("server.tablePrice").Find(row => row.id == product && row.qty == quantity).price;

    /// <summary>Fetches finished garments, and begins with the next blueprint for which there is enough of everything.</summary>
    private async Task Sew()
    {
        var shop = await wire.Ask(new GetStyleShopInfo.Req());
        foreach (var slot in shop.slots.Where(static slot => slot.state == 2)) Book.Gain("tailor", (await wire.Ask(new BlueprintAssemblyComplete.Req(slot.slot))).obtains);
        foreach (var blueprint in shop.blueprint.Where(static blueprint => blueprint.hasCloth == 0))
        {
            var request = new BlueprintAssembly.Req(1, blueprint.bpId);
            var answer = await wire.Send(request.cmd, WireJson.Write<object>(request));
            // A refusal is expected here, for example when material is short, so the next
            // blueprint is tried. The first success ends the method, which starts at most one
            // garment per call.
            if (wire.Code != 0) continue;
            foreach (var paid in WireJson.Read<BlueprintAssembly.Ack>(answer).paid) Book.Spend("tailor", paid.giftType, paid.giftValue);
            return;
        }
    }

    /// <summary>Buys dances. Rubies are only bought with coins that no dance will need.</summary>
    private async Task SpendCoins()
    {
        const int forDances = 700;
        var motions = (await wire.Ask(new GetMotion.Req(""))).owns;
        foreach (var product in (await wire.Ask(new RankoinShopList.Req())).products)
        {
            var coins = (await Balance()).rsc;
            // A dance needs only its price, but rubies at 50 coins are bought from 751 coins
            // upwards. The coins are read anew for each product, as the previous purchase may have
            // used them.
            var isWanted = product.oType == (int)EPresentType.MOTION ? !motions.Contains(product.oValue) : product.oType == Ruby && coins > forDances + product.price;
            if (!isWanted || coins < product.price) continue;
            Book.Spend("coin shop", Coins, product.price);
            Book.Gain("coin shop", (await wire.Ask(new RankoinShopBuy.Req(product.rscProdNo))).obtains);
        }
    }

    private async Task SpendVouchers()
    {
        if ((await Balance()).mileage >= PriceOf(Vouchers, PackMileageExchange.Vouchers))
        {
            Book.Spend("mileage", Mileage, PriceOf(Vouchers, PackMileageExchange.Vouchers));
            Book.Gain("mileage", (await wire.Ask(new PackMileageExchange.Req(PriceOf(Vouchers, PackMileageExchange.Vouchers)))).obtains);
        }
        var owned = (await wire.Ask(new GetParts.Req())).owns;
        // Read after the exchange above, so that vouchers gained there can be spent at once.
        var vouchers = (await Balance()).voucher;
        var wish = 0;
        var price = 0;
        // The sale price depends on the season of the call, so the query runs inside the server
        // and hands its result out through the captured variables. The affordable garment with the
        // highest dGrade wins. If there is none, both values are 0.
        server.As(wire, call => (wish, price) = (
            from part in Rules.Parts.Values
            where part is { dpType: 1, gender: not "m", price_ticket: > 0 } && !owned.Contains(part.partsID)
            let cost = ClothPrice.Of(part.price_ticket, EPresentType.PARTS, ClothSales.SaleOf(Rules, call.Season(), part.partsID))
            where cost <= vouchers
            orderby part.dGrade descending
            select (part.partsID, cost)).FirstOrDefault());
        if (wish == 0) return;
        Book.Spend("clothes shop", Vouchers, price);
        Book.Gain("clothes shop", (await wire.Ask(new BuyParts.Req(Vouchers, price, (int)EPresentType.PARTS, [wish]))).obtains);
    }

    private async Task RaiseGrade()
    {
        var way = await wire.Ask(new LicenseCurrent.Req());
        if (way.possible == 0) return;
        var fee = Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == way.target).gstageDen;
        // An attempt that is already paid goes on without a second fee. If the den don't suffice,
        // nothing is booked and a later call can try again.
        if (way.paid == 0)
        {
            if ((await Balance()).d < fee) return;
            Book.Spend("license", Den, fee);
            await wire.Ask(new LicenseUpgradePayment.Req(fee));
        }
        // Each clear returns the next target, phase and stage, and the loop runs until the target
        // differs from the one it began with. The key from the begin request must accompany the
        // clear of the same stage.
        for (var target = way.target; way.target == target;)
        {
            var key = (await wire.Ask(new LicenseUpgradeStageBegin.Req(way.target, way.phase, way.stage))).beginKey;
            var state = await wire.Ask(new LicenseUpgradeStageClear.Req(way.target, way.phase, way.stage, key));
            (way.target, way.phase, way.stage) = (state.target, state.phase, state.stage);
        }
    }
}
