using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>
/// A kind of play: its rules, and everything else that sets it apart from the others. The screens ask the record, never which kind it is, so
/// that a new kind is one more record in PlayKind.All.
/// </summary>
public sealed partial record PlayKind : PlayRules
{
    public PlayKind()
    {
    }

    public PlayKind(PlayRules rules) : base(rules)
    {
    }

    /// <summary>Whether the stage lies on the chapter map, with a next one behind it.</summary>
    public bool IsOnMap { get; init; }

    /// <summary>Whether the play counts for the path of the season.</summary>
    public bool IsOnBattlePath { get; init; }

    /// <summary>The key of the name above the score, whose text has a placeholder for the stage's number; null for no name.</summary>
    public string? Title { get; init; }

    /// <summary>The key of the announcement before a battle.</summary>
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

    /// <summary>What it costs to play.</summary>
    public EMonetaryViewType Fee { get; init; } = EMonetaryViewType.Heart;

    /// <summary>Whether a lost play may begin again at once.</summary>
    public bool CanRestart { get; init; } = true;

    /// <summary>What is said below a lost play in place of a tip.</summary>
    public string? Consolation { get; init; }

    /// <summary>The question before leaving; no question for those that can't be left.</summary>
    public EPuzzlePopupType? LeaveQuestion { get; init; }

    public ESCENE_TYPE WayOut { get; init; } = ESCENE_TYPE.MAIN;
}
