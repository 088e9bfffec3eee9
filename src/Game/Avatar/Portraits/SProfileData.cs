namespace GameLib;

public readonly record struct SProfileData(EProfileType profileType, SAvatarInfo avatarInfo);
