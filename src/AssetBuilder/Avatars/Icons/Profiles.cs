/*
 * Makes the layers from which small portraits are stacked. Pictures walks through the skin tones
 * and then the wardrobe, and yields named pictures that go into one bundle. They share one fixed
 * camera, so layers fit over each other without being moved. Head and body are added to many
 * layers as holes, which hide what lies behind them without being seen.
 */
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Pictures;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Small portraits are stacked from pictures in one frame: bare shoulders and a face in each tone of skin, then a top, hair and
/// glasses. Head and body cut off what lies behind them.
/// </summary>
internal static class Profiles
{
    private const string Bundle = "img_profile";
    /// <summary>
    /// Dividing an id by SexSize leaves its first digit: 10200060 gives 1, male, and 20300301 gives
    /// 2.
    /// </summary>
    private const int Size = 200, SexSize = 10_000_000, Male = 1;

    /// <summary>
    /// Must stay the same for all layers. Framing each part by its own size, as the shop icons do,
    /// would break the stack.
    /// </summary>
    private static readonly Camera camera = new(new(0, 1.163f, 0), 0.63f, 0, 2);

    /// <summary>
    /// The girl's head serves for both sexes. It is built once, on first use.
    /// </summary>
    private static readonly Lazy<Shot> head = new(static () => new(HeadShape.Make(Physique.Girl).Finish().Copy(SurfaceLook.Hole)));

    private static readonly Lazy<Shot[]> girl = new(static () => Holes(Physique.Girl)), boy = new(static () => Holes(Physique.Boy));

    public static IEnumerable<BodySource> All() => [new(Bundle, PartIcons.MadeFrom, static target => target.AddPictures([.. Pictures()]))];

    public static IEnumerable<PictureSource> Pictures()
    {
        for (var tone = 0; tone < BodyWriting.Tones.Length; tone++)
        {
            var skin = BodyWriting.Tones[tone];
            yield return Picture($"body_f_{tone}", [.. Body(Physique.Girl).Select(piece => new Shot(piece, skin))]);
            yield return Picture($"body_m_{tone}", [.. Body(Physique.Boy).Select(piece => new Shot(piece, skin))]);
        }
        foreach (var part in Wardrobe.All)
        {
            var body = part.Id / SexSize == Male ? boy : girl;
            // A part in slot t can yield two layers, this one for the clothes and, if it has hair,
            // one below for the head.
            if (part.Slot is "j" or "t")
            {
                yield return Picture($"{part.Id}_top",
                    [head.Value, .. part.Pieces.Where(static piece => !IsOnHead(piece) && piece.Look != SurfaceLook.Skin
                        && piece.Switch == BodySwitch.None).Select(static piece => new Shot(piece))]);
            }
            if (part.Slot == "f")
            {
                for (var tone = 0; tone < BodyWriting.Tones.Length; tone++)
                {
                    var skin = BodyWriting.Tones[tone];
                    // Only skin takes the tone; eyes and other pieces keep their own colours.
                    yield return Picture($"{part.Id}_{tone}", [.. part.Pieces.Select(piece => new Shot(piece, piece.Look == SurfaceLook.Skin ? skin : null))]);
                }
            }
            else if (part.Slot is "h" or "u" || part.Slot == "t" && part.Pieces.Any(static piece => piece.Look == SurfaceLook.Hair))
            {
                // Slot u leaves out the body and is cut by the head alone. Pieces with a Value
                // other than 0 are left out, so a part shows in one state only.
                yield return Picture(part.Id.ToString(),
                    [head.Value, .. part.Slot == "u" ? [] : body.Value, .. part.Pieces.Where(static piece => IsOnHead(piece) && piece.Value == 0
                        && piece.Name != FringeShadow.Name).Select(static piece => new Shot(piece))]);
            }
        }
    }

    private static IEnumerable<Piece> Body(Physique physique) => [BareBody.Trunk(physique).Finish(), BareBody.Arms(physique).Finish()];

    private static Shot[] Holes(Physique physique) => [.. Body(physique).Select(static piece => new Shot(piece.Copy(SurfaceLook.Hole)))];

    /// <summary>
    /// Judges a piece by the first bone of its first vertex, so it needs at least one vertex. The
    /// range relies on the order of Bone from Tail1 to SideR2.
    /// </summary>
    private static bool IsOnHead(Piece piece) => (Bone)piece.Vertices[0].Weights.Bone(0) is Bone.Head or >= Bone.Tail1 and <= Bone.SideR2;

    /// <summary>
    /// The shots are gathered when Pictures is enumerated, but the photograph is taken only when
    /// the picture is drawn.
    /// </summary>
    private static PictureSource Picture(string name, Shot[] shots) => PartIcons.Picture(Bundle, name, () => Studio.Photograph(shots, camera, Size, Size));
}
