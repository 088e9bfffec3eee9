namespace GameLib.Tests;

/// <summary>Nobody is waited for, or called into a match, after they have gone to another screen.</summary>
public sealed class LobbyTests(ServerFixture server) : IClassFixture<ServerFixture>
{
    private static CommonModulesInstance Root => CommonModulesInstance.instance;

    [Fact]
    public void APartyIsLeftWithItsLobby()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Root.netRoomConnector.CreateNewRoom(ENetRoomType.BattleRoyal, static () => Open("BattleRoyal")));
        game.Until(static () => IsOpen<BattleRoyalMain>(), "the lobby");
        game.Do(static () => Open("Collection"));
        game.Until(static () => !Root.netRoomConnector.IsProcessing(), "the way into another party");
    }

    [Fact]
    public void ADuelWithAFriendIsOffWhenTheHostLeaves()
    {
        using var game = new OnlineGame(server.Server.Address).SignIn();
        game.Do(static () => Open("PvP1_1"));
        game.Until(static () => IsOpen<PvpDuelMain>(), "the lobby");
        game.Do(static () => Lobby<PvpDuelMain>()!.room.CreateDuelRoom(5, ENetRoomType.Duel_Friendly));
        game.Until(static () => Root.netDuelConnector.state.CurrentValue == LiveState.Gathering, "the wait for the friend");
        game.Do(static () => Open("Collection"));
        game.Until(static () => !Root.netDuelConnector.IsProcessing(), "the way into another duel");
    }

    private static void Open(string scene)
    {
        GameScenes.Define(World.Current.Scenes);
        World.Current.Scenes.Open(scene);
    }

    private static bool IsOpen<T>() where T : Component => Lobby<T>() != null;

    private static T? Lobby<T>() where T : Component => World.Current.Scenes.Active.Roots.Select(static root => root.GetBelow<T>()).FirstOrDefault(static found => found != null);
}
