namespace GameLib.Wire;

/// <summary>The balances of a player. Negative hearts are unlimited ones.</summary>
public sealed record SMonetary
{
    /// <summary>The time in which a heart comes back.</summary>
    public const int SecondsForHeart = 1200;

    /// <summary>Up to this many hearts come back by themselves, for players without benefits.</summary>
    public const int HeartsForAll = 10;

    /// <summary>Event tickets are filled up to this number each midnight, for players without benefits.</summary>
    public const int TicketsForAll = 3;

    /// <summary>Hearts.</summary>
    public int h { get; init; }

    /// <summary>Seconds to the next heart, -1 when there are enough.</summary>
    public int hRemain { get; init; }

    /// <summary>Hearts refill by themselves up to this number.</summary>
    public int hMax { get; init; }

    /// <summary>Rubies.</summary>
    public int t { get; init; }

    /// <summary>Den.</summary>
    public int d { get; init; }

    /// <summary>Support packs.</summary>
    public int sp { get; init; }

    /// <summary>Style and event packs.</summary>
    public int fs { get; init; }

    /// <summary>How many of each board item, by <see cref="EPuzzleItemType"/>.</summary>
    public IReadOnlyList<int> gItems
    {
        get;
        init => field = [.. (value ?? []).Concat([0, 0, 0]).Take(Math.Max(3, value?.Count ?? 0))];
    } = [0, 0, 0];

    /// <summary>The currency of the ranking shop.</summary>
    public int rsc { get; init; }

    /// <summary>Vouchers for a part.</summary>
    public int voucher { get; init; }

    /// <summary>Mileage of packs.</summary>
    public int mileage { get; init; }
}
