using System.Numerics;

namespace GameLib.Tests;

/// <summary>A new player is led from the first story to grade 2, and on to the first reward.</summary>
public sealed class FirstRoadTests(ServerFixture server) : GameFixture, IClassFixture<ServerFixture>
{
    private readonly UnluckyTransport transport = new();
    private readonly HashSet<string> interrupted = [];

    private static PlayerInfo Player => PlayerInfo.Instance;

    [Fact]
    public void WhoTouchesOnlyWhatIsLitGetsThere()
    {
        var beginner = Begin("불빛따라");
        Follow(beginner, static () => Player.avatar.GetGrade() == 2, static () => { });
        Follow(beginner, IsThere, static () => { });
        Assert.Contains("lesson_1006_5", beginner.Seen);
    }

    [Fact]
    public void WhoTouchesEverythingElseGetsThereToo()
    {
        var (beginner, luck) = (Begin("아무거나"), new Random(1));
        Follow(beginner, IsThere, () =>
        {
            if (StoryManager.instance != null || World.Clock.Frame % 7 != 0) return;
            var place = new Vector2(luck.NextSingle(), luck.NextSingle()) * World.Single<Display>().Size;
            // A lesson alone keeps touches away: without one, anything may happen.
            if (TutorialGuide.instance?.Lit is not { } lit || lit.Area.Contains(place)) return;
            World.Input.ReportDown(place);
            Frame();
            World.Input.ReportUp(place);
        });
    }

    /// <summary>At every line that is said, the player quits and starts the game again.</summary>
    [Fact]
    public void WhoAlwaysQuitsGetsThereToo()
    {
        var beginner = Begin("들락날락");
        Follow(beginner, IsThere, () =>
        {
            if (TutorialGuide.instance?.Lit is not { } lit || !interrupted.Add(lit.Light.Line.language)) return;
            GameMasterInstance.ReturnToLauncher();
            Until(static () => !CommonUIInstance.instance.isSceneLoading, "the launcher is there");
            Enter(beginner.Guest);
        });
    }

    [Fact]
    public void WhoIsRefusedEverythingOnceGetsThereToo()
    {
        var beginner = Begin("거절왕");
        Follow(beginner, IsThere, () => transport.IsOn = TutorialManager.isTutorialProgress);
    }

    private static bool IsThere() => TutorialManager.IsRoadDone() && Player.avatar.GetGrade() == 2 && Player.quest.questInfo.qId > 1;

    private void Follow(Beginner beginner, Func<bool> isThere, Action meanwhile)
    {
        var end = DateTime.UtcNow.AddSeconds(90);
        while (!isThere())
        {
            Assert.True(DateTime.UtcNow < end,
                $"stuck after {string.Join(' ', beginner.Seen.TakeLast(8))} in {World.Scenes.Active.Name} {CanvasMain.instance?.loadSceneName} {CommonUIInstance.instance.OpenWindow} {CommonUIInstance.instance.popup.text}");
            beginner.Act();
            meanwhile();
            Frame();
        }
    }

    private Beginner Begin(string nick)
    {
        GameScenes.Define(World.Scenes);
        // The launcher, which is slow to be left on a busy machine, connects by itself.
        World.Single<Gateway>().Await(Task.FromResult(server.Server.Address));
        (ANetManager.Instance.gateway, ANetManager.Instance.transport) = (server.Server.Address, transport);
        ANetManager.Instance.Init();
        var guest = "";
        ANetManager.LauncherCheck(0, "1.0.0", (_, _) => ANetManager.IssueGuestId(id => ANetManager.SignUp(1, id, 0, nick, "f", 0, _ => guest = id)));
        Until(() => guest.Length > 0, "the player has signed up");
        Enter(guest);
        return new Beginner(World) { Guest = guest };
    }

    private void Enter(string guest)
    {
        var isIn = false;
        ANetManager.LauncherCheck(0, "1.0.0", (_, _) => ANetManager.SignIn(1, guest, 0, (_, _) => Player.SetRequestPlayerInfo(() => isIn = true)));
        Until(() => isIn, "the player is in");
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN);
    }
}
