using SkiaSharp;

namespace GameLib.AssetBuilder.Pictures;

/// <summary>The icons of rewards, prices and goods, looked up by these names.</summary>
internal static class RewardPictures
{
    private static readonly Dictionary<string, Action<SKCanvas>> icons =
        Currencies.All.Concat(Items.All).Concat(Goods.All).Concat(Tickets.All).ToDictionary(icon => icon.Name, icon => icon.Draw);

    public static IEnumerable<PictureSource> All => icons.Select(icon => new PictureSource("img_icon", icon.Key, 200, 200, icon.Value));

    public static void Draw(SKCanvas canvas, string name) => icons[name](canvas);
}
