namespace GameLib;

/// <summary>The vendor who visits the plaza now and then.</summary>
public sealed class SVendor
{
    /// <summary>When the vendor leaves, by the server's clock.</summary>
    public long disappearTime { get; set; }

    public bool IsVendorAppear() => ANetManager.Instance.unixTimeStamp < disappearTime;

    /// <summary>Hours, minutes and seconds until then.</summary>
    public string GetVendorDisappearTime() => TimeLeft.AsClock(TimeLeft.Until(disappearTime));
}
