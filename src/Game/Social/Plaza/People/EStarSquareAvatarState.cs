/*
 * Tells what a street avatar is doing; StarSquareAvatarState starts at None.
 */
namespace GameLib.Social;

public enum EStarSquareAvatarState
{
    Idle,
    Run,
    Motion,
    HeartMotion,
    Sit,
    None,
}
