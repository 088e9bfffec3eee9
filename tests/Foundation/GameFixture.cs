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

    /// <summary>The folder for everything that the game saves. It is deleted when the game has ended.</summary>
    protected string Folder { get; } = Directory.CreateTempSubdirectory("encore-game").FullName;

    /// <summary>The game's connections to the real-time servers; null without a server.</summary>
    private protected SteadyLines? Lines { get; private set; }

    protected string Downloaded => Path.Combine(Folder, "data", "bundles");

    public virtual void Dispose()
    {
        World.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
        audit?.Check();
    }

    /// <summary>Connects the game to a real server. After each request, what both know of the player is compared.</summary>
    private protected void Connect(ServerFixture server, IApiTransport? wire = null)
    {
        ANetManager.Instance.gateway = server.Server.Address;
        ANetManager.Instance.transport = audit = new BalanceAudit(World, () => server.Server, wire);
        ANetManager.Instance.Init();
        Lines ??= new SteadyLines(World);
    }

    /// <summary>Tells the comparison that the test has changed something for the player on the server, and that the game needn't know of it yet.</summary>
    private protected void ExcuseBooks() => audit!.Excuse();

    /// <summary>Compares now what the game and the server know of the player.</summary>
    private protected void CompareBooks()
    {
        var former = audit!.Comparisons;
        for (var frame = 0; audit.Comparisons == former; frame++)
        {
            // The game only learns from the next answer what the server has done by itself.
            if (frame % 30 == 0) ANetManager.GetPlayerBalance(static () => { });
            Until(static () => !ANetManager.Instance.isWaiting, "the last answer");
            audit.Compare("now");
            Assert.True(frame < 300, $"{RecordBook.Instance.Number} changes are known, of {Books.Of(audit.Server, PlayerInfo.Instance.playerSN)?.Number}");
        }
        audit.Check();
    }

    protected void PressEscape() => PressEscape(8);

    /// <param name="rest">How many frames to wait afterwards.</param>
    protected void PressEscape(int rest)
    {
        World.Input.ReportKey(Key.Escape, true);
        Frame();
        World.Input.ReportKey(Key.Escape, false);
        for (var i = 0; i < rest; i++) Frame();
    }

    /// <summary>Makes the game forget the server's records, so that the test can set the player's progress itself.</summary>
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

    /// <summary>Marks all stories as seen, since new players would be shown them.</summary>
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

    /// <summary>Closes what is being celebrated, as a player does who has read it.</summary>
    private protected static void TakeNote()
    {
        var ui = CommonUIInstance.instance;
        if (ui.obtainWindow.Object.IsShown) ui.obtainWindow.OnExit();
        else if (ui.collectionPop.Object.IsVisible && ui.collectionPop.Object.Find("Panel")!.Get<UiGroup>()!.IsInteractable) ui.collectionPop.PanelExit();
        else ui.levelUp.Close();
    }

    /// <summary>Runs frames until a condition holds, which may depend on other threads.</summary>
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
