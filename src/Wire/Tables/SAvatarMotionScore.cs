namespace GameLib.Wire;

/// <summary>The score that dances of a grade add.</summary>
public struct SAvatarMotionScore
{
    public int grade;
    public int score;
}
