using GameLib.Foundation;

namespace GameLib.Competition;

/// <summary>What voters think of an entry: up to five stars.</summary>
public static class ContestStars
{
    public const int Most = 5;

    public static string Text(float rating) => "{0:0.00}".With(MathF.Min(rating, Most));
}
