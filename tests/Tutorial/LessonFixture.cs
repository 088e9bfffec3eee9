namespace GameLib.Tests;

/// <summary>A game with a server of its own and a new player, whom the lessons lead.</summary>
public abstract class LessonFixture(ServerFixture server) : GameFixture
{
    private protected UnluckyTransport Transport { get; } = new();

    protected static PlayerInfo Player => PlayerInfo.Instance;

    private protected void Follow(Beginner beginner, Func<bool> isThere, Action meanwhile)
    {
        var end = DateTime.UtcNow.AddSeconds(90);
        while (!isThere())
        {
            Assert.True(DateTime.UtcNow < end,
                $"stuck in {string.Join(' ', TutorialGuide.instance?.Object.Children.Select(static lesson => lesson.Name) ?? [])} after {string.Join(' ', beginner.Seen.TakeLast(8))} in {World.Scenes.Active.Name} {CanvasMain.instance?.loadSceneName} {CommonUIInstance.instance.OpenWindow} {CommonUIInstance.instance.popup.text}");
            beginner.Act();
            meanwhile();
            Frame();
        }
    }

    private protected Beginner Begin(string nick)
    {
        GameScenes.Define(World.Scenes);
        // The launcher, which is slow to be left on a busy machine, connects by itself.
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        (ANetManager.Instance.gateway, ANetManager.Instance.transport) = (server.Server.Address, Transport);
        ANetManager.Instance.Init();
        var guest = "";
        ANetManager.LauncherCheck(0, "1.0.0", (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, nick, "f", 0, _ => guest = id)));
        Until(() => guest.Length > 0, "the player has signed up");
        Enter(guest);
        return new Beginner(World) { Guest = guest };
    }

    /// <summary>Quits, and starts the game again.</summary>
    private protected void Restart(Beginner beginner)
    {
        GameMasterInstance.ReturnToLauncher();
        Until(static () => !CommonUIInstance.instance.isSceneLoading, "the launcher is there");
        Enter(beginner.Guest);
    }

    protected void Enter(string guest)
    {
        var isIn = false;
        ANetManager.LauncherCheck(0, "1.0.0", (_, _) => ANetManager.SignIn(1, guest, 0, (_, _) => Player.SetRequestPlayerInfo(() => isIn = true)));
        Until(() => isIn, "the player is in");
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
    }
}
