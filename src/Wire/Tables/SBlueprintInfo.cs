namespace GameLib.Wire;

/// <summary>A blueprint and the part that is sewn from it.</summary>
public struct SBlueprintInfo
{
    public int bpID;
    public int partsID;

    /// <summary>The materials for sewing the part.</summary>
    public int fabricRed, fabricBlue, fabricGreen, requisition;
}
