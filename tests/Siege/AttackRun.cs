using System.Diagnostics;
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>
/// Everything that once won something without playing, or spoilt the game for others, tried again from outside while honest
/// players play their stages, duels and a battle. No attack may succeed, and no honest request may be refused or take long.
/// </summary>
public static class AttackRun
{
    private const int honest = 50, duellists = 5, stages = 6, playsOfAStage = 8;

    private static readonly TimeSpan longestAnswer = TimeSpan.FromSeconds(2);

    public static async Task Run(ServerProcess server, TimeSpan length)
    {
        var deck = await Task.Run(static () => HonestPlay.Deck(stages, playsOfAStage));
        using var over = new CancellationTokenSource(length);
        var rules = new GameRules(Path.Combine(AppContext.BaseDirectory, "bundles"));
        var (answers, duels, place) = (0, 0, 0);
        var slowest = TimeSpan.Zero;
        var players = Enumerable.Range(0, honest).Select(i => Task.Run(() => i == 0 ? Battle() : i <= duellists ? Duel(i) : Play(i))).ToArray();
        do
        {
            foreach (var (name, attack) in Attacks.All)
            {
                var watch = Stopwatch.StartNew();
                await attack(server.Address);
                Console.WriteLine($"{name,-44} refused, after {watch.Elapsed.TotalSeconds:0.0} s");
                if (players.FirstOrDefault(static player => player.IsFaulted) is { } player) await player;
            }
        }
        while (!over.IsCancellationRequested);
        await Task.WhenAll(players);
        Console.WriteLine($"{honest} honest players got {answers} answers meanwhile, fought {duels} sides of duels to the end and a battle to place {place}, without a refusal; the slowest answer took {slowest.TotalMilliseconds:0} ms");

        async Task Battle()
        {
            using var player = new ServerPlayer(server.Address);
            await player.SignUp("정직한전사", "f");
            place = await new HonestFight(player, rules, new Random(0)).Battle();
        }

        async Task Duel(int index)
        {
            using var player = new ServerPlayer(server.Address);
            await player.SignUp($"정직한{index}", "f");
            var fight = new HonestFight(player, rules, new Random(index));
            while (!over.IsCancellationRequested)
                if (await fight.Duel())
                    Interlocked.Increment(ref duels);
        }

        async Task Play(int index)
        {
            var luck = new Random(index);
            using var player = new ServerPlayer(server.Address);
            await player.SignUp($"정직한{index}", "f");
            await Task.WhenAll(SignInBurst.Of(player).Select(static ask => ask()));
            for (var stage = 1; !over.IsCancellationRequested;)
            {
                var play = deck[stage].ElementAt(luck.Next(playsOfAStage));
                var key = (await Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(stage, 0))).beginKey;
                await Task.Delay(TimeSpan.FromSeconds(play.Report.Seconds));
                if (!play.Report.IsCleared)
                {
                    await Ask(new FNetProtocol.PuzzleNormalStageFail.Req(stage));
                    await Ask(new FNetProtocol.PuzzleNormalStageAbandon.Req(stage, key));
                    if ((await Ask(new FNetProtocol.GetPlayerInfo.Req(["balance"]))).balance.h == 0) return;
                    continue;
                }
                var before = await Daily();
                await Ask(new FNetProtocol.PuzzleNormalStageClear.Req(stage, key, play.Report.Used, play.Report.Score));
                var kept = (await Ask(new FNetProtocol.PuzzleChapterInfo.Req(0))).chapters.SelectMany(static chapter => chapter.stages!).Single(one => one.stage == stage).score;
                if (kept < play.Report.Score) throw new InvalidOperationException($"{play.Report.Score} points in stage {stage} became {kept}.");
                await Ask(new FNetProtocol.AddDailyMissionCount.Req(play.Removed));
                foreach (var mission in await Daily())
                    if (play.Removed.Find(done => done.dmsType == mission.dmsType) is { cnt: > 0 } done && mission.curr != before.Find(one => one.dmsId == mission.dmsId).curr + done.cnt)
                        throw new InvalidOperationException($"A report of {done.cnt} blocks was not counted whole.");
                stage = stage % stages + 1;
            }

            async Task<List<SDailyMission>> Daily() => (await Ask(new FNetProtocol.GetDailyMissionState.Req())).dmsCurr;

            async Task<TAck> Ask<TAck>(FReq<TAck> request) where TAck : FAck
            {
                var watch = Stopwatch.StartNew();
                var answer = await player.Ask(request);
                Interlocked.Increment(ref answers);
                if (watch.Elapsed > slowest) slowest = watch.Elapsed;
                return watch.Elapsed < longestAnswer ? answer : throw new InvalidOperationException($"{request.cmd} took {watch.Elapsed.TotalSeconds:0.0} s.");
            }
        }
    }
}
