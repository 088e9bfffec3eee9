using System.Collections.Concurrent;
using System.Globalization;
using System.Net;
using System.Text;

namespace GameLib.LocalServer;

/// <summary>What players' games report of their own errors, and what went wrong here, in a file for the operator. A full one becomes the older of two.</summary>
internal sealed class ErrorBook(string file, TimeProvider clock)
{
    public const int LongestReport = 16 * 1024, FullFile = 1024 * 1024;

    /// <summary>A game reports fifty errors at most. An address may send some more at once, and then one in a minute.</summary>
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

    /// <summary>Further lines are indented, so that none passes for a report of its own. A terminal takes other signs for commands.</summary>
    private static string Readable(string report) => string.Concat(report.Trim().ReplaceLineEndings("\n")
        .Select(static sign => sign == '\n' ? "\n    " : char.IsControl(sign) ? " " : sign.ToString()));
}
