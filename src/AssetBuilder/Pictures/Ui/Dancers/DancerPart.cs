namespace GameLib.AssetBuilder.Pictures;

/// <summary>The pieces that a dancer is put together from. Those of a limb are drawn for the right and mirrored for the left.</summary>
internal enum DancerPart
{
    HairBack,
    Tail,
    Hips,
    Thigh,
    Shin,
    Foot,
    Skirt,
    Chest,
    UpperArm,
    Collar,
    Head,
    Eyes,
    EyesShut,
    Mouth,
    Hair,
    Forearm,
    HandOpen,
    HandFist,
    HandPeace,
}
