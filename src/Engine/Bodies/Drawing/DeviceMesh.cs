using System.Numerics;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>A mesh on the device, and what it fills.</summary>
internal sealed class DeviceMesh : IDisposable
{
    /// <summary>A bone counts for a corner that follows it by more than this share of 255.</summary>
    private const uint mainWeight = 80;

    private readonly int[] firstIndices;
    private readonly MeshRange[][] ranges;

    public DeviceMesh(GraphicsDevice device, ModelMesh mesh)
    {
        Vertices = new VertexBuffer(device, BodyVertex.Declaration, Math.Max(1, mesh.Vertices.Length), BufferUsage.WriteOnly);
        Vertices.SetData(mesh.Vertices);
        firstIndices = new int[mesh.Levels.Length];
        for (var i = 1; i < firstIndices.Length; i++) firstIndices[i] = firstIndices[i - 1] + mesh.Levels[i - 1].Indices.Length;
        ushort[] indices = [.. mesh.Levels.SelectMany(level => level.Indices)];
        Indices = new IndexBuffer(device, IndexElementSize.SixteenBits, Math.Max(1, indices.Length), BufferUsage.WriteOnly);
        Indices.SetData(indices);
        Boxes = FindBoxes(mesh);
        ranges = Array.ConvertAll(mesh.Levels, static level => Join(level.Ranges));
    }

    public VertexBuffer Vertices { get; }

    public IndexBuffer Indices { get; }

    /// <summary>For each bone a box round what follows it, before it has moved. A stiff mesh has one.</summary>
    public Box[] Boxes { get; }

    /// <param name="Middle">Its middle.</param>
    /// <param name="Half">From there to a corner; negative for an empty one.</param>
    public readonly record struct Box(Vector3 Middle, Vector3 Half);

    public int FirstIndex(int level) => firstIndices[Math.Clamp(level, 0, firstIndices.Length - 1)];

    /// <summary>What is drawn of a level, in as few pieces as can be.</summary>
    public MeshRange[] Ranges(int level) => ranges[Math.Clamp(level, 0, ranges.Length - 1)];

    public void Dispose()
    {
        Vertices.Dispose();
        Indices.Dispose();
    }

    private static MeshRange[] Join(MeshRange[] pieces)
    {
        var joined = new List<MeshRange>();
        foreach (var piece in pieces)
        {
            if (joined.Count > 0 && joined[^1] is var last && last with { IndexCount = piece.IndexCount, FirstIndex = piece.FirstIndex } == piece && last.FirstIndex + last.IndexCount == piece.FirstIndex)
                joined[^1] = last with { IndexCount = last.IndexCount + piece.IndexCount };
            else joined.Add(piece);
        }
        return [.. joined];
    }

    private static Box[] FindBoxes(ModelMesh mesh)
    {
        var count = Math.Max(1, mesh.Bones.Length);
        var boxes = new (Vector3 Low, Vector3 High)[count];
        Array.Fill(boxes, (new Vector3(float.MaxValue), new Vector3(float.MinValue)));
        foreach (var vertex in mesh.Vertices)
        {
            if (mesh.Bones.Length == 0) Widen(0, vertex.Position);
            else
                for (var (bones, weights) = (vertex.Bones, vertex.Weights); weights != 0; bones >>= 8, weights >>= 8)
                    if ((weights & 0xFF) > mainWeight)
                        Widen((int)(bones & 0xFF), vertex.Position);
        }
        return [.. boxes.Select(box => new Box((box.Low + box.High) / 2, (box.High - box.Low) / 2))];

        void Widen(int bone, Vector3 at) => boxes[bone] = (Vector3.Min(boxes[bone].Low, at), Vector3.Max(boxes[bone].High, at));
    }
}
