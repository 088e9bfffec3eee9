/*
 * Shows one scene of the gallery in a window, and can photograph, film or check it. The arguments
 * are first turned into a mode, then into window settings, and last into components on the object
 * "Player", which do the work while the window runs. The exit code is 2 for unclear arguments, 1
 * if the run or the check for flashes fails, and 0 otherwise.
 */
using System.Globalization;
using GameLib.Gallery;
using GameLib.Gallery.Eyes;

const int FilmRate = 10, FrameRate = 30;

var scene = TestScene.All.FirstOrDefault(s => args.Length > 0 && s.Name.Equals(args[0], StringComparison.OrdinalIgnoreCase));
var isChecked = args.Length == 2 && args[1] == "eyes";
var album = args.Length > 2 && args[2] == "steps" ? args[1] : null;
var isByStep = args.Length > 2 && args[2].StartsWith("step", StringComparison.Ordinal);
var film = (From: 0f, To: 0f);
var photoTime = 0f;
var width = 0;
var height = 0;
// The order matters: "steps" is settled by album, "2.5" is a time, and only what is left is split
// into a range. "step12-14" loses its "step" and gives From 12 and To 14.
var isClear = args.Length <= 2 || album != null || Number(args[2], out photoTime)
    || args[2].Replace("step", "").Split('-') is [var from, var to] && Number(from, out film.From) && Number(to, out film.To);
if (args.Length > 3)
{
    isClear &= args.Length == 5 && int.TryParse(args[3], NumberStyles.None, CultureInfo.InvariantCulture, out width)
        && int.TryParse(args[4], NumberStyles.None, CultureInfo.InvariantCulture, out height) && width > 0 && height > 0;
}
if (scene == null || !isClear)
{
    Console.WriteLine("""
        usage: Gallery NAME                     leads a scene through its steps
               Gallery NAME eyes                counts how often it flashes, at most three times a second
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

var isSafe = true;
var settings = new WindowSettings { Title = scene.Name };
if (args.Length > 2 && film.To == 0 && album == null) settings = settings with { PhotoPath = args[1], PhotoSeconds = photoTime };
if (isChecked) (width, height) = (640, 360);
if (width > 0) settings = settings with { Width = width, Height = height, IsExact = true };
// Films and albums count ten frames a second, so each second gives ten pictures. Without a clock
// of its own, the scene runs in real time.
var time = film.To > 0 || album != null ? new EvenTime(FilmRate) : isChecked || args.Length > 2 ? new EvenTime(FrameRate) : null;
// Time advances by frames here, so nothing is gained by waiting between them. The fixed seed makes
// runs repeat.
if (time != null) settings = settings with { Time = time, Seed = 7, FrameRate = int.MaxValue };
return GameWindow.Run(settings, window =>
{
    window.SetIcon(TestPictures.Star);
    Translation.Apply();
    // Waits for everything that loads, so that a run repeats however fast the machine is.
    window.World.IsPatient = time != null;
    scene.Open();
    var player = new SceneObject("Player");
    // The components must outlive a change of scene, or the steps and the film would stop there.
    player.KeepAcrossScenes();
    if (time != null)
    {
        player.Add(new EvenTime.Hand(time));
        // Switches the sound off, since it follows the machine's clock and not the one that counts frames.
        player.World.Single<SoundMixer>().Output = null;
    }
    if (args.Length == 2 && !isChecked)
    {
        player.Add(new PhotoKey(window, args[1]));
        return;
    }
    Retina? retina = null;
    // Comes before the retina and the camera, since both read the number of the current step.
    var steps = player.Add(new StepPlayer(scene, window, album, album != null ? window.Exit : isChecked ? Check : null));
    if (isChecked) retina = player.Add(new Retina(window, steps));
    // The camera stops as soon as To is reached, so one is added to take in the whole last step:
    // 12-14 runs until step 15.
    if (film.To > 0) player.Add(new FilmCamera(window, args[1], now => isByStep ? steps.Number : now, film.From, isByStep ? film.To + 1 : film.To));

    void Check()
    {
        // Sets isSafe while the window still runs; the exit code reads it after Run has returned.
        isSafe = new EyeCheck(scene, retina!, FrameRate).Report(Console.Out);
        window.Exit();
    }
}) && isSafe ? 0 : 1;

static bool Number(string word, out float number) => float.TryParse(word, CultureInfo.InvariantCulture, out number) && number >= 0;
