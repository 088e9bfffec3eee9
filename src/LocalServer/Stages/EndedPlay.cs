namespace GameLib.LocalServer;

/// <summary>A play that has just ended, as far as the server saw it itself.</summary>
/// <param name="Began">In seconds since 1970.</param>
/// <param name="Seconds">How long it lasted, or more where the clock was changed meanwhile.</param>
/// <param name="Continues">How often the player bought more moves.</param>
internal readonly record struct EndedPlay(long Began, long Seconds, int Continues, bool PaidHeart)
{
    /// <summary>Whether it is won, and there weren't too many wins before it. See <see cref="Lead"/>.</summary>
    public bool IsPaid { get; init; }

    /// <summary>What is believed, as a share of the best known play: that one may be beaten, and whoever buys more moves gets further.</summary>
    private const float Room = 1.1f, RoomOfContinue = 0.5f;

    /// <summary>
    /// Simulated plays got 15,000 points a second at most, against a boss. The bonus can be watched faster, and nothing is won in the first seconds.
    /// </summary>
    private const int MostPerSecond = 25_000, Intro = 3;

    /// <summary>Caps a score that a stranger reports at what hardly any real play of a level gets above.</summary>
    public int CapScore(Call call, int level, int score)
    {
        if (!call.World.IsShared) return score;
        var share = Room + RoomOfContinue * Continues + call.ScoreBonus();
        var most = Math.Min((long)(share * call.Rules.BestPlay(level).score), MostPerSecond * Math.Max(0, Seconds - Intro));
        return (int)Math.Min(score, most);
    }
}
