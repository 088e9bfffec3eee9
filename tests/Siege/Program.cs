/*
 * Runs up to three trials in turn: known attacks, repeated kills and a load measurement, each on
 * its own database file in a temporary folder. The arguments choose among them; unclear ones print
 * the usage and give exit code 2 before the folder is created. A trial that throws ends the run,
 * but the folder is still deleted.
 */
using System.Diagnostics;
using System.Globalization;
using GameLib.Tests;

const int usualKills = 300, usualMinutes = 1, mostMinutes = 24 * 60;
var (kills, minutes) = (usualKills, (double)usualMinutes);
// Without a number, the usual values stay. NumberStyles.None takes digits only, so "-5" fails to
// parse, while "0" parses but fails the check after it.
var isClear = args switch
{
    [] => true,
    ["--load"] => true,
    ["--attacks", .. var rest] => rest is [] || rest is [var given] && double.TryParse(given, CultureInfo.InvariantCulture, out minutes) && minutes is > 0 and <= mostMinutes,
    [var given] => int.TryParse(given, NumberStyles.None, CultureInfo.InvariantCulture, out kills) && kills > 0,
    _ => false,
};
if (!isClear)
{
    Console.Error.WriteLine($"""
        siege [KILLS]               tries every known attack, kills a server so many times while players win and spend ({usualKills} by itself), then measures how fast one answers a crowd that has seen three years
        siege --load                only measures that
        siege --attacks [MINUTES]   only tries every known attack while honest players play
        """);
    return 2;
}
// Zero can't be given as KILLS, so here it marks a run that ends after the attacks.
if (args is ["--attacks", ..]) kills = 0;

var folder = Directory.CreateTempSubdirectory("encore-siege").FullName;
try
{
    if (args is ["--load"])
    {
        await MeasureLoad();
        return 0;
    }
    using (var attacked = await ServerProcess.Start(Path.Combine(folder, "attacks.db"))) await AttackRun.Run(attacked, TimeSpan.FromMinutes(minutes));
    if (kills == 0) return 0;

    var watch = Stopwatch.StartNew();
    var run = new KillRun(Path.Combine(folder, "kills.db"), seed: 1);
    await run.Run(kills);
    Console.WriteLine($"{kills} kills in {watch.Elapsed.TotalSeconds:0} s: {run.Confirmed} confirmed actions, {run.Repeated} of them asked for twice, none lost and none booked twice");

    await MeasureLoad();
    return 0;
}
finally
{
    Directory.Delete(folder, recursive: true);
}

async Task MeasureLoad()
{
    // This has to finish first, because the server then starts on the same file.
    await OldServer.Make(Path.Combine(folder, "load.db"));
    using var server = await ServerProcess.Start(Path.Combine(folder, "load.db"));
    await LoadRun.Run(server, chatters: 500, players: 100, plays: 20);
}
