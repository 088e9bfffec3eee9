using System.Globalization;
using GameLib.Gallery;

var scene = TestScene.All.FirstOrDefault(s => args.Length > 0 && s.Name.Equals(args[0], StringComparison.OrdinalIgnoreCase));
if (scene == null)
{
    Console.WriteLine("""
        usage: Gallery NAME                     leads a scene through its steps
               Gallery NAME PHOTO.png           waits, and saves a photograph when F12 is pressed
               Gallery NAME PHOTO.png SECONDS [WIDTH HEIGHT]   saves a photograph of the steps after a time
               Gallery NAME FOLDER FROM-TO [WIDTH HEIGHT]      saves ten photographs of each second between two
               Gallery NAME FOLDER step12-14 [WIDTH HEIGHT]    does so from the beginning of one step to the end of another
               Gallery NAME FOLDER steps [WIDTH HEIGHT]        saves a photograph of the end of each step
        With GALLERY_LANGUAGE=EN, CH or JP the texts are in another language.
        """);
    foreach (var each in TestScene.All) Console.WriteLine($"  {each.Name}");
    return 2;
}

var settings = new WindowSettings { Title = scene.Name };
var album = args.Length > 2 && args[2] == "steps" ? args[1] : null;
var isByStep = args.Length > 2 && args[2].StartsWith("step", StringComparison.Ordinal);
var film = args.Length > 2 && args[2].Replace("step", "").Split('-') is [var from, var to] ? (From: float.Parse(from, CultureInfo.InvariantCulture), To: float.Parse(to, CultureInfo.InvariantCulture)) : default;
if (args.Length > 2 && film.To == 0 && album == null) settings = settings with { PhotoPath = args[1], PhotoTime = float.Parse(args[2], CultureInfo.InvariantCulture) };
if (args.Length > 4)
    settings = settings with { Width = int.Parse(args[3], CultureInfo.InvariantCulture), Height = int.Parse(args[4], CultureInfo.InvariantCulture) };
GameWindow.Run(settings, window =>
{
    window.SetIcon(TestPictures.Star);
    Translation.Apply();
    scene.Open();
    var player = new SceneObject("Player");
    player.KeepAcrossScenes();
    if (args.Length == 2)
    {
        player.Add(new PhotoKey(window, args[1]));
        return;
    }
    var steps = player.Add(new StepPlayer(scene, window, album, isFilmed: film.To > 0));
    if (film.To > 0) player.Add(new FilmCamera(window, args[1], now => isByStep ? steps.Number : now, film.From, isByStep ? film.To + 1 : film.To));
});
return 0;
