using Color = Microsoft.Xna.Framework.Color;

namespace GameLib.Gallery.Eyes;

/// <summary>Notes how much light each part of the window gives in each frame, and which step of the scene it belongs to.</summary>
internal sealed class Retina(GameWindow window, StepPlayer steps) : Component
{
    /// <summary>Into how many parts the window is divided. A field of vision of ten degrees covers a third of them each way.</summary>
    public const int Across = 33, Down = 18;

    /// <summary>How much light each colour value of the screen gives.</summary>
    private static readonly float[] linear = [.. Enumerable.Range(0, 256).Select(static i => i / 255.0 <= 0.04045 ? i / 255f / 12.92f : (float)Math.Pow((i / 255.0 + 0.055) / 1.055, 2.4))];

    private Color[] pixels = [];

    public List<Light[]> Frames { get; } = [];

    /// <summary>The number of the step for each frame.</summary>
    public List<int> Steps { get; } = [];

    protected override void OnStart() => Start(Look());

    private IEnumerator<Wait> Look()
    {
        while (true)
        {
            yield return Wait.FrameEnd;
            Frames.Add(See());
            Steps.Add(steps.Number);
            yield return Wait.Frame;
        }
    }

    private Light[] See()
    {
        var (width, height) = (window.GraphicsDevice.PresentationParameters.BackBufferWidth, window.GraphicsDevice.PresentationParameters.BackBufferHeight);
        if (pixels.Length != width * height) pixels = new Color[width * height];
        window.GraphicsDevice.GetBackBufferData(pixels);
        var parts = new Light[Across * Down];
        var share = (float)(Across * Down) / pixels.Length;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var pixel = pixels[y * width + x];
                parts[y * Down / height * Across + x * Across / width] += new Light(linear[pixel.R], linear[pixel.G], linear[pixel.B]) * share;
            }
        }
        return parts;
    }
}
