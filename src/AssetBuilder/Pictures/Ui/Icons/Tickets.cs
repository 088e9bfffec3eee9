using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>Tickets and vouchers, told apart by colour and sign.</summary>
internal static class Tickets
{
    public static IEnumerable<(string Name, Action<SKCanvas> Draw)> All =>
    [
        ("event_ticket", canvas => Emblems.Ticket(canvas, Palette.Orange, GlyphPictures.Get("star"))),
        ("nick_change", canvas => Emblems.Ticket(canvas, Palette.Mint, GlyphPictures.Get("edit"))),
        ("skin_change", canvas => Emblems.Ticket(canvas, Palette.Cream, GlyphPictures.Get("smile"))),
        ("parts_voucher", canvas => Emblems.Ticket(canvas, Palette.Purple, GlyphPictures.Get("hanger"))),
        ("tailor_ticket", canvas => Emblems.Ticket(canvas, Palette.Blue, GlyphPictures.Get("bolt"))),
        ("vip_path_ticket", canvas => Emblems.Ticket(canvas, Palette.Gold, GlyphPictures.Get("crown"))),
        ("friend", canvas =>
        {
            using var disc = Shapes.Circle(100, 100, 86);
            canvas.Candy(disc, Palette.Mint, 10, 0.7f);
            Emblems.Raise(canvas, GlyphPictures.Get("friends").At(38, 38, 1.24f), Palette.Mint);
        }),
    ];
}
