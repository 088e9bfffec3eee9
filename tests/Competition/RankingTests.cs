/*
 * Checks how the rankings are fetched page by page, when they are fetched again, and how the
 * screens show them. The constructor sets up a fake server that places the player at rank 100 and
 * answers a request for a list with 30 ranks from the offset on, so the expected ranks can be
 * worked out by hand. Some tests work on the ranking data directly, others open the real screen
 * with OpenList. Answers arrive while the world runs, so each request is followed by World.Run or
 * Until.
 */
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class RankingTests : GameFixture
{
    public RankingTests() => new FakeServer()
        .On((GetTopRanker.Req _) => new GetTopRanker.Ack { myRank = new() { expS = new(100, 50, 0) } })
        .On((GetRankerList.Req request) => new GetRankerList.Ack { list = [.. Enumerable.Range((int)request.offset, 30).Select(static rank => new SRanker(rank, rank, 9000 - rank))] })
        .On((GetOtherInfo.Req _) => new GetOtherInfo.Ack());

    private static SRanking Ranking => ContentInfo.Instance.ranking;

    /// <summary>A page that comes in above moves the mark along with its player, and overlapping rows appear once.</summary>
    [Fact]
    public void PagesAboveKeepTheMark()
    {
        Ranking.InitRanker(null);
        World.Run(0.2f);
        Ranking.rankingTabType = SRanking.ERankingTabType.My;
        Ranking.SetRanker(null);
        World.Run(0.2f);
        var state = Ranking.GetCurrRankingState();
        // The page around the player starts nine ranks above rank 100, so it covers 91 to 120 and
        // the player is at index 9.
        Assert.Equal((91, 120), (Ranking.viewRanker_[0].rank, Ranking.viewRanker_[^1].rank));
        Ranking.currSelectItemIndex = 9;

        Assert.True(Ranking.IsRankerPreviousRequest(state));
        Ranking.GetPreviousRanker(state, static _ => { });
        // While a page is on its way, no second request for it may be made, or scrolling would
        // fetch the same rows again.
        Assert.False(Ranking.IsRankerPreviousRequest(state));
        World.Run(0.2f);
        // The page above brings ranks 71 to 100, of which 91 to 100 are there already. That leaves
        // 20 new rows in front, so the mark has to move from index 9 to 29 to stay on rank 100.
        Assert.Equal(100, Ranking.GetViewRanker(Ranking.currSelectItemIndex).rank);
        Assert.Equal(Enumerable.Range(71, 50), Ranking.viewRanker_.Select(static row => (int)row.rank));
        Ranking.GetNextRanker(state, static _ => { });
        World.Run(0.2f);
        // The next page brings ranks 121 to 150 at the end, which makes 80 rows from 71 on.
        Assert.Equal(Enumerable.Range(71, 80), Ranking.viewRanker_.Select(static row => (int)row.rank));
        // With this many players below, the list is complete in both directions.
        Assert.Equal((false, false), (Ranking.IsRankerPreviousRequest(state), Ranking.IsRankerNextRequest(state)));
    }

    [Fact]
    public void WhatThePlayerEarnsMakesTheListsOld()
    {
        var server = (FakeServer)ANetManager.Instance.transport;
        // A list that was refused must be asked for again, like one that was never fetched.
        RecordBook.Instance.Hear(new Stamp(1, 1, 0), static () => { });
        server.Refuse<GetTopRanker.Req>(ApiError.Refused);
        Ranking.SetTopRanker(null);
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the refusal");
        CommonUIInstance.instance.popup.btnSingleOk.Click();
        World.Run(0.5f);
        server.On((GetTopRanker.Req _) => new GetTopRanker.Ack());
        // The first round asks for both lists, because the refusal left nothing to show. The
        // second hears the same stamp and must ask for nothing. In the third the stamp's second
        // number rises from 1 to 2, which makes both lists old.
        foreach (var (earned, asked) in ((int, string)[])[(0, "ranks/top ranks/list"), (0, ""), (1, "ranks/top ranks/list")])
        {
            server.Calls.Clear();
            RecordBook.Instance.Hear(new Stamp(1, 1 + earned, 0), static () => { });
            Ranking.SetTopRanker(static () => Ranking.SetRanker(null));
            World.Run(0.5f);
            // Requests for the players' own records may come along with the lists and don't matter
            // here, so they are taken out before comparing.
            Assert.Equal(asked, server.Asked.Replace(" user/others", ""));
        }
    }

    [Fact]
    public void ALeaderMayBeCalledLikeOneOfTheGamesOwnPeople()
    {
        // A new FakeServer takes the place of the constructor's. Its leaders are players 5 and 6,
        // but it has a record for 5 alone, with the avatar of one of the game's own people.
        new FakeServer()
            .On((GetTopRanker.Req _) => new GetTopRanker.Ack { topRanker = new() { expS = 5, fpS = 6 } })
            .On((GetOtherInfo.Req _) => new GetOtherInfo.Ack { others = [new() { sn = 5, avatar = NPCDataTable.GetNpcAvatarInfo(1) }] });
        List<SAvatarInfo> best = [];
        Ranking.SetTopRanker(() => Ranking.GetTopRankerAvatarInfo(SRanking.ERankingPeriod.Season, best.AddRange));
        Until(() => best.Count > 0, "the best");
        // The record of the second leader is missing, and the last ranking has no leader yet.
        Assert.Equal([NPCDataTable.GetNpcAvatarNick(1), "", ""], best.Select(static one => one.nick));
    }

    /// <summary>A duel's lobby may stay open into the next season.</summary>
    [Fact]
    public void ALobbyShowsThePlacesOfTheDay()
    {
        const long now = 1_800_000_000, day = 86400;
        ANetManager.Instance.RefreshUnixTimeStemp(now);
        // The answer depends on the clock at the time of the request. Nothing in the test asks
        // again after the day has passed, so the points can turn to 0 only if the lobby does so
        // itself.
        new FakeServer().On((GetTopRanker.Req _) => new GetTopRanker.Ack { myRank = new() { bspS = ANetManager.Instance.unixTimeStamp < now + day ? new(3, 780, 0) : new() } });
        var places = new SceneObject("Canvas").Add<Canvas>().AddPart(new PvpRankInfo());
        Until(() => Points() == "780", "last season's points");
        ANetManager.Instance.RefreshUnixTimeStemp(now + day);
        Until(() => Points() == "0", "a new season");

        string Points() => places.Object.GetBelow<PvpRankBlock>()!.Object.AllBelow<Label>()[1].Text;
    }

    [Fact]
    public void FromTheOwnPlaceTheTabLeadsBackToTheBest()
    {
        var list = OpenList();
        Ranking.rankingTabType = SRanking.ERankingTabType.My;
        list.UpdateUI(true);
        Until(static () => Ranking.viewRanker_[0].rank == 91, "the player's place");
        list.Object.GetBelow<TabBar>()!.Object.GetBelow<Button>()!.Click();
        Until(static () => Ranking.viewRanker_[0].rank == 1, "the best");
    }

    /// <summary>
    /// Players who have no place read that in a message, with the list of the others behind it. The list must not claim to be empty, not
    /// even while it is fetched again.
    /// </summary>
    [Fact]
    public void WhoHasNoPlaceIsToldInFrontOfTheOthers()
    {
        var popup = CommonUIInstance.instance.popup;
        ((FakeServer)ANetManager.Instance.transport).On((GetTopRanker.Req _) => new GetTopRanker.Ack());
        var list = OpenList();
        // Ages what OpenList has fetched, so that UpdateUI has to fetch it again instead of
        // showing the rows it holds.
        Ranking.Age();
        Ranking.rankingTabType = SRanking.ERankingTabType.My;
        list.UpdateUI(true);
        Until(() => popup.IsOpen && Ranking.viewRankerCount > 0, "the notice");
        Assert.False(list.Object.Find("Nobody yet")!.IsShown);
        // Without a place there is no page around the player, so the list starts at the best even
        // though the player's own tab is chosen.
        Assert.Equal(1, Ranking.viewRanker_[0].rank);
    }

    private RankingList OpenList()
    {
        GameScenes.Define(World.Scenes);
        // The value isn't needed; the instance is read for what that sets up before the scene
        // opens.
        _ = CommonUIInstance.instance;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        World.Scenes.Open("Ranking");
        World.Run(0.5f);
        var screen = World.Scenes.Active.GetBelow<RankingMain>()!;
        screen.SetRankerList(SRanking.ERankingType.Exp);
        // Callers change the tab or look at rows at once, so they get the list only when its first
        // page is there.
        Until(static () => Ranking.viewRankerCount > 0, "the list");
        return screen.list;
    }
}
