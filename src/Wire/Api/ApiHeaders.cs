namespace GameLib.Wire;

/// <summary>The headers of requests and answers. All of them are written in UTF-8.</summary>
public static class ApiHeaders
{
    public const string ContentType = "text/plain";

    /// <summary>The user agent of every client.</summary>
    public const string UserAgent = "qev";

    /// <summary>The request's number; a repeated request keeps it.</summary>
    public const string Payload = "Payload";

    /// <summary>The session, in both directions.</summary>
    public const string Token = "Token";

    /// <summary>The result: see <see cref="ApiError"/>.</summary>
    public const string ErrCd = "ErrCd";

    /// <summary>The server's clock in seconds since 1970.</summary>
    public const string UnixTs = "Unix-Ts";

    /// <summary>When the server's day ends, in seconds since 1970. The server may be in another time zone.</summary>
    public const string DayEnd = "Day-End";

    /// <summary>
    /// How many changes the player's record has had by now. If the number equals <see cref="ChangesBefore"/>, the request has changed
    /// nothing.
    /// </summary>
    public const string Changes = "Changes";

    /// <summary>How many changes the player's record had had before the request.</summary>
    public const string ChangesBefore = "Changes-Before";

    /// <summary>The player's number, after signing in or up.</summary>
    public const string Sn = "Sn";

    /// <summary>When an account is deleted.</summary>
    public const string Secede = "Secede";

    /// <summary>When a blocked account is free again.</summary>
    public const string Until = "Until";

    /// <summary>Why an account is blocked.</summary>
    public const string Cause = "Cause";
}
