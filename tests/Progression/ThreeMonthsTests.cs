namespace GameLib.Tests;

/// <summary>Three months of a player who comes by for some plays, and of one who stays for two hours a day.</summary>
public sealed class ThreeMonthsTests
{
    private const int Days = 90, Fortnight = 14, Den = 1, Ruby = 2, Coins = 7;

    /// <summary>The sources that give something on most days.</summary>
    private static readonly string[] givers = ["attendance", "daily", "packs", "quest", "time"];

    [Fact]
    public Task EveryDayGivesSomethingAndThereIsAlwaysMoreToWant() => Task.WhenAll(Live("여섯판", 6), Live("두시간", 30));

    private static async Task Live(string nick, int plays)
    {
        // Switches off the trial run of all requests at the server's start: it would draw from the same random numbers, at a moment that differs from
        // run to run.
        await using var server = new ServerFixture { IsRehearsed = false };
        await server.InitializeAsync();
        server.Server.Settle();
        using var wire = await server.Join(nick);
        var player = new NormalPlayer(server, wire, plays);
        var first = await player.Balance();
        var dull = new List<int>();
        for (var day = 1; day <= Days; day++)
        {
            await player.Live();
            var now = await player.Balance();
            // The balances hold exactly the booked amounts.
            Assert.Equal((first.d + player.Book.Sum(Den), first.t + player.Book.Sum(Ruby), player.Book.Sum(Coins)), (now.d, now.t, now.rsc));
            if (day <= Fortnight && givers.Count(giver => player.Book.Count(day, giver) > 0) < givers.Length - 1) dull.Add(day);
        }
        Assert.True(dull.Count < 2, $"The days {string.Join(", ", dull)} are dull.");
        var (clothes, motions) = await player.Wants();
        TestContext.Current.TestOutputHelper?.WriteLine($"{plays} plays a day\n{player.Book}left to want: {clothes} garments, {motions} motions\n");
        Assert.InRange(player.Book.Gained(Den) / Days, 3000, 20_000);
        Assert.InRange(player.Book.Gained(Ruby) / Days, 20, 60);
        Assert.True(2 * player.Book.Gained(Den, "play") / plays > player.Book.Gained(Den, "plaza"), "The plaza pays more than two plays a day.");
        Assert.True(clothes > 0 && motions > 0, "There is nothing left to want.");
    }
}
