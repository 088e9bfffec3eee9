namespace GameLib.Wire;

/// <summary>The detail card of another player.</summary>
public sealed record SOtherDetail
{
    public long sn;
    public SDetailInfo detail = new();
}
