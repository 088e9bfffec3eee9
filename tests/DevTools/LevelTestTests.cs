/*
 * Plays a level from a text file and saves that file again while the game runs. Valid saves must
 * start the new level, while faulty ones must leave the old one in play and show the mistake.
 */
namespace GameLib.Tests;

public sealed class LevelTestTests : GameFixture
{
    private const string Level = """
        stage 777
        moves 9
        goal 3 colours 1
        colours 1 2 3 4 5
        board
            v v v v v
            . . . . .
            . . . . .
        """;

    [Fact]
    public void ASavedLevelIsPlayedWithoutARestart()
    {
        var file = Path.Combine(Directory.CreateDirectory(Downloaded).FullName, "level.txt");
        Save(Level);
        LevelTest.Open(file);
        Until(static () => PuzzleManager.instance.state.CurrentValue == EPuzzleState.Idle, "the level is played");
        // The number 777 in the file isn't used as the level's id; a tested level runs under
        // Unfinished.
        Assert.Equal((LevelTest.Unfinished, 9), (PuzzleManager.instance.levelId.Value, PuzzleManager.instance.remainedMoves.Value));

        // One slip is a misspelt word, the other a number beyond the range of an int. Both start
        // from the intact level, so each save has one mistake.
        foreach (var (word, slip) in ((string, string)[])[("moves", "mooves"), ("777", "77777777777")])
        {
            Save(Level.Replace(word, slip));
            Frame(1);
            Assert.Equal(9, MyPuzzleLevel.instance.moves);
            Assert.Contains(LevelTestPresenter.instance.Object.AllBelow<Label>(), label => label.Text.Contains(slip));
        }
        Save(Level.Replace("moves 9", "moves 4"));
        Until(static () => PuzzleManager.instance.remainedMoves.Value == 4, "the new one is played");

        // After a win the level begins again, so that its designer can go on with it.
        PuzzleManager.instance.remainedMoves.Value = 1;
        PuzzleManager.instance.SetState(EPuzzleState.Result);
        // The moves were set to 1 before the win, so seeing 4 again proves a new start.
        Until(static () => PuzzleManager.instance.remainedMoves.Value == 4, "it is played again");

        void Save(string text)
        {
            File.WriteAllText(file, text);
            // Saves in quick succession could share a time stamp. The text's hash shifts it by up
            // to 999 seconds either way, so a changed text shows as a changed file.
            File.SetLastWriteTimeUtc(file, DateTime.UtcNow.AddSeconds(text.GetHashCode() % 1000));
        }
    }
}
