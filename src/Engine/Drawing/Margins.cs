namespace GameLib.Engine;

/// <summary>Distances from the four edges inwards; one number stands for all four.</summary>
public readonly record struct Margins(float Left, float Top, float Right, float Bottom)
{
    public static implicit operator Margins(float all) => new(all, all, all, all);

    public static Margins Of(float horizontal, float vertical) => new(horizontal, vertical, horizontal, vertical);
}
