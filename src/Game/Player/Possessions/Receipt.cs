namespace GameLib;

/// <summary>What an answer of the server has taken from the player, and what it has given.</summary>
public sealed record Receipt(List<SObtain> Paid, List<SObtain> Received)
{
    /// <summary>Of something that costs nothing.</summary>
    public Receipt(params List<SObtain> received) : this([], received)
    {
    }

    public static Receipt Of(SObtain price, params List<SObtain> received) => new([price], received);
}
