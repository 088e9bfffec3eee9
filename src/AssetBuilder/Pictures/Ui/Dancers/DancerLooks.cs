/*
 * Puts together the four looks from shared hairdos, tops, bottoms and shoes, each with its own
 * tints and pair of light colours. The position in the array is the identity of a dancer:
 * DancerPictures reads number n from All[n - 1] and puts n in the picture's name, so reordering
 * the entries swaps the dancers. DancerMoves.All holds its dances in an array of the same length.
 */
using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The four dancers, in the order of their numbers.</summary>
internal static class DancerLooks
{
    /// <summary>
    /// Tints run from the lightest colour to the darkest, as RGB without alpha. The SKColor values
    /// further down do need the alpha byte in front: 0x9B4DFF alone would be fully transparent.
    /// </summary>
    private static readonly Tint Fair = Tint.Of(0xFFF3E6, 0xFFDDC4, 0xF4A692, 0x8A3A48);
    private static readonly Tint Warm = Tint.Of(0xF4C193, 0xD9935F, 0xAD6242, 0x54241F);
    private static readonly Tint Candy = Tint.Of(0xFFC6E6, 0xFF76BC, 0xDB3C97, 0x7A1358);
    private static readonly Tint Platinum = Tint.Of(0xFFFFFF, 0xE4E2FF, 0x9F9AE8, 0x3B2F78);
    private static readonly Tint Lagoon = Tint.Of(0xA8FFF4, 0x2CD3DE, 0x1287BD, 0x0B3C78);
    private static readonly Tint Auburn = Tint.Of(0xFF9A6A, 0xC24425, 0x7C1F1C, 0x3A0C18);
    private static readonly Tint Denim = Tint.Of(0x9CC4FF, 0x4F83E0, 0x2C51AE, 0x142764);
    private static readonly Tint Navy = Tint.Of(0x6A6BE0, 0x3A36A6, 0x231F74, 0x100D40);
    private static readonly Tint Coal = Tint.Of(0x6E6796, 0x3B3560, 0x221D40, 0x0C0922);

    /// <summary>
    /// Must stay below the tints: static fields are set in the order of the text, and a tint
    /// declared after this array would still have its default value here.
    /// </summary>
    public static readonly DancerLook[] All =
    [
        new(Fair, Candy, new(0xFF9B4DFF), Palette.NeonPink, Palette.NeonCyan)
        {
            // Has a Tail, unlike the other three hairdos, so only this dancer gets a picture of
            // that part.
            Hair = Hairdos.TwinTails,
            Face = new(true, Smile.Open),
            Top = Tops.Varsity(Palette.Pink, Palette.White, Palette.White, Palette.Yellow),
            Bottom = Bottoms.Pleats(Navy, Palette.Pink, Palette.White),
            Shoe = Bottoms.Sneaker(Palette.White, Palette.Pink),
        },
        new(Fair, Platinum, new(0xFF1EA7E8), Palette.NeonCyan, Palette.NeonPink)
        {
            Hair = Hairdos.Comma,
            Face = new(false, Smile.Smirk),
            Top = Tops.Biker(Coal, Palette.White, Palette.NeonCyan),
            Bottom = Bottoms.Joggers(Palette.Steel, Palette.Blue, false),
            Shoe = Bottoms.Sneaker(Palette.White, Palette.Blue),
        },
        new(Fair, Lagoon, new(0xFFFF7A1A), new(0xFFB46BFF), Palette.NeonAmber)
        {
            Hair = Hairdos.Buns,
            Face = new(true, Smile.Grin),
            Top = Tops.Hoodie(Palette.Yellow, Coal, true, cel =>
            {
                // Made anew whenever the emblem is drawn, because the path is disposed at the end
                // of the call and the emblem may be drawn more than once.
                using var bolt = Shapes.Bolt(0, -40, 20);
                cel.Part(bolt, Coal, 0);
            }),
            Bottom = Bottoms.Shorts(Coal, Palette.Red, Coal),
            Shoe = Bottoms.Sneaker(Coal, Palette.Yellow),
        },
        new(Warm, Auburn, new(0xFF35B84A), Palette.NeonAmber, new(0xFFB46BFF))
        {
            Hair = Hairdos.CapTuft,
            Face = new(false, Smile.Grin),
            Top = Tops.Hoodie(Palette.Red, Palette.White, false, cel =>
            {
                using var note = Shapes.Note(0, -22, 24);
                // One flat colour straight on the canvas, where the bolt goes through Part with a
                // whole tint.
                cel.Canvas.Fill(note, SKColors.White);
            }, cel => Headwear.AroundNeck(cel, Palette.Ink, Palette.Mint)),
            Bottom = Bottoms.Joggers(Denim, Palette.White, true),
            Shoe = Bottoms.Sneaker(Palette.Orange, Palette.White),
        },
    ];
}
