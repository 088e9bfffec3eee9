using GameLib.Wire;

namespace GameLib.Puzzle;

/// <summary>All that a play needs to know from outside. The level itself is the one in memory.</summary>
public sealed record PlaySetup
{
    public required int Level { get; init; }

    public PlayRules Rules { get; init; } = new();

    /// <summary>Moves that the player's grade adds.</summary>
    public int ExtraMoves { get; init; }

    public PlayBenefits Benefits { get; init; } = new();

    /// <summary>The scores for one, two and three stars. A battle against a rival is won with the first star.</summary>
    public (int One, int Two, int Three) Stars { get; init; }

    /// <summary>The rival who throws blocks onto the board in a battle.</summary>
    public SNpcSkill Rival { get; init; }

    /// <summary>Which cells a shrinking board loses at which second.</summary>
    public Dictionary<int, Cell[]> RedZone { get; init; } = [];

    /// <summary>The strength of the blows between players.</summary>
    public PowerLadder Ladder { get; init; } = new([]);

    /// <summary>The clock of the play's seconds: the server's in live plays, by default the world's.</summary>
    public Func<double>? Clock { get; init; }

    /// <summary>Asks whether an item may be used, and pays for it.</summary>
    public Action<EPuzzleItemType, Action<bool>> AskForItem { get; init; } = static (_, answer) => answer(true);

    /// <summary>Whether dance cards come by chance.</summary>
    public bool HasChanceCards { get; init; } = true;

    /// <summary>The same seed and the same moves give the same play.</summary>
    public int? Seed { get; init; }
}
