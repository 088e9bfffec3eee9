using System.Numerics;

namespace GameLib.Engine;

/// <summary>What everything drawn on this object and below it has in common. Groups within groups add up.</summary>
public sealed class DrawGroup : Component, ITinted
{
    /// <summary>Multiplies the tint of everything in the group, so it can be faded as one.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;

    /// <summary>Added to the order of everything in the group.</summary>
    public int Order
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ChangeTree();
        }
    }

    /// <summary>The layers of all in the group that name none; 0 for those of the group above.</summary>
    public uint Layers
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            ChangeTree();
        }
    }
}
