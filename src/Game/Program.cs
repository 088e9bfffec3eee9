using System.Globalization;
using GameLib.App;
using GameLib.Foundation;
using Microsoft.Xna.Framework.Graphics;

if (ShaderHelpers.TryHelp(args)) return 0;
var settings = new WindowSettings { Title = "Encore", FrameRate = 33, HasHelpers = true };
if (args is [var path, var seconds] && float.TryParse(seconds, CultureInfo.InvariantCulture, out var time) && time >= 0) settings = settings with { PhotoPath = path, PhotoTime = time };
else if (args.Length > 0)
{
    Console.Error.WriteLine("Encore [PHOTO.png SECONDS]: plays, or saves a photograph of the game after a time and ends.");
    return 2;
}
if (Environment.GetEnvironmentVariable(HomeServer.Variable) is { Length: > 0 } server && !(Uri.TryCreate(server, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"))
{
    Console.Error.WriteLine($"{HomeServer.Variable} is \"{server}\", which is no address like http://192.168.0.7:4740.");
    return 2;
}
using var log = new LogFile(DataFolder.Path);
AppDomain.CurrentDomain.UnhandledException += static (_, e) => Log.Error($"The game has crashed: {e.ExceptionObject}");
try
{
    return GameWindow.Run(settings, GameStart.Begin) ? 0 : 1;
}
catch (NoSuitableGraphicsDeviceException e)
{
    Log.Error("Nothing can be drawn", e);
    using var world = new World();
    GameWindow.Tell(settings.Title, InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NO_GRAPHICS"));
    return 1;
}
