namespace GameLib.Wire;

/// <summary>How a package is sold, as the first condition of its row says. The second one holds the number.</summary>
public static class PackageKind
{
    /// <summary>Sells rubies, elsewhere than in the shop.</summary>
    public const int Ruby = 0;

    /// <summary>Can be bought a limited number of times in all.</summary>
    public const int Counted = 1;

    /// <summary>Can be bought a limited number of times in each month, week or day.</summary>
    public const int Monthly = 2, Weekly = 3, PerDay = 4;

    public const int Upgrade = 5;

    /// <summary>Gives something every day for a number of days.</summary>
    public const int Daily = 9;

    /// <summary>A link in a chain of packages; the second condition names the package before it.</summary>
    public const int Relay = 10;

    public const int SeasonPass = 11;
}
