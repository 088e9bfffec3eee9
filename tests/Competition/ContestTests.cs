/*
 * Plays the contests from the list through the vote to the result, against a fake server and a
 * clock that the tests set by hand. The constructor loads a list with one contest, number 7, so
 * each test starts with a bonus vote to give. Tests then replace single answers of the server,
 * move the clock to the contest's end, or build a voting screen and click through it. Requests are
 * answered while the world runs, so results are awaited with Until before they are checked.
 */
using System.Numerics;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

public sealed class ContestTests : GameFixture
{
    /// <summary>
    /// The times in these tests are counted from here, so moving the clock to Now + 100 reaches the
    /// end of contest 7.
    /// </summary>
    private const long Now = 1_800_000_000;

    private readonly FakeServer server;

    public ContestTests()
    {
        ANetManager.Instance.RefreshUnixTimeStemp(Now);
        server = new FakeServer()
            .On((ContestList.Req _) => new ContestList.Ack { contestList = [new() { aNum = 7, entryState = 1, bonusVoteTs = 5, toTs = Now + 100 }] })
            .On((ContestEnter.Req _) => new ContestEnter.Ack { obtains = [] })
            .On((FNetProtocol.ContestVote.Req _) => new FNetProtocol.ContestVote.Ack());
        contests.RequestContestList(0, null);
        // The list arrives later than the call that asks for it. Without this wait, a test could
        // vote before contest 7 is known.
        Until(contests.IsBonusVotePossible, "a vote to give");
    }

    private static SContest contests => ContentInfo.Instance.contest;

    [Fact]
    public void AVoteIsOfferedOnce()
    {
        var isDone = false;
        contests.SetVoteComplte(7, [], () => isDone = true);
        Until(() => isDone, "the vote");
        Assert.False(contests.IsBonusVotePossible());
    }

    [Fact]
    public void EachVoteShowsItsOwnReward()
    {
        // Both votes happen in one game and show their rewards in the same window. A card left
        // over from DEN would still be visible beside the one for RUBY, and Assert.Single would
        // fail in the second round.
        foreach (var reward in (EPresentType[])[EPresentType.DEN, EPresentType.RUBY])
        {
            var isSeen = false;
            server.On((FNetProtocol.ContestVote.Req _) => new FNetProtocol.ContestVote.Ack { obtains = [new(reward, 5)] });
            contests.SetVoteComplte(7, [], () => isSeen = true);
            Until(static () => CommonUIInstance.instance.obtainWindow.Object.IsShown, "the reward");
            World.Run(0.5f);
            Assert.Single(CommonUIInstance.instance.obtainWindow.Object.AllBelow<ItemReward>(), static card => card.Object.IsVisible);
            TakeNote();
            Until(() => isSeen, "what follows");
        }
    }

