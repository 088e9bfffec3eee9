namespace GameLib.Engine;

/// <summary>Features of which a body has several and shows one, chosen by the clip that it plays.</summary>
public enum BodySwitch : ushort
{
    None,

    /// <summary>An <see cref="Expression"/>: the cell of a face's sheet.</summary>
    Face,

    /// <summary>A <see cref="HandShape"/>: which triangles are drawn.</summary>
    LeftHand,

    /// <inheritdoc cref="LeftHand"/>
    RightHand,
}
