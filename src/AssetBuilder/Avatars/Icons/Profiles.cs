using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Small portraits are stacked from pictures in one frame: a face in each tone of skin, hair that the head cuts off where
/// it lies behind, and glasses.
/// </summary>
internal static class Profiles
{
    private const string bundle = "img_profile";
    private const int size = 200;

    private static readonly Camera camera = new(new(0, 1.185f, 0), 0.46f, 0, 2);

    private static readonly Lazy<Piece> hole = new(static () => HeadShape.Make(Physique.Girl).Finish().Copy(SurfaceLook.Hole));

    public static IEnumerable<PictureSource> All()
    {
        foreach (var part in Wardrobe.All)
        {
            if (part.Slot == "f")
                for (var tone = 0; tone < BodyWriting.Tones.Length; tone++)
                {
                    var skin = BodyWriting.Tones[tone];
                    yield return Picture($"{part.Id}_{tone}", [.. part.Pieces.Select(piece => new Shot(piece, piece.Look == SurfaceLook.Skin ? skin : null))]);
                }
            else if (part.Slot is "h" or "u" || part.Slot == "t" && part.Pieces.Any(static piece => piece.Look == SurfaceLook.Hair))
                yield return Picture(part.Id.ToString(), [new(hole.Value), .. part.Pieces.Where(static piece => piece.Switch == BodySwitch.None).Select(static piece => new Shot(piece))]);
        }
    }

    private static PictureSource Picture(string name, Shot[] shots) => PartIcons.Picture(bundle, name, () => Studio.Photograph(shots, camera, size, size));
}
