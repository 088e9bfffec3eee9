using GameLib.LocalServer;

namespace GameLib.Tests;

/// <summary>A player's machine with its clock, its files and the game, which can be quit and started again.</summary>
internal sealed class PlayersMachine : IDisposable
{
    /// <summary>After how many frames messages are exchanged on all connections, if nobody has sent anything before.</summary>
    private const int ExchangePause = 3;

    /// <summary>How many seconds the clocks may differ, since answers can come late.</summary>
    private const int LongestDelaySeconds = 10;

    private readonly Surroundings life;
    private readonly Random luck;
    private SteadyLines lines = null!;
    private FrameClock clock = null!;
    private int frames, compared;

    /// <summary>What the system's clocks show that stand still while the machine sleeps, in nanoseconds.</summary>
    private long awake;

    /// <summary>What the system's clocks show that go on while the machine sleeps, in nanoseconds.</summary>
    private long sinceStart;

    /// <summary>
    /// How many seconds the game's clock was behind when the machine fell asleep. The game may not have heard yet that the server's clock
    /// was set.
    /// </summary>
    private long behindBefore;

    public PlayersMachine(Surroundings life, int seed)
    {
        (this.life, luck) = (life, Chance.Of(seed));
        Clock = life.Clock;
        Player = new Wanderer(this, seed, life);
    }

    /// <summary>The running game.</summary>
    public World World { get; private set; } = null!;

    public TimeProvider Clock { get; set; }

    public string Folder { get; } = Directory.CreateTempSubdirectory("encore-wander").FullName;

    public RoughWay Way { get; private set; } = null!;

    public BalanceAudit Audit { get; private set; } = null!;

    public Wanderer Player { get; }

    /// <summary>How often the game and the server were compared, in all games on this machine.</summary>
    public int Comparisons => compared + Audit.Comparisons;

    public bool IsOff => World is null or { IsDisposed: true };

    /// <summary>Whether the player is signed in.</summary>
    public bool IsIn
    {
        get
        {
            if (IsOff) return false;
            using var visit = World.Enter();
            return ANetManager.Instance.isOnline;
        }
    }

    private long Behind
    {
        get
        {
            if (IsOff) return 0;
            using var visit = World.Enter();
            return life.Clock.Seconds - ANetManager.Instance.unixTimeStamp;
        }
    }

    /// <summary>Whether nothing gets through to the server or back. Messages are kept and arrive later.</summary>
    public bool IsCutOff
    {
        set
        {
            if (IsOff) return;
            Way.IsBlocked = lines.IsBlocked = value;
            // Lets the server notice which connections have ended meanwhile, before it answers anything.
            if (!value) Exchange();
        }
    }

    /// <summary>Whether there is room for the game's own files. A new start makes some.</summary>
    public bool HasRoom
    {
        set
        {
            foreach (var inTheWay in SavedFiles.Stores(Folder).Select(static file => file + ".new"))
            {
                if (!value) Directory.CreateDirectory(inTheWay);
                else if (Directory.Exists(inTheWay)) Directory.Delete(inTheWay);
            }
        }
    }

    /// <summary>Whether the game has closed its window.</summary>
    public bool HasQuit { get; private set; }

    public GameServer Server => life.Shared?.Server ?? World.Single<HomeServer>().Server!;

    /// <summary>Starts the game as its program does, up to the first scene.</summary>
    public void Start()
    {
        HasQuit = false;
        World = World.Beside(luck.Next());
        using var visit = World.Enter();
        clock = new FrameClock(World, new MachineClock(number => number is MachineClock.LinuxSinceStart or MachineClock.MacSinceStart ? sinceStart : awake));
        World.IsPatient = true;
        World.Faulted = (where, exception) => life.Note($"{where}: {exception}");
        World.Clock.Machine = Clock;
        World.Single<Display>().Closing += () => HasQuit = true;
        lines = new SteadyLines(World);
        SavedFiles.MakeUsable(Folder);
        GameStart.UseDataFolder(World, Folder, life.Shared?.Server.Address);
        GameScenes.Define(World.Scenes);
        var address = life.Shared?.Server.Address ?? StartServer();
        Way = new RoughWay(World, luck, life.Asked);
        Audit = new BalanceAudit(World, () => Server, Way) { Differed = life.Note };
        (ANetManager.Instance.gateway, ANetManager.Instance.transport) = (address, Audit);
        ANetManager.Instance.Init();
        World.Single<Gateway>().Await(Task.FromResult(address));
        AssetBundleHelper.FirstAssetBundleInfoSave();
        life.Begin(this);
    }

