/*
 * Walks the loaded scenes, then the kept one, and flattens them into lists whose entries point by
 * index to their innermost group and mask. Refresh must run before anything is read: it repeats
 * the walk and the sort only for a new tree version, but computes tints and mask matrices on each
 * call. Groups and masks point outward in turn, and -1 ends the chain, which is how DrawList
 * follows nested masks.
 */
using System.Numerics;
using System.Runtime.InteropServices;

namespace GameLib.Engine;

/// <summary>
/// Everything visible in the order in which it is drawn, with the groups and masks that it belongs to. Found anew only
/// when the tree has changed.
/// </summary>
internal sealed class DrawOrder
{
    private readonly List<Entry> entries = [];
    private readonly List<SolidEntry> solids = [];
    private readonly List<Group> groups = [];
    private readonly List<Cut> masks = [];
    private long[] keys = new long[64];
    private Entry[] sorted = new Entry[64];
    private int version = -1;

    public ReadOnlySpan<Entry> Entries => sorted.AsSpan(0, entries.Count);

    /// <summary>Solid bodies, in the order of the tree: their depth decides what hides what.</summary>
    public ReadOnlySpan<SolidEntry> Solids => CollectionsMarshal.AsSpan(solids);

    public void Refresh(World world)
    {
        if (version != world.Scenes.TreeVersion) Collect(world.Scenes);
        version = world.Scenes.TreeVersion;
        // A group is added before those within it, so Outer is a smaller index and its tint is
        // already final in this single pass. A disabled group counts as white, but still passes on
        // the tint around it.
        for (var i = 0; i < groups.Count; i++)
        {
            var group = groups[i];
            var outer = group.Outer < 0 ? Vector4.One : groups[group.Outer].Tint;
            groups[i] = group with { Tint = outer * (group.Component.IsEnabled ? group.Component.Tint : Vector4.One) };
        }
        for (var i = 0; i < masks.Count; i++)
        {
            var (mask, outer, _, _) = masks[i];
            // A matrix that can't be inverted, as at a scale of zero, gives NaN throughout; no
            // corner then counts as inside, and the mask hides all that it cuts.
            Matrix4x4.Invert(mask.Object.ToWorld, out var fromWorld);
            masks[i] = new Cut(mask, outer, fromWorld, mask.Area);
        }
    }

    /// <summary>
    /// Covers the groups only: DrawList multiplies in the component's own tint, while the overload
    /// for solids includes it.
    /// </summary>
    public Vector4 TintOf(in Entry entry) => TintOf(entry.Group);

    public Vector4 TintOf(in SolidEntry entry) => TintOf(entry.Group) * entry.Solid.Tint;

    public Cut Mask(int index) => masks[index];

    private Vector4 TintOf(int group) => group < 0 ? Vector4.One : groups[group].Tint;

    private void Collect(Scenes scenes)
    {
        entries.Clear();
        solids.Clear();
        groups.Clear();
        masks.Clear();
        var nothingAbove = new Place(-1, -1, 0, 1);
        for (var i = 0; i < scenes.Loaded.Count; i++) Collect(scenes.Loaded[i], nothingAbove);
        Collect(scenes.Kept, nothingAbove);
        Sort();
    }

    private void Collect(Scene scene, Place place)
    {
        foreach (var root in scene.roots) Collect(root, place);
    }

    private void Collect(SceneObject o, Place place)
    {
        if (!o.IsVisible) return;
        var components = o.Components;
        // Groups and masks come first, so that they apply to their own object whatever the order
        // of its components. The place is a copied struct: changes reach the children, but not the
        // siblings.
        for (var i = 0; i < components.Count; i++)
        {
            switch (components[i])
            {
                case DrawGroup { IsRunning: true } group:
                    groups.Add(new Group(group, place.Group, Vector4.One));
                    // Orders add up: a component of order 1 in a group of 5 within a group of 10
                    // gets 16. Layers other than 0 replace the inherited ones.
                    place = place with
                    {
                        Group = groups.Count - 1,
                        Order = place.Order + group.Order,
                        Layers = group.Layers == 0 ? place.Layers : group.Layers,
                    };
                    break;
                case Mask { IsRunning: true } mask:
                    masks.Add(new Cut(mask, place.Mask, default, default));
                    place = place with { Mask = masks.Count - 1 };
                    break;
            }
        }
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is Solid { IsRunning: true } solid)
                solids.Add(new SolidEntry(solid, place.Group, solid.Layers == 0 ? place.Layers : solid.Layers));
            if (components[i] is Drawn { IsRunning: true } drawn)
                entries.Add(new Entry(drawn, place.Group, place.Mask, place.Order + drawn.Order, drawn.Layers == 0 ? place.Layers : drawn.Layers));
        }
        var children = o.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i], place);
    }

    private void Sort()
    {
        if (keys.Length < entries.Count)
        {
            keys = new long[entries.Capacity];
            sorted = new Entry[entries.Capacity];
        }
        var isSorted = true;
        for (var i = 0; i < entries.Count; i++)
        {
            // With the order in the upper half and the index in the lower, keys are unique, so
            // equal orders keep the order of the tree although Sort isn't stable. Orders 0, 5, 0
            // give the indices 0, 2, 1; negative orders give negative keys and come first.
            keys[i] = (long)entries[i].Order << 32 | (uint)i;
            isSorted &= i == 0 || keys[i] > keys[i - 1];
        }
        if (!isSorted) keys.AsSpan(0, entries.Count).Sort();
        for (var i = 0; i < entries.Count; i++) sorted[i] = entries[(int)(keys[i] & uint.MaxValue)];
        // Removed entries must not be kept alive by the array.
        sorted.AsSpan(entries.Count).Clear();
    }

    internal readonly record struct Entry(Drawn Drawn, int Group, int Mask, int Order, uint Layers);

    internal readonly record struct SolidEntry(Solid Solid, int Group, uint Layers);

    internal readonly record struct Cut(Mask Mask, int Outer, Matrix4x4 FromWorld, Rect Area)
    {
        /// <summary>
        /// Must stay even, because DrawList cuts by two edges at a time, into a spare buffer and
        /// back.
        /// </summary>
        public const int Edges = 4;

        /// <summary>
        /// One of the four edges. For its line, x·X + y·Y + Z is how far a place lies inside. The mask fades over the width that is
        /// returned with it.
        /// </summary>
        public (Vector4 Line, float Fade) Edge(int number) => number switch
        {
            0 => (new(1, 0, -Area.X, 0), Mask.Fades.Left),
            1 => (new(-1, 0, Area.Right, 0), Mask.Fades.Right),
            2 => (new(0, 1, -Area.Y, 0), Mask.Fades.Bottom),
            _ => (new(0, -1, Area.Top, 0), Mask.Fades.Top),
        };
    }

    private readonly record struct Group(DrawGroup Component, int Outer, Vector4 Tint);

    private readonly record struct Place(int Group, int Mask, int Order, uint Layers);
}
