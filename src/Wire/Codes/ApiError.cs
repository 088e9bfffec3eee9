namespace GameLib.Wire;

/// <summary>The result codes that are handled in the code. For all others the client has a table.</summary>
public static class ApiError
{
    public const int None = 0;

    /// <summary>The client is too old.</summary>
    public const int MustUpdate = -800;

    public const int Refused = -200;

    /// <summary>What the player wants was there, and is over by now.</summary>
    public const int TooLate = -110;

    public const int NoSuchCoupon = 70301;
    public const int CouponUsed = 70302;

    /// <summary>The player agreed to another price than the present one.</summary>
    public const int PriceChanged = -103;

    public const int TooEarlyForAdvert = -104;
    public const int NotEnoughRubies = -102;
    public const int NotEnoughDen = -101;

    /// <summary>The session has ended; the client quits.</summary>
    public const int SessionExpired = -100;

    /// <summary>The account has no player yet.</summary>
    public const int NoPlayer = 10101;

    /// <summary>The account is going to be deleted: the header "Secede" tells when.</summary>
    public const int AccountLeaving = 10102;

    /// <summary>The account is blocked: "Until" and "Cause" tell how long and why.</summary>
    public const int AccountBlocked = 10103;

    /// <summary>The account to be linked has a player of its own.</summary>
    public const int AccountTaken = 19201;

    public const int StageNotOpen = 20001;
    public const int NoHeart = 20201;
    public const int NoEventTicket = 150301;
}
