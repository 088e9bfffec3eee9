namespace GameLib.Tests;

/// <summary>What surrounds players, drawn from a seed: where and when they live, and what happens to them. Only here time passes.</summary>
internal sealed class Surroundings : IDisposable
{
    public const float Frame = 1 / 30f;

    /// <summary>How many seconds lie between two events of a kind, on average.</summary>
    private const int BetweenEventsSeconds = 200;

    private const int MostCircumstances = 4;

    /// <summary>One in this many worlds has friends in it, who play on one server.</summary>
    private const int FriendsEach = 4;

    private static readonly Func<Random, Circumstance>[] known =
    [
        luck => new FarAway(luck), luck => new SummerTime(luck), luck => new LastMidnight(luck), _ => new SystemLanguage(), luck => new LidClosed(luck),
        _ => new SlowDisk(), luck => new FullDisk(luck), luck => new RareLetters(luck), luck => new Standstill(luck), _ => new NewStart(),
        _ => new BadLine(), _ => new CutLines(), luck => new CutOff(luck), luck => new PowerCut(luck), luck => new SecondThoughts(luck),
    ];

    /// <summary>
    /// What can happen to players with the server on their own machine. Events that affect most of the game at once are listed twice, so
    /// that they come more often.
    /// </summary>
    private static readonly Func<Random, Circumstance>[] atHome =
    [
        luck => new Journey(luck), luck => new LidClosed(luck), luck => new DeletedSave(luck), luck => new ClockAhead(luck), luck => new LongAbsence(luck), _ => new OlderSave(),
        luck => new Journey(luck), luck => new DeletedSave(luck),
    ];

    /// <summary>Where friends like to meet. The places take turns.</summary>
    private static readonly string[] places = ["Duel", "Royal", "Friend", "Duel", "StarSquare", "Royal", "Chat"];

    /// <summary>After how many seconds friends meet elsewhere.</summary>
    private const int UntilNextPlace = 100;

    private readonly Random luck;
    private readonly Circumstance[] circumstances;
    private readonly List<(double At, Action Act)> plans = [];
    private readonly List<string> expected = [];
    private readonly List<string> faults = [];
    private readonly HashSet<(string Meeting, long Number)> met = [];
    private readonly string tale;

    public Surroundings(int seed)
    {
        Seed = seed;
        luck = Chance.Of(seed);
        IsShared = seed % FriendsEach == 0;
        var turn = IsShared ? seed / FriendsEach : seed;
        var players = IsShared ? 2 + turn % 3 : 1;
        Words = () => $"나그네{luck.Next(100_000)}";
        Clock = new HandClock(new DateTimeOffset(2026, 7, 1, 0, 0, 0, TimeSpan.Zero).AddMinutes(luck.Next(3 * 365 * 24 * 60)));
        for (var i = 0; i < players; i++) Machines.Add(new PlayersMachine(this, seed * 10 + i));
        // Each circumstance has its turn, so that some dozens of worlds meet them all. In a world with all of them, players would never get far.
        Func<Random, Circumstance>[] all = IsShared ? [.. known] : [.. known, .. atHome];
        turn %= all.Length;
        (all[0], all[turn]) = (all[turn], all[0]);
        luck.Shuffle(all.AsSpan(1));
        circumstances = [.. all.Take(luck.Next(1, MostCircumstances + 1)).Select(make => make(luck)).DistinctBy(static one => one.GetType())];
        foreach (var circumstance in circumstances) circumstance.Prepare(this);
        tale = $"{players} on {Clock.GetLocalNow():yyyy-MM-dd HH:mm zzz}; {string.Join("; ", circumstances.Select(static one => one.ToString()))}";
        if (!IsShared) return;
        Shared = new ServerFixture { IsShared = true, Clock = Clock, Port = FreePorts.Find(), IsRehearsed = false };
        Shared.InitializeAsync().AsTask().GetAwaiter().GetResult();
        Shared.Server.Settle();
    }

    public int Seed { get; }

    /// <summary>Whether all play on one server. Otherwise each game has its own.</summary>
    public bool IsShared { get; }

    public ServerFixture? Shared { get; }

    /// <summary>The clock of the machine on which the server runs.</summary>
    public HandClock Clock { get; }

    public List<PlayersMachine> Machines { get; } = [];

    /// <summary>The numbers of all who play on one server.</summary>
    public List<long> Friends { get; } = [];

    /// <summary>What friends did together, and how often.</summary>
    public SortedDictionary<string, int> Meetings { get; } = [];

    /// <summary>The requests that games have made, by their paths.</summary>
    public HashSet<string> Asked { get; } = [];

    /// <summary>What players write.</summary>
    public Func<string> Words { get; set; }

    /// <summary>The seconds that were played.</summary>
    public double Played { get; private set; }

    /// <summary>What all friends would like to do together; null for a player who is alone.</summary>
    public string? Wish => IsShared ? places[(Seed + (int)Played / UntilNextPlace) % places.Length] : null;

    public IReadOnlyList<string> Faults => faults;

    public void Count(string meeting) => Meetings[meeting] = Meetings.GetValueOrDefault(meeting) + 1;

    /// <summary>Counts a meeting once, even if everybody who was there reports it.</summary>
    public void Count(string meeting, long number)
    {
        if (met.Add((meeting, number))) Count(meeting);
    }

    public void Note(string fault)
    {
        lock (faults) faults.Add(fault);
    }

    /// <summary>Notes what the server has reported, unless it was expected. May be called by any thread.</summary>
    public void NoteOfServer(string note)
    {
        if (!expected.Exists(note.Contains)) Note($"The server noted: {note}");
    }

    /// <summary>Allows the server to report something that contains this word.</summary>
    public void Expects(string word) => expected.Add(word);

    /// <summary>Sets the clock to the moment at which everything begins.</summary>
    public void Begin(DateTimeOffset at) => Clock.Set(at - Clock.GetUtcNow());

    public void Begin(PlayersMachine machine)
    {
        foreach (var circumstance in circumstances) circumstance.Begin(this, machine);
    }

    public void After(double seconds, Action act) => plans.Add((Played + seconds, act));

    public void Pass(float seconds)
    {
        for (; seconds > 0; seconds -= Frame)
        {
            Played += Frame;
            Clock.Turn(TimeSpan.FromSeconds(Frame));
            foreach (var machine in Machines) machine.Frame(Frame);
        }
    }

    /// <summary>Does what is due, and lets things happen to the players by chance. Called while nobody is doing anything.</summary>
    /// <param name="passed">The seconds since the last call.</param>
    public void Happen(double passed)
    {
        TakeNotes();
        foreach (var plan in plans.FindAll(plan => plan.At <= Played))
        {
            plans.Remove(plan);
            plan.Act();
        }
        foreach (var circumstance in circumstances)
        {
            if (luck.NextDouble() < passed / BetweenEventsSeconds)
                if (Machines[luck.Next(Machines.Count)] is { IsOff: false } machine) circumstance.Happen(this, machine);
        }
    }

    public void RestartServer()
    {
        Shared!.Restart().GetAwaiter().GetResult();
        Shared.Server.Settle();
    }

    public override string ToString() => tale;

    public void Dispose()
    {
        foreach (var machine in Machines) machine.Dispose();
        foreach (var circumstance in circumstances) circumstance.End();
        TakeNotes();
        Shared?.DisposeAsync().AsTask().GetAwaiter().GetResult();
    }

    private void TakeNotes()
    {
        if (Shared == null) return;
        lock (Shared.Notes)
        {
            Shared.Notes.ForEach(NoteOfServer);
            Shared.Notes.Clear();
        }
    }
}
