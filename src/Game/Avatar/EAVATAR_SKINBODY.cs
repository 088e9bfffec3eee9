/*
 * Divides an avatar's bare body into pieces.
 */
namespace GameLib.Avatar;

/// <summary>
/// The values index AvatarSkin's tags, so both orders must match.
/// </summary>
public enum EAVATAR_SKINBODY { HEAD, HIP, LEG, TRUNK, ARM }
