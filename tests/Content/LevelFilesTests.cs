/*
 * Puts small level texts into a temporary folder and checks what LevelFiles makes of them. Level
 * is the sound text that the tests start from: they swap single phrases in it, so its line numbers
 * and spacing matter to the expected errors. Make writes it as a.txt and builds the first result;
 * the chapter test writes several stages and builds the last one. xUnit creates a new instance for
 * each test, so no folder is shared, and Dispose removes it.
 */
using GameLib.AssetBuilder.Build;
using GameLib.AssetBuilder.Levels;

namespace GameLib.Tests;

public sealed class LevelFilesTests : IDisposable
{
    private const string Level = """
        stage 7
        goal 2 boxes
        board
          v v v
          . . .
          b1 . b1
        """;

    private readonly string folder = Directory.CreateTempSubdirectory("levels").FullName;

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void AGridBecomesALevel() => Assert.Contains("Tile_L0_Ground;Block_L20_Box1", Make(Level));

    [Theory]
    [InlineData("goal 2 boxes", "goal 3 boxes", 2, "at most 2")]
    [InlineData("goal 2 boxes", "goal 2 hats", 2, "not hats")]
    [InlineData("goal 2 boxes", "gaol 2 boxes", 2, "unknown setting gaol")]
    [InlineData("goal 2 boxes", "goal 2 boxes\nspawn min zz=1", 3, "code zz")]
    [InlineData("goal 2 boxes", "goal 2 boxes\ncolours 1 2 9", 3, "from 1 to 6")]
    [InlineData("  . . .", "  . ? .", 5, "unknown sign \"?\"")]
    [InlineData("  . . .", "  1 1 1", 5, "match")]
    [InlineData("  . . .", "  - . .", 4, "feeds nothing")]
    [InlineData("b1 . b1", "b1 . b1\nflow\n  > < .\n  . . .", 5, "ring")]
    [InlineData("b1 . b1", "b1 . b1\nflow\n  ^ . .\n  . . .\nrails\n  v . .\n  . . .\n  . . .", 5, "ring")]
    [InlineData("b1 . b1", "b1 . b1\nwarps\n  A . .\n  . . .", 7, "no exit")]
    [InlineData("b1 . b1", "b1 . b1\nfigures\n  a a a\n  . . .", 7, "1 x 2")]
    [InlineData("b1 . b1", "b1 . b1\nfigures\n  a a .\n  . . .", 7, "needs glass")]
    [InlineData("stage 7", "", 1, "no stage number")]
    public void AMistakeIsReportedWhereItIs(string right, string wrong, int line, string reason)
    {
        // A phrase that isn't in Level would leave the text sound, and the missing exception would
        // fail the test.
        var mistake = Assert.Throws<SourceException>(() => Make(Level.Replace(right, wrong, StringComparison.Ordinal))).Message;
        Assert.Contains($"a.txt({line}): error", mistake);
        Assert.Contains(reason, mistake);
    }

    [Fact]
    public void AChapterNeedsAPlaceForEachStageAndARivalAtItsEnd()
    {
        foreach (var (stage, goal) in ((int, string)[])[(7, "goal 2 boxes"), (8, "beat 6")])
        {
            File.WriteAllText(Path.Combine(folder, $"{stage}.txt"),
                Level.Replace("stage 7", $"stage {stage}\nchapter 3", StringComparison.Ordinal).Replace("goal 2 boxes", goal, StringComparison.Ordinal));
        }
        // The quoted cells hold one position per stage: two for stages 7 and 8.
        Assert.Contains("\"maxStage\":8", Stages("3,\"10,20\",\"10,20\""));
        Assert.Contains("chapter 3 has 2 stages", Assert.Throws<SourceException>(() => Stages("3,\"10,20\",10")).Message);
        // Comes last, since the checks above need both stages. What remains ends with a box goal
        // instead of a rival.
        File.Delete(Path.Combine(folder, "8.txt"));
        Assert.Contains("chapter 3 ends with stage 7", Assert.Throws<SourceException>(() => Stages("3,10,10")).Message);

        string Stages(string chapter)
        {
            File.WriteAllText(Path.Combine(folder, "chapters.csv"), "*chapter:int,stagePosX,stagePosY\n" + chapter);
            return LevelFiles.All(folder).Last().Make();
        }
    }

    private string Make(string text)
    {
        File.WriteAllText(Path.Combine(folder, "a.txt"), text);
        return LevelFiles.All(folder).First().Make();
    }
}
