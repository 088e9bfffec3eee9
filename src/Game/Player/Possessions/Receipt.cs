namespace GameLib;

/// <summary>The payments and goods that a server's answer has booked.</summary>
public sealed record Receipt(List<SObtain> Paid, List<SObtain> Received)
{
    /// <summary>Makes the receipt of rewards that cost nothing.</summary>
    public Receipt(params List<SObtain> received) : this([], received)
    {
    }

    public static Receipt Of(SObtain price, params List<SObtain> received) => new([price], received);
}
