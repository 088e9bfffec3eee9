/*
 * Adds a rocket's flight time to the inherited bomb tuning.
 */
namespace GameLib.Puzzle;

public sealed class SquareBombBehaviourData : BombBehaviourData
{
    /// <summary>The rocket's flight.</summary>
    public float flyDuration { get; set; }
}
