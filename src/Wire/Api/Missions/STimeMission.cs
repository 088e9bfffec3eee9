namespace GameLib.Wire;

/// <summary>A set of missions that ends at a time. Its steps share one count.</summary>
public sealed record STimeMission
{
    public int tmsId;
    public long toTs;
    public int curr;
    public List<STimeMissionState> tmsState = [];
}
