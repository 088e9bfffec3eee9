using System.Globalization;
using GameLib.App;
using GameLib.Foundation;
using Microsoft.Xna.Framework.Graphics;

// Encore [PHOTO.png SECONDS]: plays, or saves a photograph of the game after a time and ends.
if (ShaderHelpers.TryHelp(args)) return 0;
using var log = new LogFile(DataFolder.Path);
AppDomain.CurrentDomain.UnhandledException += static (_, e) => Log.Error($"The game has crashed: {e.ExceptionObject}");
var settings = new WindowSettings { Title = "Encore", FrameRate = 33, HasHelpers = true };
if (args is [var path, var seconds])
    settings = settings with { PhotoPath = path, PhotoTime = float.Parse(seconds, CultureInfo.InvariantCulture) };
try
{
    GameWindow.Run(settings, GameStart.Begin);
    return 0;
}
catch (NoSuitableGraphicsDeviceException e)
{
    Log.Error("Nothing can be drawn", e);
    using var world = new World();
    GameWindow.Tell(settings.Title, InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NO_GRAPHICS"));
    return 1;
}
