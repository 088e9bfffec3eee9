using System.Globalization;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Packages for rubies. Some can be bought a few times in a period, some only one after another, and some give something every day.</summary>
internal static class Packages
{
    private const int OnSale = 1, SoldOut = 0, NotOffered = -1;
    private const int Never = -1;

    private const string Bought = "package";

    /// <summary>A package that gives something every day: since when, and for how many days it has done so.</summary>
    private sealed record Benefit(DateOnly Since, int Given);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.GetInAppProducts.Req, FNetProtocol.GetInAppProducts.Ack>((call, _) => new() { products = [.. Rows(call).Select(row => State(call, row))] })
        .On<FNetProtocol.InAppBuyAsRuby.Req, FNetProtocol.InAppBuyAsRuby.Ack>(Buy);

    /// <summary>Puts into the inbox what daily packages have brought since the last time.</summary>
    public static void Deliver(Call call)
    {
        foreach (var row in Rows(call))
        {
            if (row.cond1 != PackageKind.Daily || BenefitOf(call, row) is not { } benefit || benefit.Given >= row.cond2) continue;
            var due = Math.Min(row.cond2, DaysSince(call, benefit) + 1);
            for (var day = benefit.Given; day < due; day++) Mails.Send(call, call.Player, MailKind.Gift, Purse.Parse(row.immediatelyReward), "inbox_package", 0);
            if (due > benefit.Given) call.SetNote(NameOf(call, row), benefit with { Given = due });
        }
    }

    private static FNetProtocol.InAppBuyAsRuby.Ack Buy(Call call, FNetProtocol.InAppBuyAsRuby.Req request)
    {
        var row = Rows(call).Find(row => row.packageId == request.pid);
        Refusal.Unless(row.packageId != 0 && (EPresentType)row.priceType == EPresentType.RUBY && State(call, row).state == OnSale);
        Deliver(call);
        call.Pay(EPresentType.RUBY, row.priceValue);
        if (row.cond1 == PackageKind.Daily) call.SetNote(NameOf(call, row), new Benefit(call.Today(), 1));
        else if (row.cond1 == PackageKind.SeasonPass) SeasonPathRequests.GivePass(call);
        else call.SetNote(NameOf(call, row), CountOf(call, row) + 1);
        List<SObtain> content = [];
        if (row.rubyReal + row.rubyBonus > 0) content.Add(new SObtain(EPresentType.RUBY, row.rubyReal + row.rubyBonus));
        if (row.immediatelyReward.Length > 0) content.Add(Purse.Parse(row.immediatelyReward));
        return new() { obtains = call.Give(content) };
    }

    private static SInAppProduct State(Call call, SInAppInfo row)
    {
        var until = DateTime.ParseExact(row.toDt.Split(' ')[0], "yyyy-MM-dd", CultureInfo.InvariantCulture);
        if (call.World.Clock.Local(call.Now).Date > until) return new SInAppProduct(row.packageId, NotOffered, Never, 0);
        if (row.cond1 == PackageKind.Daily) return StateOfBenefit(call, row);

        var count = CountOf(call, row);
        var (most, next) = row.cond1 switch
        {
            PackageKind.Counted => (row.cond2, Never),
            PackageKind.Monthly => (row.cond2, call.EndOfSeason()),
            PackageKind.Weekly => (row.cond2, call.EndOfWeek()),
            PackageKind.PerDay => (row.cond2, call.EndOfDay()),
            PackageKind.Relay => (1, Never),
            PackageKind.SeasonPass => (1, call.EndOfSeason()),
            _ => (int.MaxValue, Never),
        };
        var isItsTurn = row.cond1 != PackageKind.Relay || row.cond2 == 0 || CountOf(call, Rows(call).Find(before => before.packageId == row.cond2)) > 0;
        return new SInAppProduct(row.packageId, !isItsTurn ? NotOffered : count < most ? OnSale : SoldOut, count > 0 ? next : 0, count);
    }

    private static SInAppProduct StateOfBenefit(Call call, SInAppInfo row) =>
        BenefitOf(call, row) is { } benefit && DaysSince(call, benefit) < row.cond2
            ? new SInAppProduct(row.packageId, SoldOut, call.World.Clock.StartOf(benefit.Since.AddDays(row.cond2)), 1)
            : new SInAppProduct(row.packageId, OnSale, 0, 0);

    /// <summary>The state of a daily package. One that was bought while the clock was ahead goes on from today.</summary>
    private static Benefit? BenefitOf(Call call, SInAppInfo row)
    {
        var benefit = call.GetNote<Benefit>(NameOf(call, row));
        return benefit?.Since > call.LatestDay() ? benefit with { Since = call.Today().AddDays(-benefit.Given) } : benefit;
    }

    private static int DaysSince(Call call, Benefit benefit) => call.Today().DayNumber - benefit.Since.DayNumber;

    /// <summary>How often a package was bought in the period that limits it.</summary>
    private static int CountOf(Call call, SInAppInfo row) => row.cond1 != PackageKind.SeasonPass ? call.GetNote<int>(NameOf(call, row)) : SeasonPathRequests.HasPass(call) ? 1 : 0;

    private static string NameOf(Call call, SInAppInfo row)
    {
        var since = row.cond1 switch
        {
            PackageKind.Monthly => call.Season().DayNumber,
            PackageKind.Weekly => call.Week().DayNumber,
            PackageKind.PerDay => call.Today().DayNumber,
            _ => 0,
        };
        return NameOf(row.packageId, since);
    }

    /// <param name="since">The number of the first date of the period that limits the package; 0 for none.</param>
    public static string NameOf(int package, int since) => string.Create(CultureInfo.InvariantCulture, $"{Bought} {package} {since}");

    private static List<SInAppInfo> Rows(Call call) => call.Rules.Rows<SInAppInfo>("inapp.tableInAppInfo");
}
