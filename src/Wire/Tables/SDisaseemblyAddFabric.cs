namespace GameLib.Wire;

/// <summary>The fabrics that taking a garment apart yields.</summary>
public sealed class SDisaseemblyAddFabric : PlaceAmounts
{
    /// <summary>The garment's.</summary>
    public int grade;
}
