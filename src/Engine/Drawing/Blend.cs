namespace GameLib.Engine;

/// <summary>How a colour meets what lies below it.</summary>
public enum Blend
{
    Cover,

    /// <summary>Takes the place of what lies below, for large pictures without gaps: that costs least.</summary>
    Replace,

    /// <summary>Adds light, for glows and sparks.</summary>
    Add,
}
