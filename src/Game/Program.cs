/*
 * Starts the game: reads the arguments, checks the server's address, opens the log and runs the
 * window. The server travels in an environment variable, which an argument overwrites. The exit
 * code is 0 after a normal run, 1 if the window or a library fails and 2 if the arguments or the
 * address are refused.
 */
using System.Globalization;
using System.Reflection;
using System.Runtime.InteropServices;
using GameLib.App;
using GameLib.Foundation;
using Microsoft.Xna.Framework.Graphics;

if (ShaderHelpers.TryHelp(args)) return 0;
var settings = new WindowSettings { Title = "Encore", FrameRate = 33, HasHelpers = true };
// Two arguments are a photo only if the second is a number from 0 up, with a point as decimal sign
// in any locale. Other pairs end at the help text.
if (args is [var path, var seconds] && float.TryParse(seconds, CultureInfo.InvariantCulture, out var time) && time >= 0)
{
    settings = settings with { PhotoPath = path, PhotoSeconds = time };
}
else if (args is [[not '-', ..] chosen])
{
    Environment.SetEnvironmentVariable(HomeServer.Variable, chosen.Contains(':') && !chosen.Contains("://") ? "http://" + chosen : chosen);
}
else if (args.Length > 0)
{
    return Refuse("""
        Encore [HOST:PORT]: plays, on that server if one is named.
        Encore PHOTO.png SECONDS: saves a photograph of the game after a time and ends.
        """);
}
// Read back from the environment, so a server set there beforehand passes the same check as one
// from the arguments. Empty or unset means the own server.
var server = Environment.GetEnvironmentVariable(HomeServer.Variable);
if (!string.IsNullOrEmpty(server) && !(Uri.TryCreate(server, UriKind.Absolute, out var address) && address.Scheme == Uri.UriSchemeHttp))
{
    return Refuse($"{server} is no address like http://192.168.0.7:4740.");
}
using var log = new LogFile(DataFolder.Path);
// Also reports exceptions from other threads, which the catch blocks below can't see.
AppDomain.CurrentDomain.UnhandledException += static (_, e) => Log.Error($"The game has crashed: {e.ExceptionObject}");
var version = typeof(GameStart).Assembly.GetCustomAttribute<AssemblyInformationalVersionAttribute>()?.InformationalVersion;
Log.Info($"Build {GameInfo.Read().buildNumber}, {version}, on {RuntimeInformation.OSDescription}, {(string.IsNullOrEmpty(server) ? "own server" : "a friend's server")}");
try
{
    return GameWindow.Run(settings, GameStart.Begin) ? 0 : 1;
}
catch (NoSuitableGraphicsDeviceException e)
{
    return Fail("Nothing can be drawn", e, "INTERNAL_NO_GRAPHICS");
}
catch (DllNotFoundException e)
{
    // On Windows, the game was probably started inside an archive, without its other files, and a message says so. Elsewhere there is no message,
    // since showing one would take the missing library.
    return Fail("A library is missing", e, OperatingSystem.IsWindows() ? "INTERNAL_NOT_UNPACKED" : null);
}

int Fail(string what, Exception e, string? text)
{
    Log.Error(what, e);
    using var world = new World();
    // Without a text, or in a photo run, the log entry and the exit code are all that tells of the
    // failure.
    if (text != null && settings.PhotoPath == null) GameWindow.Tell(settings.Title, InternalSystemLanguage.GetInternalSystemLanguage(text));
    return 1;
}

// Both calls come before the log is opened, so the reason goes to the error stream instead.
int Refuse(string why)
{
    Console.Error.WriteLine(why);
    // On Windows, a program with a window has no console.
    if (OperatingSystem.IsWindows()) GameWindow.Tell(settings.Title, why);
    return 2;
}
