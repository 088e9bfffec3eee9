using System.Globalization;
using GameLib.Gallery;

// Gallery NAME [PHOTO.png [SECONDS]]: shows a test scene, or saves a photograph of it and ends.
var scene = TestScene.All.FirstOrDefault(s => args.Length > 0 && s.Name.Equals(args[0], StringComparison.OrdinalIgnoreCase));
if (scene == null)
{
    Console.WriteLine($"usage: Gallery NAME [PHOTO.png [SECONDS]]{Environment.NewLine}{string.Join(Environment.NewLine, TestScene.All.Select(s => "  " + s.Name))}");
    return 2;
}

var settings = new WindowSettings
{
    Title = scene.Name,
    PhotoPath = args.Length > 1 ? args[1] : null,
    PhotoTime = args.Length > 2 ? float.Parse(args[2], CultureInfo.InvariantCulture) : 0.9f,
};
GameWindow.Run(settings, window =>
{
    scene.Open();
    new SceneObject("Steps").Add(new StepPlayer(scene, window));
});
return 0;
