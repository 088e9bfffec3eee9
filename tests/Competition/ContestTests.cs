using static GameLib.FNetProtocol;

namespace GameLib.Tests;

public sealed class ContestTests : GameFixture
{
    [Fact]
    public void AVoteIsOfferedOnce()
    {
        ANetManager.Instance.RefreshUnixTimeStemp(1_800_000_000);
        new FakeServer()
            .On((ContestList.Req _) => new ContestList.Ack { contestList = [new() { aNum = 7, entryState = 1, bonusVoteTs = 5 }] })
            .On((FNetProtocol.ContestVote.Req _) => new FNetProtocol.ContestVote.Ack());
        var contests = ContentInfo.Instance.contest;
        contests.RequestContestList(0, null);
        Until(contests.IsBonusVotePossible, "a vote to give");
        var isDone = false;
        contests.SetVoteComplte(7, [], () => isDone = true);
        Until(() => isDone, "the vote");
        Assert.False(contests.IsBonusVotePossible());
    }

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
