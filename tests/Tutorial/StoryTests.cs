namespace GameLib.Tests;

public sealed class StoryTests : GameFixture
{
    [Fact]
    public void TheArrowAsksForATouchOnceTheLineIsWritten()
    {
        var board = new SceneObject("Canvas").Add(new Canvas()).AddPart(new StoryBoard());
        var arrow = board.Object.Find("icon_arrow_down")!;
        board.Set(EStoryDirection.LEFT_A, "a", new string('a', 50));
        World.Run(0.5f);
        Assert.False(arrow.IsVisible);
        board.Skip();
        World.Run(0.1f);
        Assert.True(arrow.IsVisible);
    }
}
