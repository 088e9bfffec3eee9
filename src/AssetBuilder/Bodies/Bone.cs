namespace GameLib.AssetBuilder.Bodies;

/// <summary>The bones of every avatar. A parent comes before its children, and the names are those of the nodes in the game.</summary>
public enum Bone
{
    Bip01,
    Spine,
    Chest,
    Neck,
    Head,

    // Shoulder, elbow, hip and knee turn half as far as their limb, so that joints keep their volume.
    ShoulderL, ArmL, ElbowL, ForearmL, HandL,
    ShoulderR, ArmR, ElbowR, ForearmR, HandR,
    HipL, ThighL, KneeL, ShinL, FootL,
    HipR, ThighR, KneeR, ShinR, FootR,

    // Hair and skirt hang on springs.
    Tail1, Tail2, Tail3,
    SideL1, SideL2, SideR1, SideR2,

    // A skirt hangs in eight panels round the waist. Each folds half-way down, where it lies on a lap.
    SkirtF, SkirtFL, SkirtL, SkirtBL, SkirtB, SkirtBR, SkirtR, SkirtFR,
    HemF, HemFL, HemL, HemBL, HemB, HemBR, HemR, HemFR,

    /// <summary>The prop that pops up between the hands.</summary>
    Prop,
}
