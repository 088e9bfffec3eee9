namespace GameLib.Puzzle;

/// <summary>The feel of the board. Units stand beside the values in the tuning text.</summary>
public sealed class PuzzlePlayData
{
    public float initialBlockDropSpeed { get; set; }

    public float blockDropAccel { get; set; }

    /// <summary>How long a removed block keeps its cell before the board may refill it.</summary>
    public float blockOccupyDelay { get; set; }

    public float swipeInputSenstivity { get; set; }

    public bool hasBlockBounce { get; set; }

    public float bounceDuration { get; set; }

    public float bounceIntensity { get; set; }

    public float landingSquash { get; set; }

    public float bonusBombGenDuration { get; set; }

    public float matchHintNotiTime { get; set; }
}
