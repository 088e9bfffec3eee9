namespace GameLib.Tests;

public sealed class RankingTests
{
    /// <summary>A page that comes in above moves the mark along with its player, and overlapping rows appear once.</summary>
    [Fact]
    public void PagesAboveKeepTheMark()
    {
        using var world = new World();
        ANetManager.Instance.transport = new Pages();
        var ranking = ContentInfo.Instance.ranking;
        ranking.InitRanker(null);
        world.Run(0.2f);
        ranking.rankingTabType = SRanking.ERankingTabType.My;
        ranking.SetRanker(null);
        world.Run(0.2f);
        var state = ranking.GetCurrRankingState();
        Assert.Equal((91, 120), (ranking.viewRanker_[0].rank, ranking.viewRanker_[^1].rank));
        ranking.currSelectItemIndex = 9;

        Assert.True(ranking.IsRankerPreviousRequest(state));
        ranking.GetPreviousRanker(state, static _ => { });
        Assert.False(ranking.IsRankerPreviousRequest(state));
        world.Run(0.2f);
        Assert.Equal(100, ranking.GetViewRanker(ranking.currSelectItemIndex).rank);
        Assert.Equal(Enumerable.Range(71, 50), ranking.viewRanker_.Select(static row => (int)row.rank));
    }

    private sealed class Pages : IApiTransport
    {
        private long offset = 91;

        public Task<ApiReply> Send(ApiCall call) => Task.FromResult(new ApiReply(new Dictionary<string, string> { [ApiHeaders.ErrCd] = "0" }, WireJson.Write<object>(Answer(call.Address))));

        private FAck Answer(string address)
        {
            if (address.EndsWith("ranks/top", StringComparison.Ordinal)) return new FNetProtocol.GetTopRanker.Ack { myRank = new() { expS = new(100, 50, 0) } };
            if (!address.EndsWith("ranks/list", StringComparison.Ordinal)) return new FNetProtocol.GetOtherInfo.Ack();
            var first = offset;
            offset -= 20;
            return new FNetProtocol.GetRankerList.Ack { list = [.. Enumerable.Range((int)first, 30).Select(static rank => new SRanker(rank, rank, 9000 - rank))] };
        }
    }
}
