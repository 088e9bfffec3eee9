namespace GameLib.LocalServer;

/// <summary>A play that has just ended, as the server has seen it.</summary>
/// <param name="Began">When it began, in seconds since 1970.</param>
/// <param name="Seconds">How long it lasted, or more if the clock was changed meanwhile.</param>
/// <param name="Continues">How often the player bought more moves.</param>
internal readonly record struct EndedPlay(long Began, long Seconds, int Continues, bool PaidHeart)
{
    /// <summary>Whether the play is won and earns something, see <see cref="Lead"/>.</summary>
    public bool IsPaid { get; init; }

    /// <summary>The highest score that is believed, as a multiple of the best known play's.</summary>
    private const float Room = 1.1f;

    /// <summary>How much each continue adds to <see cref="Room"/>.</summary>
    private const float RoomOfContinue = 0.5f;

    /// <summary>
    /// The most points that are believed for each second of a play. Simulated ones got 15,000 at most, against a boss, and the bonus can be
    /// watched faster.
    /// </summary>
    private const int MostPerSecond = 25_000;

    /// <summary>How many seconds pass before a play's first points.</summary>
    private const int Intro = 3;

    /// <summary>The score that a player reports, limited to what hardly any real play of the level gets above.</summary>
    public int CapScore(Call call, int level, int score)
    {
        if (!call.World.IsShared) return score;
        var share = Room + RoomOfContinue * Continues + call.ScoreBonus();
        var most = Math.Min((long)(share * call.Rules.BestPlay(level).score), MostPerSecond * Math.Max(0, Seconds - Intro));
        return (int)Math.Min(score, most);
    }
}
