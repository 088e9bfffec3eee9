namespace GameLib.AssetBuilder.Pictures;

/// <summary>The icons of rewards, prices and goods, looked up by these names.</summary>
internal static class RewardPictures
{
    public static IEnumerable<PictureSource> All =>
        Currencies.All.Concat(BoardItems.All).Concat(Goods.All).Concat(Tickets.All)
            .Select(icon => new PictureSource("img_icon", icon.Name, 200, 200, icon.Draw));
}
