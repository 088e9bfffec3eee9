using System.Globalization;

namespace GameLib.Gallery;

/// <summary>
/// Photographs every frame from one moment to another, and ends the program. Each frame is made to take a tenth of a
/// second of the scene, however long the machine needs for it.
/// </summary>
internal sealed class FilmCamera(GameWindow window, string folder, float from, float to) : Component
{
    private const int step = 100;

    protected override void OnStart() => Start(Film());

    private IEnumerator<Wait> Film()
    {
        Directory.CreateDirectory(folder);
        while (World.Clock.RealTime < to)
        {
            // The clock never takes longer steps than these.
            Thread.Sleep(step);
            yield return Wait.FrameEnd;
            if (World.Clock.RealTime >= from) window.SavePhoto(Path.Combine(folder, World.Clock.RealTime.ToString("000.0", CultureInfo.InvariantCulture) + ".png"));
            yield return Wait.Frame;
        }
        window.Exit();
    }
}
