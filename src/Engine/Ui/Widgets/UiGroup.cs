using System.Numerics;

namespace GameLib.Engine;

/// <summary>Fades everything here and below as one, and switches off its input.</summary>
public sealed class UiGroup : UiPart, ITinted
{
    private DrawGroup look = null!;

    public Vector4 Tint
    {
        get => look.Tint;
        set => look.Tint = value;
    }

    public float Opacity
    {
        get => Tint.W;
        set => Tint = Tint with { W = value };
    }

    /// <summary>When off, nothing inside answers the pointer, but it doesn't reach what lies below either.</summary>
    public bool IsInteractable { get; set; } = true;

    /// <summary>When off, the pointer goes through the group as if it weren't there.</summary>
    public bool BlocksPointer { get; set; } = true;

    protected override void Build() => look = Object.GetOrAdd<DrawGroup>();
}
