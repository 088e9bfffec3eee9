using System.Numerics;
using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;
using Bone = GameLib.AssetBuilder.Bodies.Bone;
using Camera = GameLib.AssetBuilder.Avatars.Camera;

namespace GameLib.Tests;

/// <summary>Skirts, dresses and coats over the legs of whoever dances, sits or kneels.</summary>
public class SkirtsTests
{
    /// <summary>Where each dance is looked at: so many moments, and the one in which a thigh is lifted highest.</summary>
    private const int moments = 1;

    /// <summary>The name of the piece that hangs from the waist of a coat.</summary>
    private const string coat = "tail";

    private const int size = 260;
    private const float height = 1.9f;

    /// <summary>So many pixels may be shorts between the knees of whoever lifts one high, and skin at their edge.</summary>
    private const int fewShorts = 220, fewSkin = 18;

    /// <summary>So many pixels of a leg may come through a coat, and so near behind them its cloth must lie for that, in metres.</summary>
    private const int fewPierced = 70;
    private const float near = 0.03f;

    private static readonly Vector3 middle = new(0, 0.74f, 0);

    private static readonly string root = ContentBuild.FindRoot();

    /// <summary>Turn and height of the eye in degrees, and whether it is where players see dancers from.</summary>
    private static readonly (float Turn, float Pitch, bool IsUsual)[] eyes = [(0, 3, true), (28, 3, true), (-28, 3, true), (90, 3, false), (200, 3, false), (15, -30, false)];

    [Fact]
    public void NothingShowsBelowAnySkirtInAnyDanceAndItCoversTheLap()
    {
        var dances = Directory.EnumerateFiles(Path.Combine(root, "assets", "dances"), "*.txt", SearchOption.AllDirectories).AsParallel()
            .SelectMany(static file => Moments(DanceFile.Read(file))).ToArray();
        var dresser = new Dresser(root);
        int[] skirts = [.. Wardrobe.All.Where(static part => part.Pieces.Any(static piece => piece.Name is "skirt" or coat)).Select(static part => part.Id)];

        var faults = skirts.AsParallel().SelectMany(skirt => Look(skirt, dresser.Dress(dresser.Complete([skirt])), dances)).OrderByDescending(static fault => fault.Pixels).ToArray();

        Assert.True(skirts.Length > 8 && dances.Length > 70);
        Assert.True(faults.Length == 0, string.Join(Environment.NewLine, faults.Select(static fault => $"{fault.Pixels} {fault.What}").Take(30).Prepend($"{faults.Length}")));
    }

