using System.Globalization;

namespace GameLib.Gallery;

/// <summary>Photographs every frame from one moment to another, and then ends the program.</summary>
/// <param name="place">Converts the time into the unit in which the two moments are given: seconds, or steps of the scene.</param>
internal sealed class FilmCamera(GameWindow window, string folder, Func<double, double> place, float from, float to) : Component
{
    protected override void OnStart() => Start(Film());

    private IEnumerator<Wait> Film()
    {
        Directory.CreateDirectory(folder);
        while (place(World.Clock.RealTime) < to)
        {
            yield return Wait.FrameEnd;
            if (place(World.Clock.RealTime) >= from) window.SavePhoto(Path.Combine(folder, World.Clock.RealTime.ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
            yield return Wait.Frame;
        }
        window.Exit();
    }
}
