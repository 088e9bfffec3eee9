using System.Diagnostics;
using System.Globalization;
using GameLib.Tests;

// siege [kills]: kills a server so many times while players win and spend, then measures how fast it answers a crowd.
// siege --attacks [minutes]: tries every known attack while honest players play.
var minutes = args is ["--attacks", var given] ? double.Parse(given, CultureInfo.InvariantCulture) : 1;
var kills = args is ["--attacks", ..] ? 0 : args.Length > 0 ? int.Parse(args[0], CultureInfo.InvariantCulture) : 300;
var folder = Directory.CreateTempSubdirectory("encore-siege").FullName;
try
{
    using (var attacked = await ServerProcess.Start(Path.Combine(folder, "attacks.db"))) await AttackRun.Run(attacked, TimeSpan.FromMinutes(minutes));
    if (kills == 0) return;

    var watch = Stopwatch.StartNew();
    var run = new KillRun(Path.Combine(folder, "kills.db"), seed: 1);
    await run.Run(kills);
    Console.WriteLine($"{kills} kills in {watch.Elapsed.TotalSeconds:0} s: {run.Confirmed} confirmed actions, {run.Repeated} of them asked for twice, none lost and none booked twice");

    using var server = await ServerProcess.Start(Path.Combine(folder, "load.db"));
    await LoadRun.Run(server, chatters: 500, players: 100, plays: 20);
}
finally
{
    Directory.Delete(folder, recursive: true);
}
