namespace GameLib.Engine;

/// <summary>Features of a body that come in several variants, of which it shows one: chosen by the clip that it plays or by what is worn.</summary>
public enum BodySwitch : ushort
{
    None,

    /// <summary>An <see cref="Expression"/>: the cell of a face's sheet.</summary>
    Face,

    /// <summary>A <see cref="HandShape"/>: which triangles are drawn.</summary>
    LeftHand,

    /// <inheritdoc cref="LeftHand"/>
    RightHand,

    /// <summary>A <see cref="HatFit"/>: the form of the hair beneath what is worn on it.</summary>
    Hat,

    /// <summary>1 while a clip needs both hands for the floor or the lap, so that nothing is held, and 0 otherwise.</summary>
    EmptyHands,

    /// <summary>The <see cref="Engine.Girth"/> of what is worn on the chest.</summary>
    Girth,

    /// <summary>1 under a hood, which eyebrows must not shine through, and 0 without one.</summary>
    Hood,
}
