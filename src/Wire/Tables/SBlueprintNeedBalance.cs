namespace GameLib.Wire;

/// <summary>The price and the duration of sewing a garment.</summary>
public sealed class SBlueprintNeedBalance : PlaceAmounts
{
    /// <summary>"den" or "time" and the garment's grade.</summary>
    public string category = "";
}
