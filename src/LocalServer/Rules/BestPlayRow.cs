namespace GameLib.LocalServer;

/// <summary>The soonest and the best win of a level by several hundred simulated players.</summary>
internal struct BestPlayRow
{
    public int stage, seconds, score;
}
