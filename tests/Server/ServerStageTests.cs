/*
 * Plays stages through test players and compares what the server books for hearts, rubies,
 * rewards, stars and offers to go on with what it answers. The path is mostly the same: a begin
 * takes a heart and returns a key, and clears, purchases and abandoning must show that key. Where
 * playing would take too long, a test works on the server's rules directly within a call made as
 * the player. The tests share one server and one clock through the class fixture, so time that one
 * of them turns forward stays forward for the rest. Each therefore joins players of its own and
 * compares balances with figures read earlier in the same test.
 */
using System.IO.Compression;
using System.Text;
using System.Text.RegularExpressions;
using GameLib.LocalServer;

namespace GameLib.Tests;

public sealed class ServerStageTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task ClearOpensTheNextStageAndKeepsTheBestResult()
    {
        using var player = await server.Join("스테이지");
        var before = await Balance(player);
        // The balance was read before this refusal, and only one heart is missing after the next
        // begin, so a refused begin must cost nothing.
        Assert.Equal(ApiError.StageNotOpen, await player.Refused(new FNetProtocol.PuzzleNormalStageBegin.Req(2, 0)));

        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        Assert.Equal(before.h - 1, (await Balance(player)).h);
        var clear = new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 12, 60_000);
        var earned = await player.Ask(clear);
        // The answer may get lost. A repeated request gets the same answer, and the play is booked once.
        Assert.Equal(earned.obtains, (await player.AskAgain(clear)).obtains);
        var after = await Balance(player);
        Assert.NotEmpty(earned.obtains);
        // Gifts of this kind also land in the balance, so they must be added to the three separate
        // amounts. The hearts are back at their first value: the begin took one and the win
        // returned it.
        var given = earned.obtains.Where(static gain => gain.Kind == EPresentType.DEN).Sum(static gain => gain.giftValue);
        Assert.Equal((before.h, before.d + earned.den + earned.denM + earned.denG + given), (after.h, after.d));

        // Sent as a new request and not as a repetition, the same clear fails, because its key was
        // used up by the win.
        await player.Refused(clear);

        // A second win with a lower score, 40,000 after 60,000, gives nothing and must not
        // overwrite the better result.
        key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        Assert.Empty((await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 12, 40_000))).obtains);
        var chapter = Assert.Single((await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters);
        // The list has exactly two entries: the cleared stage with its best score, and the one
        // that the win opened, still without a star.
        Assert.Equal([(1, 2, 60_000), (2, 0, 0)], chapter.stages!.Select(static stage => (stage.stage, stage.star, stage.score)));
        // The map shows who is best from the start.
        Assert.NotEmpty(chapter.stages![0].ranks!);
    }

    [Fact]
    public async Task EveryChapterCanBeFilledWithStarsAndEveryRankingWithPeople()
    {
        using var player = await server.Join("별부자");
        // Full marks are recorded for each stage in the rules without playing any. The recorded
        // score is only 1, so the check for more than 5000 below also shows that the rankings are
        // filled by others.
        server.As(player, static call =>
        {
            foreach (var stage in call.Rules.Stages.Keys) Plays.Record(call, PlayMode.Stage, stage, 3, 1);
        });
        var chapters = (await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters;
        Assert.Equal(server.Server.World.Rules.Rows<SPuzzleChapter>("puzzle.tablePuzzleChapter").Count, chapters.Count);
        Assert.All(chapters, static chapter =>
        {
            // Comparing pairs checks two things at once: the stars add up to the chapter's
            // maximum, and its reward is marked with 1.
            Assert.Equal((chapter.sumStar, 1), (chapter.maxStar, chapter.starReward));
            Assert.All(chapter.stages!, static stage => Assert.Equal((SPuzzleRank.Shown, true), (stage.ranks!.Count, stage.ranks.TrueForAll(static rank => rank.score > 5000))));
        });
    }

    [Fact]
    public async Task ForeignAndOldKeysOpenNothing()
    {
        using var player = await server.Join("열쇠주인");
        using var thief = await server.Join("열쇠도둑");
        var old = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        // A second begin replaces the first play, which makes the first key worthless although its
        // stage is the same.
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        // The thief has a play of the same stage running, so the refusal below is due to the key
        // and not to a missing play.
        await thief.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));

        await thief.Refused(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 1, 1));
        await player.Refused(new FNetProtocol.PuzzleNormalStageClear.Req(1, old, 1, 1));
        await player.Refused(new FNetProtocol.PuzzleNormalStageClear.Req(2, key, 1, 1));
        await player.Refused(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 1, -1));
        // The key belongs to stage 1, and the request names stage 2. Items are bound to the play
        // just as clears are.
        await player.Refused(new FNetProtocol.UsePuzzleItem.Req(2, 1, key, 20));
        await player.Ask(new FNetProtocol.UsePuzzleItem.Req(1, 1, key, 20));
        Assert.Equal([2, 3, 3], (await Balance(player)).gItems);
        // The true key still works after all those refusals, so a wrong attempt must not end the
        // running play.
        await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, key, 1, 1));
    }

    [Fact]
    public async Task GoingOnCostsWhatWasOfferedAndMoreFromTheThirdTimeOn()
    {
        using var player = await server.Join("한번더");
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        var rubies = (await Balance(player)).t;
        // Nothing has been lost yet, so there is no offer that could be bought.
        await player.Refused(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, 1, 1, 0));

        var first = await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1));
        // The request names a price of 0, yet the balance falls by the price that was offered: the
        // server charges its own figure.
        var bought = await player.Ask(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, 1, 0, 0));
        Assert.Equal((first.add, rubies - first.price), (bought.add, (await Balance(player)).t));
        // Even with the right price, the purchase can't be repeated without a new loss.
        await player.Refused(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, 1, first.price, 0));

        var second = await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1));
        Assert.Equal(first.price, second.price);
        // An advert gives what its button says.
        var free = await player.Ask(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, 2, second.price, 1));
        Assert.Equal((AdvertContinue.Moves, 0), (free.add, free.bomb.Sum()));
        // The continue by advert counts like a paid one, so this is the third offer and the first
        // dearer one.
        Assert.True((await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1))).price > first.price);
        // The clock hasn't moved since the last advert, so another one comes too early.
        Assert.Equal(ApiError.TooEarlyForAdvert, await player.Refused(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, 3, 0, 1)));

        var exp = Assert.Single((await player.Ask(new FNetProtocol.PuzzleNormalStageAbandon.Req(1, key))).obtains);
        Assert.Equal(5, exp.giftType);
        await player.Refused(new FNetProtocol.PuzzleNormalStageAbandon.Req(1, key));
    }

    [Fact]
    public async Task AContinueOnSaleCostsWhatTheGameShows()
    {
        var bundles = Directory.CreateDirectory(server.DataFile + ".sale").FullName;
        var tables = Path.Combine(bundles, "game_data");
        // The sale is written into a copy, since the tables in the program's directory are also
        // there for other tests.
        File.Copy(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data"), tables);
        // The tables must be changed before the server starts with them.
        PutOnSale(tables);
        await using var own = await GameServer.Start(new ServerOptions { DataFile = Path.Combine(bundles, "encore.db"), Bundles = bundles });
        using var player = new ServerPlayer(own.Address);
        await player.SignUp("세일이다", "f");
        var rubies = (await Balance(player)).t;
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        var offer = await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1));
        // The offer carries the full price and the percentage separately. The lower price is
        // worked out here the way the game shows it, and the server must charge exactly that.
        var price = ContinuePrice.Of(offer.price, 30);
        // If rounding left the price as it was, the last check couldn't tell a sale from none.
        // Hence the demand that it is really lower.
        Assert.Equal((30, true), (offer.sale, price < offer.price));
        await player.Ask(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, 1, price, 0));
        Assert.Equal(rubies - price, (await Balance(player)).t);

        static void PutOnSale(string tables)
        {
            // Update mode allows an entry to be read and written in place. The archive is written
            // back when it is disposed of at the end of this method.
            using var bundle = ZipFile.Open(tables, ZipArchiveMode.Update);
            foreach (var entry in bundle.Entries)
            {
                using var file = entry.Open();
                var text = new StreamReader(file).ReadToEnd();
                if (!text.Contains("\"continueSale\":")) continue;
                // Reading has left the stream at its end. Without emptying it, the new text would
                // follow the old one.
                file.SetLength(0);
                // The lookbehind keeps the key and replaces only the digits, so "continueSale":0
                // becomes "continueSale":30.
                file.Write(Encoding.UTF8.GetBytes(Regex.Replace(text, "(?<=\"continueSale\":)\\d+", "30")));
            }
        }
    }

    [Fact]
    public async Task RubiesBuyMoreThanAFilmGives()
    {
        using var player = await server.Join("조금더");
        // Stage 1 is measured in moves and stage 5 in seconds, so each is compared with its own
        // advert figure. The last argument is the number of continues already made.
        server.As(player, static call => Assert.True(Offer.Of(call, PlayMode.Stage, 1, 0).Added > AdvertContinue.Moves && Offer.Of(call, PlayMode.Stage, 5, 0).Added > AdvertContinue.Seconds));
    }

    /// <summary>The window that offers a continue only has room for two kinds of bombs.</summary>
    [Fact]
    public async Task EveryDearerOfferShowsBetterBombs()
    {
        using var player = await server.Join("또한번더");
        server.Give(player, (int)EPresentType.RUBY, 1000);
        var key = (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).beginKey;
        // Starting below zero lets a first offer without any bombs pass, as its worth is 0.
        var last = -1;
        for (var time = 1; time <= 5; time++)
        {
            var offer = await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1));
            int[] kinds = [.. Enumerable.Range(0, offer.bomb.Count).Where(kind => offer.bomb[kind] > 0)];
            // Each kind weighs ten times the one before it: counts of 3, 1, 0 are worth 3 + 10 =
            // 13, and 0, 0, 1 are worth 100. The worth must rise with each offer, even between the
            // first two, which cost the same.
            var worth = kinds.Take(2).Sum(kind => offer.bomb[kind] * (int)Math.Pow(10, kind));
            Assert.True(kinds.Length <= 2 && worth > last, $"for {offer.price}: {string.Join(", ", offer.bomb)}");
            last = worth;
            await player.Ask(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, key, time, offer.price, 0));
        }
    }

    [Fact]
    public async Task HeartsRunOutAndComeBack()
    {
        using var player = await server.Join("하트부자");
        var full = await Balance(player);
        // A remaining time of -1 means that no heart is on its way because all are there.
        Assert.Equal((full.hMax, -1), (full.h, full.hRemain));
        for (var i = 0; i < full.h; i++) await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
        Assert.Equal(ApiError.NoHeart, await player.Refused(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0)));

        server.Clock.Turn(TimeSpan.FromSeconds(1500));
        var later = await Balance(player);
        // A heart takes 1200 seconds. After 1500 seconds one is back and 300 seconds count towards
        // the next, which leaves 900.
        Assert.Equal((1, 900), (later.h, later.hRemain));
        server.Clock.Turn(TimeSpan.FromDays(3));
        later = await Balance(player);
        Assert.Equal((full.hMax, -1), (later.h, later.hRemain));
    }

    /// <summary>However late the player looks.</summary>
    [Fact]
    public async Task HeartsThatCameBackWhileVipLastedStay()
    {
        using var player = await server.Join("귀한손님");
        var most = (await Balance(player)).hMax;
        for (var i = 0; i < 2; i++) await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
        // VIP lasts for four hearts' time, and two hearts are missing. The four that come back
        // lead to two above the usual maximum, and must be kept when the limit falls again.
        server.Give(player, (int)EPresentType.VIP_FREE_PATH, 4 * SMonetary.SecondsForHeart);
        for (var i = 0; i < 2; i++)
        {
            // Nobody looks while VIP lasts, so the server has to work out afterwards what came
            // back in that time. The second round shows that the surplus neither shrinks nor
            // grows.
            server.Clock.Turn(TimeSpan.FromDays(3));
            var later = await Balance(player);
            Assert.Equal((most + 2, most, -1), (later.h, later.hMax, later.hRemain));
        }
    }

    /// <summary>A play counts as lost only once, however often the player pays to go on. A win ends the help.</summary>
    [Fact]
    public async Task ThreeLossesInARowMakeAStageEasyUntilItIsWon()
    {
        using var player = await server.Join("세번졌다");
        for (var lost = 0; lost < 3; lost++)
        {
            var play = await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
            Assert.Equal(0, play.easy);
            // The player has left before anything was lost, which doesn't count.
            play = await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
            Assert.Equal(0, play.easy);
            // The answer to the third loss already announces the help, while the play that was
            // lost had begun without it.
            Assert.Equal(lost < 2 ? 0 : 1, (await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1))).easy);
            // Only the first round pays to go on. It reports three losses in a single play, and if
            // they counted separately, the second round would already begin with help.
            if (lost > 0) continue;
            await player.Ask(new FNetProtocol.PuzzleNormalStageBuyMoves.Req(1, play.beginKey, 1, (await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1))).price, 0));
            await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1));
        }
        var easy = await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
        Assert.Equal(1, easy.easy);
        // A cleared stage has its first star at any score.
        await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, easy.beginKey, 12, 1));
        Assert.Equal(1, Assert.Single((await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters).stages![0].star);
        Assert.Equal(0, (await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0))).easy);

        // Players who come back to a cleared stage for more stars get help as well. The chapter's record tells the game of it after a restart.
        server.Give(player, (int)EPresentType.HEART, 5);
        for (var lost = 0; lost < 3; lost++)
        {
            await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
            await player.Ask(new FNetProtocol.PuzzleNormalStageFail.Req(1));
        }
        Assert.Equal([1, 0], Assert.Single((await player.Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters).stages!.ConvertAll(static stage => stage.easy));
    }

    /// <summary>The first continue of a play is free then, so no film is offered for it. Further ones cost something.</summary>
    [Theory]
    [InlineData(1, false)]
    [InlineData(5, true)]
    [InlineData(15, true)]
    public async Task WhoLosesToTheClockAgainAndAgainGoesOnForNothing(int stage, bool isFree)
    {
        using var player = await server.Join($"느린손{stage}");
        server.As(player, call =>
        {
            LoseThrice(call, stage);
            var offer = Offer.Of(call, PlayMode.Stage, stage, 0);
            // Help is given in all cases, but only stages against the clock become free. Stage 1
            // is played by moves and keeps both its price and its film.
            Assert.Equal((1, isFree, !isFree), (Losses.Help(call)(stage), offer.Price == 0, offer.ByFilm == 1));
            Assert.NotEqual(0, Offer.Of(call, PlayMode.Stage, stage, 1).Price);
        });
    }

    /// <summary>Event stages are numbered from 1, like the stages of the map.</summary>
    [Fact]
    public async Task ALostStageMakesNoEventCheaper()
    {
        const int number = 1;
        using var player = await server.Join("느린행사");
        server.As(player, static call =>
        {
            LoseThrice(call, number);
            // Only an event against the clock could become free, so without this check the next
            // one would prove nothing.
            Assert.True(call.Rules.IsTimed(Plays.LevelOf(call, PlayMode.EventTower, number)));
            Assert.NotEqual(0, Offer.Of(call, PlayMode.EventTower, number, 0).Price);
        });
    }

    [Fact]
    public async Task AYearOfTheMasterChallengeGoesAllOverTheMap()
    {
        const int least = 4;
        using var player = await server.Join("사계절");
        server.As(player, static call =>
        {
            foreach (var year in Enumerable.Range(2027, 10))
            {
                // A season is named by year and month in one number, such as 202703 for March
                // 2027.
                var seasons = Enumerable.Range(1, 12).Select(month => MasterChallenge.Stages(call, year * 100 + month)).ToArray();
                // The same position is compared across the twelve months of a year, and at least
                // four different stages must turn up there. The upper limit can't be exceeded, as
                // there are only twelve seasons.
                for (var chapter = 0; chapter < seasons[0].Count; chapter++) Assert.InRange(seasons.Select(season => season[chapter].stage).Distinct().Count(), least, seasons.Length);
            }
        });
    }

    /// <summary>
    /// Each round begins a new play, since further losses in the same play wouldn't count. The
    /// price is checked before each loss, which shows that two losses don't yet make a continue
    /// free.
    /// </summary>
    private static void LoseThrice(Call call, int stage)
    {
        for (var lost = 0; lost < 3; lost++)
        {
            Assert.NotEqual(0, Offer.Of(call, PlayMode.Stage, stage, 0).Price);
            Plays.Begin(call, PlayMode.Stage, stage, paidHeart: false);
            Losses.Count(call);
        }
    }

    private static async Task<SMonetary> Balance(ServerPlayer player) => (await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance;
}
