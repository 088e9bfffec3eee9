namespace GameLib.Tests;

public sealed class BotTests : PuzzleScreen
{
    /// <summary>
    /// The bot plays each stage as often as asked, on the game's own screen, and logs it. Afterwards the stage that the player was at
    /// begins anew.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(99)]
    public void ItPlaysARangeOfStagesAndKeepsALogOfIt(float pace)
    {
        Open(7);
        TutorialGuide.PlayTutorial<Tutorial1000>();
        World.Clock.Pace = pace;
        var bot = Play.botActuator_;
        bot.On(1, 2, 1);
        var file = bot.logFilePath_;
        try
        {
            for (var i = 0; bot.isOn && i < 30_000; i++) World.Run(1 / 30f);
            Assert.Equal((false, false), (bot.isOn, TutorialGuide.IsTeaching));
            var rows = File.ReadAllLines(file);
            Assert.Equal("Stage ID,Moves(Time),Used Moves(Time),Score,Continue", rows[0]);
            Assert.Equal(["1", "2"], rows[1..].Select(static row => row.Split(',')[0]));
            Assert.All(rows[1..], static row => Assert.True(int.Parse(row.Split(',')[3]) > 0, row));
            Until(() => Play.levelId.Value == 7 && Play.state.CurrentValue == EPuzzleState.Idle);

            bot.On(999, 999, 1);
            Assert.False(bot.isOn);
            File.Delete(bot.logFilePath_);
        }
        finally
        {
            File.Delete(file);
        }
    }
}
