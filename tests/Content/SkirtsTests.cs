using System.Collections.Concurrent;
using System.Numerics;
using System.Text.Json;
using GameLib.AssetBuilder.Avatars;
using GameLib.AssetBuilder.Bodies;
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Dances;
using Camera = GameLib.AssetBuilder.Avatars.Camera;

namespace GameLib.Tests;

/// <summary>Checks skirts, dresses and coats on dancers who dance, sit, kneel or leap: no leg may come through them, no hand may be in them, and nobody may look under them.</summary>
public class SkirtsTests
{
    /// <summary>How many moments of each motion are checked, besides the one in which a thigh is lifted highest.</summary>
    private const int MomentsEach = 2;

    /// <summary>The width and height in pixels of the picture that is checked.</summary>
    private const int Size = 200;

    /// <summary>How many metres the picture shows, around the dancer's hips.</summary>
    private const float Height = 1;

    /// <summary>How many pixels of skin may be seen below a hem. Each is half a centimetre wide, so nobody notices so few.</summary>
    private const int FewSkin = 12;

    /// <summary>How many pixels of shorts may be seen below a hem. Each is half a centimetre wide, so nobody notices so few.</summary>
    private const int FewShorts = 48;

    /// <summary>How many pixels of a leg may come through the cloth.</summary>
    private const int FewPierced = 150;

    /// <summary>By how many metres cloth is moved to the camera to find the places where a leg comes through it.</summary>
    private const float Near = 0.03f;

    /// <summary>The height in metres above which shorts look like a part of the skirt, since they have its colour.</summary>
    private const float Waist = 0.64f;

    /// <summary>How high the hips of somebody who stands or leaps are at least, in metres.</summary>
    private const float Standing = 0.55f;

    private static readonly string root = ContentBuild.FindRoot();

    /// <summary>Turn and height of the eye in degrees. Players turn dancers round, look down on them in shops, and up to them when they leap.</summary>
    private static readonly (float Turn, float Pitch)[] eyes = [(0, 3), (0, -6), (0, 22), (30, 3), (-30, 3), (65, 3), (-65, 3), (105, 3), (-105, 3), (180, 3)];

    /// <summary>The pitch, in degrees, from which players nearly always see dancers.</summary>
    private const float Usual = 3;

    private enum Kind { Other, Skin, Shorts, Leg, Hanging }

    [Fact]
    public void NobodyLooksUnderAnyHemInAnyMotion()
    {
        var motions = Motions();
        var looks = motions.AsParallel().SelectMany(static file => Moments(DanceFile.Read(file))).ToArray();
        var dresser = new Dresser(root);
        int[] garments = [.. Shared(Wardrobe.All.Where(static part => part.Slot is "j" or "p" or "t"))
            .Where(static part => part.Pieces.Any(static piece => piece.Hangs)).Select(static part => part.Id)];

        // Threads take the garments and then the moments one by one, since some take ten times as long as others.
        var figures = Shared(garments).Select(garment => Figure.Of(garment, dresser.Dress(dresser.Complete([garment])))).ToArray();
        var faults = Shared(figures.SelectMany(figure => looks.Chunk(12).Select(some => (figure, some))))
            .SelectMany(static work => Look(work.figure, work.some)).OrderByDescending(static fault => fault.Pixels).ToArray();

        Assert.True(garments.Length > 12 && motions.Length > 60);
        Assert.True(faults.Length == 0, string.Join(Environment.NewLine, faults.Select(static fault => $"{fault.Pixels} {fault.What}").Take(30).Prepend($"{faults.Length}")));
    }

