using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>A kind of bomb: how its blocks are put together, and all that the rules know about it.</summary>
public sealed record BombTemplate(EBlockProductID Product) : BlockTemplate(Product)
{
    public EBlockType Type => Product.Type();

    /// <summary>Its weight in the score of a pair, from 1 to 3.</summary>
    public required int Rank { get; init; }

    /// <summary>For each block of the pattern that makes it.</summary>
    public required int MatchScore { get; init; }

    /// <summary>For each block that it blasts alone.</summary>
    public required int BlastScore { get; init; }

    /// <summary>Finds the blocks around a given one that make this bomb, without those that are taken. The given block comes first.</summary>
    public required Func<BaseBlock, ICollection<BaseBlock>, BaseBlock[]?> Pattern { get; init; }

    /// <summary>Whether moving a block one step completes the pattern that makes this bomb.</summary>
    public required PuzzleMatchHinter.Test Hint { get; init; }

    /// <summary>The challenge in which its pattern makes no bomb, and its skill is closed.</summary>
    public EChallengeRule? Ban { get; init; }

    /// <summary>
    /// The group that counts this bomb in the goal of a stage, besides the group of all bombs. Patterns of bombs with the same goal are
    /// looked for together.
    /// </summary>
    public EBlockRemovalGroup Goal { get; init; } = EBlockRemovalGroup.AllBombs;

    /// <summary>The daily mission that counts it.</summary>
    public required EMissionType Mission { get; init; }

    /// <summary>The type of the performance skill that makes it, from 1; null when none does.</summary>
    public int? Skill { get; init; }

    /// <summary>Its name in the spawn rules of a level.</summary>
    public required EBlockCode Code { get; init; }
}
