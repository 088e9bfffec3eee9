namespace GameLib.Wire;

/// <summary>The players in a section of the plaza.</summary>
public sealed record SStreet
{
    public List<long> ranker = [], contest = [], friends = [], recommend = [];
}
