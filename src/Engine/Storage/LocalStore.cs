using System.Diagnostics;
using System.Globalization;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameLib.Engine;

/// <summary>
/// Small values by key that outlast the program. Setting only changes memory; the loop calls <see cref="SaveChanges"/> once a frame, which
/// replaces the file whole when something changed. What another running game has changed meanwhile stays. A copy beside the file takes the
/// place of a lost or damaged one. The copy is renewed only when both are written through to the disk, since a power cut may damage any
/// other file. A store without a file lives in memory only.
/// </summary>
public sealed class LocalStore : IDisposable
{
    /// <summary>The version of what is stored: raised whenever older games would misread it. They leave the file of a newer version alone.</summary>
    public const int State = 1;

    /// <summary>The wait after a failed write, which would otherwise be repeated each frame.</summary>
    private static readonly TimeSpan pause = TimeSpan.FromSeconds(3);

    private const string Copy = ".copy", Unfinished = ".new", Damaged = ".damaged", StateKey = "state";

    private readonly string? path;
    private readonly bool isPrivate;
    private readonly Dictionary<string, string> values = [];

    /// <summary>The keys whose values have not been written to the file yet.</summary>
    private readonly HashSet<string> changed = [];

    /// <summary>Whether a power cut may still damage the file.</summary>
    private bool isUnsafe;

    private long lastFailure;

    /// <summary>A store in memory only, for tests.</summary>
    public LocalStore()
    {
    }

    /// <summary>A store kept in a file. A damaged file is put aside.</summary>
    /// <param name="path">The file.</param>
    /// <param name="isPrivate">Whether nobody but the user may read it. Such a file can't be set up again, so it is always written through to the disk.</param>
    public LocalStore(string path, bool isPrivate = false)
    {
        (this.path, this.isPrivate) = (path, isPrivate);
        try
        {
            values = Read(path);
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            PutAside(e.Message);
        }
        if (values.Count > 0) return;
        try
        {
            values = Read(path + Copy);
            changed.UnionWith(values.Keys);
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The copy of {path} is unreadable too: {e.Message}");
        }
    }

    /// <summary>Whether a file is one that a store keeps beside its own.</summary>
    public static bool IsBeside(string path) => Path.GetExtension(path) is Copy or Unfinished or Damaged;

    /// <summary>Whether a newer game has written the file, or the copy that would take its place. Changes nothing.</summary>
    public static bool IsNewer(string path)
    {
        foreach (var file in (string[])[path, path + Copy])
        {
            try
            {
                if (Read(file) is { Count: > 0 } values) return StateOf(values) > State;
            }
            catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
            {
                // The copy takes the place of a damaged file.
            }
        }
        return false;
    }

    public bool Has(string key) => values.ContainsKey(key);

    /// <summary>The stored number, or <paramref name="missing"/> when there is none.</summary>
    public int GetInt(string key, int missing = 0) =>
        int.TryParse(values.GetValueOrDefault(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : missing;

    /// <inheritdoc cref="GetInt"/>
    public float GetFloat(string key, float missing = 0) =>
        float.TryParse(values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out var value) && float.IsFinite(value) ? value : missing;

    public string GetText(string key, string missing = "") => values.GetValueOrDefault(key, missing);

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out var old) && old == value) return;
        values[key] = value;
        changed.Add(key);
    }

    public void Delete(string key)
    {
        if (values.Remove(key)) changed.Add(key);
    }

    public void DeleteAll()
    {
        changed.UnionWith(values.Keys);
        values.Clear();
    }

    /// <summary>Takes over what another running game has changed since the file was read.</summary>
    public void LookAgain()
    {
        if (path == null) return;
        try
        {
            var merged = Merge();
            if (merged == values) return;
            values.Clear();
            foreach (var (key, value) in merged) values[key] = value;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Warning($"{path} can't be read again: {e.Message}");
        }
    }

    /// <summary>Writes the changes to the file, so that a killed program loses at most its last frame.</summary>
    public void SaveChanges()
    {
        if (lastFailure == 0 || Stopwatch.GetElapsedTime(lastFailure) > pause) Write(throughToDisk: isPrivate, canWait: false);
    }

    /// <summary>Writes the changes and waits until they are on the disk, for data that must survive a power cut. Returns why that isn't possible; null when all is safe.</summary>
    public Exception? Save()
    {
        // Somebody may have removed the file since it was written.
        if (path != null && !File.Exists(path)) changed.UnionWith(values.Keys);
        return Write(throughToDisk: true, canWait: true);
    }

    public void Dispose() => Save();

    // Only needed on Unix: Windows keeps a user's folders from other users.
    private FileStreamOptions Options => isPrivate && !OperatingSystem.IsWindows()
        ? new() { Mode = FileMode.Create, Access = FileAccess.Write, UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite }
        : new() { Mode = FileMode.Create, Access = FileAccess.Write };

    private Exception? Write(bool throughToDisk, bool canWait)
    {
        if (path == null || (changed.Count == 0 && !(throughToDisk && isUnsafe))) return null;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            var merged = Merge();
            merged[StateKey] = State.ToString(CultureInfo.InvariantCulture);
            isUnsafe = true;
            Replace(path, merged, throughToDisk, canWait);
            if (throughToDisk) Replace(path + Copy, merged, throughToDisk, canWait);
            isUnsafe = !throughToDisk;
            changed.Clear();
            lastFailure = 0;
            return null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            if (lastFailure == 0) Log.Error($"Settings could not be saved yet: {e.Message}");
            lastFailure = Stopwatch.GetTimestamp();
            return e;
        }
    }

    private void Replace(string file, Dictionary<string, string> by, bool throughToDisk, bool canWait)
    {
        var next = file + Unfinished;
        using (var stream = new FileStream(next, Options))
        {
            JsonSerializer.Serialize(stream, by, LocalStoreJson.Default.DictionaryStringString);
            stream.Flush(throughToDisk);
        }
        NewFile.Replace(file, next, canWait);
    }

    private static int StateOf(Dictionary<string, string> values) => int.TryParse(values.GetValueOrDefault(StateKey), CultureInfo.InvariantCulture, out var state) ? state : 0;

    private static Dictionary<string, string> Read(string path)
    {
        if (!File.Exists(path)) return [];
        var read = JsonSerializer.Deserialize(File.ReadAllBytes(path), LocalStoreJson.Default.DictionaryStringString) ?? [];
        return read.ContainsValue(null!) ? throw new JsonException("A value is missing.") : read;
    }

    /// <summary>The file's present values with our own changes.</summary>
    private Dictionary<string, string> Merge()
    {
        Dictionary<string, string> merged;
        try
        {
            merged = Read(path!);
        }
        catch (JsonException)
        {
            return values;
        }
        // Somebody has removed the file since.
        if (merged.Count == 0) return values;
        if (StateOf(merged) > State) throw new IOException("A newer game has taken over the file.");
        foreach (var key in changed)
        {
            if (values.TryGetValue(key, out var value)) merged[key] = value;
            else merged.Remove(key);
        }
        return merged;
    }

    private void PutAside(string reason)
    {
        var aside = path + Damaged;
        Log.Error($"The settings in {path} are unreadable; the old file is kept as {Path.GetFileName(aside)}. {reason}");
        try
        {
            File.Move(path!, aside, overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"The old file could not be kept: {e.Message}");
        }
    }
}

[JsonSerializable(typeof(Dictionary<string, string>))]
internal sealed partial class LocalStoreJson : JsonSerializerContext;
