/*
 * Names what a street avatar does; StarSquareAvatarState runs one routine per state.
 */
namespace GameLib.Plaza;

public enum EStarSquareAvatarState
{
    Idle,
    Run,
    Motion,
    HeartMotion,
    Sit,
    None,
}
