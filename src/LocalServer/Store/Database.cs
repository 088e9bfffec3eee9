using System.Collections.Concurrent;
using System.Data;
using System.Globalization;
using System.Runtime.InteropServices;
using Microsoft.Data.Sqlite;
using SQLitePCL;

namespace GameLib.LocalServer;

/// <summary>
/// A single file with everything that must last. Actions run one after another, each in its own transaction, which is kept whole or leaves
/// no trace, even if the program is killed in the middle.
/// </summary>
internal sealed class Database : IDisposable
{
    private static readonly string[] valueNames = [.. Enumerable.Range(0, 64).Select(i => string.Create(CultureInfo.InvariantCulture, $"$v{i}"))];

    /// <summary>Asks whether the file was moved or deleted, see <see cref="Control"/>.</summary>
    private const int HasMoved = 20;

    private readonly Lock turn = new();
    private readonly ConcurrentBag<Database> readers = [];
    private readonly SqliteConnection connection;
    private readonly ChangeCount? count;
    private readonly string begin = "BEGIN IMMEDIATE";
    private readonly Dictionary<string, SqliteCommand> commands = [];

    /// <summary>Opens the file or makes a new one; throws when it is damaged.</summary>
    public Database(string file)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        if (!File.Exists(file)) CreatePrivate(file);
        connection = Connect(file);
        count = new ChangeCount(file);
        try
        {
            connection.Open();
            Check();
            Run("PRAGMA journal_mode = WAL");
            Run("PRAGMA synchronous = NORMAL");
            Run("PRAGMA cache_size = -16000");
            Schema.Update(this);
        }
        catch
        {
            Dispose();
            throw;
        }
    }

    /// <summary>Opens a second connection, which only reads.</summary>
    private Database(SqliteConnection reader)
    {
        (connection, begin) = (reader, "BEGIN");
        connection.Open();
    }

    /// <summary>Reads without waiting for running actions, whose changes aren't seen yet.</summary>
    public T Look<T>(Func<Database, T> read)
    {
        if (!readers.TryTake(out var reader))
        {
            if (IsFileGone) return Transact(() => read(this));
            reader = new Database(Connect(connection.DataSource, SqliteOpenMode.ReadOnly));
        }
        try
        {
            return reader.Transact(() => read(reader));
        }
        finally
        {
            readers.Add(reader);
        }
    }

    /// <summary>Runs work in a transaction, which an exception rolls back.</summary>
    public T Transact<T>(Func<T> work)
    {
        lock (turn)
        {
            Run(begin);
            try
            {
                // A newer game can have taken over the file since it was opened.
                if (State > Schema.State) throw new NewerSaveException(connection.DataSource);
                var before = Changes;
                var result = work();
                var change = Changes == before ? 0 : CountChange();
                Run("COMMIT");
                if (change > 0) count?.Note(change);
                return result;
            }
            catch
            {
                // Some errors, such as a full disk, have rolled back already.
                if (raw.sqlite3_get_autocommit(connection.Handle) == 0) Run("ROLLBACK");
                throw;
            }
        }
    }

    /// <summary>Lets SQL call a function by its name.</summary>
    public void Define<TFirst, TSecond, TResult>(string name, Func<TFirst, TSecond, TResult> function) => connection.CreateFunction(name, function);

    /// <summary>Returns how many rows changed.</summary>
    public int Run(Sql sql) => Prepare(sql).ExecuteNonQuery();

    /// <summary>Runs fixed SQL, which may have several statements.</summary>
    public void Run(string script)
    {
        if (!commands.TryGetValue(script, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = script;
            commands[script] = command;
        }
        command.ExecuteNonQuery();
    }

    /// <summary>All rows, each read by <paramref name="read"/>, which must not run a query itself.</summary>
    public List<T> Rows<T>(Sql sql, Func<SqliteDataReader, T> read)
    {
        using var reader = Prepare(sql).ExecuteReader();
        var rows = new List<T>();
        while (reader.Read()) rows.Add(read(reader));
        return rows;
    }

    /// <summary>The first row, or <paramref name="missing"/>.</summary>
    public T Row<T>(Sql sql, Func<SqliteDataReader, T> read, T missing)
    {
        using var reader = Prepare(sql).ExecuteReader();
        return reader.Read() ? read(reader) : missing;
    }

    public long Number(Sql sql) => Prepare(sql).ExecuteScalar() is long number ? number : 0;

    public string? Text(Sql sql) => Prepare(sql).ExecuteScalar() as string;

    /// <summary>The schema number of the game that has written the file; 0 in the oldest ones.</summary>
    public int State => (int)Number($"PRAGMA user_version");

    /// <summary>How many rows were ever changed. Two equal numbers mean that nothing was written in between.</summary>
    internal int Changes => raw.sqlite3_total_changes(connection.Handle);

    /// <summary>Every statement that has run so far.</summary>
    internal IEnumerable<string> Statements => commands.Keys;

    /// <summary>How a statement finds its rows, step by step.</summary>
    internal List<string> Explain(string statement)
    {
        using var question = connection.CreateCommand();
        question.CommandText = "EXPLAIN QUERY PLAN " + statement;
        foreach (var name in valueNames)
        {
            if (statement.Contains(name))
                question.Parameters.AddWithValue(name, 0);
        }
        using var reader = question.ExecuteReader();
        List<string> steps = [];
        while (reader.Read()) steps.Add(reader.GetString(3));
        return steps;
    }

    public bool Has(Sql sql) => Prepare(sql).ExecuteScalar() != null;

    public void Dispose()
    {
        foreach (var reader in readers) reader.Dispose();
        lock (turn)
        {
            var isGone = connection.State == ConnectionState.Open && IsFileGone;
            foreach (var command in commands.Values) command.Dispose();
            connection.Dispose();
            // The log of a deleted file stays, and would damage an older copy that is put in its place.
            foreach (var part in (string[])["-wal", "-shm"])
            {
                if (isGone && File.Exists(connection.DataSource + part))
                    File.Delete(connection.DataSource + part);
            }
            count?.Dispose();
        }
    }

    /// <summary>Copies the database while it is in use.</summary>
    public void CopyTo(string file)
    {
        File.Delete(file);
        CreatePrivate(file);
        using var copy = Connect(file);
        copy.Open();
        if (IsFileGone)
        {
            lock (turn) connection.BackupDatabase(copy);
            return;
        }
        using var source = Connect(connection.DataSource, SqliteOpenMode.ReadWrite);
        source.Open();
        source.BackupDatabase(copy);
        // Moves the log into the file itself, so that losing the log loses nothing older than this copy.
        using var checkpoint = source.CreateCommand();
        checkpoint.CommandText = "PRAGMA wal_checkpoint(PASSIVE)";
        checkpoint.ExecuteNonQuery();
    }

    /// <summary>
    /// Whether the file or its log was deleted or replaced. This connection still has all data until the server ends, but new ones would
    /// find nothing. After closing it is true, even if the next server has opened the file.
    /// </summary>
    private bool IsFileGone =>
        !File.Exists(connection.DataSource + "-wal") || !File.Exists(connection.DataSource)
        || connection.Handle is not { } open || Control(open, null, HasMoved, out var isMoved) == 0 && isMoved != 0;

    internal static string ValueName(int index) => valueNames[index];

    private static SqliteConnection Connect(string file, SqliteOpenMode mode = SqliteOpenMode.ReadWriteCreate) =>
        new(new SqliteConnectionStringBuilder { DataSource = file, Mode = mode, Pooling = false }.ToString());

    /// <summary>Makes the file readable for this user only, as it holds the keys to the players' accounts.</summary>
    private static void CreatePrivate(string file)
    {
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        new FileStream(file, options).Dispose();
    }

    /// <summary>Reads the whole file, as SQLite notices damage in the middle only when it gets there.</summary>
    private void Check()
    {
        var fault = Text($"PRAGMA integrity_check(1)");
        if (fault != "ok") throw new SqliteException(fault, raw.SQLITE_CORRUPT);
    }

    /// <summary>Asks SQLite about the open file itself. Not every system can answer.</summary>
    [DllImport("e_sqlite3", EntryPoint = "sqlite3_file_control")]
    private static extern int Control(sqlite3 connection, string? name, int question, out int answer);

    /// <summary>Counts a change of the file. Returning the number with each change would take far longer than to ask for it.</summary>
    private long CountChange()
    {
        Run("INSERT INTO changes VALUES (1, 1) ON CONFLICT (id) DO UPDATE SET count = count + 1");
        return Number($"SELECT count FROM changes WHERE id = 1");
    }

    private SqliteCommand Prepare(Sql sql)
    {
        if (!commands.TryGetValue(sql.Text, out var command))
        {
            command = connection.CreateCommand();
            command.CommandText = sql.Text;
            for (var i = 0; i < sql.Values.Count; i++) command.Parameters.Add(new SqliteParameter { ParameterName = ValueName(i) });
            commands[sql.Text] = command;
        }
        for (var i = 0; i < sql.Values.Count; i++) command.Parameters[i].Value = sql.Values[i];
        return command;
    }
}
