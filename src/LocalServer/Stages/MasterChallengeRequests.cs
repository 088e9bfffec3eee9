/*
 * Runs the season's challenge, in which the bundle, made of year and month, names the season and
 * mlsNo the place of a stage in it. Info lists the stages with the player's results, Begin takes a
 * heart and opens a play, and Clear or Abandon ends it; after Fail, BuyMoves can carry it on.
 * Plays and results are kept under MasterChallenge.NumberOf, which joins bundle and mlsNo into one
 * number, so a new season starts without results.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Plays of the master challenge. Results of a season are kept under the season's own stage numbers.</summary>
internal static class MasterChallengeRequests
{
    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.MasterChallengeInfo.Req, FNetProtocol.MasterChallengeInfo.Ack>(Info)
        .On<FNetProtocol.MasterStageBegin.Req, FNetProtocol.MasterStageBegin.Ack>(Begin)
        .On<FNetProtocol.MasterStageClear.Req, FNetProtocol.MasterStageClear.Ack>(Clear)
        .On<FNetProtocol.MasterStageFail.Req, FNetProtocol.MasterStageFail.Ack>(Fail)
        .On<FNetProtocol.MasterStageBuyMoves.Req, FNetProtocol.MasterStageBuyMoves.Ack>(BuyMoves)
        .On<FNetProtocol.MasterStageAbandon.Req, FNetProtocol.MasterStageAbandon.Ack>((call, request) =>
            new() { obtains = Plays.Abandon(call, PlayMode.MasterChallenge, MasterChallenge.NumberOf(request.mlBundle, request.mlsNo), request.beginKey) });

    private static FNetProtocol.MasterChallengeInfo.Ack Info(Call call, FNetProtocol.MasterChallengeInfo.Req request)
    {
        var bundle = MasterChallenge.Bundle(call);
        // In season 202503, stage 7 is looked up as 20250307. A stage without a record stays as it
        // was drawn.
        List<SMasterStage> stages = [.. MasterChallenge.Stages(call, bundle).Select(stage => call.Store.Row(
            $"SELECT star, score FROM record WHERE sn = {call.Player} AND mode = {(int)PlayMode.MasterChallenge} AND stage = {MasterChallenge.NumberOf(bundle, stage.mlsNo)}",
            row => stage with { star = row.GetInt32(0), score = row.GetInt32(1) }, stage))];
        return new()
        {
            mlBundle = bundle,
            expireAt = call.EndOfSeason(),
            seasonMlp = stages.Sum(static stage => stage.star) + MasterToken.Stars(call, bundle),
            mlStages = stages,
        };
    }

    private static FNetProtocol.MasterStageBegin.Ack Begin(Call call, FNetProtocol.MasterStageBegin.Req request)
    {
        // Refuses a client that still shows last month's stages, before a heart is taken.
        Refusal.Unless(request.mlBundle == MasterChallenge.Bundle(call), ApiError.TooLate);
        Refusal.Unless(MasterChallenge.Stages(call, request.mlBundle).Exists(stage => stage.mlsNo == request.mlsNo), ApiError.StageNotOpen);
        Hearts.Take(call);
        call.Count(EMissionType.PuzzleChallenge, 1);
        return new() { beginKey = Plays.Begin(call, PlayMode.MasterChallenge, MasterChallenge.NumberOf(request.mlBundle, request.mlsNo), paidHeart: true) };
    }

    private static FNetProtocol.MasterStageClear.Ack Clear(Call call, FNetProtocol.MasterStageClear.Req request)
    {
        Refusal.Unless(request.score >= 0 && request.usedMoves >= 0);
        // A play counts for the season in which it began, even if it ends in the next.
        var number = MasterChallenge.NumberOf(request.mlBundle, request.mlsNo);
        // Win deletes the open play, so a repeated request is refused and can't earn twice. It
        // also makes sure that the number is the one the play was opened with, before a level is
        // looked up by it.
        var play = Plays.Win(call, PlayMode.MasterChallenge, number, request.beginKey);
        var level = call.Rules.Stages[MasterChallenge.LevelOf(call, number)];
        // The cap comes first, so that the stars and the record both rest on the capped score.
        var score = play.CapScore(call, level.stage, request.score);
        var stars = level.StarsFor(score);
        // Record looks for an earlier result before it writes this one. As the number holds the
        // season, the 20 RANKOIN below come once per stage and season.
        var isFirst = Plays.Record(call, PlayMode.MasterChallenge, number, stars, score);
        call.CountTimedClear(level.stage);
        var earned = Earnings.Book(call, play, stars, level.difficulty);
        return new()
        {
            den = earned.Den,
            denM = earned.MotionDen,
            denG = earned.GradeDen,
            exp = earned.Exp,
            expS = earned.BonusExp,
            obtains = isFirst ? call.Give(new SObtain(EPresentType.RANKOIN, 20)) : [],
        };
    }

    private static FNetProtocol.MasterStageFail.Ack Fail(Call call, FNetProtocol.MasterStageFail.Req request)
    {
        var offer = Plays.Fail(call, PlayMode.MasterChallenge);
        // failExp is only told here; Plays.Abandon gives it when the player gives up.
        return new()
        {
            cnt = offer.Count,
            price = offer.Price,
            sale = offer.Sale,
            time = offer.Added,
            add = offer.Added,
            bomb = offer.Bombs,
            failExp = call.Rules.Economy.FailExp,
            adv = offer.ByFilm,
        };
    }

    private static FNetProtocol.MasterStageBuyMoves.Ack BuyMoves(Call call, FNetProtocol.MasterStageBuyMoves.Req request)
    {
        // Needs an offer that Fail has made, as Continue refuses otherwise. Continue also clears
        // the offer, so the next one needs another Fail.
        var offer = Plays.Continue(call, PlayMode.MasterChallenge, MasterChallenge.NumberOf(request.mlBundle, request.mlsNo), request.beginKey, request.adv == 1);
        return new() { time = offer.Added, add = offer.Added, bomb = offer.Bombs };
    }
}
