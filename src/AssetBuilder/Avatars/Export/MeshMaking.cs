using System.Numerics;
using GameLib.AssetBuilder.Bodies;
using GameLib.Engine;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>Puts finished pieces into the engine's form, in three degrees of detail.</summary>
internal static class MeshMaking
{
    /// <summary>The share of the triangles that a dancer beside the board keeps.</summary>
    public const float Near = 0.24f;

    /// <summary>The share of the triangles that a dancer in a crowd keeps.</summary>
    public const float Far = 0.09f;

    /// <summary>The share of the triangles that hanging cloth keeps. It bends where it is smooth at rest, and needs corners there.</summary>
    private const float HangingNear = 0.75f, HangingFar = 0.35f;

    /// <summary>The share of the triangles that tight pieces keep. Skin would show between fewer corners.</summary>
    private const float TightNear = 0.65f, TightFar = 0.40f;

    /// <summary>The share of the triangles that fine pieces keep. With fewer, plaits would be torn, and balloons cut like gems.</summary>
    private const float FineNear = 0.35f, FineFar = 0.17f;

    private static readonly Bone[] bones = Enum.GetValues<Bone>();
    private static readonly MeshBone[] skeleton = [.. bones.Select(bone => new MeshBone(bone.ToString(), Skeleton.Joint(bone)))];

    /// <param name="surfaces">For each slot the number of its surface in the model.</param>
    /// <param name="isStiff">Whether it stands where its object does, instead of hanging on bones.</param>
    public static ModelMesh Make(string name, int[] surfaces, IReadOnlyList<Layer> layers, bool isStiff = false)
    {
        var used = isStiff ? [] : Used(layers);
        var numbers = new byte[bones.Length];
        for (var i = 0; i < used.Length; i++) numbers[(int)used[i]] = (byte)i;

        var vertices = new List<BodyVertex>();
        var levels = new (List<ushort> Indices, List<MeshRange> Ranges)[3];
        for (var i = 0; i < levels.Length; i++) levels[i] = ([], []);
        var thinned = new Dictionary<object, List<(int[] Triangles, int[] Slots)>>();
        foreach (var layer in layers)
        {
            var first = vertices.Count;
            vertices.AddRange(layer.Piece.Vertices.Select(vertex => ToBody(vertex, numbers, layer.Piece.Look)));
            var finest = (Triangles: layer.Piece.Triangles.ToArray(), Slots: Slots(layer));
            List<(int[] Triangles, int[] Slots)> made = [finest, finest, finest];
            // Veils, such as eyebrows and the fringe's shadow, aren't made coarser, since they must keep to the form of what they lie on.
            if (layer.Piece.Look != SurfaceLook.Veil && !layer.Piece.IsPlain)
            {
                var (near, far) = Shares(layer.Piece);
                if (!thinned.TryGetValue(layer.Piece.Net, out var coarse)) thinned[layer.Piece.Net] = coarse = Coarsening.Run(layer.Piece, finest.Slots, near, far);
                made = [finest, .. coarse.Select(level => Kept(level, finest.Triangles))];
            }
            for (var i = 0; i < levels.Length; i++) Add(layer, made[i].Triangles, made[i].Slots, first, levels[i].Indices, levels[i].Ranges);
        }
        return new ModelMesh(name, surfaces, [.. used.Select(bone => skeleton[(int)bone])], [.. vertices], [.. levels.Select(level => new MeshLevel([.. level.Indices], [.. level.Ranges]))]);
    }

    /// <summary>The share of a piece's triangles that is kept beside the board.</summary>
    public static float NearShare(Piece piece) => Shares(piece).Near;

    private static (float Near, float Far) Shares(Piece piece) => piece.IsTight ? (TightNear, TightFar) : piece.IsFine ? (FineNear, FineFar) : piece.Hangs ? (HangingNear, HangingFar) : (Near, Far);

    private static void Add(Layer layer, int[] triangles, int[] slots, int firstVertex, List<ushort> indices, List<MeshRange> ranges)
    {
        foreach (var slot in Enumerable.Range(0, slots.Length).ToLookup(t => slots[t]).OrderBy(slot => slot.Key))
        {
            var from = indices.Count;
            foreach (var t in slot)
                for (var k = t * 3; k < t * 3 + 3; k++) indices.Add(checked((ushort)(triangles[k] + firstVertex)));
            ranges.Add(new(slot.Key, from, indices.Count - from, layer.Switch, (ushort)layer.Value));
        }
    }

    /// <summary>
    /// Drops those triangles of a coarser level that lie where this form of the piece has none. All forms share their coarser levels, but
    /// some have gaps, such as hair under a hat.
    /// </summary>
    private static (int[] Triangles, int[] Slots) Kept((int[] Triangles, int[] Slots) level, int[] finest)
    {
        var used = finest.ToHashSet();
        int[] kept = [.. Enumerable.Range(0, level.Slots.Length).Where(t => used.Contains(level.Triangles[t * 3]) || used.Contains(level.Triangles[t * 3 + 1])
            || used.Contains(level.Triangles[t * 3 + 2]))];
        return ([.. kept.SelectMany(t => level.Triangles[(t * 3)..(t * 3 + 3)])], [.. kept.Select(t => level.Slots[t])]);
    }

    /// <summary>A triangle belongs to the slot in which its middle lies.</summary>
    private static int[] Slots(Layer layer)
    {
        var (vertices, triangles) = (layer.Piece.Vertices, layer.Piece.Triangles);
        return [.. Enumerable.Range(0, layer.Piece.TriangleCount).Select(t =>
            layer.Slot((vertices[triangles[t * 3]].Place + vertices[triangles[t * 3 + 1]].Place + vertices[triangles[t * 3 + 2]].Place) / 3))];
    }

    private static Bone[] Used(IReadOnlyList<Layer> layers)
    {
        var isUsed = new bool[bones.Length];
        foreach (var layer in layers)
        {
            foreach (var vertex in layer.Piece.Vertices)
            {
                for (var i = 0; i < 4; i++)
                    if (vertex.Weights.Share(i) > 0) isUsed[vertex.Weights.Bone(i)] = true;
            }
        }
        return [.. bones.Where(bone => isUsed[(int)bone])];
    }

    private static BodyVertex ToBody(Vertex vertex, byte[] numbers, SurfaceLook look)
    {
        var weights = vertex.Weights;
        var packed = 0u;
        for (var i = 0; i < 4; i++)
            if (weights.Share(i) > 0) packed |= (uint)numbers[weights.Bone(i)] << 8 * i;
        return new BodyVertex
        {
            Position = vertex.Place,
            Normal = new(vertex.Normal),
            Hull = new(vertex.Outwards, vertex.Outline),
            Uv = new(vertex.Uv),
            Bones = packed,
            Weights = BodyVertex.PackWeights(new(weights.ShareA, weights.ShareB, weights.ShareC, weights.ShareD)),
            Extra = look <= SurfaceLook.Hair ? BodyVertex.Shade(vertex.Openness, vertex.Across, vertex.Gloss, vertex.Rim) : BodyVertex.Pack(Vector4.One),
        };
    }
}
