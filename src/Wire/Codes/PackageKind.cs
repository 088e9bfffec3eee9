namespace GameLib.Wire;

/// <summary>How a package is sold, as the first condition of its row says. The second one holds the number.</summary>
public static class PackageKind
{
    /// <summary>Sells rubies, elsewhere than in the shop.</summary>
    public const int Ruby = 0;

    /// <summary>So many times at all.</summary>
    public const int Counted = 1;

    /// <summary>So many times in a month, a week or a day.</summary>
    public const int Monthly = 2, Weekly = 3, PerDay = 4;

    public const int Upgrade = 5;

    /// <summary>Gives something every day for so many days.</summary>
    public const int Daily = 9;

    /// <summary>A link of a chain; the number is the package before it.</summary>
    public const int Relay = 10;

    public const int SeasonPass = 11;
}
