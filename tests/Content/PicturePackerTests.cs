/*
 * Packs 402 pictures, from tiny to page-sized, and checks that each lies within its page, keeps
 * its distance from the others there, and that the pages are at least 80% full. The fixed seed
 * gives the same sizes on each run.
 */
using System.Drawing;
using GameLib.AssetBuilder.Build;

namespace GameLib.Tests;

public class PicturePackerTests
{
    [Fact]
    public void PicturesKeepTheirDistanceOnFewPages()
    {
        var random = new Random(7);
        Point[] sizes = [.. Enumerable.Range(0, 400).Select(_ => new Point(random.Next(1, 400), random.Next(1, 400))), new(2560, 1440), new(2044, 2044)];

        var (places, pages) = PicturePacker.Pack(sizes);

        const int gap = PicturePacker.Padding;
        for (var i = 0; i < sizes.Length; i++)
        {
            var area = new Rectangle(places[i].X, places[i].Y, sizes[i].X, sizes[i].Y);
            Assert.True(new Rectangle(0, 0, pages[places[i].Page].X, pages[places[i].Page].Y).Contains(area));
            // Widening one of the two is enough. Rectangles that merely touch don't intersect, so
            // a distance of exactly the padding passes.
            var wide = new Rectangle(area.X - gap, area.Y - gap, area.Width + 2 * gap, area.Height + 2 * gap);
            for (var k = 0; k < i; k++)
                Assert.False(places[k].Page == places[i].Page && wide.IntersectsWith(new Rectangle(places[k].X, places[k].Y, sizes[k].X, sizes[k].Y)));
        }

        var used = sizes.Sum(size => (long)size.X * size.Y);
        Assert.InRange(used / (double)pages.Sum(page => (long)page.X * page.Y), 0.8, 1);
    }
}
