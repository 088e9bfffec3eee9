namespace GameLib.Tests;

/// <summary>Something that is traded: a currency or material, or one thing with its own number.</summary>
internal readonly record struct Good(EPresentType Kind, int Id = 0)
{
    /// <summary>Fabrics of all colours count as one.</summary>
    public static Good Of(EPresentType kind, int value) => kind switch
    {
        EPresentType.PARTS or EPresentType.BLUE_PRINT or EPresentType.MOTION => new Good(kind, value),
        EPresentType.FABRIC_BLUE or EPresentType.FABRIC_GREEN => new Good(EPresentType.FABRIC_RED),
        _ => new Good(kind),
    };

    public override string ToString() => Id == 0 ? $"{Kind}" : $"{Kind} {Id}";
}
