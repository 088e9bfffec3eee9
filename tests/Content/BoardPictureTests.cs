/*
 * Draws the pictures of the board and checks them pixel by pixel: that each block has one, that
 * none is empty, and that colours can be told apart by shape and brightness. Opacities and
 * Brightness turn a picture into one number per pixel, and the tests compare or average these.
 */
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.Tests;

public class BoardPictureTests
{
    private static readonly Dictionary<string, PictureSource> pictures = BoardPictures.All.ToDictionary(picture => picture.Name);

    [Fact]
    public void EveryBlockHasItsPicture()
    {
        var blocks = Enum.GetValues<EBlockProductID>().Where(product => product != EBlockProductID.None);
        Assert.Empty(blocks.Select(product => $"Block_{product}").Except(pictures.Keys));
    }

    [Fact]
    public void NoPictureIsEmpty()
    {
        // Opacity goes up to 255, so a picture whose strongest pixel stays below 8 can't be seen
        // and counts as empty.
        var empty = BoardPictures.All.Concat(ParticlePictures.All).Where(picture => Opacities(picture).Max() < 8);
        Assert.Empty(empty.Select(picture => picture.Name));
    }

    /// <summary>Colours must differ in shape, too. Plain blocks differ in their outlines, and things that cover a block in the white sign on them.</summary>
    [Theory]
    [InlineData("Block_Norm", false, 0.08)]
    [InlineData("Block_HalfCapsule", true, 0.01)]
    [InlineData("Block_WholeCapsule", true, 0.01)]
    [InlineData("Soul_Type_", true, 0.01)]
    public void ColoursDifferInShapeToo(string look, bool isSigned, double share)
    {
        // Each picture becomes a row of yes and no. For signed ones, yes means nearly white, which
        // picks out the sign; pixels without drawing are -1 and so count as no. For the others,
        // yes means more than half opaque, which gives the outline.
        var shapes = Enumerable.Range(1, 6).Select(color => isSigned
            ? [.. Brightness(pictures[look + color]).Select(light => light > 0.8f)]
            : Opacities(pictures[look + color]).Select(opacity => opacity > 128).ToArray()).ToArray();
        for (var one = 0; one < shapes.Length; one++)
        {
            // Comparing with the earlier colours alone meets each of the 15 pairs once.
            for (var other = 0; other < one; other++)
            {
                var different = shapes[one].Zip(shapes[other]).Count(pixel => pixel.First != pixel.Second);
                // The share is of the whole picture, empty margin included. At 0.08, a picture of
                // 100 by 100 pixels needs more than 800 that differ.
                Assert.True(different > share * shapes[one].Length, $"{look}: colours {one + 1} and {other + 1} look alike without their colour ({different})");
            }
        }
    }

    /// <summary>Many see green and yellow as one colour, and blue and purple as another.</summary>
    [Theory]
    [InlineData(3, 2, 1.15f)]
    [InlineData(4, 5, 1.25f)]
    public void ColoursThatSomeSeeAsOneDifferInBrightness(int lighter, int darker, float times) =>
        Assert.True(Mean(lighter) >= times * Mean(darker), $"{Mean(lighter)} and {Mean(darker)}");

    /// <summary>
    /// Pixels marked -1 are left out, or the empty space around a block would darken its mean.
    /// </summary>
    private static float Mean(int color) => Brightness(pictures[$"Block_Norm{color}"]).Where(static light => light >= 0).Average();

    /// <summary>Negative where nothing is drawn.</summary>
    private static IEnumerable<float> Brightness(PictureSource picture)
    {
        using var image = picture.Render();
        using var pixels = SKBitmap.FromImage(image);
        // The values are collected before the bitmap is disposed of; a lazy query would read it
        // too late. Soft edges below an alpha of 250 count as not drawn, since their colour is
        // mixed with what lies behind.
        return [.. pixels.Pixels.Select(static pixel => pixel.Alpha < 250 ? -1 : SectionColourTests.Brightness(pixel))];
    }

    private static byte[] Opacities(PictureSource picture)
    {
        using var image = picture.Render();
        // Alpha8 keeps one byte per pixel, so reading the picture into it leaves just the
        // opacities.
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Alpha8));
        image.ReadPixels(pixels.Info, pixels.GetPixels(), pixels.RowBytes);
        return pixels.GetPixelSpan().ToArray();
    }
}
