namespace GameLib.Puzzle;

/// <summary>How a kind of play differs from the others.</summary>
public record PlayRules
{
    /// <summary>Two players, each on a board of their own.</summary>
    public static PlayRules Duel { get; } = new()
    {
        IsVersus = true,
        IsUnderAttack = true,
        Limit = EGameMode.TimeLimit,
        Shuffle = EShuffleMode.None,
        HasItems = false,
    };

    /// <summary>Many players, whose boards shrink until one is left.</summary>
    public static PlayRules BattleRoyal { get; } = Duel with
    {
        LosesCells = true,
        Limit = EGameMode.NoLimit,
        Shuffle = EShuffleMode.Limit,
        HasDanceTime = false,
    };

    public bool IsVersus { get; init; }

    public bool IsUnderAttack { get; init; }

    /// <summary>Whether cells are taken from the board, one alert after another.</summary>
    public bool LosesCells { get; init; }

    /// <summary>What limits the play; null when the level says it.</summary>
    public EGameMode? Limit { get; init; }

    public EShuffleMode? Shuffle { get; init; }

    /// <summary>Whether souls bring the avatar onto the stage.</summary>
    public bool HasDanceTime { get; init; } = true;

    public bool HasItems { get; init; } = true;
}