    [Theory]
    [InlineData("ball gown", 0.278f, 0.305f)]
    [InlineData("long coat", 0.213f, 0.395f)]
    public void LongSkirtsNeitherStandOffNorLieInTheFloor(string garment, float width, float hem)
    {
        var faults = new List<string>();
        foreach (var dance in (string[])["stage_crown", "stage_train", "stage_elevator", "stage_swim", "street_sit"])
            foreach (var (number, pose) in Posing.Dance(Path.Combine(root, "assets", "dances"), dance).Index().Where(static frame => frame.Index % 8 == 0))
            {
                var (places, bones) = (PoseSolver.Solve(pose), Posing.Bones(pose));
                var top = MathF.Max(MathF.Max(places[(int)Bone.ShinL].At.Y, places[(int)Bone.ShinR].At.Y), places[(int)Bone.SkirtF].At.Y) + 0.150f;
                foreach (var at in Cloth(width, hem).Select(place => new Vertex(place, Vector3.UnitY) { Weights = Drape.LongSkirt(place) }.Moved(bones)))
                {
                    if (at.Y > top) faults.Add($"{garment}, {dance} {number}: stands off at {at}");
                    if (at.Y < -0.05f) faults.Add($"{garment}, {dance} {number}: in the floor at {at}");
                }
            }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults.Prepend($"{faults.Count}").Take(20)));
    }

    private static IEnumerable<(string Name, Matrix4x4[] Bones)> Moments(Dance dance)
    {
        var frames = DanceClips.Frames(dance, 8);
        var places = PoseSolver.Solve(frames, dance.IsLooping);
        var highest = Enumerable.Range(0, places.Length).MaxBy(i => MathF.Max(Lift(places[i], Bone.ThighL, Bone.ShinL), Lift(places[i], Bone.ThighR, Bone.ShinR)));
        return Enumerable.Range(0, moments).Select(i => i * places.Length / moments).Append(highest).Distinct().Select(i => ($"{dance.Name}:{i / 8f}", Posing.Bones(places[i])));

        static float Lift(BonePlace[] bones, Bone hip, Bone knee) => bones[(int)knee].At.Y - bones[(int)hip].At.Y;
    }

    private static List<(int Pixels, string What)> Look(int skirt, Shot[] shots, (string Name, Matrix4x4[] Bones)[] dances)
    {
        Piece[] pieces = [.. shots.Select(static shot => shot.Piece).Where(static piece => piece.Look <= SurfaceLook.Skin && piece.TriangleCount > 0)];
        // 1 for the skin of hips and upper thighs, 2 for shorts.
        int[] kinds = [.. pieces.SelectMany(static piece => Enumerable.Range(0, piece.TriangleCount).Select(t =>
            piece.Name == "shorts" ? 2 : piece.Name == "hip" || piece.Name == BareBody.Leg && MathF.Min(piece.Place(t * 3).Y, MathF.Min(piece.Place(t * 3 + 1).Y, piece.Place(t * 3 + 2).Y)) > UnderShorts.Hem ? 1 : 0))];
        bool[] isCoat = Triangles(static piece => piece.Name == coat), isLeg = Triangles(static piece => piece.Name is "bottom" or BareBody.Leg);
        var (sight, pixels, faults) = (new Sight(size, height), new int[kinds.Length], new List<(int, string)>());
        foreach (var (name, bones) in dances)
        {
            Vector3[] places = [.. pieces.SelectMany(piece =>
            {
                Vector3[] moved = [.. piece.Vertices.Select(vertex => vertex.Moved(bones))];
                return piece.Triangles.Select(corner => moved[corner]);
            })];
            foreach (var (turn, pitch, isUsual) in eyes)
            {
                Array.Clear(pixels);
                sight.Look(places, middle, new Camera(default, 1, turn, pitch).Forward, pixels);
                var (skin, shorts) = (0, 0);
                for (var t = 0; t < kinds.Length; t++)
                {
                    if (kinds[t] == 1) skin += pixels[t];
                    if (kinds[t] == 2) shorts += pixels[t];
                }
                if (skin > fewSkin) faults.Add((skin, $"pixels of skin below {skirt} in {name} from {turn} {pitch}"));
                if (isUsual && shorts > fewShorts) faults.Add((shorts, $"pixels of shorts below {skirt} in {name} from {turn} {pitch}"));
                if (isUsual && isCoat.Contains(true) && Pierced(new Camera(default, 1, turn, pitch).Forward) is > fewPierced and var pierced) faults.Add((pierced, $"pixels of a leg through {skirt} in {name} from {turn} {pitch}"));
            }

            // What disappears when the outer side of the coat comes a little nearer has come through it.
            int Pierced(Vector3 towards)
            {
                var seen = pixels.Where((_, t) => isLeg[t]).Sum();
                Vector3[] nearer = [.. places.Select((place, corner) => isCoat[corner / 3] && Faces(corner / 3 * 3, towards) ? place - towards * near : place)];
                var rest = new int[kinds.Length];
                sight.Look(nearer, middle, towards, rest);
                return seen - rest.Where((_, t) => isLeg[t]).Sum();
            }

            bool Faces(int first, Vector3 towards) => Vector3.Dot(Vector3.Cross(places[first + 1] - places[first], places[first + 2] - places[first]), towards) < 0;
        }
        return faults;

        bool[] Triangles(Predicate<Piece> isChosen) => [.. pieces.SelectMany(piece => Enumerable.Repeat(isChosen(piece), piece.TriangleCount))];
    }

    /// <summary>Places all round a skirt that widens evenly.</summary>
    private static IEnumerable<Vector3> Cloth(float width, float hem) =>
        from ring in Enumerable.Range(2, 7)
        from column in Enumerable.Range(0, 24)
        let far = float.Lerp(0.09f, width, ring / 8f)
        let turn = column * MathF.Tau / 24
        select new Vector3(MathF.Sin(turn) * far, float.Lerp(0.76f, hem, ring / 8f), MathF.Cos(turn) * far * 0.9f);
}
