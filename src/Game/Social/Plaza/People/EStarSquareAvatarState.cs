namespace GameLib;

public enum EStarSquareAvatarState
{
    Idle,
    Run,
    Motion,
    HeartMotion,
    Sit,
    None,
}
