/*
 * Gathers the tuning of the board, bombs, bomb pairs and items in one object per world. The first
 * access to inst in a world reads the text and registers the result; later ones find that object.
 * The sections have no setters, so they are filled in place and references to them stay valid.
 */
namespace GameLib.Puzzle;

/// <summary>All tuning of the puzzle, as written in the tuning text. Each world reads its own copy.</summary>
public sealed class PuzzlePlayProps
{
    public static PuzzlePlayProps inst
    {
        get
        {
            if (World.Current.Find<PuzzlePlayProps>() is { } found) return found;
            var read = new PuzzlePlayProps();
            // Filling comes before registering, so if reading throws, no half-filled object is
            // left for later callers to find.
            TuningText.Shipped("puzzle", typeof(PuzzlePlayProps).Assembly).Fill(read);
            World.Current.Register(read);
            return read;
        }
    }

    public PuzzlePlayData data { get; } = new();

    public SquareBombBehaviourData squareBombData { get; } = new();

    public CrossBombBehaviourData crossBombData { get; } = new();

    public BombBehaviourData fiveMatchBombData { get; } = new();

    public RainbowBombData rainbowBombData { get; } = new();

    public BombBehaviourData dblSquareData { get; } = new();

    public BombBehaviourData dblCrossData { get; } = new();

    public BombBehaviourData dbl5MatchData { get; } = new();

    public BombBehaviourData squareCrossData { get; } = new();

    public BombBehaviourData square5MatchData { get; } = new();

    public BombBehaviourData cross5MatchData { get; } = new();

    public ItemPropData toyHammerPropData { get; } = new();

    public ItemPropData yoyoPropData { get; } = new();

    public ItemPropData glovePropData { get; } = new();

    public float doubleRainbowCastTime { get; set; }
}
