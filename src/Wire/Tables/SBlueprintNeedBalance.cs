namespace GameLib;

/// <summary>What sewing a garment costs and how long it takes.</summary>
public sealed class SBlueprintNeedBalance : PlaceAmounts
{
    /// <summary>"den" or "time" and the garment's grade.</summary>
    public string category = "";
}
