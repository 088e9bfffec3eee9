using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The pictures of packages on sale, by their numbers.</summary>
internal static class ShopPictures
{
    private static readonly Tint[] Tints = [Palette.Pink, Palette.Blue, Palette.Purple, Palette.Orange];

    public static IEnumerable<PictureSource> All =>
    [
        .. Enumerable.Range(1, 6).SelectMany(package => new PictureSource[]
        {
            new("img_iap_icon", $"img_package_{package}", 360, 300, canvas => Heap(canvas, package, 1)),
            new("img_iap_icon", $"img_relay_package_unit_{package}", 200, 200, canvas =>
            {
                canvas.Translate(-16, 5);
                Heap(canvas, package, 0.64f);
            }),
        }),
        .. new[] { 103, 104, 105 }.SelectMany((pack, index) => new PictureSource[]
        {
            new("img_event_pack", $"img_tab_on_event_pack_{pack}", 280, 120, canvas => Tab(canvas, ButtonPictures.Pink, index)),
            new("img_event_pack", $"img_tab_off_event_pack_{pack}", 280, 120, canvas => Tab(canvas, ButtonPictures.Grey, index)),
            new("img_event_pack", $"img_bg_event_pack_{pack}", 1280, 720, canvas =>
            {
                canvas.Save();
                canvas.Scale(0.5f);
                ((Action<SKCanvas>[])[GoldenHall.Draw, Beach.Draw, FunFair.Draw])[index](canvas);
                canvas.Restore();
                canvas.Translate(460, 210);
                Heap(canvas, index + 4, 1);
            }),
        }),
    ];

    /// <summary>A gift among the things that the package brings; larger packages bring more.</summary>
    private static void Heap(SKCanvas canvas, int package, float scale)
    {
        canvas.Save();
        canvas.Scale(scale);
        canvas.Spot(180, 150, 150, Tints[package % 4].Base.WithAlpha(150), SKBlendMode.SrcOver);
        if (package > 2)
            Put(canvas, "style_pack_price", 226, 26, 0.72f);
        if (package > 1)
            Put(canvas, "den_price", 20, 40, 0.66f);
        Put(canvas, "friend_gift", 80, 34, 1);
        Put(canvas, "token_price", 18, 152, 0.68f);
        Put(canvas, "den_obtain", 206, 142, 0.74f);
        if (package > 3)
            Put(canvas, "heart", 128, 192, 0.5f);
        canvas.Restore();
    }

    private static void Put(SKCanvas canvas, string icon, float x, float y, float scale)
    {
        canvas.Save();
        canvas.Translate(x, y);
        canvas.Scale(scale);
        RewardPictures.Draw(canvas, icon);
        canvas.Restore();
    }

    private static void Tab(SKCanvas canvas, Tint tint, int index)
    {
        ButtonPictures.Face(canvas, 280, 120, 36, 9, tint);
        Put(canvas, "style_pack_price", 16, 12, 0.46f);
        using var number = Lettering.Centred($"VOL.{index + 1}", 184, 56, 42);
        canvas.Stroke(number, tint.Line, 10);
        canvas.Fill(number, SKColors.White);
    }
}
