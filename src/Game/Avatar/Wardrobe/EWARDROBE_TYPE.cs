namespace GameLib.Avatar;

/// <summary>The purposes that an outfit is put together for.</summary>
public enum EWARDROBE_TYPE
{
    /// <summary>The player's own look.</summary>
    BASIC,

    /// <summary>The contest of ideal types.</summary>
    IDEAL,

    /// <summary>The contest of styles.</summary>
    STYLE,
}
