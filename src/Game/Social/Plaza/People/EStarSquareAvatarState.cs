namespace GameLib;

/// <summary>What somebody on the street does.</summary>
public enum EStarSquareAvatarState
{
    Idle,
    Run,
    Motion,
    HeartMotion,
    Sit,
    None,
}