    [Fact]
    public void WhoVotesLongerThanAContestLastsIsToldSo()
    {
        var isBack = false;
        contests.contestErrorCode = () => isBack = true;
        // This is exactly the contest's toTs, so a contest must count as over in that very second,
        // not one later.
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 100);
        contests.SetVoteComplte(7, [], () => Assert.Fail("The vote can't count any more."));
        var popup = CommonUIInstance.instance.popup;
        Until(() => popup.IsOpen, "the reason");
        Assert.Equal(LanguageDataTable.GetUILanguage("contest_over"), popup.text);
        popup.btnSingleOk.Click();
        Until(() => isBack, "a new list");
        // The game has to notice the end by its own clock. The fake server would have accepted the
        // vote, so a request sent here would go unnoticed without this check.
        Assert.DoesNotContain("contest/vote", server.Asked);
    }

    [Theory]
    [InlineData(16, "다음 대결")]
    [InlineData(2, "확인")]
    public void NobodyJudgesOnAfterTheEnd(int entrants, string next)
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var vote = new SceneObject("Canvas").Add<Canvas>().AddPart(new ContestVoteIdealType(null!));
        vote.Set(7, [new SContestRound { players = [.. Enumerable.Range(1, entrants).Select(static sn => new SContestEntry { sn = sn })] }]);
        vote.SetVote(true);
        // Sixteen entrants need 15 matches, so after the first choice 14 are left and the button
        // leads to the next one. With two entrants the first choice settles everything, and the
        // button confirms instead.
        Assert.Equal(next, vote.btnNext.Text);
        // The end comes after the choice but before the click, so the button has to look at the
        // clock when it is clicked, whichever of its two texts it shows.
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 100);
        vote.btnNext.Click();
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the reason");
        Assert.Equal(LanguageDataTable.GetUILanguage("contest_over"), CommonUIInstance.instance.popup.text);
    }

    [Fact]
    public void WhoHasJudgedThreeCanReadAboutEachOfThem()
    {
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var vote = new SceneObject("Canvas").Add<Canvas>().AddPart(new ContestVoteStyle(null!)).Size(1280, 560);
        vote.Set(7, [new SContestRound { players = [.. Enumerable.Range(1, 3).Select(static sn => new SContestEntry { sn = sn })] }]);
        // Two choices are enough to order three entrants, since the one left over can only come
        // last.
        vote.SetVote(2);
        vote.SetVote(1);
        World.Run(0.1f);
        // The buttons about an entrant are told from the others on the screen by the icon_info
        // below them.
        var cards = vote.Object.AllBelow<Button>().FindAll(static button => button.Object.Find("icon_info") != null);
        Assert.Equal(3, cards.Count);
        Assert.All(cards, button => Assert.True(World.Single<UiInput>().CanReach(button)));
        // A click beside these buttons leads on, even if it hits the stars.
        Assert.All(cards, button => Assert.Equal(vote.fullBtn.Object, World.Single<UiInput>().Find(TutorialPlaces.PixelsOf(button.Box).Min - new Vector2(60, -20))));
    }

    [Theory]
    [InlineData(SContest.Style, ContestVoteStyle.Stands)]
    [InlineData(SContest.IdealType, 2)]
    public void TheLastChoiceSendsTheVoteAndLeadsBackToTheList(int type, int entrants)
    {
        List<SContestRoundVote> sent = [];
        server.On((FNetProtocol.ContestVote.Req request) =>
        {
            sent = request.voteList;
            return new FNetProtocol.ContestVote.Ack();
        });
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.MAIN);
        var screen = new SceneObject("Canvas").Add<Canvas>().AddPart(new MainUIContest(null!));
        screen.vote.Set(type, 7, [new SContestRound { players = [.. Enumerable.Range(1, entrants).Select(static sn => new SContestEntry { sn = sn })] }]);
        // The screen takes a moment to enter its vote mode, and the choices below belong to that
        // mode.
        Until(() => screen.vote.isVoteMode, "the dancers");
        if (type == SContest.Style)
        {
            screen.vote.style.SetVote(2);
            screen.vote.style.SetVote(1);
            screen.vote.style.fullBtn.Click();
        }
        else
        {
            // False chooses the second of the pair, so entrant 2 wins and the order becomes 2, 1,
            // as in the other kind of vote.
            screen.vote.idealType.SetVote(false);
            screen.vote.idealType.btnNext.Click();
            var send = screen.vote.Object.GetBelow<ContestVoteIdealTypeResult>()!.btnScreen;
            // Here the vote isn't sent from the bracket but from the result that follows it, whose
            // button appears only after a while.
            Until(() => send.Object.IsVisible, "the player's choice");
            send.Click();
        }
        Until(() => screen.home.Object.IsShown, "the list");
        // The range fills the order up to three places, so that one expectation serves both kinds.
        // With two entrants, 2, 1 is sent and Range(3, 1) adds the 3; with three, 2, 1, 3 is sent
        // and Range(4, 0) adds nothing. Assert.Single also makes sure that one round was sent.
        Assert.Equal([2, 1, 3], [.. Assert.Single(sent).voteOrder, .. Enumerable.Range(entrants + 1, 3 - entrants)]);
    }

    /// <summary>The list isn't fetched again after an entry, so the game has to add the entry itself.</summary>
    [Fact]
    public void AnEntryIsSeenInTheListAtOnce()
    {
        contests.ContestRegist(7, "", new SAvatarInfo { nick = "별", h = 5 }, static () => { });
        Until(static () => CommonUIInstance.instance.popup.IsOpen, "the entry");
        Assert.Equal(("별", 5), (contests.GetContestInfo(0).player.avatar.nick, contests.GetContestInfo(0).player.avatar.h));
        // The first vote follows right after the entry, but it may not take place. So the game must still know that a vote brings a bonus.
        Assert.True(contests.IsBonusVotePossible());
    }

    [Fact]
    public void WhoPlaysOnHearsOfTheResultAllTheSame()
    {
        // Flag 0 asks for the contests that are on, and any other flag is answered here with one
        // that has ended. The different numbers 9 and 5 show which answer ended up where.
        server.On((ContestList.Req request) => new ContestList.Ack
        {
            contestList = [request.flag == 0 ? new() { aNum = 9, bonusVoteTs = -1, toTs = Now + 900 } : new() { aNum = 5, entryState = 1, toTs = Now }],
        });
        PlayerInfo.Instance.FetchWhatHasEnded(static () => { });
        World.Run(0.2f);
        // Contest 7, which the player has entered, still runs at Now. So the first call must bring
        // no result, although the server would already name an ended contest.
        Assert.False(contests.IsEndContestRewardPossible());
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 100);
        PlayerInfo.Instance.FetchWhatHasEnded(static () => { });
        Until(contests.IsEndContestRewardPossible, "the result");
        Assert.False(contests.IsBonusVotePossible());
        // A mail can make the game ask for news while the player is looking at the contests. That must not change the list that is shown.
        Assert.Equal(7, contests.GetContestInfo(0).aNum);
    }

    /// <summary>The new list of contests doesn't tell that one has ended, so its result has to be fetched as well.</summary>
    [Fact]
    public void WhoLooksOnWhenAContestEndsHearsOfTheResultToo()
    {
        server.On((ContestList.Req request) => new ContestList.Ack { contestList = [request.flag == 0 ? new() { aNum = 9, toTs = Now + 900 } : new() { aNum = 7, entryState = 1, toTs = Now + 100 }] });
        ANetManager.Instance.RefreshUnixTimeStemp(Now + 100);
        // The test asks with flag 0 alone, which is answered with contest 9. The request that
        // brings the result of 7 has to follow from this call by itself.
        contests.RequestContestList(0, null);
        Until(contests.IsEndContestRewardPossible, "the result");
        Assert.Equal(9, contests.GetContestInfo(0).aNum);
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
        // Each match puts out one entrant, so one match fewer than entrants is played whatever the
        // number. With 13, the rounds have 6, 3, 2 and 1 matches, which makes 12, and one entrant
        // goes on without a partner in each of the first two rounds.
        Assert.Equal((entrants - 1, entrants - 1), (matches, bracket.Total));
        // As the higher number wins each match, the last entrant can't be beaten and must lead the
        // ranking.
        Assert.Equal(entrants, bracket.Ranking[0].sn);
        Assert.Equal(entrants, bracket.Ranking.DistinctBy(static entry => entry.sn).Count());
    }
}
