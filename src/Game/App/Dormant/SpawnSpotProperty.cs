namespace GameLib.App;

/// <summary>A spawn spot and its rules.</summary>
public sealed class SpawnSpotProperty : TileProperty
{
    public string sequenceStr { get; set; } = "";

    public string minLimitStr { get; set; } = "";

    public string maxLimitStr { get; set; } = "";
}
