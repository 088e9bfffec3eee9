namespace GameLib.LocalServer;

/// <summary>What the asking player has, gains and pays.</summary>
internal static class Purse
{
    public static int Stock(this Call call, Present present) => call.StockOf(call.Player, present);

    public static int StockOf(this Call call, long player, Present present) =>
        (int)call.Store.Number($"SELECT amount FROM stock WHERE sn = {player} AND code = {(int)present}");

    /// <summary>Books gains, and gives them back for the answer.</summary>
    public static List<SObtain> Give(this Call call, params List<SObtain> gains)
    {
        foreach (var gain in gains) call.Give((Present)gain.giftType, gain.giftValue);
        return gains;
    }

    public static void Give(this Call call, Present present, int value)
    {
        switch (present)
        {
            case Present.Part:
                call.Own(value);
                call.Count(EMissionType.ObtainParts, 1);
                return;
            case Present.Motion or Present.Blueprint:
                call.Own(value);
                return;
            case Present.Part7Days:
                call.Rent(value, 7 * Calendar.Day);
                return;
            case Present.Part30Days:
                call.Rent(value, 30 * Calendar.Day);
                return;
            case Present.Vip:
                call.Store.Run($"UPDATE player SET vip = {call.Now + value} WHERE sn = {call.Player}");
                return;
            case Present.Heart:
                Hearts.Settle(call);
                break;
            case Present.Den:
                call.Count(EMissionType.ObtainDen, value);
                break;
            case Present.Exp:
                call.Score("exp", value);
                break;
            case Present.FashionPoint:
                call.Score("fp", value);
                call.Count(EMissionType.ObtainFashionPoint, value);
                break;
        }
        call.Store.Run($"INSERT INTO stock VALUES ({call.Player}, {(int)present}, {value}) ON CONFLICT DO UPDATE SET amount = min(amount + excluded.amount, {int.MaxValue})");
    }

    /// <summary>Takes a price, or refuses.</summary>
    public static void Pay(this Call call, Present currency, int price)
    {
        if (price == 0) return;
        Refusal.Unless(price > 0);
        var paid = call.Store.Run($"UPDATE stock SET amount = amount - {price} WHERE sn = {call.Player} AND code = {(int)currency} AND amount >= {price}");
        Refusal.Unless(paid == 1, currency switch
        {
            Present.Den => ApiError.NotEnoughDen,
            Present.Ruby => ApiError.NotEnoughRubies,
            Present.EventTicket => ApiError.NoEventTicket,
            _ => ApiError.Refused,
        });
        if (currency == Present.Den) call.Count(EMissionType.UseDen, price);
        if (currency == Present.Ruby) call.Count(EMissionType.UseToken, price);
    }

    /// <summary>Takes what the price list says, or refuses when it sells no such thing.</summary>
    public static SPriceInfo PayFor(this Call call, Present product, int quantity)
    {
        var price = call.Rules.Rows<SPriceInfo>("server.tablePrice").Find(row => row.id == (int)product && row.qty == quantity);
        Refusal.Unless(price.id != 0);
        call.Pay((Present)price.currency, price.price);
        return price;
    }

    /// <summary>Whether something that is given once is given now.</summary>
    public static bool Claim(this Call call, string kind, long id) =>
        call.Store.Run($"INSERT OR IGNORE INTO claim VALUES ({call.Player}, {kind}, {id})") == 1;

    public static bool HasClaimed(this Call call, string kind, long id) =>
        call.Store.Has($"SELECT 1 FROM claim WHERE sn = {call.Player} AND kind = {kind} AND id = {id}");

    /// <summary>A reward as tables write it: a code and a value with a colon between them.</summary>
    public static SObtain Parse(string reward) =>
        reward.Split(':') is [var code, var value] ? new SObtain(int.Parse(code), int.Parse(value), 0) : throw new FormatException($"{reward} is no reward.");
}
