namespace GameLib.Tests;

/// <summary>A game without a window, in folders of its own.</summary>
public abstract class GameFixture : IDisposable
{
    private BalanceAudit? audit;

    protected GameFixture()
    {
        World.Register(new BundleFolders { Downloaded = Downloaded, AreSeen = false });
        // It is noon, whenever the tests run.
        World.Clock.Machine = new HandClock();
    }

    protected World World { get; } = new() { IsPatient = true };

    /// <summary>For whatever the game saves, which it does up to its end. The folder goes with it.</summary>
    protected string Folder { get; } = Directory.CreateTempSubdirectory("encore-game").FullName;

    /// <summary>Those of a game with a server; null without one.</summary>
    private protected SteadyLines? Lines { get; private set; }

    protected string Downloaded => Path.Combine(Folder, "data", "bundles");

    public virtual void Dispose()
    {
        World.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
        audit?.Check();
    }

    /// <summary>Turns to a real server, whose books are compared with the game's after each request.</summary>
    private protected void Connect(ServerFixture server, IApiTransport? wire = null)
    {
        ANetManager.Instance.gateway = server.Server.Address;
        ANetManager.Instance.transport = audit = new BalanceAudit(World, () => server.Server, wire);
        ANetManager.Instance.Init();
        Lines ??= new SteadyLines(World);
    }

    /// <summary>The test has acted for the player, and nobody has to tell the game.</summary>
    private protected void ExcuseBooks() => audit!.Excuse();

    /// <summary>Compares the books now.</summary>
    private protected void CompareBooks()
    {
        var former = audit!.Comparisons;
        for (var frame = 0; audit.Comparisons == former; frame++)
        {
            // What the server has done by itself the game hears with the next answer.
            if (frame % 30 == 0) ANetManager.GetPlayerBalance(static () => { });
            Until(static () => !ANetManager.Instance.isWaiting, "the last answer");
            audit.Compare("now");
            Assert.True(frame < 300, $"{RecordBook.Instance.Number} changes are known, of {Books.Of(audit.Server, PlayerInfo.Instance.playerSN)?.Number}");
        }
        audit.Check();
    }

    protected void PressEscape() => PressEscape(8);

    /// <param name="rest">In frames.</param>
    protected void PressEscape(int rest)
    {
        World.Input.ReportKey(Key.Escape, true);
        Frame();
        World.Input.ReportKey(Key.Escape, false);
        for (var i = 0; i < rest; i++) Frame();
    }

    /// <summary>From here on the game's progress is the test's own, and no server's.</summary>
    private protected static void LeaveTheBooks() => RecordBook.Instance.Forget();

    /// <summary>Puts bundles of one text each in place of those that come with the game.</summary>
    protected void Install(params (string Name, string Text)[] bundles)
    {
        var installed = World.Single<BundleFolders>().Installed = Path.Combine(Folder, "installed");
        Directory.CreateDirectory(installed);
        foreach (var (name, text) in bundles)
        {
            var bundle = new BundleWriter();
            bundle.AddText("text", text);
            File.WriteAllBytes(Path.Combine(installed, name), bundle.ToArray());
        }
    }

    /// <summary>The player is no beginner, whom stories would greet.</summary>
    protected void KnowTheStories()
    {
        foreach (var story in DialogDataTable.GetDialogIDs()) World.Single<LocalStore>().Set(SeenStories.KeyOf(story), 1);
    }

    protected void Frame(float seconds = 1 / 30f)
    {
        World.Step(seconds);
        World.EndFrame();
        Lines?.Follow(seconds);
        audit?.Pass(seconds);
    }

    /// <summary>The player takes note of whatever is celebrated.</summary>
    private protected static void TakeNote()
    {
        var ui = CommonUIInstance.instance;
        if (ui.obtainWindow.Object.IsShown) ui.obtainWindow.OnExit();
        else if (ui.collectionPop.Object.IsVisible && ui.collectionPop.Object.Find("Panel")!.Get<UiGroup>()!.IsInteractable) ui.collectionPop.PanelExit();
        else ui.levelUp.Close();
    }

    /// <summary>Steps until something holds that other threads may have a part in.</summary>
    protected void Until(Func<bool> condition, string what, float frame = 1 / 30f)
    {
        var patience = new Patience(60);
        while (!condition())
        {
            Assert.False(patience.IsOver, $"never: {what}");
            Frame(frame);
            if (!World.IsPatient || ANetManager.Instance.isWaiting) Thread.Sleep(1);
        }
    }
}
