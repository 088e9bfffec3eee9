using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>The course and the earnings of a cleared play.</summary>
public sealed record ClearedPlay
{
    /// <summary>The name of what was cleared.</summary>
    public string Title { get; init; } = "";

    /// <summary>The kind of stars that the score is measured by. Without any, only the name is shown.</summary>
    public EStarKind StarKind { get; init; }

    public int Stars { get; init; }

    /// <summary>The most stars that the player had before this play.</summary>
    public int StarsBefore { get; init; }

    public int ScoreBefore { get; init; }

    public int Score { get; init; }

    /// <summary>The experience that the play has brought, without the player's bonuses.</summary>
    public int Exp { get; init; }

    public int ExtraExp { get; init; }

    public int Den { get; init; }

    public int ExtraDen { get; init; }

    /// <summary>The rewards in the box of a first clear.</summary>
    public List<SObtain> Boxed { get; init; } = [];

    public List<SObtain> Rewards { get; init; } = [];

    /// <summary>The play on the board, before anybody knows what it has earned.</summary>
    public static ClearedPlay OfPlay()
    {
        var (level, score, _) = PuzzleManager.instance.result;
        var stars = level == PuzzleManager.ShowStage ? EStarKind.None : PlayerInfo.Instance.puzzle.kind.Stars;
        return new ClearedPlay
        {
            Title = TitleOf(level, stars),
            StarKind = stars,
            Stars = stars == EStarKind.None ? 0 : PuzzleDataTable.GetPuzzleLevelInfo(level).StarsFor(score),
            Score = score,
        };
    }

    private static string TitleOf(int level, EStarKind stars) => level switch
    {
        _ when stars == EStarKind.Master => "CHALLENGE {0}".With(PlayerInfo.Instance.puzzle.masterChallenge.number),
        PuzzleManager.ShowStage => LanguageDataTable.GetUILanguage("puzzle_show_stage"),
        > GameConfiguration.EVENT_GAME_IDX => EventStageDataTable.GetTitle(EventStageDataTable.GetStageInfoFromStage(level).index),
        > GameConfiguration.LICENSE_GAME_IDX => LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With((level - GameConfiguration.LICENSE_GAME_IDX) % 100),
        _ => LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With(level),
    };
}
