using GameLib.LocalServer;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Tests;

/// <summary>The changes of a player's record are numbered. By these numbers, games know how old an answer is, and whether they have missed anything.</summary>
public sealed class ChangesTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private static readonly GetPlayerBalance.Req look = new(["balance"]);

    [Fact]
    public async Task EveryChangeOfARecordIsNumberedWhoeverMakesIt()
    {
        using var player = await server.Join("셈꾼");
        using var friend = await server.Join("셈꾼벗");
        await player.Ask(look);
        await player.Ask(look);
        var known = player.Changes.After;
        Assert.Equal((true, known), (known > 0, player.Changes.Before));

        PuzzleNormalStageBegin.Req play = new(1, 0);
        await player.Ask(play);
        var begun = player.Changes;
        Assert.True(begun.Before == known && begun.After > known);
        // A repeated answer has the same numbers as the first one, even if more has happened since.
        server.Give(player, (int)EPresentType.DEN, 5);
        await player.AskAgain(play);
        Assert.Equal(begun, player.Changes);

        await player.Refused(new MissionClear.Req(1, 1));
        Assert.True(player.Changes.After > begun.After && player.Changes.Before == player.Changes.After);
        known = player.Changes.After;
        await friend.Ask(new FollowFriend.Req([player.Number], 0));
        await player.Ask(new FollowFriend.Req([friend.Number], 0));
        Assert.True(player.Changes.Before == known && player.Changes.After > known);
        known = player.Changes.After;
        await friend.Ask(new UnFollowFriend.Req(player.Number));
        await player.Ask(look);
        Assert.True(player.Changes.Before > known);
        known = player.Changes.After;
        server.As(player, static call => BattleBooking.Record(call, wins: 0, knockOuts: 1));
        await player.Ask(look);
        Assert.Equal(known + 1, player.Changes.Before);
    }

    /// <summary>No answer tells a player that a friend has ended the friendship, so the chat has to.</summary>
    [Fact]
    public async Task TheChatTellsOfAFriendWhoHasGone()
    {
        using var player = await server.Join("남겨진벗");
        using var friend = await server.Join("떠나간벗");
        server.Server.Befriend(player.Number, friend.Number);
        using var chat = await SocketPlayer.Chat(player);
        await friend.Ask(new UnFollowFriend.Req(player.Number));
        var told = await chat.Next<RecvChanges>();
        await player.Ask(look);
        Assert.Equal(player.Changes.After, told.Now);
    }

    /// <summary>Games that stayed open ignore numbers below the last one, so the server has to go on with higher ones.</summary>
    [Fact]
    public async Task AnOlderFileThatIsPutBackDoesntBringItsNumbers()
    {
        using var player = await server.Join("되돌린이");
        await server.Restart(static file => File.Copy(file, file + ".backup"));
        player.Address = server.Server.Address;
        server.Give(player, (int)EPresentType.DEN, 5);
        await player.Ask(look);
        var known = player.Changes.After;
        server.Clock.Turn(TimeSpan.FromMinutes(1));
        await server.Restart(static file => File.Move(file + ".backup", file, overwrite: true));
        player.Address = server.Server.Address;
        await player.Ask(look);
        Assert.True(player.Changes.Before > known);
    }
}
