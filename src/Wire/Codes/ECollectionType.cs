namespace GameLib.Wire;

/// <summary>The kinds of task that a collection sets.</summary>
public enum ECollectionType
{
    /// <summary>A number of parts for one place.</summary>
    Collect = 1,

    /// <summary>Certain parts.</summary>
    Combo = 2,
}
