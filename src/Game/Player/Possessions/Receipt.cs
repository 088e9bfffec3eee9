using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The payments and goods that a server's answer has booked.</summary>
public sealed record Receipt(List<SObtain> Paid, List<SObtain> Received)
{
    /// <summary>The stamp of the server's answer that contained the payments and goods, under which they are booked later.</summary>
    public Stamp Stamp { get; } = RecordBook.Instance.Stamp;

    /// <summary>Makes the receipt of rewards that cost nothing.</summary>
    public Receipt(params List<SObtain> received) : this([], received)
    {
    }

    public static Receipt Of(SObtain price, params List<SObtain> received) => new([price], received);

    /// <summary>The receipt of a payment that comes back. No mission counts it as earned.</summary>
    public static Receipt Refund(List<SObtain> paid) => new(paid.ConvertAll(static cost => cost with { giftValue = -cost.giftValue }), []);
}
