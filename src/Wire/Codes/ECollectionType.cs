namespace GameLib;

/// <summary>What a collection asks for.</summary>
public enum ECollectionType
{
    /// <summary>A number of parts for one place.</summary>
    Collect = 1,

    /// <summary>Certain parts.</summary>
    Combo = 2,
}
