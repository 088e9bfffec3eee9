using System.Numerics;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Dresses both sexes in every top with every bottom and lets them dance every dance. What lies hidden at rest must stay
/// hidden: skin in sleeves, trousers under a hem, a shirt under its jacket.
/// </summary>
public static class PokeCheck
{
    private const int Size = 300, Moments = 8;
    private const float Height = 1.9f;

    /// <summary>How many pixels of 300 × 300 catch nobody's eye.</summary>
    private const int Harmless = 24;

    private static readonly Vector3 middle = new(0, 0.74f, 0);
    private static readonly Vector3[] sides = [.. Enumerable.Range(0, 4).Select(static i => Towards(12 + i * 90, -4))];

    private sealed record Found(int Pixels, string Outfit, string Dance, float Beat, float Turn, string What);

    /// <summary>The command <c>pokes [PART…]</c>: only outfits with one of the parts, if any are named.</summary>
    public static int Run(string[] args)
    {
        var root = ContentBuild.FindRoot();
        var only = args.Where(static word => char.IsDigit(word[0])).Select(int.Parse).ToArray();
        var dances = Directory.EnumerateFiles(Path.Combine(root, "assets", "dances"), "*.txt", SearchOption.AllDirectories).Order(StringComparer.Ordinal)
            .Select(static file => (Name: Path.GetFileNameWithoutExtension(file), Frames: DanceClips.Frames(DanceFile.Read(file), 16)))
            .SelectMany(static dance => Enumerable.Range(0, Moments).Select(i => (dance.Name, Beat: i * dance.Frames.Length / Moments / 16f, Pose: dance.Frames[i * dance.Frames.Length / Moments])))
            .Select(static moment => (moment.Name, moment.Beat, Bones: Posing.Bones(moment.Pose))).ToArray();
        var dresser = new Dresser(root);
        var outfits = Outfits().Where(outfit => only.Length == 0 || outfit.Intersect(only).Any()).Select(outfit => dresser.Complete(outfit)).ToArray();
        var found = outfits.AsParallel().SelectMany(outfit => Check(dresser.Dress(outfit), string.Join(',', outfit), dances)).OrderByDescending(static found => found.Pixels).ToArray();
        foreach (var group in found.GroupBy(static found => (found.Outfit, found.What)).Take(40))
            Console.WriteLine($"{group.First().Pixels,4} {group.First().What,-12} {group.Key.Outfit} @{group.First().Dance}:{group.First().Beat:0.##} from {group.First().Turn}, {group.Count()} moments");
        Console.WriteLine($"{outfits.Length} outfits, {dances.Length} moments, {found.Length} of {outfits.Length * dances.Length * sides.Length} views show something");
        return found.Length == 0 ? 0 : 1;
    }

    /// <summary>Every top with every bottom, and all sets. Shoes and hair change with them.</summary>
    private static IEnumerable<int[]> Outfits()
    {
        foreach (var sex in (int[])[1, 2])
        {
            var (tops, bottoms, shoes) = (Ids(sex, "j"), Ids(sex, "p"), Ids(sex, "s"));
            for (var top = 0; top < tops.Length; top++)
            {
                for (var bottom = 0; bottom < bottoms.Length; bottom++)
                    yield return [tops[top], bottoms[bottom], shoes[(top + bottom) % shoes.Length]];
            }
            foreach (var set in Ids(sex, "t")) yield return [set];
        }

        static int[] Ids(int sex, string slot) => [.. Wardrobe.All.Where(part => part.Slot == slot && part.Id / 10_000_000 == sex).Select(static part => part.Id)];
    }

    private static List<Found> Check(Shot[] shots, string outfit, (string Name, float Beat, Matrix4x4[] Bones)[] dances)
    {
        // In the coarser form that dances beside the board: there layers come closest.
        Piece[] pieces = [.. shots.Select(static shot => shot.Piece).Where(static piece => piece.Look <= SurfaceLook.Skin && piece.TriangleCount > 0).Select(static piece => piece.Copy())];
        foreach (var piece in pieces) piece.Triangles = [.. Coarsening.Run(piece, new int[piece.TriangleCount], MeshMaking.Near)[0].Triangles];
        var names = pieces.SelectMany(static piece => Enumerable.Repeat(piece.Name, piece.TriangleCount)).ToArray();
        var isHidden = Hidden(pieces, names);
        var (sight, corners, pixels, found) = (new Sight(Size, Height), Corners(pieces), new int[names.Length], new List<Found>());
        foreach (var (dance, beat, bones) in dances)
        {
            var places = Moved(pieces, bones);
            for (var side = 0; side < sides.Length; side++)
            {
                Array.Clear(pixels);
                sight.Look(places, corners, middle, sides[side], pixels);
                var wrong = Enumerable.Range(0, names.Length).Where(t => pixels[t] > 0 && isHidden[t]).GroupBy(t => names[t]).Select(group =>
                    (group.Key, Count: group.Sum(t => pixels[t]))).DefaultIfEmpty().MaxBy(static group => group.Count);
                if (wrong.Count > Harmless) found.Add(new(wrong.Count, outfit, dance, beat, 12 + side * 90, wrong.Key));
            }
        }
        return found;
    }

    /// <summary>
    /// For each triangle whether it belongs to a layer under others and can't be seen from outside at rest. What only a hem or a skirt
    /// hides doesn't count, as it may show in a leap.
    /// </summary>
    private static bool[] Hidden(Piece[] pieces, string[] names)
    {
        var (corners, pixels) = (Corners(pieces), new int[names.Length]);
        foreach (var bones in (Matrix4x4[]?[])[null, Mannequin.Bones])
        {
            var places = Moved(pieces, bones);
            var sight = new Sight(Size * 2, 1.6f);
            for (var turn = 0; turn < 360; turn += 30)
                foreach (var pitch in (ReadOnlySpan<float>)[-50, -15, 15, 50, 80]) sight.Look(places, corners, middle, Towards(turn, pitch), pixels);
        }
        var hasSkirt = names.Contains("skirt");
        var rest = Moved(pieces, null);
        return [.. names.Select((name, t) => pixels[t] == 0 && name switch
        {
            "wrist" or "hip" or "trunk" or "shirt" => true,
            "leg" => !hasSkirt,
            "bottom" => rest[corners[t * 3]].Y > 0.745f,
            _ => false,
        })];
    }

    private static Vector3[] Moved(Piece[] pieces, Matrix4x4[]? bones) =>
        [.. pieces.SelectMany(static piece => piece.Vertices).Select(vertex => bones == null ? vertex.Place : vertex.Moved(bones))];

    /// <summary>The corners of all triangles, with the vertices numbered through all pieces.</summary>
    internal static int[] Corners(Piece[] pieces)
    {
        var first = 0;
        var corners = new List<int>();
        foreach (var piece in pieces)
        {
            corners.AddRange(piece.Triangles.Select(corner => first + corner));
            first += piece.Vertices.Count;
        }
        return [.. corners];
    }

    private static Vector3 Towards(float turn, float pitch) => new Camera(default, 1, turn, pitch).Forward;
}
