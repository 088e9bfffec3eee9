/*
 * Leads a player to the next grade by way of a fee and a row of puzzle stages. Progress is kept in
 * a note of the player, and Read joins it with the grade table to tell the target, phase and
 * stage. Pay opens the row, Begin starts the stage that is due, and Clear moves the note on or,
 * after the last stage, raises the grade. A lost play goes through Fail and then BuyMoves, with
 * Plays holding the open play in between.
 */
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>The way to the next grade: a fee, then a row of stages.</summary>
internal static class LicenseRequests
{
    private const string Name = "license";

    /// <param name="Stage">The next stage to clear, counted over all phases.</param>
    private sealed record Progress(int Stage, bool Paid);

    private readonly record struct State(int Target, int Phase, int Stage, bool Paid, bool IsPossible);

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.LicenseCurrent.Req, FNetProtocol.LicenseCurrent.Ack>(Current)
        .On<FNetProtocol.LicenseUpgradePayment.Req, FNetProtocol.LicenseUpgradePayment.Ack>(Pay)
        .On<FNetProtocol.LicenseUpgradeStageBegin.Req, FNetProtocol.LicenseUpgradeStageBegin.Ack>(Begin)
        .On<FNetProtocol.LicenseUpgradeStageClear.Req, FNetProtocol.LicenseUpgradeStageClear.Ack>(Clear)
        .On<FNetProtocol.LicenseUpgradeStageFail.Req, FNetProtocol.LicenseUpgradeStageFail.Ack>(Fail)
        .On<FNetProtocol.LicenseUpgradeStageBuyMoves.Req, FNetProtocol.LicenseUpgradeStageBuyMoves.Ack>(BuyMoves);

    private static FNetProtocol.LicenseCurrent.Ack Current(Call call, FNetProtocol.LicenseCurrent.Req request)
    {
        var state = Read(call);
        return new() { target = state.Target, phase = state.Phase, stage = state.Stage, paid = state.Paid ? 1 : 0, possible = state.IsPossible ? 1 : 0 };
    }

    private static FNetProtocol.LicenseUpgradePayment.Ack Pay(Call call, FNetProtocol.LicenseUpgradePayment.Req request)
    {
        var state = Read(call);
        Refusal.Unless(state is { Paid: false, IsPossible: true });
        // The client must name the table's price, so one with outdated rules is refused before
        // anything is paid.
        Refusal.Unless(request.price == Row(call, state.Target).gstageDen, ApiError.PriceChanged);
        call.Pay(EPresentType.DEN, request.price);
        call.SetNote(Name, new Progress(1, Paid: true));
        return new() { target = state.Target, phase = 1, stage = 1, paid = 1, possible = 1 };
    }

    private static FNetProtocol.LicenseUpgradeStageBegin.Ack Begin(Call call, FNetProtocol.LicenseUpgradeStageBegin.Req request)
    {
        var state = Read(call);
        // Stage counts on over the phases: with phases of 3 and 4 stages, stage 5 is accepted only
        // together with phase 2.
        Refusal.Unless(state.Paid && (request.target, request.phase, request.stage) == (state.Target, state.Phase, state.Stage), ApiError.StageNotOpen);
        // The level id serves as the play's stage number, as Plays.LevelOf returns it unchanged in
        // this mode. Clear and BuyMoves must build the same id to find the play.
        return new() { beginKey = Plays.Begin(call, PlayMode.License, MyPuzzleLevel.LicenceGameLevelId(state.Target, state.Stage), paidHeart: false) };
    }

    private static FNetProtocol.LicenseUpgradeStageClear.Ack Clear(Call call, FNetProtocol.LicenseUpgradeStageClear.Req request)
    {
        // Win refuses unless the open play has this key and level id, so it must come before the
        // request's target and stage are used to save progress.
        Plays.Win(call, PlayMode.License, MyPuzzleLevel.LicenceGameLevelId(request.target, request.stage), request.beginKey);
        call.CountTimedClear(MyPuzzleLevel.LicenceGameLevelId(request.target, request.stage));
        // With phases of 3 and 4 stages the sum is 7: clearing stage 6 saves 7 as the next one,
        // and clearing stage 7 raises the grade.
        if (request.stage < Phases(call, request.target).Sum())
        {
            call.SetNote(Name, new Progress(request.stage + 1, Paid: true));
        }
        else
        {
            call.Store.Run($"UPDATE player SET grade = {request.target} WHERE sn = {call.Player}");
            // The next grade starts unpaid at its first stage, so Pay is needed again before
            // Begin.
            call.SetNote(Name, new Progress(1, Paid: false));
            call.Introduce();
        }
        var state = Read(call);
        return new() { target = state.Target, phase = state.Phase, stage = state.Stage, paid = state.Paid ? 1 : 0, possible = state.IsPossible ? 1 : 0 };
    }

    private static FNetProtocol.LicenseUpgradeStageFail.Ack Fail(Call call, FNetProtocol.LicenseUpgradeStageFail.Req request)
    {
        // Marks the open play as offered, without which BuyMoves is refused.
        var offer = Plays.Fail(call, PlayMode.License);
        return new() { cnt = offer.Count, price = offer.Price, sale = offer.Sale, add = offer.Added, bomb = offer.Bombs, adv = offer.ByFilm };
    }

    private static FNetProtocol.LicenseUpgradeStageBuyMoves.Ack BuyMoves(Call call, FNetProtocol.LicenseUpgradeStageBuyMoves.Req request)
    {
        var offer = Plays.Continue(call, PlayMode.License, MyPuzzleLevel.LicenceGameLevelId(request.target, request.stage), request.beginKey, request.adv == 1);
        return new() { time = offer.Added, add = offer.Added, bomb = offer.Bombs };
    }

    private static State Read(Call call)
    {
        var target = call.Grade() + 1;
        var progress = call.GetNote<Progress>(Name) ?? new Progress(1, Paid: false);
        var phase = 1;
        var cleared = progress.Stage - 1;
        // Takes whole phases off the cleared stages. For stage 5 and phases of 3 and 4, 4 stages
        // are cleared: 3 come off, the 1 left is less than 4, so the phase is 2.
        foreach (var stages in Phases(call, target))
        {
            if (cleared < stages) break;
            cleared -= stages;
            phase++;
        }
        return new State(target, phase, progress.Stage, progress.Paid, IsPossible(call, target));
    }

    /// <summary>Whether the player may try for a grade, and the game has its stages.</summary>
    private static bool IsPossible(Call call, int grade)
    {
        var row = Row(call, grade);
        // The levels are looked up last, and so only for a player who meets the other terms.
        return row.index != 0 && call.Level() >= row.needLv && call.FashionLevel() >= row.needFLv && call.LastStage(call.Player) >= row.needStage
            && Enumerable.Range(1, Phases(call, grade).Sum()).All(stage => call.Rules.HasLevel(MyPuzzleLevel.LicenceGameLevelId(grade, stage)));
    }

    private static List<int> Phases(Call call, int grade) =>
        [.. Row(call, grade).gstageSet.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)];

    private static SGradeUpgrade Row(Call call, int grade) => call.Rules.Rows<SGradeUpgrade>("grade.tableGradeUpgrade").Find(row => row.index == grade);
}
