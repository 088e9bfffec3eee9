namespace GameLib;

/// <summary>What the player brings along into a play.</summary>
public sealed record PlayBenefits
{
    public int Moves { get; init; }

    /// <summary>Seconds of a play against time.</summary>
    public int Seconds { get; init; }

    public int Grade { get; init; }

    public int SkillLevel { get; init; }

    /// <summary>What the grade adds to each block's points, in percent.</summary>
    public float GradeScore { get; init; }

    public bool HasMasterToken { get; init; }

    /// <summary>What the collection adds to all points, in percent.</summary>
    public float CollectionScore { get; init; }

    /// <summary>What the avatar's own dances are worth in dance time.</summary>
    public int DanceScore { get; init; }
}
