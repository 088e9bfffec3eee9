namespace GameLib;

/// <summary>What dances of a grade add to the score.</summary>
public struct SAvatarMotionScore
{
    public int grade;
    public int score;
}
