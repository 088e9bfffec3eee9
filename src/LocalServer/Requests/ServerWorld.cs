using System.Collections.Concurrent;
using System.Net;
using Microsoft.AspNetCore.Http;
using Microsoft.Data.Sqlite;

namespace GameLib.LocalServer;

/// <summary>The state that all requests and connections of a server share.</summary>
internal sealed class ServerWorld : IDisposable
{
    /// <summary>How many notes are written at once, and per second. Otherwise a fault in each request would fill the disk with them.</summary>
    private const double MostNotes = 100, NotesPerSecond = 0.1;

    /// <summary>
    /// By how much the numbers of changes are raised at each start, in case an older file was put back. No player's record can have had
    /// that many changes since the last copy.
    /// </summary>
    private const int MostLost = 1_000_000;

    /// <summary>How often the operator is told that a rule has refused a request, at once and per second.</summary>
    private const double MostRefusals = 3, RefusalsPerSecond = 1.0 / Calendar.SecondsOfADay;

    private readonly Action<string>? log;
    private readonly Allowance notes;
    private readonly FileStream? claim;
    private readonly string dataFile;
    private readonly Lock copying = new();
    private readonly ConcurrentDictionary<Type, object> ones = [];
    private readonly ConcurrentDictionary<string, Allowance> refusals = [];
    private readonly Stack<IDisposable> running = [];
    private readonly Random dice;

    /// <summary>The database's count of changes when it was last copied.</summary>
    private int? copied;

    internal ServerWorld(ServerOptions options)
    {
        log = options.Log;
        dataFile = WithoutLink(options.DataFile);
        PublicSockets = options.PublicSockets;
        notes = new Allowance(TimeProvider.System, MostNotes, NotesPerSecond);
        Rules = new GameRules(options.Bundles);
        Rules.RefuseNewer();
        if (SafeCopy.IsNewer(dataFile)) throw new NewerSaveException(dataFile);
        (Clock, IsShared) = (options.Clock, options.IsShared);
        if (IsShared)
        {
            claim = Claim(dataFile);
            Errors = new ErrorBook(dataFile + ".errors", Clock);
        }
        try
        {
            Store = SafeCopy.Open(dataFile, Log, out var loss);
            Loss = loss;
        }
        catch
        {
            claim?.Dispose();
            throw;
        }
        // An older file may have been put back while games stayed open. The numbers that they have heard since must not be used again.
        Store.Run($"UPDATE player SET changes = max(changes + {MostLost}, {Clock.GetUtcNow().ToUnixTimeMilliseconds()}) WHERE resident = 0");
        Shares = IsShared ? new Shares() : null;
        Seed = options.Seed ?? 1;
        Luck = options.Seed is { } seed ? new Random(seed) : new Random();
        dice = new Random(Luck.Next());
        // Games store data under the player's number, so two servers must not give the same one.
        var firstNumber = (options.Seed is { } known ? new Random(known) : Random.Shared).Next(1, 100_000) * 100_000L;
        Store.Run($"INSERT INTO sqlite_sequence SELECT 'player', {firstNumber} WHERE NOT EXISTS (SELECT 1 FROM sqlite_sequence WHERE name = 'player')");
    }

    public Database Store { get; }

    public Loss? Loss { get; }

    public GameRules Rules { get; }

    public TimeProvider Clock { get; }

    /// <inheritdoc cref="ServerOptions.IsShared"/>
    public bool IsShared { get; }

    /// <summary>The seed from which the invented players are made.</summary>
    public int Seed { get; }

    /// <summary>The server's random numbers. Only used inside a transaction, and therefore by one thread at a time.</summary>
    public Random Luck { get; }

    /// <summary>New random numbers for use outside a transaction.</summary>
    public Random Dice()
    {
        lock (dice) return new Random(dice.Next());
    }

    public Presence Presence { get; } = new();

    /// <summary>Limits on what each player uses; null where the player is alone.</summary>
    public Shares? Shares { get; }

    /// <summary>The operator's file of errors; null for a game that runs its own server, as it has its own log.</summary>
    public ErrorBook? Errors { get; }

    /// <summary>The error with the server's files that last made a request fail; null once an action succeeds again.</summary>
    public Exception? Trouble { get; set; }

    /// <inheritdoc cref="ServerOptions.PublicSockets"/>
    public HostString? PublicSockets { get; }

    /// <summary>Adds an object that a subject has once in a server, such as its queue. All are disposed with the world, the last one first.</summary>
    public void Add<T>(T one) where T : class
    {
        ones[typeof(T)] = one;
        if (one is IDisposable runs) running.Push(runs);
    }

    /// <summary>
    /// The object of a type that <see cref="Add"/> was given. Subjects have properties for theirs, so that this class needs to know none of
    /// them.
    /// </summary>
    public T The<T>() where T : class => (T)ones[typeof(T)];

    public void Log(string text)
    {
        if (!notes.Take()) return;
        try
        {
            log?.Invoke(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The output is closed.
        }
        Enter(IPAddress.None, text);
    }

    /// <summary>Tells the operator which rule has refused a request, a few times for each rule, so that refusals don't crowd out real faults.</summary>
    /// <param name="path">A path that the server knows.</param>
    /// <param name="rule">The rule's source code, which holds nothing that players have sent.</param>
    public void NoteRefusal(string path, string rule)
    {
        var text = $"{path} was refused by the rule: {rule}";
        if (Errors != null && refusals.GetOrAdd(text, _ => new Allowance(Clock, MostRefusals, RefusalsPerSecond)).Take()) Enter(IPAddress.Any, text);
    }

    /// <param name="sender">The address whose allowance the text uses up.</param>
    private void Enter(IPAddress sender, string text)
    {
        try
        {
            Errors?.Add(sender, text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // The disk may be full, which can be the very fault to note.
        }
    }

    /// <summary>The file's real path, so that the marks and copies beside it are the same under each name.</summary>
    private static string WithoutLink(string file) => new FileInfo(file).LinkTarget == null ? file : File.ResolveLinkTarget(file, returnFinalTarget: true)!.FullName;

    /// <summary>
    /// Locks the file for this server. Two shared servers on one file would refund each other's fees, and know nothing of each other's
    /// matches.
    /// </summary>
    private static FileStream Claim(string dataFile)
    {
        var mark = dataFile + ".lock";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(mark))!);
        try
        {
            return new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException e) when (File.Exists(mark))
        {
            throw new IOException($"Another server uses {dataFile}.", e);
        }
    }

    /// <summary>Keeps a copy of the database, in case the file is damaged.</summary>
    internal void KeepCopy()
    {
        lock (copying)
        {
            var changes = Store.Changes;
            if (changes == copied) return;
            try
            {
                SafeCopy.Renew(Store, dataFile);
                copied = changes;
            }
            catch (Exception e) when (e is SqliteException or IOException or UnauthorizedAccessException)
            {
                Log($"No copy of {dataFile} was kept: {e.Message}");
            }
        }
    }

    public void Dispose()
    {
        while (running.TryPop(out var last)) last.Dispose();
        KeepCopy();
        Store.Dispose();
        claim?.Dispose();
    }
}
