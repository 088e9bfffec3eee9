/*
 * Sorts exceptions from downloads and file work into short texts for the player. Of tests from the
 * specific to the general, and its order decides the result.
 */
using System.Net.Sockets;
using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>Why something couldn't be fetched or kept, in words for the player.</summary>
public static class FaultReason
{
    /// <summary>
    /// HResult is a signed int, so the Windows code needs the unchecked cast.
    /// </summary>
    private const int DiskFull = 28, DiskFullOfWindows = unchecked((int)0x80070070);

    public static bool IsDiskFull(Exception fault) => fault is IOException { HResult: DiskFull or DiskFullOfWindows };

    /// <summary>
    /// Network and full-disk cases must precede the general IOException, or they would be reported
    /// as a locked folder. A 404 gives "HTTP 404"; a request without a status counts as a
    /// connection fault, and unreadable JSON falls to the last case.
    /// </summary>
    public static string Of(Exception fault) => fault switch
    {
        HttpRequestException { StatusCode: { } status } => $"HTTP {(int)status}",
        TimeoutException => Text(ApiFault.Timeout),
        HttpRequestException or HttpIOException or IOException { InnerException: SocketException } => Text(ApiFault.Connection),
        _ when IsDiskFull(fault) => Text("INTERNAL_DISK_FULL"),
        IOException or UnauthorizedAccessException => Text("INTERNAL_FOLDER_LOCKED"),
        _ => Text(ApiFault.Answer),
    };

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);
}
