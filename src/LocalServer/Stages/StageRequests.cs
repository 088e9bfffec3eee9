/*
 * Serves the stages of the chapter map, from the list of chapters to the reward for a chapter's
 * stars. Begin opens a play through Plays, and Clear or Abandon ends it; Fail makes an offer that
 * BuyMoves takes up. Losses grow in Fail and are forgotten for a stage in Clear, and they decide
 * whether a stage is shown as easier. OpenStage sets how far the map can be played.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Plays of the chapter map's stages.</summary>
internal static class StageRequests
{
    private const string ChapterReward = "chapter";

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.PuzzleChapterInfo.Req, FNetProtocol.PuzzleChapterInfo.Ack>(Chapters)
        .OnLook<FNetProtocol.PuzzleNormalRank.Req, FNetProtocol.PuzzleNormalRank.Ack>(Ranks)
        .On<FNetProtocol.PuzzleNormalStageBegin.Req, FNetProtocol.PuzzleNormalStageBegin.Ack>(Begin)
        .On<FNetProtocol.PuzzleNormalStageClear.Req, FNetProtocol.PuzzleNormalStageClear.Ack>(Clear)
        .On<FNetProtocol.PuzzleNormalStageFail.Req, FNetProtocol.PuzzleNormalStageFail.Ack>(Fail)
        .On<FNetProtocol.PuzzleNormalStageBuyMoves.Req, FNetProtocol.PuzzleNormalStageBuyMoves.Ack>(BuyMoves)
        .On<FNetProtocol.PuzzleNormalStageAbandon.Req, FNetProtocol.PuzzleNormalStageAbandon.Ack>(Abandon)
        .On<FNetProtocol.PuzzleStageStarReward.Req, FNetProtocol.PuzzleStageStarReward.Ack>(StarReward);

    private static FNetProtocol.PuzzleChapterInfo.Ack Chapters(Call call, FNetProtocol.PuzzleChapterInfo.Req request)
    {
        var (records, help) = (Records(call), Losses.Help(call));
        var open = OpenStage(call);
        // Chapter 0 asks for all chapters. A stage that is open but not cleared gets an empty
        // entry without ranks. Sorting before the grouping puts the chapters in the order of their
        // first stages.
        return new()
        {
            chapters = [.. from stage in call.Rules.Stages.Values
                           where stage.stage <= open && (request.chapter == 0 || stage.chapter == request.chapter)
                           orderby stage.stage
                           let record = records.TryGetValue(stage.stage, out var won)
                               ? won with { ranks = Plays.Best(call, PlayMode.Stage, stage.stage) }
                               : new SPuzzleStage { stage = stage.stage, ranks = [] }
                           group record with { easy = help(stage.stage) } by stage.chapter into stages
                           select Chapter(call, stages.Key, [.. stages])],
        };
    }

    private static SChapters Chapter(Call call, int chapter, List<SPuzzleStage> stages)
    {
        var row = ChapterRow(call, chapter);
        var stars = stages.Sum(static stage => stage.star);
        // starReward is 2 once the reward is claimed, 1 when it can be, and 0 before that: with 30
        // stars needed, 29 give 0 and 30 give 1.
        return new SChapters
        {
            chapter = chapter,
            sumStar = stars,
            maxStar = row.star,
            starReward = call.HasClaimed(ChapterReward, chapter) ? 2 : stars >= row.star ? 1 : 0,
            stages = stages,
        };
    }

    private static FNetProtocol.PuzzleNormalRank.Ack Ranks(Call call, FNetProtocol.PuzzleNormalRank.Req request)
    {
        var (records, help) = (Records(call), Losses.Help(call));
        // Repeated and unknown stage numbers drop out here. Unlike in Chapters, a stage that the
        // player has not cleared still gets its ranks.
        return new()
        {
            ranks = [.. from stage in request.stageList.Distinct()
                        where call.Rules.Stages.ContainsKey(stage)
                        select records.GetValueOrDefault(stage, new SPuzzleStage { stage = stage }) with { ranks = Plays.Best(call, PlayMode.Stage, stage), easy = help(stage) }],
        };
    }

    private static FNetProtocol.PuzzleNormalStageBegin.Ack Begin(Call call, FNetProtocol.PuzzleNormalStageBegin.Req request)
    {
        // OpenStage is one past the last cleared stage, so at the end of the map it names a stage
        // that doesn't exist. Hence the look into Rules.Stages.
        Refusal.Unless(call.Rules.Stages.ContainsKey(request.stage) && request.stage <= OpenStage(call), ApiError.StageNotOpen);
        var isFree = request.adv == 1;
        if (isFree)
        {
            Adverts.Use(call, EAdsKey.FREE_STAGE_TRY_AGAIN);
        }
        else
        {
            Hearts.Take(call);
            call.Count(EMissionType.PuzzleChallenge, 1);
        }
        // The play remembers whether a heart was paid, as Clear gives one back only then.
        return new()
        {
            beginKey = Plays.Begin(call, PlayMode.Stage, request.stage, paidHeart: !isFree),
            easy = Losses.Help(call)(request.stage),
        };
    }

    private static FNetProtocol.PuzzleNormalStageClear.Ack Clear(Call call, FNetProtocol.PuzzleNormalStageClear.Req request)
    {
        Refusal.Unless(request.score >= 0 && request.usedMoves >= 0);
        var play = Plays.Win(call, PlayMode.Stage, request.stage, request.beginKey);
        if (play.PaidHeart) call.Give(EPresentType.HEART, 1);

        var stage = call.Rules.Stages[request.stage];
        var score = play.CapScore(call, request.stage, request.score);
        var stars = stage.StarsFor(score);
        // Must come before MasterToken.Attain below, which counts the records of the last stage
        // and so includes the one made here.
        var isFirst = Plays.Record(call, PlayMode.Stage, request.stage, stars, score);
        // A win ends the row of losses, so help needs three new ones.
        Losses.Forget(call, request.stage);
        if (call.Rules.IsBattle(request.stage)) call.Count(EMissionType.NpcBattleWin, 1);
        call.CountTimedClear(request.stage);
        // The first win brings a beginner to the second level, and so to the first exam.
        var leastExp = isFirst && request.stage == 1 ? call.Rules.Rows<SLevelExp>("playerlevel.tableLevelExp").Find(static row => row.level == 2).exp : 0;
        var earned = Earnings.Book(call, play, stars, stage.difficulty, leastExp);
        return new()
        {
            den = earned.Den,
            denM = earned.MotionDen,
            denG = earned.GradeDen,
            exp = earned.Exp,
            expS = earned.BonusExp,
            obtains = isFirst ? call.Give([.. FirstClear(call, request.stage)]) : [],
            masterAttainRank = isFirst ? MasterToken.Attain(call, request.stage) : 0,
        };
    }

    /// <summary>
    /// A row applies to the stages from first to last that leave rest when divided by every. With
    /// first 10, last 30, every 10 and rest 0, these are 10, 20 and 30. Several rows can match, and
    /// each adds its reward; every must not be 0.
    /// </summary>
    private static IEnumerable<SObtain> FirstClear(Call call, int stage) =>
        from row in call.Rules.Rows<FirstClearRow>("server.tableFirstClear")
        where stage >= row.first && stage <= row.last && stage % row.every == row.rest
        select new SObtain(row.type, row.value);

    private static FNetProtocol.PuzzleNormalStageFail.Ack Fail(Call call, FNetProtocol.PuzzleNormalStageFail.Req request)
    {
        // Must come before Plays.Fail: Count looks only for a play with neither an offer nor a
        // continue, and Fail marks it as offered. A third loss counted here already makes the
        // first continue free in this same offer if the level is timed.
        Losses.Count(call);
        var offer = Plays.Fail(call, PlayMode.Stage);
        return new()
        {
            cnt = offer.Count,
            price = offer.Price,
            sale = offer.Sale,
            add = offer.Added,
            bomb = offer.Bombs,
            failExp = call.Rules.Economy.FailExp,
            adv = offer.ByFilm,
            easy = Losses.Help(call)(request.stage),
        };
    }

    private static FNetProtocol.PuzzleNormalStageBuyMoves.Ack BuyMoves(Call call, FNetProtocol.PuzzleNormalStageBuyMoves.Req request)
    {
        // Continue works out the price again from the stored number of continues. Unless the first
        // is free or paid by advert, it costs the same as the second, and the third costs twice as
        // much before any sale.
        var offer = Plays.Continue(call, PlayMode.Stage, request.stage, request.beginKey, request.adv == 1);
        return new() { time = offer.Added, add = offer.Added, bomb = offer.Bombs };
    }

    private static FNetProtocol.PuzzleNormalStageAbandon.Ack Abandon(Call call, FNetProtocol.PuzzleNormalStageAbandon.Req request) =>
        new() { obtains = Plays.Abandon(call, PlayMode.Stage, request.stage, request.beginKey) };

    private static FNetProtocol.PuzzleStageStarReward.Ack StarReward(Call call, FNetProtocol.PuzzleStageStarReward.Req request)
    {
        var row = ChapterRow(call, request.chapter);
        var records = Records(call);
        var stars = call.Rules.Stages.Values.Where(stage => stage.chapter == request.chapter).Sum(stage => records.GetValueOrDefault(stage.stage).star);
        // Claim comes last, so a request for an unknown chapter or with too few stars doesn't use
        // up the reward.
        Refusal.Unless(row.chapter != 0 && stars >= row.star && call.Claim(ChapterReward, request.chapter));
        return new() { obtains = call.Give(new SObtain(row.chapterRewardType, row.chapterRewardValue)) };
    }

    private static SPuzzleChapter ChapterRow(Call call, int chapter) => call.Rules.Rows<SPuzzleChapter>("puzzle.tablePuzzleChapter").Find(row => row.chapter == chapter);

    /// <summary>
    /// The ranks stay empty here, and callers that show them ask Plays.Best. Plays.Record updates
    /// an existing result instead of adding a second, so the stage can serve as the key.
    /// </summary>
    private static Dictionary<int, SPuzzleStage> Records(Call call) => call.Store.Rows(
        $"SELECT stage, star, score FROM record WHERE sn = {call.Player} AND mode = {(int)PlayMode.Stage}",
        static row => new SPuzzleStage { stage = row.GetInt32(0), star = row.GetInt32(1), score = row.GetInt32(2), ranks = [] }).ToDictionary(static stage => stage.stage);

    /// <summary>The first stage that is not cleared yet. The stages up to it can be played.</summary>
    private static int OpenStage(Call call) => call.LastStage(call.Player) + 1;
}
