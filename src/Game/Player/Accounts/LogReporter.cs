using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;
using GameLib.Foundation;
using GameLib.Net;

namespace GameLib.Player;

/// <summary>Reports errors to the developers: the first ones of a run, in the background.</summary>
public sealed class LogReporter : PersistentComponent<LogReporter>
{
    private const int MostReports = 50;

    private int reportCount;

    public static string PATH => $"{ANetManager.Instance.gateway}/log/put";

    /// <summary>Uploads a line. Its own failures must not be reported, or reports would cause reports.</summary>
    public Func<string, string, Task> upload { get; set; } = Upload;

    public static void SendError(string condition, string stackTrace) => Log.Error(stackTrace.Length == 0 ? condition : $"{condition}\n{stackTrace}");

    /// <summary>
    /// Replaces the path of the home folder by "~", since it mostly contains the player's name. Some systems write the path with other
    /// capitals or slashes.
    /// </summary>
    internal static string HideHome(string text, string home)
    {
        var folder = home.TrimEnd('/', '\\');
        // A disk's root contains no name, and would be found in every path.
        return folder is "" or [.., ':']
            ? text
            : text.Replace(folder, "~", StringComparison.OrdinalIgnoreCase).Replace(folder.Replace('\\', '/'), "~", StringComparison.OrdinalIgnoreCase);
    }

    protected override void OnFirstWake()
    {
        base.OnFirstWake();
        Log.Written += OnLogTrack;
    }

    protected override void OnLastDestroy() => Log.Written -= OnLogTrack;

    private static string EntryOf(string text, string trace)
    {
        var build = CommonModulesInstance.instance.gameInfo.buildNumber;
        var account = UserAuth.Instance.userUID;
        // The account's id is enough to sign in with, so only its hash may leave this device.
        var owner = account.Length == 0 ? "" : Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(account)));
        var version = typeof(LogReporter).Assembly.GetName().Version;
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile, Environment.SpecialFolderOption.DoNotVerify);
        return $"{version}({build})|{PlayerInfo.Instance.avatar.GetNickname()}|{owner}|{DeviceInfo.Model}|{RuntimeInformation.OSDescription}|{HideHome($"{text}|{trace}", home)}";
    }

    private static async Task Upload(string address, string line)
    {
        try
        {
            using var client = new HttpClient(new SocketsHttpHandler { Proxy = OutsideProxy.Shared });
            using var body = new StringContent(line, Encoding.UTF8, "application/x-www-form-urlencoded");
            using var _ = await client.PutAsync(address, body);
        }
        catch (Exception e) when (e is HttpRequestException or OperationCanceledException or InvalidOperationException or UriFormatException)
        {
        }
    }

    /// <summary>Runs on whichever thread has written the line.</summary>
    private void OnLogTrack(LogEntry entry)
    {
        if (entry.Level != LogLevel.Error || Interlocked.Increment(ref reportCount) > MostReports) return;
        var text = entry.Exception == null ? entry.Text : $"{entry.Text}: {entry.Exception.Message}";
        var trace = entry.Exception?.StackTrace ?? Environment.StackTrace;
        World.Post(() =>
        {
            var (address, line) = (PATH, EntryOf(text, trace));
            _ = Task.Run(() => upload(address, line));
        });
    }
}
