namespace GameLib.Tests;

/// <summary>The sounds of a move, from the swipe until the board rests.</summary>
public sealed class MoveSoundTests
{
    [Theory]
    [InlineData("1 4 1 1|3 1 4 3", "0 0 v", "InGame_move InGame_move")]
    // Matches of falling blocks sound higher.
    [InlineData("2 4 5|3 1 2|5 1 3|4 3 4|2 1 5", "1 4 ^", "InGame_move combo_1 combo_2")]
    [InlineData("3 4 1 3 4|1 1 2 1 1", "2 0 v", "InGame_move boom_match combo_1")]
    [InlineData("- - H1 - - -|1 1 2 3 b1 b1|4 5 4 b1 b1 b1", "2 0 v", "InGame_move combo_1 boom_horizontal box")]
    public void AMoveIsHeard(string before, string swipe, string sounds)
    {
        using var board = new TestBoard(before.Replace('|', '\n'));
        _ = PuzzleLooks.instance;
        CommonModulesInstance.instance.RefreshSceneType(ESCENE_TYPE.INGAME);
        var ear = new Ear();
        Turn.Await(board);
        new Turn(board).Swipe(swipe);
        board.Rest();
        Assert.Equal(sounds, string.Join(' ', ear.Heard).Replace("ingame_", ""));
    }
}
