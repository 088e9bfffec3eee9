namespace GameLib.Wire;

/// <summary>A path of missions through the season, by <see cref="ESeasonPathType"/>.</summary>
public sealed record SSeasonPathState
{
    public int pathId;
    public int toTs;

    /// <summary>1 when the player has bought the pass.</summary>
    public int pass;

    public List<SSeasonPathMission> ms = [];
}