    public void OpenLauncher()
    {
        using var visit = World.Enter();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.LAUNCHER);
    }

    /// <summary>Ends the game, and the server that runs in it.</summary>
    public void Quit()
    {
        if (IsOff) return;
        using var visit = World.Enter();
        compared += Audit.Comparisons;
        IsCutOff = false;
        World.Dispose();
    }

    public void Restart()
    {
        Quit();
        Start();
        OpenLauncher();
    }

    public void Frame(float seconds)
    {
        var time = (long)(seconds * 1e9);
        (awake, sinceStart) = (awake + time, sinceStart + time);
        if (IsOff) return;
        using var visit = World.Enter();
        Way.Deliver();
        World.Step(clock.Next());
        World.EndFrame();
        // Messages that the server has sent by itself must have arrived when the game and the server are compared.
        if (++frames % ExchangePause == 0 || Way.HasNews || lines.HasNews) Exchange();
        // Whoever is cut off can't be told anything.
        if (!Way.IsBlocked) Audit.Pass(seconds);
    }

    /// <summary>Everything on this machine stands still. A server on another one doesn't, and friends have waited.</summary>
    public void Sleep(TimeSpan time)
    {
        behindBefore = Behind;
        foreach (var machine in life.Machines) machine.sinceStart += (long)time.TotalNanoseconds;
        if (life.IsShared) life.Clock.Turn(time);
        else life.Clock.Sleep(time);
    }

    /// <summary>
    /// Compares what the game and the server know, and their clocks, on which all waiting times depend. That comes before the game's next
    /// request, whose answer would put them right.
    /// </summary>
    public void CompareBooks()
    {
        if (!IsIn) return;
        using var visit = World.Enter();
        var behind = Behind;
        if (Math.Abs(behind) > LongestDelaySeconds)
        {
            if (Math.Abs(behind - behindBefore) > LongestDelaySeconds) life.Note($"The game's clock is {behind} seconds behind the server's.");
            // If the clocks differ, so does everything that depends on the time of day.
            return;
        }
        Audit.Compare("after a sleep");
    }

    /// <summary>Sends a request in the player's name without the game; null if the server refuses it.</summary>
    public TAck? Ask<TAck>(FReq<TAck> request) where TAck : FAck => Send(request.cmd, WireJson.Write<object>(request)) is { Code: 0 } reply ? WireJson.Read<TAck>(reply.Body) : null;

    /// <returns>Null if the server couldn't answer.</returns>
    public ApiReply? Send(string path, byte[] body)
    {
        using var visit = World.Enter();
        var reply = new SteadyWay().Send(new ApiCall($"{ANetManager.Instance.gateway}/{path}", 0, ANetManager.Instance.playerSession.token, body, default));
        Audit.Excuse();
        return reply.IsFaulted ? null : reply.Result;
    }

    /// <summary>Ends all lines as a broken cable does.</summary>
    public void CutLines() => lines.Cut();

    public void Dispose()
    {
        Quit();
        Directory.Delete(Folder, recursive: true);
    }

    private void Exchange()
    {
        Way.HasNews = false;
        lines.Settle();
    }

    private string StartServer()
    {
        var home = World.Single<HomeServer>();
        home.Adjust = options => options with { Clock = life.Clock, Seed = life.Seed, IsRehearsed = false, Log = life.NoteOfServer };
        home.Start(Folder, World.Single<BundleFolders>().Installed);
        while (!home.IsDecided) Thread.Sleep(1);
        home.Server?.Settle();
        return home.Address;
    }
}
