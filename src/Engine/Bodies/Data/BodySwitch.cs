namespace GameLib.Engine;

/// <summary>Features of which a body has several and shows one, chosen by the clip that it plays or by what is worn.</summary>
public enum BodySwitch : ushort
{
    None,

    /// <summary>An <see cref="Expression"/>: the cell of a face's sheet.</summary>
    Face,

    /// <summary>A <see cref="HandShape"/>: which triangles are drawn.</summary>
    LeftHand,

    /// <inheritdoc cref="LeftHand"/>
    RightHand,

    /// <summary>1 under a hat, where hair lies flat, and 0 without one.</summary>
    Hat,
}
