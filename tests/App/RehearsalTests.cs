namespace GameLib.Tests;

public sealed class RehearsalTests
{
    /// <summary>Within the game, a fault of a screen would only be logged. Here it fails the test.</summary>
    [Fact]
    public void ScreensOpenUnseenAndLeaveThePlayersWorldAlone()
    {
        using var world = new World();
        PlayerInfo.Instance.avatar.Setup(new SAvatarInfo { nick = "주인", sex = "m" });
        Rehearsal.Run(world.Single<BundleFolders>());
        Assert.Same(world, World.Current);
        Assert.Equal("주인", PlayerInfo.Instance.avatar.GetNickname());
    }
}