    [Theory]
    [InlineData("ball gown", 0.278f, 0.305f)]
    [InlineData("long coat", 0.213f, 0.395f)]
    public void LongSkirtsNeitherStandOffNorLieInTheFloor(string garment, float width, float hem)
    {
        var faults = new List<string>();
        foreach (var dance in (string[])["stage_crown", "stage_train", "stage_elevator", "stage_swim", "street_sit"])
        {
            foreach (var (number, pose) in Posing.Dance(Path.Combine(root, "assets", "dances"), dance).Index().Where(static frame => frame.Index % 8 == 0))
            {
                var (places, bones) = (PoseSolver.Solve(pose), Posing.Bones(pose));
                var top = MathF.Max(MathF.Max(places[(int)Bone.ShinL].At.Y, places[(int)Bone.ShinR].At.Y), places[(int)Bone.SkirtF].At.Y) + 0.150f;
                foreach (var at in Cloth(width, hem).Select(place => new Vertex(place, Vector3.UnitY) { Weights = Drape.Skirt(place) }.Moved(bones)))
                {
                    if (at.Y > top) faults.Add($"{garment}, {dance} {number}: stands off at {at}");
                    if (at.Y < -0.05f) faults.Add($"{garment}, {dance} {number}: in the floor at {at}");
                }
            }
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults.Prepend($"{faults.Count}").Take(20)));
    }

    [Theory]
    [InlineData("try_bottom")]
    [InlineData("fail_3")]
    public void HandsLieOnSkirts(string dance)
    {
        var faults = new List<string>();
        foreach (var (number, places) in PoseSolver.Solve(Posing.Dance(Path.Combine(root, "assets", "dances"), dance), isLooping: false).Index())
        {
            var (bones, hips) = (Posing.Bones(places), places[(int)Bone.Bip01].At);
            var cloth = Cloth(0.190f, 0.480f).Select(place => new Vertex(place, Vector3.UnitY) { Weights = Drape.Skirt(place) }.Moved(bones)).ToArray();
            foreach (var (hand, along) in (ReadOnlySpan<(Bone, Vector3)>)[(Bone.HandL, Skeleton.ArmDirection), (Bone.HandR, Skeleton.Mirrored(Skeleton.ArmDirection))])
            {
                var palm = places[(int)hand].Carry(hand, Skeleton.Joint(hand) + along * Arm.Palm);
                var inside = Far(cloth.MinBy(place => Vector3.Distance(place, palm))) - Far(palm);
                if (inside > 0) faults.Add($"{number}: {hand} is {inside * 100:0.0} cm in the cloth");
            }

            float Far(Vector3 place) => ((place - hips) with { Y = 0 }).Length();
        }

        Assert.True(faults.Count == 0, string.Join(Environment.NewLine, faults.Prepend($"{faults.Count}").Take(20)));
    }

    /// <summary>The files of all motions that the game's tables name.</summary>
    private static string[] Motions()
    {
        using var clips = JsonDocument.Parse(Bundle.Open(Path.Combine(AppContext.BaseDirectory, "bundles", "game_data")).Load<string>("avataranim")!);
        return [.. clips.RootElement.GetProperty("tableAvatarAnimation").EnumerateArray()
            .Select(static row =>
            Path.Combine(root, "assets", "dances", row.GetProperty("assetID").GetString()!, row.GetProperty("resName").GetString() + ".txt"))];
    }

    private static IEnumerable<(string Name, Vector3 Hips, Matrix4x4[] Bones)> Moments(Dance dance)
    {
        var frames = DanceClips.Frames(dance, 8);
        var places = PoseSolver.Solve(frames, dance.IsLooping);
        var highest = Enumerable.Range(0, places.Length).MaxBy(i => MathF.Max(Lift(places[i], Bone.ThighL, Bone.ShinL), Lift(places[i], Bone.ThighR, Bone.ShinR)));
        return Enumerable.Range(0, MomentsEach).Select(i => i * places.Length / MomentsEach).Append(highest).Distinct()
            .Select(i => ($"{dance.Name}:{i / 8f}", places[i][(int)Bone.Bip01].At, Posing.Bones(places[i])));

        static float Lift(BonePlace[] bones, Bone hip, Bone knee) => bones[(int)knee].At.Y - bones[(int)hip].At.Y;
    }

    private static ParallelQuery<T> Shared<T>(IEnumerable<T> work) => Partitioner.Create(work, EnumerablePartitionerOptions.NoBuffering).AsParallel();

    private static List<(int Pixels, string What)> Look(Figure figure, (string Name, Vector3 Hips, Matrix4x4[] Bones)[] looks)
    {
        var (garment, vertices, corners, kinds, hanging) = figure;
        var (sight, faults) = (new Sight(Size, Height), new List<(int, string)>());
        var pixels = new int[kinds.Length];
        foreach (var (name, hips, bones) in looks)
        {
            var places = Array.ConvertAll(vertices, vertex => vertex.Moved(bones));
            foreach (var (turn, pitch) in eyes)
            {
                // Nobody lies on the floor to look up to somebody who sits there.
                if (pitch < 0 && hips.Y < Standing) continue;
                Array.Clear(pixels);
                sight.Look(places, corners, hips, new Camera(default, 1, turn, pitch).Forward, pixels);
                if (Count(Kind.Skin) is > FewSkin and var skin) faults.Add((skin, $"pixels of skin below {garment} in {name} from {turn} {pitch}"));
                if (Count(Kind.Shorts) is > FewShorts and var shorts) faults.Add((shorts, $"pixels of shorts below {garment} in {name} from {turn} {pitch}"));

                if (pitch != Usual) continue;
                // Draws the legs again with the cloth a little nearer to the camera. Pixels that disappear had come through the cloth.
                var legs = Count(Kind.Leg);
                Array.Clear(pixels);
                sight.LookWithNearer(corners, hanging, Near, pixels);
                if (legs - Count(Kind.Leg) is > FewPierced and var pierced) faults.Add((pierced, $"pixels of a leg through {garment} in {name} from {turn} {pitch}"));
            }
        }
        return faults;

        int Count(Kind kind)
        {
            var sum = 0;
            for (var t = 0; t < pixels.Length; t++)
                if (kinds[t] == kind) sum += pixels[t];
            return sum;
        }
    }

    /// <summary>Somebody in a garment.</summary>
    private sealed record Figure(int Garment, Vertex[] Vertices, int[] Corners, Kind[] Kinds, int[] Hanging)
    {
        public static Figure Of(int garment, Shot[] shots)
        {
            Piece[] pieces = [.. shots.Select(static shot => shot.Piece).Where(static piece => piece.Look <= SurfaceLook.Skin && piece.TriangleCount > 0
                && piece.Name is not ("wrist" or "hand" or "hand_r")).Select(AsDancing)];
            Kind[] kinds = [.. pieces.SelectMany(static piece => Enumerable.Range(0, piece.TriangleCount).Select(t => KindOf(piece, t * 3)))];
            // Keeps only the vertices that are used, as the coarser form leaves out most of them.
            var (all, corners) = (pieces.SelectMany(static piece => piece.Vertices).ToArray(), PokeCheck.Corners(pieces));
            int[] used = [.. corners.Distinct()];
            var places = new int[all.Length];
            for (var i = 0; i < used.Length; i++) places[used[i]] = i;
            return new(garment, Array.ConvertAll(used, i => all[i]), Array.ConvertAll(corners, corner => places[corner]), kinds,
                [.. Enumerable.Range(0, kinds.Length).Where(t => kinds[t] == Kind.Hanging)]);
        }
    }

    /// <summary>The piece in the coarser form that is used beside the board, where the layers of clothes come closest to each other.</summary>
    private static Piece AsDancing(Piece piece)
    {
        if (piece.IsPlain) return piece;
        var copy = piece.Copy();
        copy.Triangles = [.. Coarsening.Run(copy, new int[copy.TriangleCount], MeshMaking.NearShare(piece))[0].Triangles];
        return copy;
    }

    private static Kind KindOf(Piece piece, int corner)
    {
        var lowest = MathF.Min(piece.Place(corner).Y, MathF.Min(piece.Place(corner + 1).Y, piece.Place(corner + 2).Y));
        return piece.Name switch
        {
            "shorts" => lowest < Waist ? Kind.Shorts : Kind.Other,
            "hip" => Kind.Skin,
            BareBody.Leg => lowest > UnderShorts.Hem ? Kind.Skin : Kind.Leg,
            "bottom" or "sole" or "sole_r" or "upper" or "upper_r" => Kind.Leg,
            _ => piece.Hangs && !piece.IsPlain ? Kind.Hanging : Kind.Other,
        };
    }

    /// <summary>Places all round a skirt that widens evenly.</summary>
    private static IEnumerable<Vector3> Cloth(float width, float hem) =>
        from ring in Enumerable.Range(2, 7)
        from column in Enumerable.Range(0, 24)
        let far = float.Lerp(0.09f, width, ring / 8f)
        let turn = column * MathF.Tau / 24
        select new Vector3(MathF.Sin(turn) * far, float.Lerp(0.76f, hem, ring / 8f), MathF.Cos(turn) * far * 0.9f);
}
