using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Text;

namespace GameLib.LocalServer;

/// <summary>
/// A file for the operator with errors that players' games report, and the server's own. When it is full, it replaces the older of the two
/// files, and a new one begins.
/// </summary>
internal sealed class ErrorBook(string file, TimeProvider clock)
{
    public const int LongestReport = 16 * 1024, FullFile = 1024 * 1024;

    /// <summary>How many reports an address may send at once, and per second. A single game sends fifty at most.</summary>
    private const double Burst = 100, PerSecond = 1 / 60.0;

    private const int MostKnown = 10_000;

    private readonly ConcurrentDictionary<IPAddress, Allowance> senders = [];
    private readonly Lock turn = new();

    public string Older => file + ".old";

    public void Add(IPAddress sender, string report)
    {
        if (senders.Count > MostKnown) senders.Clear();
        if (!senders.GetOrAdd(sender, _ => new Allowance(clock, Burst, PerSecond)).Take()) return;
        var line = string.Create(CultureInfo.InvariantCulture, $"{clock.GetLocalNow():yyyy-MM-dd HH:mm:ss} {Readable(report)}\n");
        lock (turn)
        {
            if (new FileInfo(file) is { Exists: true, Length: > FullFile }) File.Move(file, Older, overwrite: true);
            var options = new FileStreamOptions { Mode = FileMode.Append, Access = FileAccess.Write, Share = FileShare.ReadWrite | FileShare.Delete };
            if (!OperatingSystem.IsWindows()) options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
            using var stream = new FileStream(file, options);
            stream.Write(Encoding.UTF8.GetBytes(line));
        }
    }

    /// <summary>
    /// The text with its further lines indented, so that none passes for a report of its own, and without signs that a terminal would take
    /// for commands.
    /// </summary>
    private static string Readable(string report) => string.Concat(report.Trim().ReplaceLineEndings("\n")
        .Select(static sign => sign == '\n' ? "\n    " : char.IsControl(sign) ? " " : sign.ToString()));
}
