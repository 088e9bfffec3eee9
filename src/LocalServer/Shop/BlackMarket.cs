/*
 * Keeps each player's stall in a note: the offers, the time they end and the count of paid resets.
 * Every request starts with Read, which refills the stall through Fill once its time has come.
 * Reset pays first and then calls Fill early, while Buy marks one offer as sold. Only Fill and Buy
 * store the note.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A few bargains, each sold once, which change with time. They cost money or a video advert.</summary>
internal static class BlackMarket
{
    private const string Name = "black market";

    /// <param name="Day">The date for which paid changes of the offers are counted.</param>
    private sealed record Stall(SBlackMarket State, List<SBlackMarketProduct> Products, DateOnly Day);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.BlackMarketList.Req, FNetProtocol.BlackMarketList.Ack>(List)
        .On<FNetProtocol.BlackMarketReset.Req, FNetProtocol.BlackMarketReset.Ack>(Reset)
        .On<FNetProtocol.BlackMarketBuy.Req, FNetProtocol.BlackMarketBuy.Ack>(Buy);

    private static FNetProtocol.BlackMarketList.Ack List(Call call, FNetProtocol.BlackMarketList.Req request)
    {
        var stall = Read(call);
        return new() { bmk = stall.State, products = stall.Products };
    }

    private static FNetProtocol.BlackMarketReset.Ack Reset(Call call, FNetProtocol.BlackMarketReset.Req request)
    {
        var stall = Read(call);
        // The limit of paid resets stops resets by advert too, though those don't raise the count:
        // at 2, paying stores 3 and an advert leaves 2.
        Refusal.Unless(stall.State.paid < FNetProtocol.BlackMarketReset.Most);
        if (request.adv == 1) Adverts.Use(call, EAdsKey.FREE_BLACK_MARKET_RESET);
        else call.PayFor(EPresentType.BLACK_MARKET_INIT, 0, request.price);
        stall = Fill(call, stall with { State = stall.State with { paid = stall.State.paid + (request.adv == 1 ? 0 : 1) } });
        return new() { bmk = stall.State, products = stall.Products };
    }

    private static FNetProtocol.BlackMarketBuy.Ack Buy(Call call, FNetProtocol.BlackMarketBuy.Req request)
    {
        var stall = Read(call);
        // Read may just have refilled the stall, so the same slot could now hold another product
        // at another price.
        RefuseRenewed(request.toTs, stall.State.toTs);
        var i = stall.Products.FindIndex(product => product.slot == request.slot && product.sold == 0);
        Refusal.Unless(i >= 0);
        var product = stall.Products[i];
        // Checked before paying, so that a refusal costs nothing.
        Refusal.Unless(!Draws.IsOwned(call, (EPresentType)product.pType, product.pValue));
        call.Pay((EPresentType)product.currency, product.price);
        stall.Products[i] = product with { sold = 1 };
        call.SetNote(Name, stall);
        return new() { obtains = call.Give(new SObtain(product.pType, product.pValue)) };
    }

    /// <summary>Refuses when the offers have changed since the client saw them. Clients that send no time accept the present ones.</summary>
    public static void RefuseRenewed(long seen, long current) => Refusal.Unless(seen == 0 || seen == current, ApiError.TooLate);

    /// <summary>
    /// A first visit starts from an empty stall. The new day's zero count isn't stored here unless
    /// Fill runs, so until a note is saved each call works it out again.
    /// </summary>
    private static Stall Read(Call call)
    {
        var stall = call.GetNote<Stall>(Name) ?? new Stall(default, [], default);
        if (!call.IsStill(stall.Day)) stall = stall with { State = stall.State with { paid = 0 }, Day = call.Today() };
        stall = stall with { State = stall.State with { paidResetTs = (int)call.EndOfDay() } };
        return call.HasCome(stall.State.toTs, call.Rules.Economy.MarketSeconds) ? Fill(call, stall) : stall;
    }

    private static Stall Fill(Call call, Stall stall)
    {
        var economy = call.Rules.Economy;
        // The rows come from a list cached for all players; ToArray copies it, so the shuffle
        // leaves the shared order alone. Slots count from 1, and a table shorter than MarketSlots
        // gives fewer offers.
        var rows = call.Rules.Rows<MarketRow>("server.tableBlackMarket").ToArray();
        call.World.Luck.Shuffle(rows);
        stall = stall with
        {
            State = stall.State with { toTs = call.Now + economy.MarketSeconds },
            Products =
            [
                .. rows.Take(economy.MarketSlots).Select((row, i) => new SBlackMarketProduct(
                    i + 1, row.currency, row.price, row.type, Draws.NewValueOf(call, (EPresentType)row.type, row.value, row.grade), 0)),
            ],
        };
        call.SetNote(Name, stall);
        return stall;
    }
}
