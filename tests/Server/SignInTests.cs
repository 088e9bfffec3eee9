namespace GameLib.Tests;

public sealed class SignInTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    [Fact]
    public async Task NewGuestGetsInAndPlays()
    {
        using var player = new ServerPlayer(server.Server.Address);
        var check = await player.Ask(new FNetProtocol.LauncherCheck.Req(31, "1.0"));
        Assert.Equal(server.Server.Address, check.apiTarget);
        await player.SignUp("새내기", "f");
        var info = await player.Ask(new FNetProtocol.GetPlayerInfo.Req(["avatar", "balance", "tutorial", "detail", "vip", "buffs"]));
        Assert.Equal("새내기", info.avatar.nick);
        var begun = await player.Ask(new FNetProtocol.PuzzleNormalStageBegin.Req(1, 0));
        var clear = await player.Ask(new FNetProtocol.PuzzleNormalStageClear.Req(1, begun.beginKey, 10, 100000));
        Assert.True(clear.den > 0);
    }
}
