namespace GameLib.Wire;

/// <summary>The codes by which a real-time server answers for a session.</summary>
public static class SessionResult
{
    public const sbyte Accepted = 0;

    /// <summary>The client quits.</summary>
    public const sbyte Expired = -2;

    /// <summary>The player was to pay with a video advert that couldn't be watched yet.</summary>
    public const sbyte TooEarlyForAdvert = -104;
}
