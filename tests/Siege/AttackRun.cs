/*
 * Keeps honest players busy on a server while all attacks run side by side, round after round,
 * until the time is up. Live signs up a player, lets it battle, duel or play stages, and starts
 * over with a new one when that returns or fails. The tasks share counters and queues, and a fault
 * is noted instead of thrown, so that the rest goes on. Only after everybody has stopped does Run
 * throw, for any fault or for too many late answers. Answers are counted and timed in the requests
 * that Play sends through its own Ask.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>
/// Everything that once won something without playing, or spoilt the game for others, tried again from outside while honest
/// players play their stages, duels and a battle. No attack may succeed, and no honest request may be refused or take long.
/// </summary>
public static class AttackRun
{
    /// <summary>
    /// Of the 50, the first battles, the next five duel and the other 44 play stages. Each of the
    /// six stages has eight prepared plays to choose from.
    /// </summary>
    private const int Honest = 50, Duellists = 5, Stages = 6, PlaysOfAStage = 8;

    /// <summary>One answer in this many may come late, since the machine may have other things to do.</summary>
    private const int OneOf = 100;

    private static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(2);

    public static async Task Run(ServerProcess server, TimeSpan length)
    {
        // The plays are prepared before the token below starts to count, so this work takes
        // nothing from the length of the run.
        var deck = await Task.Run(static () => HonestPlay.Deck(Stages, PlaysOfAStage));
        using var over = new CancellationTokenSource(length);
        var rules = new GameRules(Path.Combine(AppContext.BaseDirectory, "bundles"));
        var answers = 0;
        var late = 0;
        var duels = 0;
        var names = 0;
        ConcurrentQueue<int> places = [];
        ConcurrentQueue<string> faults = [];
        var slowest = TimeSpan.Zero;
        var players = Enumerable.Range(0, Honest).Select(i => Task.Run(() => Live(i == 0 ? Battle : i <= Duellists ? Duel : Play))).ToArray();
        // The time is checked after a round, so there is at least one, and a round once begun is
        // finished even if the run then takes longer.
        do
        {
            await Task.WhenAll(Attacks.All.Select(attack => Task.Run(async () =>
            {
                var watch = Stopwatch.StartNew();
                try
                {
                    // An attack that returns has failed, which is what the server should achieve.
                    // One that succeeds throws, and is noted like any other fault.
                    await attack.Try(server.Address);
                    Console.WriteLine($"{attack.Name,-44} refused, after {watch.Elapsed.TotalSeconds:0.0} s");
                }
                catch (Exception e)
                {
                    Note(attack.Name, e);
                }
            })));
            Console.WriteLine($"The server uses {server.Memory >> 20} MB and has answered {answers} honest requests, {late} of them late");
        }
        while (!over.IsCancellationRequested);
        // The players look at the token only between plays, so the last ones still have to come to
        // their end.
        await Task.WhenAll(players);
        Console.WriteLine($"{Honest} honest players at a time got {answers} answers, fought {duels} sides of duels to the end and battles to the places {string.Join(", ", places)}; the slowest answer took {slowest.TotalMilliseconds:0} ms");
        if (!faults.IsEmpty) throw new InvalidOperationException($"{faults.Count} faults:\n{string.Join('\n', faults)}");
        // Of 1000 answers, ten may be late and eleven are too many.
        if (late * OneOf > answers) throw new InvalidOperationException($"{late} of {answers} answers took longer than {longestAnswer.TotalSeconds} s.");

        void Note(string who, Exception fault)
        {
            // An InvalidOperationException carries a message written for this log. Anything else
            // is unexpected and is noted with its stack trace.
            var text = $"{DateTime.UtcNow:HH:mm:ss} {who}: {(fault is InvalidOperationException ? fault.Message : fault)}";
            faults.Enqueue(text);
            Console.WriteLine(text);
        }

        // Who has no heart left makes room for somebody new.
        async Task Live(Func<ServerPlayer, Random, Task> play)
        {
            while (!over.IsCancellationRequested)
            {
                // The number makes the name unique and also seeds the player's luck.
                var number = Interlocked.Increment(ref names);
                try
                {
                    using var player = new ServerPlayer(server.Address);
                    await player.SignUp($"정직한{number}", "f");
                    await play(player, new Random(number));
                }
                catch (Exception e)
                {
                    Note($"Honest player {number} ({play.Method.Name})", e);
                    // Keeps a server that refuses everybody from being flooded with new sign-ups,
                    // and the log with faults.
                    await Task.Delay(1000);
                }
            }
        }

        async Task Battle(ServerPlayer player, Random luck)
        {
            var fight = new HonestFight(player, rules, luck);
            while (!over.IsCancellationRequested) places.Enqueue(await fight.Battle());
        }

        async Task Duel(ServerPlayer player, Random luck)
        {
            var fight = new HonestFight(player, rules, luck);
            while (!over.IsCancellationRequested)
            {
                // A duel that wasn't fought to its end is left out of the count.
                if (await fight.Duel())
                    Interlocked.Increment(ref duels);
            }
        }

        // Plays the stages in turn and checks that the server keeps what was honestly earned. It
        // returns early when a lost play leaves nothing to go on with, whereupon Live signs up
        // somebody else.
        async Task Play(ServerPlayer player, Random luck)
        {
            await Task.WhenAll(SignInBurst.Of(player).Select(static ask => ask()));
            for (var stage = 1; !over.IsCancellationRequested;)
            {
                var play = deck[stage].ElementAt(luck.Next(PlaysOfAStage));
                var key = (await Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(stage, 0))).beginKey;
                // Waits as long as the prepared play lasted, because the server doesn't believe a
                // win that comes too soon.
                await Task.Delay(TimeSpan.FromSeconds(play.Report.Seconds));
                if (!play.Report.IsCleared)
                {
                    await Ask(new FNetProtocol.PuzzleNormalStageFail.Req(stage));
                    await Ask(new FNetProtocol.PuzzleNormalStageAbandon.Req(stage, key));
                    if ((await Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.h == 0) return;
                    continue;
                }
                // Taken before the win is reported, so the growth checked below covers both the
                // win and the report of blocks.
                var before = await Daily();
                await Ask(new FNetProtocol.PuzzleNormalStageClear.Req(stage, key, play.Report.Used, play.Report.Score));
                // An earlier play of the stage may have earned more, so the kept score may be
                // higher than this one but not lower.
                var kept = (await Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters.SelectMany(static chapter => chapter.stages!).Single(one => one.stage == stage).score;
                if (kept < play.Report.Score) throw new InvalidOperationException($"{play.Report.Score} points in stage {stage} became {kept}.");
                await Ask(new FNetProtocol.AddDailyMissionCount.Req(play.Removed));
                foreach (var mission in await Daily())
                {
                    // A mission is checked only if this play removed blocks of its kind: one that
                    // stood at 120 must stand at 150 after a report of 30.
                    if (play.Removed.Find(done => done.dmsType == mission.dmsType) is { cnt: > 0 } done && mission.curr != before.Find(one => one.dmsId == mission.dmsId).curr + done.cnt)
                        throw new InvalidOperationException($"A report of {done.cnt} blocks was not counted whole.");
                }
                // Goes from 5 to 6, and from 6 back to 1.
                stage = stage % Stages + 1;
            }

            async Task<List<SDailyMission>> Daily() => (await Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr;

            async Task<TAck> Ask<TAck>(FReq<TAck> request) where TAck : FAck
            {
                var watch = Stopwatch.StartNew();
                var answer = await player.Ask(request);
                Interlocked.Increment(ref answers);
                if (watch.Elapsed > slowest) slowest = watch.Elapsed;
                if (watch.Elapsed > longestAnswer) Interlocked.Increment(ref late);
                return answer;
            }
        }
    }
}
