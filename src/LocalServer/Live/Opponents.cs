using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Makes the boards on which the invented players of a match play.</summary>
internal static class Opponents
{
    private const int Grade = 1;

    /// <summary>The board of an invented player in a duel on one of its stages, from 1.</summary>
    /// <param name="skill">From 0, a novice, to 3, an expert.</param>
    public static ResidentPlayer ForDuel(GameRules rules, int stage, float skill, int seed) =>
        Make(rules, new PlaySetup { Level = MyPuzzleLevel.DuelLevelId(stage), Rules = PlayRules.Duel }, skill, seed);

    /// <summary>The board of an invented player in a battle, which shrinks like all others.</summary>
    public static ResidentPlayer ForBattle(GameRules rules, int stage, float skill, int seed) => Make(rules, new PlaySetup
    {
        Level = MyPuzzleLevel.BattleLevelId(stage),
        Rules = PlayRules.BattleRoyal,
        RedZone = RedZoneOf(rules, stage),
    }, skill, seed);

    /// <summary>Which cells the boards of a battle lose at which second.</summary>
    public static Dictionary<int, Cell[]> RedZoneOf(GameRules rules, int stage) =>
        rules.Once($"red zone {stage}", rules => RedZone.Of(rules.Rows<SBattleRoyalLock>("battle_royal.tableBattleRoyal"), stage));

    private static ResidentPlayer Make(GameRules rules, PlaySetup setup, float skill, int seed)
    {
        var levels = rules.Once("level texts", static rules => rules.Rows<FPuzzleData>("puzzlestagedata.puzzleStageData")
            .ToDictionary(static row => row.stageName, static row => row.stageData));
        return new ResidentPlayer(setup with
        {
            Ladder = rules.Once("ladder", static rules => new PowerLadder(rules.Rows<SBattleRoyalPowerLv>("battle_royal.tableBattleRoyalPowerLevel"))),
            Benefits = new PlayBenefits { Grade = Grade, SkillLevel = Grade },
        }, levels[MyPuzzleLevel.LevelName(setup.Level)], skill, seed);
    }
}
