/*
 * Turns an exception into a short text for the player by testing it from the narrowest case to the
 * widest. An HTTP status is shown as a number; the other texts are looked up by key.
 */
using System.Net.Sockets;

namespace GameLib.Foundation;

/// <summary>Why something couldn't be fetched or kept, in words for the player.</summary>
public static class FaultReason
{
    private const int diskFull = 28, diskFullOfWindows = unchecked((int)0x80070070);

    public static bool IsDiskFull(Exception fault) => fault is IOException { HResult: diskFull or diskFullOfWindows };

    /// <summary>
    /// The order matters: a broken HTTP answer and a full disk are IOExceptions too, so they must
    /// be caught before the arm for a locked folder. An HttpRequestException without a status
    /// counts as a connection fault.
    /// </summary>
    public static string Of(Exception fault) => fault switch
    {
        HttpRequestException { StatusCode: { } status } => $"HTTP {(int)status}",
        TimeoutException => Text("INTERNAL_NET_FAULT_TIMEOUT"),
        HttpRequestException or HttpIOException or IOException { InnerException: SocketException } => Text("INTERNAL_NET_FAULT_CONNECTION"),
        _ when IsDiskFull(fault) => Text("INTERNAL_DISK_FULL"),
        IOException or UnauthorizedAccessException => Text("INTERNAL_FOLDER_LOCKED"),
        _ => Text("INTERNAL_NET_FAULT_ANSWER"),
    };

    private static string Text(string key) => InternalSystemLanguage.GetInternalSystemLanguage(key);
}
