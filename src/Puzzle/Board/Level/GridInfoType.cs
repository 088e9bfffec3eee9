namespace GameLib.Puzzle;

/// <summary>The kind of a cell property's value.</summary>
public enum GridInfoType
{
    Integer,
    String,
    Float,
    Double,
    EngineObject,
    Color,
    Vector3,
}
