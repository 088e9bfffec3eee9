using System.Numerics;

namespace GameLib.AssetBuilder.Avatars;

/// <summary>
/// Makes coarser levels of a finished mesh by leaving out corners, step by step, so that all levels share the vertices of the finest.
/// Corners on a seam of the texture only slide along that seam, and those between two slots for materials along their border, so that each
/// slot ends in the same place at every level. Cloth that hangs must also keep its form where it bends most: when its wearer sits, squats
/// or kneels.
/// </summary>
internal sealed class Coarsening
{
    private readonly int[] triangles, slots, spots;

    /// <summary>
    /// Where each spot is, first at rest and then in each pose. A spot is a place that one or more vertices share. <see cref="errors"/>
    /// measures how far off the surface it is.
    /// </summary>
    private readonly Vector3[][] places;
    private readonly Quadric[][] errors;

    /// <summary>Where each triangle faced at first, in each pose: none may turn over little by little.</summary>
    private readonly Vector3[][] faces;

    private readonly List<int>[] around;
    private readonly int[] age, touched;
    private readonly bool[] isGone, isMerged, isRim;
    private readonly PriorityQueue<(int From, int To, int Age), double> queue = new();
    private int left;

    private Coarsening(Piece piece, int[] slots)
    {
        triangles = [.. piece.Triangles];
        this.slots = slots;
        left = triangles.Length / 3;
        isGone = new bool[left];
        var found = new Dictionary<(int, int, int), int>();
        spots = new int[piece.Vertices.Count];
        var known = new List<Vertex>();
        for (var i = 0; i < spots.Length; i++)
        {
            var place = piece.Vertices[i].Place;
            var key = ((int)MathF.Round(place.X * 2e4f), (int)MathF.Round(place.Y * 2e4f), (int)MathF.Round(place.Z * 2e4f));
            if (!found.TryGetValue(key, out spots[i]))
            {
                found[key] = spots[i] = known.Count;
                known.Add(piece.Vertices[i]);
            }
        }
        places = [[.. known.Select(static vertex => vertex.Place)], .. (piece.Hangs ? Posing.Deepest : []).Select(bones => known.Select(vertex => vertex.Moved(bones)).ToArray())];
        (errors, around, age) = (Array.ConvertAll(places, all => new Quadric[all.Length]), [.. known.Select(static _ => new List<int>(6))], new int[known.Count]);
        faces = Array.ConvertAll(places, _ => new Vector3[left]);
        (isMerged, isRim, touched) = (new bool[known.Count], new bool[known.Count], new int[known.Count]);
        for (var t = 0; t < triangles.Length; t += 3)
        {
            // Such a triangle is too small: two of its corners are at the same spot.
            isGone[t / 3] = Spot(t) == Spot(t + 1) || Spot(t + 1) == Spot(t + 2) || Spot(t + 2) == Spot(t);
            if (isGone[t / 3])
            {
                left--;
                continue;
            }
            for (var pose = 0; pose < places.Length; pose++)
            {
                var normal = Normal(pose, t, -1, 0);
                var area = normal.Length();
                if (area > 0) normal /= area;
                faces[pose][t / 3] = normal;
                var plane = Quadric.Plane(normal, -Vector3.Dot(normal, places[pose][Spot(t)]), area * 1e4);
                for (var k = t; k < t + 3; k++) errors[pose][Spot(k)] += plane;
            }
            for (var k = t; k < t + 3; k++)
            {
                around[Spot(k)].Add(t);
                touched[Spot(k)] |= 1 << slots[t / 3];
            }
        }
        HoldRims();
        for (var spot = 0; spot < known.Count; spot++) Propose(spot);
    }

    /// <summary>Makes coarser levels, each with a share of the finest one's triangles, and gives the slot of each triangle that is left.</summary>
    /// <param name="slots">The slot of each triangle of the finest level.</param>
    public static List<(int[] Triangles, int[] Slots)> Run(Piece piece, int[] slots, params ReadOnlySpan<float> shares)
    {
        var coarsening = new Coarsening(piece, slots);
        var levels = new List<(int[], int[])>();
        foreach (var share in shares) levels.Add(coarsening.Reduce((int)(piece.TriangleCount * share)));
        return levels;
    }

