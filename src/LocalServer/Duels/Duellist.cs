namespace GameLib.LocalServer;

/// <summary>One side of a duel. Scores and blows beyond what a board can give are refused.</summary>
internal sealed class Duellist(long player)
{
    /// <summary>A rainbow bomb among bombs gives many blows at once, but nobody keeps up that rate.</summary>
    private const float blowsAtOnce = 12, blowsPerSecond = 1;

    /// <summary>Several times what experts reach.</summary>
    private const uint scoreAtOnce = 40_000, scorePerSecond = 5_000;

    /// <summary>Turns that can be rated, per second.</summary>
    private const int turnsPerSecond = 1;

    private float blows = blowsAtOnce;

    public long Player => player;

    public bool IsHere { get; set; }

    public bool IsLoaded { get; set; }

    /// <summary>Whether the player left during the play, which counts as a defeat.</summary>
    public bool HasGivenUp { get; set; }

    public byte Fee { get; set; }

    public uint Score { get; private set; }

    public ReqPvpGameResult? Result { get; private set; }

    /// <summary>The end of the last dance time.</summary>
    public long DancesUntil { get; set; }

    public void Step(float seconds) => blows = Math.Min(blowsAtOnce, blows + blowsPerSecond * seconds);

    /// <summary>Takes a blow, unless it comes too soon or the score behind it is impossible.</summary>
    /// <param name="score">What the player claims to have now.</param>
    /// <param name="played">Seconds since the play began.</param>
    public bool Strike(uint score, long played)
    {
        if (blows < 1 || !IsPossible(score, played)) return false;
        blows--;
        Score = score;
        return true;
    }

    public bool Finish(ReqPvpGameResult result, long played)
    {
        if (Result != null || !IsPossible(result.Score, played) || result.Perfect + result.Great + result.Cool > turnsPerSecond * played) return false;
        (Result, Score) = (result, result.Score);
        return true;
    }

    private bool IsPossible(uint score, long played) => score >= Score && score <= scoreAtOnce + scorePerSecond * Math.Max(0, played);
}
