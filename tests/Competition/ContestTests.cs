namespace GameLib.Tests;

public sealed class ContestTests
{
    /// <summary>Everybody meets somebody until one is left; who has no partner goes on.</summary>
    [Theory]
    [InlineData(16)]
    [InlineData(13)]
    [InlineData(3)]
    [InlineData(2)]
    public void AKnockOutPlacesEverybody(int entrants)
    {
        var bracket = new ContestBracket();
        bracket.Begin([.. Enumerable.Range(1, entrants).Select(static sn => new SContestEntry { sn = sn })]);
        var matches = 0;
        while (!bracket.IsOver)
        {
            // The higher number wins.
            var (left, right) = bracket.Pair;
            bracket.Choose(left.sn > right.sn);
            Assert.Equal(++matches, bracket.Decided);
        }
        Assert.Equal((entrants - 1, entrants - 1), (matches, bracket.Total));
        Assert.Equal(entrants, bracket.Ranking[0].sn);
        Assert.Equal(entrants, bracket.Ranking.DistinctBy(static entry => entry.sn).Count());
    }
}
