/*
 * Checks the arguments and runs one of several simulations. The modes that begin with a word such
 * as --random or --best hand over to their own class and return early; what remains is the sweep
 * of stages. There, one thread per processor draws job numbers from the shared counter next, plays
 * the stage and seed that the number stands for, and adds the outcome to results under a lock. The
 * reports are printed after the threads have ended. The exit code is 0 without faults, 1 with
 * faults and 2 for arguments that make no sense.
 */
using System.Diagnostics;
using System.Globalization;
using GameLib.Tests;

const string usage = """
    sweep [SEEDS] [STAGE ...]      plays every stage on many seeds, on all cores
      --needs                      nobody runs out of moves: how many a stage needs to be cleared in so many of 100 plays
      --beginner                   somebody plays who thinks for one to three seconds about each move
      --easy                       the plays are those that help who has lost a stage several times
    sweep --random COUNT [FIRST]   plays levels drawn at random, which only have to end
    sweep --best COUNT [STAGE ...] prints the table of how soon and how well each level can be won
    sweep --duels COUNT            prints the table of how many points, blows and skills are possible in a duel
    sweep --skills COUNT           tells which skill helps most in each level, to be recommended there
    sweep --battles COUNT          tells how far a novice and an average player come in a battle royal, as newcomers and later
    """;
// A mode needs at least one word after its name. With "--best" alone the first pattern fails, and
// the second check rejects the name as well, so the usage is shown.
var areClear = args is ["--random" or "--best" or "--battles" or "--duels" or "--skills", _, ..] ? args[1..].All(IsCount)
    : args.All(static arg => arg is "--needs" or "--beginner" or "--easy" || IsCount(arg));
if (!areClear)
{
    Console.Error.WriteLine(usage);
    return 2;
}

if (args is ["--random", var count, ..])
{
    var first = args.Length > 2 ? int.Parse(args[2], CultureInfo.InvariantCulture) : 1;
    var (faults, done) = (0, 0);
    // The upper bound is exclusive: COUNT 50 and FIRST 101 play the seeds 101 to 150.
    Parallel.For(first, first + int.Parse(count, CultureInfo.InvariantCulture), seed =>
    {
        try
        {
            RandomPlays.Play(seed);
            if (Interlocked.Increment(ref done) % 5000 == 0) Console.WriteLine($"{done} played");
        }
        catch (BrokenRuleException fault)
        {
            Interlocked.Increment(ref faults);
            Console.WriteLine(fault.Message);
        }
    });
    Console.WriteLine($"{count} random levels, {faults} faults");
    return faults > 0 ? 1 : 0;
}

if (args is ["--best", var plays, .. var only])
{
    BestPlays.Run(int.Parse(plays, CultureInfo.InvariantCulture), [.. only.Select(static stage => int.Parse(stage, CultureInfo.InvariantCulture))]);
    return 0;
}

if (args is ["--duels", var duels, ..])
{
    BestDuels.Run(int.Parse(duels, CultureInfo.InvariantCulture));
    return 0;
}

if (args is ["--skills", var tries, ..])
{
    SkillTrial.Run(int.Parse(tries, CultureInfo.InvariantCulture));
    return 0;
}

if (args is ["--battles", var battles, ..])
{
    foreach (var isNewcomer in (ReadOnlySpan<bool>)[true, false])
    {
        foreach (var skill in (ReadOnlySpan<float>)[1, 0])
            BattleTrial.Run(int.Parse(battles, CultureInfo.InvariantCulture), isNewcomer, skill);
    }
    return 0;
}

const int plenty = 200;
var asksForNeeds = args.Contains("--needs");
var isBeginner = args.Contains("--beginner");
var isEasy = args.Contains("--easy");
// The options may stand anywhere, so they are read first and then taken out. What is left is
// counted by position: the seeds, then the stages.
args = [.. args.Where(static arg => arg is not ("--needs" or "--beginner" or "--easy"))];
var seeds = args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 50;
int[] stages = [.. args.Skip(1).Select(static arg => int.Parse(arg, CultureInfo.InvariantCulture))];
if (stages.Length == 0)
{
    // The tables are read within a world, which is disposed at the end of this block, before the
    // players make their own.
    using var world = new World();
    stages = [.. PuzzleDataTable.instance.tablePuzzleLevelInfo.Select(static row => row.stage).Where(static stage => stage < MyPuzzleLevel.DuelLevelId(0))];
}

// Interlocked.Increment returns the new value, so the first job is 0.
var next = -1;
var results = stages.ToDictionary(static stage => stage, static stage => new StageReport(stage));
var players = Enumerable.Range(0, Environment.ProcessorCount).Select(_ => new Thread(Play)).ToArray();
foreach (var player in players) player.Start();
// Waiting for every thread is what lets the code below read results without the lock.
foreach (var player in players) player.Join();

Console.WriteLine(asksForNeeds ? StageReport.NeedsHeading : StageReport.Heading);
foreach (var result in results.Values) Console.WriteLine(asksForNeeds ? result.Needs() : result);
foreach (var fault in results.Values.SelectMany(static result => result.Faults)) Console.WriteLine(fault);
var played = results.Values.Sum(static result => result.Seconds);
var spent = Process.GetCurrentProcess().TotalProcessorTime.TotalSeconds;
// The processor time is that of the whole process, summed over its threads. If 3600 s were played
// in 36 s, that is 100 times real time and, at 30 frames a second, 333 us a frame.
Console.WriteLine($"{played / 3600:0.0} hours in {spent:0} s of one core: {played / spent:0} times as fast as real time, {spent / played / 30 * 1e6:0} us a frame");
return results.Values.Any(static result => result.Faults.Count > 0) ? 1 : 0;

// NumberStyles.None allows digits only, so signs, spaces and options fail, as do zero and numbers
// too big for an int. The int.Parse calls above rely on this check.
static bool IsCount(string word) => int.TryParse(word, NumberStyles.None, CultureInfo.InvariantCulture, out var count) && count > 0;

// A world belongs to its thread, so each thread has its own and plays one stage after another in it.
void Play()
{
    World? world = null;
    for (var job = Interlocked.Increment(ref next); job < stages.Length * seeds; job = Interlocked.Increment(ref next))
    {
        // The seeds of a stage follow one another: with 50 seeds, job 120 is the third stage with
        // seed 21.
        var (stage, seed) = (stages[job / seeds], job % seeds + 1);
        // The world must exist before the play is made, because HeadlessPlay takes World.Current
        // when it is constructed.
        world ??= new World();
        var clock = Stopwatch.StartNew();
        try
        {
            var report = new HeadlessPlay(stage, seed) { ExtraMoves = asksForNeeds ? plenty : 0, IsBeginner = isBeginner, IsEasy = isEasy }.Run();
            lock (results) results[stage].Add(report, clock.Elapsed);
        }
        catch (Exception fault) when (fault is BrokenRuleException or InvalidOperationException)
        {
            lock (results) results[stage].Faults.Add($"stage {stage}, seed {seed}: {fault.Message}\n{fault.InnerException?.StackTrace}");
            // A fault may leave the world in any condition, so it is thrown away, and the thread's
            // next job makes a new one.
            world.Dispose();
            world = null;
        }
    }
    world?.Dispose();
}
