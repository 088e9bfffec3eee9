using GameLib.AssetBuilder.Build;

namespace GameLib.AssetBuilder.Places;

/// <summary>Puts each stretch of the street into a bundle of its own, in pieces that every graphics card takes.</summary>
public static class StreetSource
{
    private const int Pieces = 3;

    public static IEnumerable<BodySource> All() => Streets.All.Select(static (make, number) => new BodySource($"street_{number}", PlaceModels.MadeFrom, bundle =>
    {
        var photo = new StreetPhoto(make());
        for (var piece = 0; piece < Pieces; piece++)
        {
            var (from, to) = (StreetPhoto.Width * piece / Pieces, StreetPhoto.Width * (piece + 1) / Pieces);
            var page = bundle.AddPage(to - from, StreetPhoto.Height, photo.ToPixels(from, to));
            bundle.AddPicture($"street_{number}_{piece}", page, new(0, 0, to - from, StreetPhoto.Height), 1, new(0, 0.5f), default);
        }
    }));
}
