namespace GameLib.LocalServer;

/// <summary>How soon and how well a level has been won by the best of several hundred simulated players.</summary>
internal struct BestPlayRow
{
    public int stage, seconds, score;
}
