/*
 * Paints the front of a pack in the colours, sign and word of one record. Draw works from back to
 * front and calls the private methods for the rays, the lettering and the sealed edges in their
 * turn. Everything is placed on a sheet of 512 by 704 around the point (256, 372), which Draw and
 * Rays both write out, so it must be changed in both.
 */
using GameLib.AssetBuilder.Pictures;
using SkiaSharp;

namespace GameLib.AssetBuilder.Films;

/// <summary>How the foil of a pack is printed.</summary>
/// <param name="Name">By which the game knows its models.</param>
/// <param name="Seal">The strips along its upper and lower edge.</param>
internal sealed record PackDesign(string Name, Tint Foil, Tint Seal, string Sign, string Word)
{
    public const int Width = 512, Height = 704;

    /// <summary>The share of the height that each of the two sealed edges takes.</summary>
    public const float Crimp = 0.07f;

    public static readonly PackDesign[] All =
    [
        new("support", Palette.Blue, Palette.Gold, "star", "SUPPORT"),
        new("style", Palette.Pink, Palette.Silver, "hanger", "STYLE"),
        new("bonus", Palette.Gold, Palette.Purple, "star", "+1"),
    ];

    public void Draw(SKCanvas canvas)
    {
        using var sheet = Shapes.Box(0, 0, Width, Height);
        canvas.Run(sheet, new(40, 0), new(Width - 40, Height), Foil.Base, Foil.Light, Foil.Base, Foil.Dark, Foil.Base, Foil.Dark);
        Rays(canvas);
        using var streaks = Outline.Svg("M60 0 L150 0 L-90 704 L-180 704 Z M190 0 L214 0 L-26 704 L-50 704 Z M560 100 L600 100 L420 704 L380 704 Z");
        canvas.Fill(streaks, SKColors.White.WithAlpha(58));

        using var halo = Shapes.Circle(256, 372, 150);
        canvas.Halo(halo, SKColors.White.WithAlpha(120), 26);
        canvas.Candy(halo, Foil, 14, 0.55f);
        using var well = Shapes.Circle(256, 372, 118);
        canvas.Drop(well, Foil.Line, Foil.Dark);
        canvas.Lining(well, Seal.Light, 7, 1);
        // A box of 100 units scaled by 1.76 is 176 wide, so starting 88 before the middle centres
        // it.
        using var sign = GlyphPictures.Get(Sign).At(256 - 88, 372 - 88, 1.76f);
        canvas.Stroke(sign, Seal.Line, 14);
        canvas.Drop(sign, SKColors.White, Seal.Light, Seal.Base);

        Write(canvas, "ENCORE", 168, 74);
        // SUPPORT has more than five letters and is set at 62; STYLE and +1 get 78.
        Write(canvas, Word, 588, Word.Length > 5 ? 62 : 78);
        // The edges come last, to cover the rays and streaks that run through them.
        Edge(canvas, 0);
        Edge(canvas, Height * (1 - Crimp));
    }

    private void Write(SKCanvas canvas, string word, float y, float size)
    {
        using var letters = Lettering.Centred(word, 256, y, size);
        canvas.Stroke(letters, Foil.Line, 20);
        canvas.Drop(letters, SKColors.White, Seal.Light, Seal.Base);
    }

    private void Rays(SKCanvas canvas)
    {
        const int count = 14;
        for (var i = 0; i < count; i++)
        {
            // Without Save and Restore the shifts and angles of the rays would add up.
            canvas.Save();
            canvas.Translate(256, 372);
            canvas.RotateDegrees(i * 360f / count);
            // A length of 560 reaches past the farthest corner, about 452 away.
            using var ray = Outline.Svg("M0 0 L-52 -560 L52 -560 Z");
            canvas.Fill(ray, Foil.Light.WithAlpha(80));
            canvas.Restore();
        }
    }

    private void Edge(SKCanvas canvas, float top)
    {
        using var strip = Shapes.Box(0, top, Width, top + Height * Crimp);
        canvas.Drop(strip, Seal.Light, Seal.Base, Seal.Dark);
        // Folds start at 8, 24 and so on to 504; the last ends at 509, inside the sheet.
        for (var x = 8; x < Width; x += 16)
        {
            using var fold = Shapes.Box(x, top + 4, x + 5, top + Height * Crimp - 4, 2);
            canvas.Fill(fold, Seal.Line.WithAlpha(90));
        }
    }
}
