/*
 * Puts together the pieces that make up a dressed avatar: the bare skin that the clothes leave
 * open, and the pieces of the worn parts that suit each other. Complete fills an outfit's free
 * slots first; Dress then looks its parts up both in the Wardrobe, for the pieces, and in the
 * table rows, for what they hide. Everything comes out at rest, so a pose changes only the face
 * and the hands here, and bones must be applied afterwards.
 */
using System.Numerics;
using GameLib.AssetBuilder.Dances;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Dresses avatars for photographs, as the game does.</summary>
internal sealed class Dresser(string root)
{
    /// <summary>
    /// A part's number holds its sex and slot: 20310040 / 10,000,000 = 2 is the sex, and 20310040 /
    /// 100,000 % 100 = 3 the slot. Slots count from 1.
    /// </summary>
    private const int SlotSize = 100_000, SexSize = 10_000_000, Face = 1;
    private const string Hat = "r";

    /// <summary>
    /// One part for each of the slots 1 to 5, in that order.
    /// </summary>
    private static readonly int[] girl = [20100060, 20200275, 20310040, 20410040, 20500011], boy = [10100059, 10200060, 10300040, 10400040, 10510113];

    private static readonly Moulds<Physique> legs = new(BareBody.Legs), arms = new(BareBody.Arms), hips = new(BareBody.Hip);
    private static readonly Moulds<(Physique Physique, HandShape Shape)> hands = new(static hand => Hand.Make("hand", hand.Physique, hand.Shape));

    private readonly Dictionary<int, PartRow> rows = PartRow.ReadAll(root);

    /// <summary>The chosen parts, and the defaults for every slot that they leave free.</summary>
    public int[] Complete(IReadOnlyList<int> chosen)
    {
        // The letters of all slots that the chosen sets cover. A number missing from the table
        // throws here.
        var covered = string.Concat(chosen.Select(part => rows[part].Slots));
        var defaults = chosen.Any(static part => part / SexSize == 1) ? boy : girl;
        // A default stays only if no chosen part has its slot and no set covers it. Slot 3 has the
        // letter at index 2, "j", so a set with "jp" drops the defaults of slots 3 and 4.
        return [.. defaults.Where(part => !chosen.Any(other => Slot(other) == Slot(part)) && !covered.Contains("fhjps"[Slot(part) - Face])), .. chosen];
    }

    public Shot[] Dress(int[] outfit, Pose pose) => Dress(outfit, mood: pose.Face, left: pose.Left.Shape, right: pose.Right.Shape, hasEmptyHands: pose.HasEmptyHands);

    public Shot[] Dress(int[] outfit, int tone = 0, Expression mood = Expression.Smile, HandShape left = HandShape.Relaxed, HandShape right = HandShape.Relaxed, bool hasEmptyHands = false)
    {
        var physique = outfit.Any(static part => part / SexSize == 1) ? Physique.Boy : Physique.Girl;
        Wearable[] parts = [.. Wardrobe.All.Where(part => outfit.Contains(part.Id))];
        PartRow[] cuts = [.. outfit.Select(part => rows[part])];
        var skin = BodyWriting.Tones[tone];
        // Worked out before any piece is picked, because it decides both the size of the hat and
        // which pieces switched by a hat are kept.
        var fit = HatFit.Of([.. parts.Where(static part => part.Slot == Hat).SelectMany(static part => part.Pieces).Select(static piece => piece.Name)],
            parts.SelectMany(static part => part.Pieces).Where(static piece => piece.Switch == BodySwitch.Hat).Select(static piece => piece.Value));
        // Hat pieces are copied before they are sized, as the Wardrobe's own pieces serve other
        // outfits too. A piece with a switch is kept only if its value equals the one that this
        // outfit gives.
        return
        [
            .. Skin(physique, cuts, parts.FirstOrDefault(static part => part.Sock != null)?.Sock?.Invoke(), Shape(BodySwitch.LeftHand),
                Shape(BodySwitch.RightHand)).Select(piece => new Shot(piece.Finish(), skin)),
            .. parts.SelectMany(part => part.Slot == Hat ? part.Pieces.Select(piece => piece.Copy().Sized(HatFit.Size(fit), part.SocketPlace)) : part.Pieces)
                .Where(piece => piece.Switch == BodySwitch.None || piece.Value == Value(piece.Switch))
                .Select(piece => new Shot(piece, piece.Look == SurfaceLook.Skin || piece.Name == FringeShadow.Name ? skin : null, mood)),
        ];

        // The value of a switch depends on the whole outfit, such as the girth measured over all
        // cloth that hangs on no socket. What isn't listed is taken for a hand.
        int Value(BodySwitch which) => which switch
        {
            BodySwitch.Hat => fit,
            BodySwitch.Hood => parts.Any(static part => part.Pieces.Any(static piece => piece.Name == Hoods.Name)) ? 1 : 0,
            BodySwitch.EmptyHands => hasEmptyHands ? 1 : 0,
            BodySwitch.Girth => Girth.Of(parts.Where(static part => part.Socket == null).SelectMany(static part => part.Pieces).Where(static piece =>
                piece.Look == SurfaceLook.Cloth).SelectMany(static piece => piece.Vertices).Select(static vertex => vertex.Place)),
            _ => (int)Shape(which),
        };

        // A hand is closed round what it holds.
        HandShape Shape(BodySwitch hand)
        {
            var (socket, free) = hand == BodySwitch.LeftHand ? ("Acc_Hands_L", left) : ("Acc_Hands_R", right);
            return !hasEmptyHands && parts.Any(part => part.Socket == socket) ? HandShape.Fist : free;
        }
    }

    private static int Slot(int part) => part / SlotSize % 100;

    /// <summary>The skin that the clothes don't cover.</summary>
    private static IEnumerable<Piece> Skin(Physique physique, PartRow[] cuts, Texture? sock, HandShape left, HandShape right)
    {
        var leg = legs.Cast(physique);
        leg.Texture = sock;
        // One garment that hides a section is enough to remove it, whatever the others say.
        yield return Seen(leg, place => !cuts.Any(cut => cut.Legs[BodyWriting.LegSection(place)]));
        yield return Seen(arms.Cast(physique), place => !cuts.Any(cut => cut.Arms[BodyWriting.ArmSection(place)]));
        if (!cuts.Any(static cut => cut.IsHipHidden)) yield return hips.Cast(physique);
        // Hiding the third arm section takes both hands away too, so the hands have to come last.
        if (cuts.Any(static cut => cut.Arms[2])) yield break;
        yield return hands.Cast((physique, left));
        // The mould makes left hands only; the right one is cast in its own shape and then
        // mirrored.
        yield return hands.Cast((physique, right)).Mirrored("hand_r");
    }

    /// <summary>
    /// Judges each triangle by its centre, so it stays or goes whole and the cut follows the mesh.
    /// The given piece itself is changed; its vertices stay, so the remaining corner numbers still
    /// fit.
    /// </summary>
    private static Piece Seen(Piece piece, Predicate<Vector3> isSeen)
    {
        var kept = new List<int>();
        for (var t = 0; t < piece.Triangles.Count; t += 3)
            if (isSeen((piece.Place(t) + piece.Place(t + 1) + piece.Place(t + 2)) / 3)) kept.AddRange(piece.Triangles.GetRange(t, 3));
        piece.Triangles = kept;
        return piece;
    }
}
