namespace GameLib;

/// <summary>What a collection of costumes is good for.</summary>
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
