/*
 * Merges the two ends of an edge again and again, cheapest first, and rewrites the triangle list
 * at the end. The constructor gathers each place's planes, facing and triangles; Propose prices an
 * edge and queues it; Run takes edges out, has KeepsForm check them and Merge carry them out,
 * which proposes the edges around the merged place anew. Triangles are known by the index of their
 * first corner, a multiple of three, so isGone is read at t / 3. Merged places stay in the list,
 * unused.
 */
using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Removes edges, the least missed first, until a mesh has few enough triangles. Edges never grow beyond a length, since a limb must stay
/// fine enough to bend.
/// </summary>
internal sealed class Thinning
{
    private readonly List<Vector3> places;
    private readonly List<int> triangles;
    private readonly float longest;
    private readonly Quadric[] errors;

    /// <summary>Where the surface faces at each place.</summary>
    private readonly Vector3[] outwards;
    private readonly List<int>[] around;
    private readonly bool[] isGone, isMerged;
    /// <summary>
    /// Goes up when a place moves. Queued edges remember the ages of their ends, so outdated ones
    /// are recognised when they come out and needn't be searched for in the queue.
    /// </summary>
    private readonly int[] age;
    private readonly PriorityQueue<Edge, double> queue = new();
    private readonly HashSet<int> near = [], nearOther = [];

    private readonly record struct Edge(int A, int B, int AgeA, int AgeB, Vector3 Target);

    private Thinning(List<Vector3> places, List<int> triangles, float longest)
    {
        (this.places, this.triangles, this.longest) = (places, triangles, longest);
        errors = new Quadric[places.Count];
        outwards = new Vector3[places.Count];
        around = [.. places.Select(_ => new List<int>(6))];
        (isGone, isMerged, age) = (new bool[triangles.Count / 3], new bool[places.Count], new int[places.Count]);
        for (var t = 0; t < triangles.Count; t += 3)
        {
            var normal = Normal(t, -1, default);
            var area = normal.Length();
            if (area > 0) normal /= area;
            // The normal's length was twice the triangle's area, so large triangles weigh more.
            // One without area adds nothing.
            var plane = Quadric.Plane(normal, -Vector3.Dot(normal, places[triangles[t]]), area * 1e4);
            for (var k = t; k < t + 3; k++)
            {
                errors[triangles[k]] += plane;
                outwards[triangles[k]] += normal;
                around[triangles[k]].Add(t);
            }
        }
    }

    public static void Run(List<Vector3> places, List<int> triangles, int count, float longest)
    {
        if (triangles.Count / 3 > count) new Thinning(places, triangles, longest).Run(count);
    }

    private void Run(int count)
    {
        for (var t = 0; t < triangles.Count; t += 3)
        {
            for (var k = 0; k < 3; k++)
            {
                int a = triangles[t + k], b = triangles[t + (k + 1) % 3];
                // Two neighbouring triangles run along their common edge in opposite directions,
                // so this test proposes it once.
                if (a < b) Propose(a, b);
            }
        }

        var left = triangles.Count / 3;
        // Ends above count if no edge is left that may go, and can end just below it, since a
        // merge usually removes two triangles.
        while (left > count && queue.TryDequeue(out var edge, out _))
        {
            if (isMerged[edge.A] || isMerged[edge.B] || age[edge.A] != edge.AgeA || age[edge.B] != edge.AgeB) continue;
            // An edge that is refused is dropped. It gets another chance only when a merge moves
            // one of its ends.
            if (KeepsForm(edge)) left -= Merge(edge);
        }

        var kept = new List<int>(left * 3);
        for (var t = 0; t < triangles.Count; t += 3)
            if (!isGone[t / 3]) kept.AddRange([triangles[t], triangles[t + 1], triangles[t + 2]]);
        triangles.Clear();
        triangles.AddRange(kept);
    }

