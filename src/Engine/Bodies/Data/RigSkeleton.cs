/*
 * Keeps a skeleton as a flat list in which bones refer to each other by position, and turns it
 * into bytes and back. ToBytes and Read must agree on the order of fields.
 */
namespace GameLib.Engine;

/// <summary>Bones by number, parents before their children.</summary>
public sealed record RigSkeleton(RigBone[] Bones)
{
    private const int MaxBones = 256;

    /// <summary>The number of the bone with that name, or -1.</summary>
    public int Find(string name) => Array.FindIndex(Bones, bone => bone.Name == name);

    public byte[] ToBytes()
    {
        var writer = new BodyWriter();
        writer.Write(Bones.Length);
        foreach (var bone in Bones)
        {
            writer.Write(bone.Name);
            writer.Write(bone.Parent);
            writer.Write(bone.HalfOf);
            writer.Write(bone.Place);
            writer.Write(bone.Turn);
            writer.Write(bone.Scale);
        }
        return writer.ToArray();
    }

    /// <exception cref="BundleException">The data is damaged.</exception>
    public static RigSkeleton Read(byte[] data)
    {
        var reader = new BodyReader(data, nameof(RigSkeleton));
        var bones = new RigBone[reader.Count(MaxBones)];
        for (var i = 0; i < bones.Length; i++)
        {
            var name = reader.Text();
            var parent = reader.Int();
            var half = reader.Int();
            // A parent must come earlier, so bone 0 can only have -1 and no cycle can form. HalfOf
            // may point forward, so it is compared with the whole count.
            reader.Require(parent < i && parent >= -1 && half >= -1 && half < bones.Length && half != i, "a bone has a wrong parent");
            // Arguments are evaluated before initialisers, and those as written: place, turn,
            // scale, as in ToBytes. Reordering them would misread the data.
            bones[i] = new RigBone(name, parent, reader.Vector3()) { HalfOf = half, Turn = reader.Turn(), Scale = reader.Float() };
        }
        return new RigSkeleton(bones);
    }
}
