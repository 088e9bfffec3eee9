/*
 * Plays fourteen days against a local server and then judges the player's ledger. Each day is
 * followed by a comparison of the server's balance with the booked entries, so a wrong booking
 * shows up on the day it happens. The checks after the loop look at the whole run.
 */
namespace GameLib.Tests;

/// <summary>Two weeks of a player with six plays a day: there is always something to look forward to.</summary>
public sealed class FortnightTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private const int Days = 14, Den = 1, Ruby = 2;

    [Fact]
    public async Task EveryDayGivesSomethingAndNothingOverflowsOrDriesUp()
    {
        using var wire = await server.Join("꾸준한댄서");
        var player = new NormalPlayer(server, wire);
        // Taken before the first day, because the ledger holds only changes, with spending as
        // negative amounts.
        var first = await player.Balance();
        for (var day = 1; day <= Days; day++)
        {
            await player.Live();
            var now = await player.Balance();
            // The balances hold exactly the booked amounts.
            Assert.Equal((first.d + player.Book.Sum(Den), first.t + player.Book.Sum(Ruby)), (now.d, now.t));
        }
        TestContext.Current.TestOutputHelper?.WriteLine($"{player.Book}quest {player.Quest}");

        string[] givers = ["attendance", "daily", "packs", "quest", "time"];
        // Comparing text with an empty string makes a failure name the gaps, such as "quest on day
        // 3".
        Assert.Equal("", string.Join(", ", from day in Enumerable.Range(1, Days) from giver in givers where player.Book.Count(day, giver) == 0 select $"{giver} on day {day}"));
        Assert.InRange(PerDay(Den), 1500, 6000);
        Assert.InRange(PerDay(Ruby), 8, 40);
        Assert.True(player.Quest <= QuestCount, "There are no quests left.");

        // Counts income only, without subtracting what was spent. The division drops the
        // remainder, so 1500 a day needs at least 21000 in all.
        int PerDay(int code) => player.Book.Gained(code) / Days;
    }

    private int QuestCount => server.Server.World.Rules.Rows<SQuestData>("questmission.tableQuest").Count;
}
