using System.Globalization;

namespace GameLib.Gallery.Eyes;

/// <summary>Tells how often each step of a scene flashes, as photosensitive people see it.</summary>
internal sealed class EyeCheck(TestScene scene, Retina retina, int framesPerSecond)
{
    /// <summary>How many flashes a second a step must have to be listed.</summary>
    private const float Told = 1.5f;

    /// <returns>Whether the scene is safe for photosensitive people.</returns>
    public bool Report(TextWriter output)
    {
        var (light, red) = (Changes.OfLight(retina.Frames), Changes.OfRed(retina.Frames));
        var counts = new[] { Flashes.Together(light, framesPerSecond), Flashes.Together(red, framesPerSecond), Flashes.Apart(light, framesPerSecond) };
        var worst = counts.Select(static count => count.DefaultIfEmpty().Max()).ToArray();
        output.WriteLine(Line(worst, $"{scene.Name}, {retina.Frames.Count / framesPerSecond} seconds"));
        foreach (var step in Enumerable.Range(0, retina.Frames.Count).GroupBy(frame => retina.Steps[frame]))
        {
            var here = counts.Select(count => step.Max(frame => count[frame])).ToArray();
            if (here[..2].Max() >= Told) output.WriteLine(Line(here, $"  {step.Key}: {(step.Key > 0 && step.Key <= scene.Steps.Count ? scene.Steps[step.Key - 1].Name : "before the first step")}"));
        }
        return worst[..2].Max() <= Flashes.Limit;
    }

    private static string Line(float[] counts, string name) =>
        string.Create(CultureInfo.InvariantCulture, $"{counts[0],6:0.0}{counts[1],6:0.0}{counts[2],8:0.0}  {(counts[..2].Max() > Flashes.Limit ? "FAILS " : "")}{name}");
}
