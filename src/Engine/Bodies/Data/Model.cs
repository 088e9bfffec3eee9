/*
 * Holds a model as plain data and turns it into bytes and back. ToBytes and Read go through the
 * same fields in the same order, with no tags between them, so a change to one needs the same
 * change in the other. Read hands one reader on to Surface.Read, ReadMesh and ReadLevel, each of
 * which goes on where the last one stopped. Numbers that point at surfaces, bones, vertices or
 * indices are checked against the counts read before them.
 */
namespace GameLib.Engine;

/// <summary>A solid thing: a body, a piece of clothing, a prop, a place. Plain data that any number of objects show.</summary>
public sealed record Model(string Name, Surface[] Surfaces, ModelMesh[] Meshes)
{
    /// <summary>
    /// Indices are ushort and reach 65535 at most, so a mesh can address no more than 65536
    /// vertices.
    /// </summary>
    private const int MaxParts = 1000, MaxVertices = ushort.MaxValue + 1, MaxIndices = 1_000_000;

    public byte[] ToBytes()
    {
        var writer = new BodyWriter();
        writer.Write(Name);
        writer.Write(Surfaces.Length);
        foreach (var surface in Surfaces) surface.Write(writer);
        writer.Write(Meshes.Length);
        foreach (var mesh in Meshes)
        {
            writer.Write(mesh.Name);
            // The type argument picks the overload for lists, which writes the length first. Bones
            // have names of varying size, so their count and fields are written one by one.
            writer.Write<int>(mesh.Surfaces);
            writer.Write(mesh.Bones.Length);
            foreach (var bone in mesh.Bones)
            {
                writer.Write(bone.Name);
                writer.Write(bone.FromModel);
            }
            writer.Write<BodyVertex>(mesh.Vertices);
            writer.Write(mesh.Levels.Length);
            foreach (var level in mesh.Levels)
            {
                writer.Write<ushort>(level.Indices);
                writer.Write<MeshRange>(level.Ranges);
            }
        }
        return writer.ToArray();
    }

    /// <param name="pictures">Finds the textures.</param>
    /// <exception cref="BundleException">The data is damaged.</exception>
    public static Model Read(byte[] data, Func<string, Picture?> pictures)
    {
        var reader = new BodyReader(data, nameof(Model));
        var name = reader.Text();
        var surfaces = new Surface[reader.Count(MaxParts)];
        for (var i = 0; i < surfaces.Length; i++) surfaces[i] = Surface.Read(reader, pictures);
        var meshes = new ModelMesh[reader.Count(MaxParts)];
        for (var i = 0; i < meshes.Length; i++) meshes[i] = ReadMesh(reader, surfaces.Length);
        return new Model(name, surfaces, meshes);
    }

    private static ModelMesh ReadMesh(BodyReader reader, int surfaceCount)
    {
        var name = reader.Text();
        var slots = reader.Array<int>(MaxParts);
        reader.Require(Array.TrueForAll(slots, slot => slot >= 0 && slot < surfaceCount), "a mesh has an unknown surface");
        var bones = new MeshBone[reader.Count(ModelMesh.MaxBones)];
        for (var i = 0; i < bones.Length; i++) bones[i] = new MeshBone(reader.Text(), reader.Matrix());
        var vertices = reader.Array<BodyVertex>(MaxVertices);
        if (bones.Length > 0)
        {
            foreach (var vertex in vertices)
            {
                // Four bone numbers are packed into one value, a byte each: 0x03020100 names bones
                // 0, 1, 2 and 3, and so needs at least four bones. Stiff meshes skip this, having
                // no bones to compare with.
                for (var shift = 0; shift < 32; shift += 8)
                    reader.Require((vertex.Bones >> shift & 0xFF) < bones.Length, "a corner hangs on an unknown bone");
            }
        }
        var levels = new MeshLevel[reader.Count(MaxParts)];
        // ModelMesh.Level clamps to the last level, which fails when there is none.
        reader.Require(levels.Length > 0, "a mesh is empty");
        for (var i = 0; i < levels.Length; i++) levels[i] = ReadLevel(reader, slots.Length, vertices.Length);
        return new ModelMesh(name, slots, bones, vertices, levels);
    }

    /// <summary>Reads a level of detail and checks all its numbers, since the device would read whatever they point at.</summary>
    private static MeshLevel ReadLevel(BodyReader reader, int slotCount, int vertexCount)
    {
        var level = new MeshLevel(reader.Array<ushort>(MaxIndices), reader.Array<MeshRange>(MaxParts));
        foreach (var index in level.Indices) reader.Require(index < vertexCount, "a triangle has an unknown corner");
        foreach (var range in level.Ranges)
        {
            // Subtracting avoids the overflow that FirstIndex + IndexCount could cause. Of 12
            // indices, a range from 6 may take 6 but not 9.
            reader.Require(range.Slot >= 0 && range.Slot < slotCount && range.FirstIndex >= 0 && range.IndexCount >= 0
                && range.IndexCount % 3 == 0 && range.IndexCount <= level.Indices.Length - range.FirstIndex, "a range lies outside of its mesh");
        }
        return level;
    }
}
