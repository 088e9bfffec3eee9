/*
 * Builds the leaflets by laying work of other classes over one another: scenery, a shade, a
 * dancer's poster and a heap of goods. Each layer has its own Save and Restore, inside an outer
 * pair that holds the rounded clip, so the moves of one layer don't reach the next.
 */
using SkiaSharp;
using Posters = GameLib.AssetBuilder.Avatars.Posters;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The leaflets that a player finds on the way in: a place, somebody who dances there, and what there is to get.</summary>
internal static class PamphletPictures
{
    private const int Width = 1440, Height = 800, Round = 64;

    /// <summary>
    /// The row's place gives the number in the name. Package goes to ShopPictures.Heap, where 5
    /// brings a heart that 3 does not.
    /// </summary>
    private static readonly (int Dancer, Action<SKCanvas> Place, int Package, Tint Light)[] leaflets =
    [
        (1, ShowStage.Draw, 5, Palette.Pink),
        (4, FunFair.Draw, 3, Palette.Blue),
    ];

    public static IEnumerable<PictureSource> All => leaflets.Select((leaflet, index) => new PictureSource("img_pamphlet", $"img_pamphlet_{index + 1}", Width, Height, canvas =>
    {
        using var frame = Shapes.Box(4, 4, Width - 4, Height - 4, Round);
        canvas.Save();
        canvas.ClipPath(frame, antialias: true);
        canvas.Save();
        // Centres the scenery: 0.28 is half of the scale 0.56, so the two must change together.
        canvas.Translate(Width / 2f - Scenery.Width * 0.28f, Height / 2f - Scenery.Height * 0.28f);
        canvas.Scale(0.56f);
        leaflet.Place(canvas);
        canvas.Restore();
        // Comes after the scenery and before the dancer and the goods, so that those keep their
        // full colours.
        Shade(canvas, leaflet.Light);
        canvas.Save();
        canvas.Translate(40, -30);
        Posters.Draw(canvas, leaflet.Dancer);
        canvas.Restore();
        canvas.Save();
        canvas.Translate(900, 300);
        canvas.Scale(1.2f);
        ShopPictures.Heap(canvas, leaflet.Package);
        canvas.Restore();
        canvas.Restore();
        // The linings wait until the clip is gone, as they run along the frame's edge.
        canvas.Lining(frame, leaflet.Light.Base.WithAlpha(160), 26, 14);
        canvas.Lining(frame, leaflet.Light.Light, 7, 0.8f);
    }));

    /// <summary>A quiet ground for the words on the right.</summary>
    private static void Shade(SKCanvas canvas, Tint light)
    {
        using var whole = Shapes.Box(0, 0, Width, Height);
        // The tint grows from clear at x = 300 to an opacity of 215 at x = 900, which leaves the
        // left side bright.
        canvas.Run(whole, new(300, 0), new(900, 0), light.Line.WithAlpha(0), light.Line.WithAlpha(215));
        canvas.Spot(1080, 460, 420, light.Base.WithAlpha(90));
    }
}
