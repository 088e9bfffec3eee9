/*
 * Splits at the last colon, so the host may contain colons itself: "::1:80" gives "::1" and 80.
 */
using System.Globalization;
using System.Net;

namespace GameLib.Net;

/// <summary>The address of a server, written as "host:port".</summary>
public readonly record struct ServerAddress(string Host, int Port)
{
    public static bool TryParse(string? text, out ServerAddress address)
    {
        address = default;
        // Null, a missing colon (-1) and an empty host (0) all fail here.
        if (text?.LastIndexOf(':') is not (> 0 and var colon)) return false;
        // NumberStyles.None admits digits only, so a sign fails and just the upper bound needs
        // checking.
        if (!int.TryParse(text.AsSpan(colon + 1), NumberStyles.None, CultureInfo.InvariantCulture, out var port) || port > IPEndPoint.MaxPort) return false;
        address = new ServerAddress(text[..colon], port);
        return true;
    }
}
