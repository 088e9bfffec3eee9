using System.Globalization;

namespace GameLib.Gallery;

/// <summary>
/// Photographs every frame from one moment to another, and ends the program. Each frame is made to take a tenth of a
/// second of the scene, however long the machine needs for it.
/// </summary>
/// <param name="place">Tells how far the scene is at a time, in seconds or in steps.</param>
internal sealed class FilmCamera(GameWindow window, string folder, Func<double, double> place, float from, float to) : Component
{
    public const int PerSecond = 10;

    protected override void OnStart() => Start(Film());

    private IEnumerator<Wait> Film()
    {
        Directory.CreateDirectory(folder);
        while (place(World.Clock.RealTime) < to)
        {
            // The clock never takes longer steps than these.
            Thread.Sleep(1000 / PerSecond);
            yield return Wait.FrameEnd;
            if (place(World.Clock.RealTime) >= from) window.SavePhoto(Path.Combine(folder, World.Clock.RealTime.ToString("000.00", CultureInfo.InvariantCulture) + ".png"));
            yield return Wait.Frame;
        }
        window.Exit();
    }
}
