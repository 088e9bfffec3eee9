using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Reads and changes the balances of the asking player.</summary>
internal static class Purse
{
    public static int Stock(this Call call, EPresentType present) => call.StockOf(call.Player, present);

    public static int StockOf(this Call call, long player, EPresentType present) =>
        (int)call.Store.Number($"SELECT amount FROM stock WHERE sn = {player} AND code = {(int)present}");

    /// <summary>The balances that are sent to the game together with money, with materials or with the event town.</summary>
    private static readonly EPresentType[] counted =
    [
        EPresentType.DEN, EPresentType.RUBY, EPresentType.HEART, EPresentType.EXP, EPresentType.EVENT_TICKET, EPresentType.RANKOIN, EPresentType.FASHION_POINT,
        EPresentType.PARTS_EXCHANGE_VOUCHER, EPresentType.FABRIC_RED, EPresentType.FABRIC_BLUE, EPresentType.FABRIC_GREEN, EPresentType.PACK_MILEAGE,
        EPresentType.PARTS_REQUISITION, EPresentType.INSTANT_COMPLETE, EPresentType.TOY_HAMMER, EPresentType.YOYO, EPresentType.GLOVE, EPresentType.SUPPORT_PACK,
        EPresentType.STYLE_PACK,
    ];

    public static IReadOnlyList<EPresentType> Counted => counted;

    /// <summary>
    /// Opens boxes of chance, books everything, and returns it for the answer. The player gets vouchers in place of garments that they own
    /// already.
    /// </summary>
    /// <returns>All rewards but those that don't exist: a mistake in a table must not cost the player the rest.</returns>
    public static List<SObtain> Give(this Call call, params List<SObtain> gains)
    {
        List<SObtain> given = [];
        foreach (var gain in gains.SelectMany(gift => Draws.Open(call, gift)))
        {
            var useful = Draws.WithoutDouble(call, gain);
            if (call.Give(useful.Kind, useful.giftValue)) given.Add(useful);
        }
        return given;
    }

    /// <returns>False if there is no such thing.</returns>
    public static bool Give(this Call call, EPresentType present, int value)
    {
        if (!Exists(call.Rules, present, value))
        {
            call.World.Log($"A reward is left out, as it doesn't exist: {present} {value}");
            return false;
        }
        call.Book(present, value);
        return true;
    }

    /// <summary>Whether an item exists that a player can own.</summary>
    public static bool Exists(GameRules rules, EPresentType present, int value) => present switch
    {
        EPresentType.PARTS or EPresentType.PARTS_7DAY or EPresentType.PARTS_30DAY => rules.Parts.ContainsKey(value),
        EPresentType.MOTION => rules.HasMotion(value),
        EPresentType.BLUE_PRINT => rules.HasBlueprint(value),
        EPresentType.VIP_FREE_PATH => true,
        _ => counted.Contains(present),
    };

    private static void Book(this Call call, EPresentType present, int value)
    {
        switch (present)
        {
            case EPresentType.PARTS:
                call.Own(value);
                call.Count(EMissionType.ObtainParts, 1);
                return;
            case EPresentType.MOTION or EPresentType.BLUE_PRINT:
                call.Own(value);
                return;
            case EPresentType.PARTS_7DAY:
                call.Rent(value, 7 * Calendar.SecondsOfADay);
                call.Count(EMissionType.ObtainParts, 1);
                return;
            case EPresentType.PARTS_30DAY:
                call.Rent(value, 30 * Calendar.SecondsOfADay);
                call.Count(EMissionType.ObtainParts, 1);
                return;
            case EPresentType.VIP_FREE_PATH:
                Hearts.Settle(call);
                call.Store.Run($"UPDATE player SET vip = max(vip, {call.Now}) + {value} WHERE sn = {call.Player}");
                return;
            case EPresentType.HEART:
                Hearts.Settle(call);
                break;
            case EPresentType.DEN:
                call.Count(EMissionType.ObtainDen, value);
                break;
            case EPresentType.EXP:
                call.Score("exp", value);
                break;
            case EPresentType.FASHION_POINT:
                call.Score("fp", value);
                call.Count(EMissionType.ObtainFashionPoint, value);
                break;
        }
        call.Store.Run($"INSERT INTO stock VALUES ({call.Player}, {(int)present}, {value}) ON CONFLICT DO UPDATE SET amount = min(amount + excluded.amount, {int.MaxValue})");
    }

    /// <summary>Takes a price, or refuses when the player can't pay it.</summary>
    public static void Pay(this Call call, EPresentType currency, int price)
    {
        if (price == 0) return;
        Refusal.Unless(price > 0);
        var paid = call.Store.Run($"UPDATE stock SET amount = amount - {price} WHERE sn = {call.Player} AND code = {(int)currency} AND amount >= {price}");
        Refusal.Unless(paid == 1, currency switch
        {
            EPresentType.DEN => ApiError.NotEnoughDen,
            EPresentType.RUBY => ApiError.NotEnoughRubies,
            EPresentType.EVENT_TICKET => ApiError.NoEventTicket,
            _ => ApiError.Refused,
        });
        if (currency == EPresentType.DEN) call.Count(EMissionType.UseDen, price);
        if (currency == EPresentType.RUBY) call.Count(EMissionType.UseToken, price);
    }

    /// <summary>Returns a payment for something that never took place. It counts neither as earned nor as spent.</summary>
    public static List<SObtain> Return(this Call call, params List<SObtain> paid)
    {
        foreach (var (present, amount) in paid.Select(static one => (one.Kind, one.giftValue)))
        {
            call.Store.Run($"UPDATE stock SET amount = min(amount + {(long)amount}, {int.MaxValue}) WHERE sn = {call.Player} AND code = {(int)present}");
            if (present == EPresentType.DEN) call.Count(EMissionType.UseDen, -amount);
        }
        return paid;
    }

    /// <summary>Takes the listed price of a product. Refuses when it isn't listed, or when the player agreed to another price.</summary>
    public static void PayFor(this Call call, EPresentType product, int quantity, int agreed)
    {
        var price = call.PriceOf(product, quantity);
        Refusal.Unless(price.price == agreed, ApiError.PriceChanged);
        call.Pay((EPresentType)price.currency, price.price);
    }

    /// <summary>Records that a one-time gift is taken. Returns false when it was taken before.</summary>
    public static bool Claim(this Call call, string kind, long id) =>
        call.Store.Run($"INSERT OR IGNORE INTO claim VALUES ({call.Player}, {kind}, {id})") == 1;

    public static bool HasClaimed(this Call call, string kind, long id) =>
        call.Store.Has($"SELECT 1 FROM claim WHERE sn = {call.Player} AND kind = {kind} AND id = {id}");

    /// <summary>Reads a reward from a table, where it is a code and a value with a colon between them.</summary>
    public static SObtain Parse(string reward) =>
        reward.Split(':') is [var code, var value] ? new SObtain(int.Parse(code), int.Parse(value)) : throw new FormatException($"{reward} is no reward.");
}
