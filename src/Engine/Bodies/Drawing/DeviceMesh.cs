using System.Numerics;
using System.Runtime.InteropServices;
using Microsoft.Xna.Framework.Graphics;

namespace GameLib.Engine;

/// <summary>A mesh on the device, and the boxes that enclose its parts.</summary>
internal sealed class DeviceMesh : IDisposable
{
    /// <summary>A vertex lies in the box of a bone that moves it by more than this share of 255.</summary>
    private const uint MainWeight = 80;

    /// <summary>From this level of detail on, two bones are enough for each vertex, except in cloth that hangs between more.</summary>
    private const int Simplified = 1;

    /// <summary>
    /// A vertex hangs between three bones if the third moves it by more than <see cref="ThirdWeight"/> of 255, and is further than
    /// <see cref="Apart"/> from the two others.
    /// </summary>
    private const float Apart = 0.11f;

    /// <inheritdoc cref="Apart"/>
    private const uint ThirdWeight = 30;

    private readonly Level[] levels;

    public DeviceMesh(GraphicsDevice device, ModelMesh mesh)
    {
        var vertices = new List<BodyVertex>(mesh.Vertices.Length * 3 / 2);
        var indices = new List<ushort>();
        levels = [.. mesh.Levels.Select((level, number) =>
        {
            var (firstVertex, firstIndex) = (vertices.Count, indices.Count);
            AddLevel(mesh, level, vertices, indices);
            var own = CollectionsMarshal.AsSpan(vertices)[firstVertex..];
            if (number < Simplified || Hangs(mesh.Bones, own)) return new Level(firstVertex, firstIndex, Join(level.Ranges), 4);
            foreach (ref var vertex in own) KeepTwoBones(ref vertex);
            return new Level(firstVertex, firstIndex, Join(level.Ranges), 2);
        })];
        Vertices = new VertexBuffer(device, BodyVertex.Declaration, Math.Max(1, vertices.Count), BufferUsage.WriteOnly);
        Vertices.SetData(vertices.ToArray());
        Indices = new IndexBuffer(device, IndexElementSize.SixteenBits, Math.Max(1, indices.Count), BufferUsage.WriteOnly);
        Indices.SetData(indices.ToArray());
        Boxes = FindBoxes(mesh);
    }

    public VertexBuffer Vertices { get; }

    public IndexBuffer Indices { get; }

    /// <summary>For each bone a box round the vertices that follow it, at rest. A stiff mesh has a single box.</summary>
    public Box[] Boxes { get; }

    /// <param name="Middle">Its middle.</param>
    /// <param name="Half">From there to a corner; negative for an empty one.</param>
    public readonly record struct Box(Vector3 Middle, Vector3 Half);

    /// <param name="Ranges">The triangles to draw, in as few pieces as can be.</param>
    /// <param name="BoneCount">How many bones move a vertex.</param>
    public readonly record struct Level(int FirstVertex, int FirstIndex, MeshRange[] Ranges, int BoneCount);

    public ref readonly Level this[int level] => ref levels[Math.Clamp(level, 0, levels.Length - 1)];

    public void Dispose()
    {
        Vertices.Dispose();
        Indices.Dispose();
    }

    /// <summary>Gives a level vertices of its own, in the order in which they are drawn: it would take longer if they lay scattered among others.</summary>
    private static void AddLevel(ModelMesh mesh, MeshLevel level, List<BodyVertex> vertices, List<ushort> indices)
    {
        var first = vertices.Count;
        var places = new int[mesh.Vertices.Length];
        foreach (var index in level.Indices)
        {
            ref var place = ref places[index];
            if (place == 0)
            {
                vertices.Add(mesh.Vertices[index]);
                place = vertices.Count - first;
            }
            indices.Add((ushort)(place - 1));
        }
    }

    /// <summary>Whether more than one vertex in twenty hangs between three bones that are apart.</summary>
    private static bool Hangs(MeshBone[] bones, ReadOnlySpan<BodyVertex> vertices)
    {
        var count = 0;
        Span<uint> pairs = stackalloc uint[4];
        foreach (ref readonly var vertex in vertices)
        {
            SortBones(vertex, pairs);
            if (pairs[1] >> 8 > ThirdWeight && IsApart(bones, pairs[1], pairs[2]) && IsApart(bones, pairs[1], pairs[3])) count++;
        }
        return count * 20 > vertices.Length;
    }

    private static bool IsApart(MeshBone[] bones, uint one, uint other) =>
        Vector3.DistanceSquared(bones[(int)(one & 0xFF)].FromModel.Translation, bones[(int)(other & 0xFF)].FromModel.Translation) > Apart * Apart;

    /// <summary>Lists the bones of a vertex, each with its weight in the next higher byte, the weakest first.</summary>
    private static void SortBones(in BodyVertex vertex, Span<uint> pairs)
    {
        for (var i = 0; i < 4; i++) pairs[i] = (vertex.Weights >> 8 * i & 0xFF) << 8 | vertex.Bones >> 8 * i & 0xFF;
        pairs.Sort();
    }

    private static void KeepTwoBones(ref BodyVertex vertex)
    {
        Span<uint> pairs = stackalloc uint[4];
        SortBones(vertex, pairs);
        var (first, second) = (pairs[3], pairs[2]);
        vertex.Bones = first & 0xFF | (second & 0xFF) << 8;
        vertex.Weights = BodyVertex.PackWeights(new Vector4(first >> 8, second >> 8, 0, 0));
    }

    private static MeshRange[] Join(MeshRange[] pieces)
    {
        var joined = new List<MeshRange>();
        foreach (var piece in pieces)
        {
            if (joined.Count > 0 && joined[^1] is var last
                && last with { IndexCount = piece.IndexCount, FirstIndex = piece.FirstIndex } == piece
                && last.FirstIndex + last.IndexCount == piece.FirstIndex)
            {
                joined[^1] = last with { IndexCount = last.IndexCount + piece.IndexCount };
            }
            else
            {
                joined.Add(piece);
            }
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
            if (mesh.Bones.Length == 0)
            {
                Widen(0, vertex.Position);
            }
            else
            {
                for (var (bones, weights) = (vertex.Bones, vertex.Weights); weights != 0; bones >>= 8, weights >>= 8)
                {
                    if ((weights & 0xFF) > MainWeight)
                        Widen((int)(bones & 0xFF), vertex.Position);
                }
            }
        }
        return [.. boxes.Select(box => new Box((box.Low + box.High) / 2, (box.High - box.Low) / 2))];

        void Widen(int bone, Vector3 at) => boxes[bone] = (Vector3.Min(boxes[bone].Low, at), Vector3.Max(boxes[bone].High, at));
    }
}