    /// <summary>The hem of a skirt must stay where it is: rims only slide along themselves.</summary>
    private void HoldRims()
    {
        var open = new Dictionary<(int, int), int>();
        for (var t = 0; t < triangles.Length; t += 3)
        {
            for (var k = 0; k < 3 && !isGone[t / 3]; k++)
            {
                int a = Spot(t + k), b = Spot(t + (k + 1) % 3);
                if (!open.Remove((b, a))) open[(a, b)] = t;
            }
        }
        foreach (var ((a, b), t) in open)
        {
            for (var pose = 0; pose < places.Length; pose++)
            {
                var along = places[pose][b] - places[pose][a];
                var outwards = Fields.Unit(Vector3.Cross(along, Normal(pose, t, -1, 0)));
                var wall = Quadric.Plane(outwards, -Vector3.Dot(outwards, places[pose][a]), along.LengthSquared() * 1e5);
                errors[pose][a] += wall;
                errors[pose][b] += wall;
            }
            isRim[a] = isRim[b] = true;
        }
    }

    private (int[] Triangles, int[] Slots) Reduce(int count)
    {
        while (left > count && queue.TryDequeue(out var step, out _))
            if (!isMerged[step.From] && !isMerged[step.To] && age[step.From] == step.Age) Merge(step.From, step.To);
        int[] kept = [.. Enumerable.Range(0, isGone.Length).Where(t => !isGone[t])];
        return ([.. kept.SelectMany(t => triangles[(t * 3)..(t * 3 + 3)])], [.. kept.Select(t => slots[t])]);
    }

    private void Propose(int from)
    {
        foreach (var to in Neighbours(from))
        {
            if (isRim[from] && !isRim[to] || (touched[from] & ~touched[to]) != 0) continue;
            var length = (places[0][from] - places[0][to]).Length();
            var error = 0.0;
            for (var pose = 0; pose < places.Length; pose++) error += Math.Max(0, (errors[pose][from] + errors[pose][to]).At(places[pose][to]));
            queue.Enqueue((from, to, age[from]), error + 1e-3 * Math.Pow(length, 4));
        }
    }

    private HashSet<int> Neighbours(int spot)
    {
        var found = new HashSet<int>();
        foreach (var t in around[spot])
        {
            if (!isGone[t / 3])
                for (var k = t; k < t + 3; k++) found.Add(Spot(k));
        }
        found.Remove(spot);
        return found;
    }

    private void Merge(int from, int to)
    {
        var twins = new Dictionary<int, int>();
        foreach (var t in around[from])
            if (!isGone[t / 3] && Corner(t, to) is { } target && Corner(t, from) is { } source) twins[source] = target;
        foreach (var t in around[from])
        {
            if (isGone[t / 3] || Corner(t, to) != null) continue;
            if (!twins.ContainsKey(Corner(t, from)!.Value)) return;
            for (var pose = 0; pose < places.Length; pose++)
            {
                Vector3 before = Normal(pose, t, -1, 0), after = Normal(pose, t, from, to);
                if (Vector3.Dot(before, after) < 0.35f * before.Length() * after.Length() || Vector3.Dot(faces[pose][t / 3], after) < 0) return;
            }
        }
        var shared = Neighbours(from);
        shared.IntersectWith(Neighbours(to));
        if (shared.Count > 2) return;

        isMerged[from] = true;
        foreach (var error in errors) error[to] += error[from];
        foreach (var t in around[from])
        {
            if (isGone[t / 3]) continue;
            if (Corner(t, to) != null)
            {
                isGone[t / 3] = true;
                left--;
                continue;
            }
            for (var k = t; k < t + 3; k++)
                if (Spot(k) == from) triangles[k] = twins[triangles[k]];
            around[to].Add(t);
        }
        around[to].RemoveAll(t => isGone[t / 3]);
        age[to]++;
        Propose(to);
        foreach (var other in Neighbours(to))
        {
            age[other]++;
            Propose(other);
        }
    }

    private int Spot(int corner) => spots[triangles[corner]];

    /// <summary>The vertex that a triangle has at a spot, which several vertices may share; null if it has none there.</summary>
    private int? Corner(int t, int spot)
    {
        for (var k = t; k < t + 3; k++)
            if (Spot(k) == spot) return triangles[k];
        return null;
    }

    private Vector3 Normal(int pose, int t, int moved, int to)
    {
        var a = At(t);
        return Vector3.Cross(At(t + 1) - a, At(t + 2) - a);

        Vector3 At(int corner) => places[pose][Spot(corner) == moved ? to : Spot(corner)];
    }
}
