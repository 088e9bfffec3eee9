using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.Tests;

/// <summary>What lies on the panels of a section can be read, whatever its colour.</summary>
public sealed class SectionColourTests
{
    private const float Texts = 4.5f, Notes = 3;

    /// <summary>The part of a panel on which texts lie, as shares of its height. The bright upper rim is above it.</summary>
    private const float From = 0.25f, To = 0.85f;

    [Theory]
    [InlineData("")]
    [InlineData("_wine")]
    [InlineData("_teal")]
    [InlineData("_plum")]
    [InlineData("_blue")]
    public void PanelsOfAllColoursCanBeReadOn(string colour)
    {
        foreach (var name in (string[])["panel_window", "panel_popup", "panel_card", "panel_card_selected", "tab_off", "choice_off"])
        {
            using var image = UiPictures.All.Single(picture => picture.Name == name + colour).Render();
            using var pixels = SKBitmap.FromImage(image);
            for (var y = (int)(image.Height * From); y < image.Height * To; y++)
            {
                var ground = Brightness(pixels.GetPixel(image.Width / 2, y));
                Assert.True(Contrast(Brightness(SKColors.White), ground) >= Texts, $"white on {name}{colour}, row {y}");
                Assert.True(Contrast(Brightness(new SKColor(0xFFCDBBFF)), ground) >= Notes, $"notes on {name}{colour}, row {y}");
            }
        }
    }

    private static float Contrast(float light, float dark) => (light + 0.05f) / (dark + 0.05f);

    internal static float Brightness(SKColor colour)
    {
        return 0.2126f * Part(colour.Red) + 0.7152f * Part(colour.Green) + 0.0722f * Part(colour.Blue);

        static float Part(byte part) => part / 255f is var share && share <= 0.04045f ? share / 12.92f : MathF.Pow((share + 0.055f) / 1.055f, 2.4f);
    }
}
