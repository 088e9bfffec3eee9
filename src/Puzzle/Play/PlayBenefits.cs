namespace GameLib.Puzzle;

/// <summary>The player's bonuses for a play.</summary>
public sealed record PlayBenefits
{
    public int Moves { get; init; }

    /// <summary>Extra seconds for plays against time.</summary>
    public int Seconds { get; init; }

    public int Grade { get; init; }

    public int SkillLevel { get; init; }

    /// <summary>The grade's bonus on each block's points, in percent.</summary>
    public float GradeScore { get; init; }

    public bool HasMasterToken { get; init; }

    /// <summary>The collections' bonus on all points, in percent.</summary>
    public float CollectionScore { get; init; }

    /// <summary>The score that the avatar's own dances add in dance time.</summary>
    public int DanceScore { get; init; }
}
