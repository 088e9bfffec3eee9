namespace GameLib.Wire;

/// <summary>The kinds of benefit that a collection of costumes gives.</summary>
public enum ECollectionBenefitType
{
    AddScore = 1,
    AddMove = 2,
    AssemblyMinTime = 3,
    DisassemblyAddFabric = 4,
    AddDen = 5,
    AddExp = 6,
    AddHeartMax = 7,
}
