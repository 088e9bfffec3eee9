namespace GameLib;

/// <summary>
/// What sets a kind of play apart from the others. The rules and the screens ask the record, never which kind it is, so
/// that a new kind is one more record in PlayKind.All.
/// </summary>
public sealed partial record PlayKind
{
    /// <summary>Who speaks with the server for the play.</summary>
    public Func<IGameOperator> Operator { get; init; } = static () => OfflineGameOperator.instance;

    /// <summary>Which of the game's screens leads the play.</summary>
    public Func<PuzzlePresenterController, SceneObject?> Screen { get; init; } = static screens => screens.singleGamePresenter;

    /// <summary>Whether others play at the same time.</summary>
    public bool IsVersus { get; init; }

    /// <summary>Whether somebody attacks the board.</summary>
    public bool IsUnderAttack { get; init; }

    /// <summary>Whether cells are taken from the board, one alert after another.</summary>
    public bool LosesCells { get; init; }

    /// <summary>What ends the play, and what becomes of a board without a move; by default as the level says.</summary>
    public EGameMode? Limit { get; init; }

    public EShuffleMode? Shuffle { get; init; }

    /// <summary>Whether souls bring the avatar onto the stage.</summary>
    public bool HasDanceTime { get; init; } = true;

    public bool HasItems { get; init; } = true;

    /// <summary>Whether the stage lies on the chapter map, with a next one behind it.</summary>
    public bool IsOnMap { get; init; }

    /// <summary>Whether the play counts for the path of the season.</summary>
    public bool IsOnBattlePath { get; init; }

    /// <summary>The name above the score, with room for the stage's number; none for no name.</summary>
    public string? Title { get; init; }

    /// <summary>What is said before a battle.</summary>
    public string BattleCall { get; init; } = "SYS_POPUP_BATTLE_START_DEFAULT";

    /// <summary>Where the play takes place; by default where the stage's row says.</summary>
    public EPuzzleWorldType? World { get; init; }

    public ESOUND_BGM Music { get; init; } = ESOUND_BGM.Ingame;

    /// <summary>The stars that a score wins, if any.</summary>
    public EStarKind Stars { get; init; }

    /// <summary>Whether the result is a score alone.</summary>
    public bool IsScored { get; init; }

    /// <summary>Whether a result is followed by rewards.</summary>
    public bool IsRewarded { get; init; } = true;

    /// <summary>Whether a lost play may begin again at once.</summary>
    public bool CanRestart { get; init; } = true;

    /// <summary>How the player is asked before leaving; no question for those that can't be left.</summary>
    public EPuzzlePopupType? LeaveQuestion { get; init; }

    public ESCENE_TYPE WayOut { get; init; } = ESCENE_TYPE.MAIN;
}
