/*
 * Checks the lookups of stages and chapters, first on a tiny table that is put in place with Use,
 * then on the shipped data, whose levels, chapters, rivals and map positions must agree with each
 * other. xUnit makes a new instance of the class for each test, so each runs in its own World,
 * which Dispose ends.
 */
using System.Numerics;

namespace GameLib.Tests;

public sealed class PuzzleDataTableTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void FindsStagesAndChapters()
    {
        // The table is uneven on purpose: stage 100101 belongs to no chapter, the stages of
        // chapter 1 are listed backwards with a stray space, and it has two X positions but three
        // Y positions.
        var table = new PuzzleDataTable
        {
            tablePuzzleLevelInfo = [Stage(10, 1), Stage(11, 1), Stage(12, 1), Stage(13, 2), Stage(100101, 0)],
            tablePuzzleChapter =
            [
                new SPuzzleChapter { chapter = 1, stage = "12,11, 10", stagePosX = "10,20", stagePosY = "5,6,7" },
                new SPuzzleChapter { chapter = 2, stage = "13", bossIdx = 4 },
            ],
        };
        PuzzleDataTable.Use(table);

        // The highest number in the table is 100101, but the answer is 13, the highest stage that
        // lies in a chapter.
        Assert.Equal(13, PuzzleDataTable.GetPuzzleMaxStage());
        Assert.Equal(4, PuzzleDataTable.GetLastStageBossIdx());
        Assert.Equal([12, 11, 10], PuzzleDataTable.GetPuzzleChapterStageInfo(1));
        // The last stage of a chapter is its highest and not the last in the list, so 12 is one
        // and 10 is not. Unknown stages give false.
        Assert.Equal([true, false, false, false], new[] { 12, 10, 0, 99 }.Select(static stage => PuzzleDataTable.TryLastStage(stage)));
        Assert.True(PuzzleDataTable.TryLastStage(13, out var chapter) && chapter == 2);
        // Positions pair up only as far as both lists go, so the third Y is dropped. Chapter 2 has
        // none of its own and gets default places.
        Assert.Equal([new Vector2(10, 5), new Vector2(20, 6)], PuzzleDataTable.GetPuzzleStagePos(1));
        Assert.Equal(new Vector2(85, 28), PuzzleDataTable.GetPuzzleStagePos(2)[2]);

        // Unknown stages and chapters give zeros, false or an empty list, and don't throw.
        Assert.Equal((0, 0, 0), PuzzleDataTable.GetPuzzleLevelScore(99));
        Assert.False(PuzzleDataTable.PuzzleLevelInfoExists(99));
        Assert.Empty(PuzzleDataTable.GetPuzzleChapterStageInfo(9));
    }

    [Fact]
    public void EveryShippedStageHasALevelAndAChapterThatEndsWithIt()
    {
        // Comparing sets catches a gap on either side: a level without a row in the table, or a
        // row without a level.
        var levels = FPuzzleStageData.Instance!.puzzleStageData.Select(static level => level.stageName).ToHashSet();
        Assert.Equal(levels, PuzzleDataTable.instance.tablePuzzleLevelInfo.Select(static row => MyPuzzleLevel.LevelName(row.stage)).ToHashSet());
        Assert.Equal(6, PuzzleDataTable.normalPuzzleChapterCount);
        // Joined in order, the six chapters must give 1 to 60 with no gap, repeat or swap.
        Assert.Equal(Enumerable.Range(1, 60), Enumerable.Range(1, 6).SelectMany(PuzzleDataTable.GetPuzzleChapterStageInfo));
        for (var chapter = 1; chapter <= 6; chapter++)
        {
            var row = PuzzleDataTable.GetChapterInfo(chapter);
            Assert.Equal(10, GameDataTable.ConvertStringToFloatArray(row.stagePosY).Length);
            Assert.NotEqual("Error", NPCDataTable.GetNpcAvatarNick(row.bossIdx));
            // LoadStage fills the shared level, so the mission is read after it. The mission's
            // value leads to an NPC skill, whose avatar must be the rival that the chapter names.
            MyPuzzleLevel.instance.LoadStage(row.maxStage);
            Assert.Equal((EPuzzleMissionType.NpcBattle, row.bossIdx), (MyPuzzleLevel.instance.missionType, NPCDataTable.GetNpcSkill(MyPuzzleLevel.instance.missionValue).avatarId));
        }
    }

    /// <summary>On the map, the player can stand on any stage, and the rival stands on the last. Neither may cover another stage.</summary>
    [Fact]
    public void WhoeverStandsOnAStageHidesNoOther()
    {
        const float halfWidth = 80, height = 200;
        for (var chapter = 1; chapter <= PuzzleDataTable.normalPuzzleChapterCount; chapter++)
        {
            var places = PuzzleDataTable.GetPuzzleStagePos(chapter);
            // A figure covers less than 80 to either side and less than 200 upwards. From (100,
            // 50) it would hide a stage at (170, 100), but not one at (180, 100). The strict
            // comparison of Y keeps a stage from counting as hidden by itself.
            foreach (var stage in places) Assert.DoesNotContain(places, other => MathF.Abs(other.X - stage.X) < halfWidth && other.Y > stage.Y && other.Y < stage.Y + height);
        }
    }

    private static SPuzzleStageInfo Stage(int stage, int chapter) => new() { stage = stage, chapter = chapter, score_1 = 1 };
}
