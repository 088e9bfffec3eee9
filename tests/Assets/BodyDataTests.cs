/*
 * Builds a model, a clip and a skeleton in memory, writes them to a bundle and compares what is
 * read back. Cap and nod are the valid samples: the first test stores them as they are, the second
 * changes one detail in a copy and expects the reader to refuse the bytes. Surfaces, bones,
 * indices and ranges refer to one another by position, so a wrong number would lead outside an
 * array.
 */
using System.Drawing;
using System.Numerics;

namespace GameLib.Tests;

public class BodyDataTests
{
    private static readonly BodyVertex corner = new() { Position = new Vector3(1, 2, 3), Weights = BodyVertex.PackWeights(new(1, 1, 1, 0)), Bones = 1 };

    /// <summary>
    /// The defaults are valid: three vertices allow indices 0 to 2, one surface allows surface 0,
    /// and the range covers the three indices. Arguments such as lastIndex 3, rangeLength 6 or
    /// surface 1 go past one of these limits.
    /// </summary>
    private static Model Cap(ushort lastIndex = 2, int rangeLength = 3, int surface = 0) => new(
        "cap",
        [new Surface("felt", SurfaceLook.Cloth) { TextureName = "weave", Columns = 4, Rows = 2 }],
        [new ModelMesh("brim", [surface], [new MeshBone("Head", Vector3.UnitY), new MeshBone("Neck", Vector3.UnitX)], [corner, corner, corner],
            [new MeshLevel([0, 1, lastIndex], [new MeshRange(0, 0, rangeLength, BodySwitch.LeftHand, (ushort)HandShape.Fist)])])]);

    private static readonly MotionClip nod = new("nod", 3, 30)
    {
        Beats = 4,
        IsLooping = true,
        Tracks = [new BoneTrack("Head") { Turns = [Quaternion.Identity, Quaternion.CreateFromYawPitchRoll(0.3f, 2, 0), Quaternion.Identity], Places = [Vector3.UnitZ] }],
        Switches = [new SwitchKey(1, Expression.Wink)],
        Events = [new MotionEvent(2, "step")],
    };

    [Fact]
    public void ModelsClipsAndSkeletonsComeBackFromABundle()
    {
        var writer = new BundleWriter();
        writer.AddPicture("weave", writer.AddPage(4, 4, new byte[64]), new Rectangle(0, 0, 4, 4), 1, new Vector2(0.5f), default);
        writer.AddModel("cap", Cap());
        // The clip shares the model's name, which works because assets are looked up by name and
        // type.
        writer.AddClip("cap", nod);
        writer.AddSkeleton("body", new RigSkeleton([new RigBone("Neck", -1, Vector3.UnitY), new RigBone("Half", 0, Vector3.UnitX) { HalfOf = 0 }]));
        var bundle = Bundle.Read(writer.ToArray());

        var cap = bundle.Load<Model>("cap")!;
        Assert.Same(cap, bundle.Load<Model>("cap"));
        Assert.Same(bundle.Load<Picture>("weave"), cap.Surfaces[0].Texture);
        var mesh = cap.Meshes[0];
        Assert.Equal((4, "Neck", corner), (cap.Surfaces[0].Columns, mesh.Bones[1].Name, mesh.Vertices[2]));
        Assert.Equal((ushort)2, mesh.Levels[0].Indices[2]);
        Assert.Equal(new MeshRange(0, 0, 3, BodySwitch.LeftHand, 2), mesh.Levels[0].Ranges[0]);

        var clip = bundle.Load<MotionClip>("cap")!;
        Assert.Equal((4f, true, nod.Switches[0], nod.Events[0]), (clip.Beats, clip.IsLooping, clip.Switches[0], clip.Events[0]));
        // A quaternion and its negative are the same turn, so the size of the dot product is
        // compared, with a little room for rounding.
        Assert.True(MathF.Abs(Quaternion.Dot(nod.Tracks[0].Turns[1], clip.Tracks[0].Turns[1])) > 0.99999f);
        Assert.Equal(1, bundle.Load<RigSkeleton>("body")!.Find("Half"));
        Assert.Null(bundle.Load<Model>("body"));
        Assert.Same(clip, Assert.Single(bundle.LoadAll<MotionClip>()));
    }

    [Fact]
    public void NumbersThatPointOutsideAreDamage()
    {
        Model[] wrong = [Cap(lastIndex: 3), Cap(rangeLength: 6), Cap(surface: 1),
            Cap() with { Meshes = [Cap().Meshes[0] with { Bones = [] }, Cap().Meshes[0] with { Bones = [default(MeshBone) with { Name = "" }] }] }];
        foreach (var model in wrong) Assert.Throws<BundleException>(() => Model.Read(model.ToBytes(), _ => null));
        Assert.Throws<BundleException>(() => Model.Read(Cap().ToBytes()[..^1], _ => null));
        // Two frames are too few for the three turns of the track, and for the event at frame 2.
        Assert.Throws<BundleException>(() => MotionClip.Read((nod with { FrameCount = 2 }).ToBytes()));
        // The bone at index 0 names itself as its parent.
        Assert.Throws<BundleException>(() => RigSkeleton.Read(new RigSkeleton([new RigBone("Neck", 0, default)]).ToBytes()));
    }
}
