namespace GameLib;

/// <summary>A portrait that is still to be made.</summary>
public readonly record struct SProfileData(EProfileType profileType, SAvatarInfo avatarInfo);
