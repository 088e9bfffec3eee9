/*
 * Signs up a guest at a real server, then logs in again and again through a transport that refuses
 * one path at a time. The first login, with nothing refused, yields the list of paths. Each of
 * them is then refused, and Load tells whether the player got in or was sent back.
 */
namespace GameLib.Tests;

/// <summary>Signing in at the real server, with every request of it refused in turn.</summary>
public sealed class LoginTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private static PlayerInfo Player => PlayerInfo.Instance;

    [Fact]
    public void WhateverIsRefusedThePlayerGetsInOrBack()
    {
        var net = ANetManager.Instance;
        var transport = new RefusingTransport(net.transport);
        (net.transport, net.gateway) = (transport, server.Server.Address);
        var isReady = false;
        ANetManager.LauncherCheck((int)EOSCode.Editor, GameInfo.Read().buildNumber, (_, _) => ANetManager.IssueGuestId(id =>
            ANetManager.SignUp(1, id, (int)EOSCode.Editor, "들어가자", "f", 1, code => isReady = code == 0)));
        Until(() => isReady, "signed up");

        transport.Asked.Clear();
        Assert.Equal("in", Load());
        Assert.Equal(("들어가자", 1, true), (Player.avatar.GetNickname(), Player.playerLv, Player.inventory.parts.Count > 5));
        Assert.Equal((1, true, true), (Player.puzzle.lastStage, Player.monetary.d > 0, Player.quest.questMissionInfos.Count > 0));
        Assert.True(Player.inventory.IsExistAssemblyTutorialBp());

        // A copy, since the logins in the loop go through the same transport, which would change
        // Asked while it is read.
        string[] paths = [.. transport.Asked];
        Assert.True(paths.Length > 22);
        foreach (var path in paths)
        {
            transport.Path = path;
            Assert.Equal((path, path is "match/chat" or "config/info" or "collection/summary" or "collection/state" ? "in" : "back"), (path, Load()));
        }
    }

    private string Load()
    {
        var end = "";
        Player.userAccountInfo = default;
        // The callbacks append, so one that runs twice gives "inin", and both together give
        // "inback". The frames after the wait leave time for such a second call.
        Player.SetRequestPlayerInfo(() => end += "in", () => end += "back");
        var popup = CommonUIInstance.instance.popup;
        Until(() =>
        {
            if (popup.IsOpen) popup.btnSingleOk.Click();
            return end.Length > 0;
        }, "the login ended");
        // Another refused request brings another message.
        for (var i = 0; i < 60; i++)
        {
            if (popup.IsOpen) popup.btnSingleOk.Click();
            Frame();
        }
        return end;
    }
}