    private void Propose(int a, int b)
    {
        var length = (places[a] - places[b]).Length();
        if (length > longest) return;
        var error = errors[a] + errors[b];
        var middle = (places[a] + places[b]) * 0.5f;
        // On nearly parallel planes the best point can lie far away, so one further from the
        // middle than the edge's length is not used.
        var target = error.Best() is { } best && (best - middle).Length() <= length ? best : middle;
        // On flat ground the error is zero, and length alone decides, so short edges go first. The
        // two length terms are equal at 0.01 m; above that the fourth power rules.
        var cost = Math.Max(0, error.At(target)) + 1e-3 * length * length * length * length + 1e-9 * length;
        queue.Enqueue(new(a, b, age[a], age[b], target), cost);
    }

    /// <summary>
    /// Whether a mesh keeps its form without an edge. The edge's ends must share just two neighbours, and no triangle may turn over,
    /// neither at once nor little by little.
    /// </summary>
    private bool KeepsForm(Edge edge)
    {
        Gather(edge.A, near);
        Gather(edge.B, nearOther);
        nearOther.IntersectWith(near);
        // Gather includes the vertex itself, so the four are both ends and two common neighbours.
        // More would pinch the surface together.
        return nearOther.Count == 4 && Keeps(edge.A, edge.B) && Keeps(edge.B, edge.A);

        bool Keeps(int moved, int other)
        {
            foreach (var t in around[moved])
            {
                if (isGone[t / 3] || Has(t, other)) continue;
                Vector3 before = Normal(t, -1, default), after = Normal(t, moved, edge.Target);
                // The first test refuses a turn of more than about 73 degrees in one merge. The
                // second compares with the facing gathered from the start, which catches many
                // small turns that add up.
                if (Vector3.Dot(before, after) < 0.3f * before.Length() * after.Length() || Vector3.Dot(Outwards(t), after) < 0) return false;
            }
            return true;
        }
    }

    private int Merge(Edge edge)
    {
        var (a, b) = (edge.A, edge.B);
        places[a] = edge.Target;
        // The merged place answers for the planes of both, so its error still counts from the
        // surface at the start.
        errors[a] += errors[b];
        outwards[a] = Fields.Unit(Fields.Unit(outwards[a]) + Fields.Unit(outwards[b]));
        isMerged[b] = true;
        age[a]++;
        var gone = 0;
        foreach (var t in around[b])
        {
            if (isGone[t / 3]) continue;
            if (Has(t, a))
            {
                isGone[t / 3] = true;
                gone++;
                continue;
            }
            for (var k = t; k < t + 3; k++)
                if (triangles[k] == b) triangles[k] = a;
            // Triangles that had only b now belong to a, and must be listed there before Gather
            // looks for the new neighbours.
            around[a].Add(t);
        }
        around[a].RemoveAll(t => isGone[t / 3]);
        Gather(a, near);
        foreach (var other in near)
            if (other != a) Propose(a, other);
        return gone;
    }

    private void Gather(int vertex, HashSet<int> into)
    {
        into.Clear();
        foreach (var t in around[vertex])
        {
            if (!isGone[t / 3])
                for (var k = t; k < t + 3; k++) into.Add(triangles[k]);
        }
    }

    private Vector3 Outwards(int t) => Fields.Unit(outwards[triangles[t]]) + Fields.Unit(outwards[triangles[t + 1]]) + Fields.Unit(outwards[triangles[t + 2]]);

    private bool Has(int t, int vertex) => triangles[t] == vertex || triangles[t + 1] == vertex || triangles[t + 2] == vertex;

    /// <summary>
    /// The cross product as it would be with one vertex moved to another place, without changing
    /// the mesh; -1 matches no vertex.
    /// </summary>
    private Vector3 Normal(int t, int moved, Vector3 to)
    {
        var a = At(triangles[t]);
        return Vector3.Cross(At(triangles[t + 1]) - a, At(triangles[t + 2]) - a);

        Vector3 At(int vertex) => vertex == moved ? to : places[vertex];
    }
}
