namespace GameLib.Tests;

/// <summary>A game without a window, in folders of its own.</summary>
public abstract class GameFixture : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("encore-game").FullName;
    private BalanceAudit? audit;

    protected GameFixture() => World.Single<BundleFolders>().Downloaded = Downloaded;

    protected World World { get; } = new();

    protected string Downloaded => Path.Combine(folder, "data", "bundles");

    public virtual void Dispose()
    {
        World.Dispose();
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
        audit?.Check();
    }

    /// <summary>Turns to a real server, whose books are compared with the game's after each request.</summary>
    private protected void Connect(ServerFixture server, IApiTransport? wire = null)
    {
        ANetManager.Instance.gateway = server.Server.Address;
        ANetManager.Instance.transport = audit = new BalanceAudit(World, wire);
        ANetManager.Instance.Init();
    }

    /// <summary>Compares the books now. Nothing may be under way that isn't booked yet.</summary>
    private protected void CompareBooks()
    {
        var former = audit!.Comparisons;
        Task? comparison = null;
        var patience = 0;
        Until(() =>
        {
            // Some rewards come late, and count once they are read.
            if (CommonUIInstance.instance.obtainWindow is { Object.IsShown: true } rewards) rewards.OnExit();
            if (comparison is null or { IsCompleted: true } && patience-- <= 0) (comparison, patience) = (audit.Compare(), 10);
            return audit.Comparisons > former;
        }, "a comparison of the books");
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

    /// <summary>From here on the game's progress is the test's own.</summary>
    private protected void LeaveTheBooks() => audit?.IsOver = true;

    /// <summary>Puts bundles of one text each in place of those that come with the game.</summary>
    protected void Install(params (string Name, string Text)[] bundles)
    {
        var installed = World.Single<BundleFolders>().Installed = Path.Combine(folder, "installed");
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
    }

    /// <summary>Steps until something holds that other threads may have a part in.</summary>
    protected void Until(Func<bool> condition, string what, float frame = 1 / 30f)
    {
        var end = DateTime.UtcNow.AddSeconds(60);
        while (!condition())
        {
            Assert.True(DateTime.UtcNow < end, $"never: {what}");
            Frame(frame);
            Thread.Sleep(1);
        }
    }
}
