namespace GameLib.Puzzle;

public sealed class CrossBombBehaviourData : BombBehaviourData
{
    /// <summary>Between two steps of a line blast.</summary>
    public float spreadInterval { get; set; }
}
