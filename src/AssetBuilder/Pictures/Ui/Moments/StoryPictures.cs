/*
 * Offers each place of the story as a half-size background and a quarter-size photograph, and adds
 * a club without power and a television frame. The scenes draw in the full coordinates of Scenery,
 * so the wrappers here scale the canvas by the same share as the picture's size. A place needs one
 * entry in the list, and its name becomes the end of two picture names. The list of sources is
 * built anew at each read, with the drawing held in callbacks.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Places of the story, and small photographs of them.</summary>
internal static class StoryPictures
{
    private static readonly (string Name, Action<SKCanvas> Draw)[] places =
    [
        ("studio", Studio.Draw),
        ("stage", ShowStage.Draw),
        ("theatre", Theatre.Draw),
        ("street", StreetCourt.Draw),
        ("beach", Beach.Draw),
        ("club", Club.Draw),
        ("park", FunFair.Draw),
        ("square", StarSquare.DrawWithAirship),
        ("arena", Arena.Draw),
    ];

    /// <summary>How much finer backgrounds are than other pictures: they are as large as most windows.</summary>
    private const float Fineness = 1.5f;

    /// <summary>How bright a half-bright place becomes in a photograph, which is exposed for the night.</summary>
    private const float HalfExposed = 0.72f;

    public static IEnumerable<PictureSource> All =>
    [
        .. places.Select(static place => Background(place.Name, place.Draw)),
        .. places.Select(static place => Photograph(place.Name, place.Draw)),
        Background("club_dark", Club.DrawWithoutPower),
        new PictureSource("img_story", "frame_tv", Scenery.Width / 2, Scenery.Height / 2, Television).Finer(Fineness),
    ];

    /// <summary>The frame of a screen, with the glass's shine and a red light while it's on air.</summary>
    private static void Television(SKCanvas canvas)
    {
        const float width = Scenery.Width / 2f, height = Scenery.Height / 2f, edge = 34;
        using var glass = Shapes.Box(edge, edge, width - edge, height - edge, 44);
        using var frame = Shapes.Box(-20, -20, width + 20, height + 20);
        // Cutting the glass out of the frame leaves a hole, so what lies behind the screen shows
        // through. The frame reaches 20 past the picture on each side, which keeps its own outer
        // edge out of sight.
        using var bezel = frame.Op(glass, SKPathOp.Difference);
        canvas.InnerEdge(glass, new SKColor(0xB0080420), 0, 0, 26);
        canvas.Fill(bezel, Palette.Ink.Dark);
        canvas.Bevel(bezel, 7);
        canvas.Stroke(glass, Palette.Lilac.WithAlpha(120), 3);
        using var shine = Shapes.Polygon(12, new(edge + 30, edge + 20), new(edge + 250, edge + 20), new(edge + 90, height * 0.62f), new(edge + 30, height * 0.62f));
        canvas.Fade(shine, SKColors.White.WithAlpha(34), SKColors.White.WithAlpha(4));
        using var light = Shapes.Circle(60, 18, 6);
        canvas.Glow(light, Palette.Alert, 10);
        canvas.Fill(light, Palette.Alert);
    }

    private static PictureSource Background(string place, Action<SKCanvas> draw) =>
        new PictureSource("img_story", "bg_story_" + place, Scenery.Width / 2, Scenery.Height / 2, canvas =>
        {
            canvas.Scale(0.5f);
            draw(canvas);
        }).Finer(Fineness);

    private static PictureSource Photograph(string place, Action<SKCanvas> draw) =>
        new("img_story", "photo_" + place, Scenery.Width / 4, Scenery.Height / 4, canvas =>
        {
            // Solves 0.5^gamma = HalfExposed, which gives about 0.474. Black and white keep their
            // values, while a dark 64 rises to 132.
            var gamma = MathF.Log(HalfExposed) / MathF.Log(0.5f);
            byte[] whole = [.. Enumerable.Range(0, 256).Select(static light => (byte)light)], curve = [.. whole.Select(light => (byte)(255 * MathF.Pow(light / 255f, gamma)))];
            // The first table is for alpha and changes nothing; the curve is for red, green and
            // blue alone.
            using var exposed = SKColorFilter.CreateTable(whole, curve, curve, curve);
            // With a longer exposure alone, the night would be pale.
            using var vivid = SKColorFilter.CreateColorMatrix(
            [
                1.4f, -0.3f, -0.1f, 0, 0,
                -0.1f, 1.2f, -0.1f, 0, 0,
                -0.1f, -0.3f, 1.4f, 0, 0,
                0, 0, 0, 1, 0,
            ]);
            // The inner filter, the exposure, runs first. Each row of the matrix sums to 1, so
            // greys stay as they are and only colours grow stronger.
            using var print = SKColorFilter.CreateCompose(vivid, exposed);
            using var film = new SKPaint { ColorFilter = print };
            // The layer gathers the whole scene, and the filter works on it once, at Restore. On
            // single shapes it would change how translucent ones blend.
            canvas.SaveLayer(film);
            canvas.Scale(0.25f);
            draw(canvas);
            canvas.Restore();
        });
}
