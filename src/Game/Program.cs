using System.Globalization;
using GameLib.App;

// Encore [PHOTO.png SECONDS]: plays, or saves a photograph of the game after a time and ends.
if (ShaderHelpers.TryHelp(args)) return;
var settings = new WindowSettings { Title = "Encore", FrameRate = 33, HasHelpers = true };
if (args is [var path, var seconds])
    settings = settings with { PhotoPath = path, PhotoTime = float.Parse(seconds, CultureInfo.InvariantCulture) };
GameWindow.Run(settings, GameStart.Begin);
