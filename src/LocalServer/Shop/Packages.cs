using System.Globalization;

namespace GameLib.LocalServer;

/// <summary>Packages for rubies, some of them a few times in a period, some one after another.</summary>
internal static class Packages
{
    private const int perMonth = 2, perWeek = 3, perDay = 4, relay = 10;
    private const int onSale = 1, soldOut = 0, notOffered = -1;

    private const string bought = "package";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetInAppProducts.Req, FNetProtocol.GetInAppProducts.Ack>((call, _) => new() { products = [.. Rows(call).Select(row => State(call, row))] })
        .On<FNetProtocol.InAppBuyAsRuby.Req, FNetProtocol.InAppBuyAsRuby.Ack>(Buy);

    private static FNetProtocol.InAppBuyAsRuby.Ack Buy(Call call, FNetProtocol.InAppBuyAsRuby.Req request)
    {
        var row = Rows(call).Find(row => row.packageId == request.pid);
        Refusal.Unless(row.packageId != 0 && (Present)row.priceType == Present.Ruby && State(call, row).state == onSale);
        call.Pay(Present.Ruby, row.priceValue);
        call.SetNote(NameOf(call, row), Count(call, row) + 1);
        List<SObtain> content = [];
        if (row.rubyReal + row.rubyBonus > 0) content.Add(new SObtain((int)Present.Ruby, row.rubyReal + row.rubyBonus, 0));
        if (row.immediatelyReward.Length > 0) content.Add(Purse.Parse(row.immediatelyReward));
        return new() { obtains = call.Give(content) };
    }

    private static SInAppProduct State(Call call, SInAppInfo row)
    {
        var until = DateTime.ParseExact(row.toDt.Split(' ')[0], "yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (call.World.Clock.Local(call.Now).Date > until) return new SInAppProduct(row.packageId, notOffered, -1, 0);

        var count = Count(call, row);
        var (most, next) = row.cond1 switch
        {
            perMonth => (row.cond2, call.World.Clock.SeasonOf(call.Now, later: 1)),
            perWeek => (row.cond2, call.World.Clock.WeekOf(call.Now + 7 * Calendar.Day)),
            perDay => (row.cond2, call.World.Clock.DayOf(call.Now) + Calendar.Day),
            relay => (1, -1),
            _ => (int.MaxValue, -1),
        };
        var isItsTurn = row.cond1 != relay || row.cond2 == 0 || Count(call, Rows(call).Find(before => before.packageId == row.cond2)) > 0;
        return new SInAppProduct(row.packageId, !isItsTurn ? notOffered : count < most ? onSale : soldOut, count < most ? 0 : next, count);
    }

    private static int Count(Call call, SInAppInfo row) => call.Note<int>(NameOf(call, row));

    /// <summary>Purchases are counted for the period that limits them.</summary>
    private static string NameOf(Call call, SInAppInfo row)
    {
        var since = row.cond1 switch
        {
            perMonth => call.World.Clock.SeasonOf(call.Now),
            perWeek => call.World.Clock.WeekOf(call.Now),
            perDay => call.World.Clock.DayOf(call.Now),
            _ => 0,
        };
        return string.Create(CultureInfo.InvariantCulture, $"{bought} {row.packageId} {since}");
    }

    private static List<SInAppInfo> Rows(Call call) => call.Rules.Rows<SInAppInfo>("inapp.tableInAppInfo");
}
