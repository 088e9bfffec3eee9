using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Prices fit each other, wherever something is sold, made or taken apart.</summary>
public sealed class PricesTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private List<Trade> trades = [];

    /// <summary>
    /// Follows trades in a circle. Of several things that a trade takes, only one counts, and the others are taken to be free: they could
    /// only make the circle more expensive.
    /// </summary>
    [Fact]
    public async Task NoExchangeMakesSomethingOutOfNothing()
    {
        await Learn("끝없는옷감");
        Good[] goods = [.. trades.SelectMany(static trade => trade.Takes.Concat(trade.Gives)).Select(static good => good.What).Distinct()];
        var numbers = goods.Select(static (good, i) => (good, i)).ToDictionary(static pair => pair.good, static pair => pair.i);
        var most = new double[goods.Length, goods.Length];
        foreach (var trade in trades)
        {
            foreach (var taken in trade.Takes)
            {
                foreach (var given in trade.Gives)
                {
                    ref var rate = ref most[numbers[taken.What], numbers[given.What]];
                    rate = Math.Max(rate, given.Amount / taken.Amount);
                }
            }
        }
        for (var by = 0; by < goods.Length; by++)
        {
            for (var from = 0; from < goods.Length; from++)
            {
                for (var to = 0; to < goods.Length && most[from, by] > 0; to++)
                    most[from, to] = Math.Max(most[from, to], most[from, by] * most[by, to]);
            }
        }

        None(goods.Where((_, i) => most[i, i] > 1).Select(good => $"{good} becomes {most[numbers[good], numbers[good]]:0.00}"));
    }

    /// <summary>Larger amounts may be cheaper. Bargains that only chance brings may be cheaper, too, and don't count as the price elsewhere.</summary>
    [Fact]
    public async Task NoShopAsksMoreThanItsNeighbours()
    {
        await Learn("발품팔기");
        var dear = from trade in trades
                   where !Trades.IsBargain(trade) && trade.Takes.Length == 1
                   let price = PriceOf(trade)
                   let usual = Elsewhere(trade)
                   where price > usual + 0.01
                   select $"{trade} is worth {usual:0.0} rubies, not {price:0.0}";
        None(dear);
    }

    /// <summary>A bargain costs less than elsewhere, but at least half: otherwise one of the two prices is wrong.</summary>
    [Fact]
    public async Task ABargainIsOne()
    {
        await Learn("진짜할인");
        var wrong = from trade in trades
                    where Trades.IsBargain(trade)
                    let share = PriceOf(trade) / Elsewhere(trade)
                    where share is null or >= 1 or < 0.5
                    select $"{trade} costs {share:0%} of its price";
        None(wrong);
    }

    /// <summary>A price is rounded up, but by less than one.</summary>
    [Fact]
    public void AReductionTakesOffWhatItSays()
    {
        var rules = server.Server.World.Rules;
        None(from part in rules.Parts.Values
             from month in Enumerable.Range(1, 12)
             let sale = ClothSales.SaleOf(rules, new DateOnly(2026, month, 1), part.partsID)
             where sale > 0
             from basis in (int[])[part.price_ruby, part.price_ticket]
             from term in (EPresentType[])[EPresentType.PARTS, EPresentType.PARTS_7DAY, EPresentType.PARTS_30DAY, EPresentType.BLUE_PRINT]
             let whole = ClothPrice.Of(basis, term, 0)
             let price = ClothPrice.Of(basis, term, sale)
             where price * 100 >= whole * (100 - sale) + 100
             select $"{part.partsID} ({term}) costs {price} of {whole} at -{sale}%");
    }

    /// <summary>The game offers the exchange when the gauge is full.</summary>
    [Fact]
    public void AFullMileagePaysForTheVouchers() => server.As(0, static call => Assert.Equal(
        GameConfiguration.PACK_MILEAGE_MAX, call.PriceOf(EPresentType.PARTS_EXCHANGE_VOUCHER, FNetProtocol.PackMileageExchange.Vouchers).price));

    private static void None(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults));

    private async Task Learn(string nick)
    {
        using var player = await server.Join(nick);
        server.As(player, call => trades = Trades.Of(call));
    }

    /// <summary>The price of a trade in rubies; null if it is paid in vouchers, since nobody buys vouchers to save other money.</summary>
    private double? PriceOf(Trade trade) => trade.Takes[0] is var (currency, amount) && currency.Kind != EPresentType.PARTS_EXCHANGE_VOUCHER ? amount * RubiesFor(currency.Kind) : null;

    /// <summary>
    /// How many rubies one unit of a currency is worth, going by the smallest amount on sale. A voucher counts as one ruby, since prices in
    /// both are the same.
    /// </summary>
    private double? RubiesFor(EPresentType currency)
    {
        var ruby = new Good(EPresentType.RUBY);
        switch (currency)
        {
            case EPresentType.RUBY or EPresentType.PARTS_EXCHANGE_VOUCHER:
                return 1;
            case EPresentType.DEN:
                var change = trades.First(static trade => trade.Place == Trades.Standing && trade.Gives[0].What.Kind == EPresentType.DEN);
                return change.Takes[0].Amount / change.Gives[0].Amount;
            case EPresentType.RANKOIN:
                var sale = trades.First(trade => trade.Place == Trades.Coins && trade.Gives[0].What == ruby);
                return sale.Gives[0].Amount / sale.Takes[0].Amount;
            default:
                return null;
        }
    }

    /// <summary>What the content of a trade costs in other shops; null when some of it is sold nowhere else.</summary>
    private double? Elsewhere(Trade trade)
    {
        double? sum = 0;
        foreach (var (what, amount) in trade.Gives.Where(static good => good.Amount > 0))
        {
            sum += RubiesFor(what.Kind) * amount ?? (
                from other in trades
                where other.Place != trade.Place && !Trades.IsBargain(other) && other is { Takes.Length: 1, Gives.Length: 1 } && other.Gives[0].What == what
                    && other.Gives[0].Amount <= Math.Max(1, amount)
                select PriceOf(other) * amount / other.Gives[0].Amount).Min();
        }
        return sum;
    }
}
