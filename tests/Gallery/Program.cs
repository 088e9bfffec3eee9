using System.Globalization;
using GameLib.Gallery;

var scene = TestScene.All.FirstOrDefault(s => args.Length > 0 && s.Name.Equals(args[0], StringComparison.OrdinalIgnoreCase));
if (scene == null)
{
    Console.WriteLine("""
        usage: Gallery NAME                     leads a scene through its steps
               Gallery NAME PHOTO.png           waits, and saves a photograph when F12 is pressed
               Gallery NAME PHOTO.png SECONDS [WIDTH HEIGHT]   saves a photograph of the steps after a time
        """);
    foreach (var each in TestScene.All) Console.WriteLine($"  {each.Name}");
    return 2;
}

var settings = new WindowSettings { Title = scene.Name };
if (args.Length > 2) settings = settings with { PhotoPath = args[1], PhotoTime = float.Parse(args[2], CultureInfo.InvariantCulture) };
if (args.Length > 4)
    settings = settings with { Width = int.Parse(args[3], CultureInfo.InvariantCulture), Height = int.Parse(args[4], CultureInfo.InvariantCulture) };
GameWindow.Run(settings, window =>
{
    window.SetIcon(TestPictures.Star);
    scene.Open();
    var player = new SceneObject("Player");
    if (args.Length == 2) player.Add(new PhotoKey(window, args[1]));
    else player.Add(new StepPlayer(scene, window));
});
return 0;
