namespace GameLib.Engine;

/// <summary>What a body shows one of several of, as the clip that it plays says.</summary>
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
