/*
 * Pairs a profile type with an avatar as one value.
 */
using GameLib.Wire;

namespace GameLib.Avatar;

/// <summary>
/// Copies share the same mutable avatar object.
/// </summary>
public readonly record struct SProfileData(EProfileType profileType, SAvatarInfo avatarInfo);
