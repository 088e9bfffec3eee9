namespace GameLib.LocalServer;

/// <summary>A coupon and what it brings into the inbox.</summary>
internal struct CouponRow
{
    public string code;
    public int type, value;
}
