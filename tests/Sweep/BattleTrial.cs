/*
 * Run fights the battles on up to four threads, with one GameRules shared among them, and boils
 * the results down to one printed line. Fight plays a single battle: it fills an arena with 50
 * fighters, of whom the first is the one observed, and steps it at 20 frames a second. It returns
 * that player's place, time and obstacles, and the moment when half of the field was out.
 */
using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>Fights battles in which one average player takes part, either as a newcomer or not, and prints how far that player comes.</summary>
public static class BattleTrial
{
    private const int Stage = 1, Players = 50;
    private const float Frame = 1 / 20f;

    public static void Run(int battles, bool isNewcomer, float skill)
    {
        var rules = new GameRules(Path.Combine(AppContext.BaseDirectory, "bundles"));
        var ends = new (int Place, float Seconds, int Obstacles)[battles];
        var half = new float[battles];
        // A battle writes only to its own slot of the two arrays, so the threads need no lock. Its
        // number, counted from 1, is its seed.
        Parallel.For(0, battles, new ParallelOptions { MaxDegreeOfParallelism = 4 }, battle => (ends[battle], half[battle]) = Fight(rules, battle + 1, isNewcomer, skill));
        // Tuples sort by place first, so of 100 battles ends[10], ends[50] and ends[90] hold the
        // places printed below. The seconds are not in order after this, which is why they are
        // sorted on their own.
        Array.Sort(ends);
        Console.WriteLine($"{battles} battles, skill {skill}, {(isNewcomer ? "a newcomer" : "no newcomer")}: in the better half {100 * ends.Count(static end => end.Place <= Players / 2) / battles} %, "
            + $"won {ends.Count(static end => end.Place == 1)}, places {ends[battles / 10].Place} / {ends[battles / 2].Place} / {ends[battles * 9 / 10].Place} (tenth, middle, ninth), "
            + $"out after {ends.Select(static end => end.Seconds).Order().ElementAt(battles / 2):0} s, half of the field after {half.Order().ElementAt(battles / 2):0} s; "
            + $"{ends.Average(static end => end.Obstacles):0} obstacles after 69 s");
    }

    private static ((int, float, int), float) Fight(GameRules rules, int seed, bool isNewcomer, float skill)
    {
        var luck = new Random(seed);
        var arena = new Arena(luck, Opponents.RedZoneOf(rules, Stage));
        var one = new Fighter(1, "", false, Opponents.ForBattle(rules, Stage, skill, luck.Next())) { IsNewcomer = isNewcomer };
        arena.Fighters.Add(one);
        while (arena.Fighters.Count < Players)
            arena.Fighters.Add(new Fighter(arena.Fighters.Count + 1, "", false, Opponents.ForBattle(rules, Stage, Arena.DrawSkill(luck), luck.Next())));
        foreach (var fighter in arena.Fighters) fighter.Board!.Step(1);
        arena.Begin();
        var seconds = 0f;
        var half = 0f;
        var obstacles = 0;
        // A player who is out early must not end the battle before half of the field is out, and
        // one who lasts is followed to the end.
        while (one.Rank == 0 || half == 0)
        {
            arena.Step(Frame);
            arena.Attacks.Clear();
            seconds += Frame;
            // Keeps the last count before 69 s, or the count at the end of a shorter battle.
            if (seconds < 69) obstacles = one.Box;
            foreach (var dead in arena.Living.Where(static fighter => fighter.Board!.IsOut).ToArray()) arena.PutOut(dead, (long)seconds);
            if (half == 0 && arena.Living.Count() <= Players / 2) half = seconds;
            if (arena.Living.Count() == 1) arena.Living.First().GoOut(1, (long)seconds);
        }
        foreach (var left in arena.Living.ToArray()) left.Board!.Dispose();
        return ((one.Rank, one.OutAt, obstacles), half);
    }
}
