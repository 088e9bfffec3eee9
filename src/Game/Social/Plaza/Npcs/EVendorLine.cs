namespace GameLib.Social;

/// <summary>The subjects that the vendor speaks about.</summary>
public enum EVendorLine
{
    BuyBefore,
    BuyAfter,
    Meeting,
    MeetingYes,
    MeetingNo,
    Rolling,
    Result,
    Research,
    Buy,
    Exit,
}
