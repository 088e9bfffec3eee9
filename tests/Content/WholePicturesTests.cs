using System.Text.RegularExpressions;

namespace GameLib.Tests;

/// <summary>A picture whose drawing touches its edge has lost a corner there, unless it is meant to go on.</summary>
public partial class WholePicturesTests
{
    /// <summary>How opaque a pixel of the drawing itself is at least. Softer ones are shadows and glows.</summary>
    private const int Solid = 128;

    [Fact]
    public void NothingIsCutOff()
    {
        var files = Directory.GetFiles(Path.Combine(AppContext.BaseDirectory, "bundles"), "img_*");
        var pictures = files.AsParallel().SelectMany(static file => Bundle.Open(file).LoadAll<Picture>())
            .Where(static picture => picture.Border == default && !GoesOn().IsMatch(picture.Name)).ToArray();
        Assert.True(pictures.Length > 500);
        Assert.Empty(pictures.Where(IsCutOff).Select(static picture => picture.Name));
    }

    /// <summary>
    /// Pictures that are meant to touch their edge. They go on in the next cell or picture, over the window's edge, or on the body that
    /// wears them: portraits, hair, faces, dresses and socks.
    /// </summary>
    [GeneratedRegex(@"^(Rim|Rail_|Ribbon|Impediment_Chain_|Tile_CollectionExit|beam|frame_|stage_crowd|panel_tooltip_tail|dim_spot|body_)|^[12](01|02|20)\d{5}|^310\d{5}|_top$")]
    private static partial Regex GoesOn();

    /// <summary>Whether the drawing touches the edge somewhere. Backgrounds, which fill the whole edge, aren't cut off.</summary>
    private static bool IsCutOff(Picture picture)
    {
        var (area, page) = (picture.Region, picture.Page);
        var pixels = page.Pixels;
        var (touching, all) = (0, 0);
        for (var y = area.Top; y < area.Bottom; y++)
        {
            for (var x = area.Left; x < area.Right; x += y == area.Top || y == area.Bottom - 1 || x == area.Right - 1 ? 1 : area.Width - 1)
            {
                all++;
                if (pixels[(y * page.Width + x) * 4 + 3] > Solid) touching++;
            }
        }
        return touching > 0 && touching < all;
    }
}
