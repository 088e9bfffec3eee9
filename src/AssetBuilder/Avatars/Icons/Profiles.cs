using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;
using Bone = GameLib.AssetBuilder.Bodies.Bone;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Small portraits are stacked from pictures in one frame: a face in each tone of skin, hair that the head cuts off where
/// it lies behind, and glasses.
/// </summary>
internal static class Profiles
{
    private const string bundle = "img_profile";
    private const int size = 200;

    private static readonly Camera camera = new(new(0, 1.205f, 0), 0.54f, 0, 2);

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
                yield return Picture(part.Id.ToString(), [new(hole.Value), .. part.Pieces.Where(IsOnHead).Select(static piece => new Shot(piece))]);
        }
    }

    private static bool IsOnHead(Piece piece) => (Bone)piece.Vertices[0].Weights.Bone(0) is Bone.Head or >= Bone.Tail1 and <= Bone.SideR2;

    private static PictureSource Picture(string name, Shot[] shots) => PartIcons.Picture(bundle, name, () => Studio.Photograph(shots, camera, size, size));
}
