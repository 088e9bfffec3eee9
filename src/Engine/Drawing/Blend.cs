namespace GameLib.Engine;

/// <summary>How a colour meets what lies below it.</summary>
public enum Blend
{
    Cover,

    /// <summary>Adds light, for glows and sparks.</summary>
    Add,
}
