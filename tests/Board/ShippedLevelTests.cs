/*
 * Checks the shipped levels against the rules of the whole game. One test plays each level with
 * several seeds, and the others walk the stages in order and compare them with the tables of
 * grades, exams and stories. The test data come from Stages, and Road gives the single player's
 * way from the first stage to the last.
 */
namespace GameLib.Tests;

public sealed class ShippedLevelTests
{
    public static TheoryData<int> Stages
    {
        get
        {
            // xUnit asks for this list outside any test, so it needs a World of its own. The
            // numbers are copied into the result before that World ends.
            using var world = new World();
            // The number follows the prefix, so "slevel12" gives 12.
            return [.. FPuzzleStageData.Instance!.puzzleStageData.Select(static level => int.Parse(level.stageName["slevel".Length..]))];
        }
    }

    /// <summary>The stages that can be won. Levels for several players have no end of their own.</summary>
    public static TheoryData<int> StagesWithAnEnd => [.. Stages.Select(static row => row.Data).Where(static stage => stage < MyPuzzleLevel.DuelLevelId(0))];

    /// <summary>
    /// A lazy query, so each use reads the table again and needs a live World. The upper bound
    /// leaves out exams, events and duels, whose numbers lie above the last normal stage.
    /// </summary>
    private static IEnumerable<SPuzzleStageInfo> Road =>
        PuzzleDataTable.instance.tablePuzzleLevelInfo.Where(static row => row.stage <= PuzzleDataTable.GetPuzzleMaxStage()).OrderBy(static row => row.stage);

    /// <summary>Players get better skills step by step. No stage may recommend one that they can't have by then.</summary>
    [Fact]
    public void StagesRecommendSkillsThatPlayersHave()
    {
        using var world = new World();
        // The skill that a stage recommends may not exceed the best one from grades whose needed
        // stage lies strictly before it. A grade that needs stage 10 thus counts from stage 11 on.
        var wrong = Road.Where(static row => row.skillType > GradeDataTable.instance.tableGradeUpgrade.Where(grade => grade.needStage < row.stage).Max(static grade => grade.skillLv));
        Assert.Equal([], wrong.Select(static row => row.stage));
        // Guards the check above from passing on a table that hardly recommends anything.
        Assert.InRange(Road.Count(static row => row.skillType > 0), 50, int.MaxValue);
    }

    [Theory]
    [MemberData(nameof(Stages))]
    public void ComesToRestWhateverIsStruck(int stage)
    {
        // Three fixed seeds give different boards and falls, and a failure can be repeated from
        // the seed and the count of moves in its message.
        for (var seed = 1; seed <= 3; seed++)
        {
            using var board = new TestBoard(stage, seed);
            Assert.True(board.IsComplete, $"seed {seed}");
            for (var move = 0; move < 6; move++)
            {
                // Settle returns a positive number when the board has calmed down. The message
                // prints the board, so that an endless motion can be seen.
                Assert.True(board.Settle() > 0, $"seed {seed} never rests after {move} moves:\n{board}");
                board.Play.accumUsedMoves.Value++;
                // Strikes three cells that an item could hit, as an absolute hit, in place of a
                // player's move. If no such cell is left, the move passes without a hit.
                foreach (var tile in PuzzleUtil.TryFindBlockReplCandiTiles(static tile => tile.HitByItemPossible(), out var tiles) ? tiles[..3] : [])
                    tile.Hit(new HitSourceData(EBlockType.Norm, HitType.Absolute, 1));
            }
        }
    }

    [Fact]
    public void EachExamLeadsToAGrade()
    {
        using var world = new World();
        var exams = Stages.Select(static row => row.Data).Where(static stage => stage is > GameConfiguration.LICENSE_GAME_IDX and < GameConfiguration.EVENT_GAME_IDX);
        // Lists the level of each stage of each grade's exam. An exam that is missing here could
        // never be reached.
        var asked = GradeDataTable.instance.tableGradeUpgrade.SelectMany(static grade =>
            Enumerable.Range(1, LicenseProgress.Length(grade.index)).Select(stage => MyPuzzleLevel.LicenceGameLevelId(grade.index, stage)));
        Assert.Empty(exams.Except(asked));
    }

    /// <summary>When something lies on a board for the first time, a story must have told of it, or a lesson must show it.</summary>
    [Fact]
    public void WhateverIsNewIsExplained()
    {
        using var world = new World();
        // Stages that teach by themselves and so need no story. The names below are things that a
        // player is taken to know from the start.
        HashSet<int> lessons = [3, 14, 20];
        HashSet<string> known = ["Ground", "SpawnSpot", "Norm", "Square", "HCross", "VCross", "FiveMatch", "Rainbow"];
        var level = MyPuzzleLevel.instance;
        foreach (var row in Road)
        {
            level.LoadStage(row.stage);
            string[] things = [.. level.GetAllPositions(LevelProperty.Tile).SelectMany(cell => level.GetPositionProperty(cell, LevelProperty.Tile, "").Split(';')).Select(Thing).Distinct()];
            Assert.True(things.All(known.Contains) || row.scenarioEvent != 0 || lessons.Contains(row.stage),
                $"stage {row.stage} brings {string.Join(", ", things.Except(known))}, and nobody says a word");
            // Things are added only after the check, so each must be explained on the first stage
            // that has it and not later.
            known.UnionWith(things);
        }

        // Takes the letters at the start of the token's third part and drops the words for
        // variants. "x_y_HalfCapsule4" gives "Capsule", so a half and a whole capsule count as the
        // same thing, whatever their colour.
        static string Thing(string token) => string.Concat(token.Split('_')[2].TakeWhile(char.IsLetter))
            .Replace("Floating", "", StringComparison.Ordinal).Replace("Half", "", StringComparison.Ordinal).Replace("Whole", "", StringComparison.Ordinal);
    }

    [Fact]
    public void SomebodySpeaksEveryFewStages()
    {
        using var world = new World();
        // The first stage has a story of its own, and an epilogue follows the last of each chapter.
        int[] voices = [1, .. Road.Where(static row => row.scenarioEvent != 0 || PuzzleDataTable.TryLastStage(row.stage)).Select(static row => row.stage)];
        // Pairs each stage that speaks with the next one. Stages 5 and 9 are close enough, 5 and
        // 10 are not. A gap of 0 fails too, so stage 1 must not be listed twice.
        Assert.All(voices.Zip(voices.Skip(1)), static pause => Assert.InRange(pause.Second - pause.First, 1, 4));
    }
}
