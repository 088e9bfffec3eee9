namespace GameLib.Plaza;

/// <summary>The subjects that the vendor speaks about.</summary>
public enum EVendorLine
{
    BuyBefore,
    BuyAfter,

    /// <summary>The player has every blueprint that there is.</summary>
    NothingLeft,

    Meeting,
    MeetingYes,
    MeetingNo,
    Rolling,
    Result,
    Research,
    Buy,
    Exit,
}
