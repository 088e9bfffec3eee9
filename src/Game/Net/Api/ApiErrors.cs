using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Net;

/// <summary>The servers' error codes: which the player sees, and which the caller handles.</summary>
internal static class ApiErrors
{
    /// <summary>Unknown codes below this are passed on to the caller, others are not.</summary>
    private const int LowestOfServer = -100_000;

    private static readonly HashSet<int> silent = [1000, ApiError.NoPlayer, ApiError.AccountLeaving, 120203];

    private static readonly HashSet<int> passedOn =
    [
        ApiError.NoPlayer, ApiError.AccountLeaving, 120203, ApiError.NoHeart,
        -800, -200, -111, -110, -103, 10103, 10201, 19201, 19202, 19401, 20001, 20002, 20003, 20501, 20701, 31201, 31202, 31301, 31302, 31303,
        40001, 40002, 40003, 40201, 40401, 40402, 40501, 41002, 41201, 41202, 50302, 60101, 90001, 90002, 90301, 90401, 90501, 90601, 90602,
        110401, 110601, 110602, 120302, 130501, 130601, 130701, 140101, 140102, 140103, 140104, 140105, 140201, 140301, 140601, 140701,
        150001, 150002, 150003, 150202, 150301, 150302, 150701, 160201, 160202, 160203, 200001, 200002, 200201, 200401, 210201, 220201,
        240301, 240302, 240303,
    ];

    /// <summary>Handled by the network code: the caller's callback doesn't run.</summary>
    private static readonly HashSet<int> kept =
    [
        -810, -104, -102, -101, -100, 1000,
        -137099, -137098, -137051, -137047, -137046, -137045, -137044, -137043, -137042, -9999, -900, 10202, 40801, 40901, 41001, 41203,
        60102, 70301, 70302, 70303, 70304, 70701, 90302, 90303, 120201, 120202, 120301, 130401, 130402, 140302, 150201, 180101, 990201,
    ];

    /// <summary>Whether the player isn't told.</summary>
    public static bool IsSilent(int code) => silent.Contains(code);

    /// <summary>Whether the caller's callback runs.</summary>
    public static bool IsPassedOn(int code) => passedOn.Contains(code) || !kept.Contains(code) && code < LowestOfServer;

    public static string TextOf(int code) => passedOn.Contains(code) || kept.Contains(code)
        ? InternalSystemLanguage.GetInternalSystemLanguage($"INTERNAL_NET_ERROR_MSG_{code}")
        : InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_UNKOWN").With($"{code}");
}
