using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>One side of a duel. Scores and blows beyond what a board can give are refused.</summary>
internal sealed class Duellist(long player, DuelLimits limits)
{
    /// <summary>
    /// A rainbow bomb among bombs gives up to fifteen blows at once, and as many may arrive together after a pause of the network.
    /// Nobody keeps up that rate.
    /// </summary>
    private const float BlowsAtOnce = 30, BlowsPerSecond = 1;

    /// <summary>Turns that can be rated, per second.</summary>
    private const int TurnsPerSecond = 1;

    /// <summary>The share of the score that a frozen board leaves.</summary>
    private const double FreezeKeeps = 0.7;

    /// <summary>Seconds that a freeze and the new deal take at least.</summary>
    private const long FreezeSeconds = 3;

    private float blows = BlowsAtOnce;
    private int struck, skillsUsed;
    private long scoredAt;

    public long Player => player;

    public bool IsHere { get; set; }

    public bool IsLoaded { get; set; }

    /// <summary>Whether the player left during the play, which counts as a defeat.</summary>
    public bool HasGivenUp { get; set; }

    public byte Fee { get; set; }

    public uint Score { get; private set; }

    public ReqPvpGameResult? Result { get; private set; }

    /// <summary>What the result has changed for the player.</summary>
    public Changes Changes { get; set; }

    /// <summary>The end of the last dance time.</summary>
    public long DancesUntil { get; set; }

    public void Step(float seconds) => blows = Math.Min(BlowsAtOnce, blows + BlowsPerSecond * seconds);

    /// <summary>Takes a blow, unless it comes too soon or the score behind it is impossible.</summary>
    /// <param name="score">The score that the player claims.</param>
    /// <param name="played">Seconds since the play began.</param>
    /// <param name="isSkill">Whether the player's skill strikes, or blocks that were removed.</param>
    public bool Strike(uint score, long played, bool isSkill)
    {
        if (blows < 1 || !limits.Allow(played, score, struck + (isSkill ? 0 : 1), skillsUsed + (isSkill ? 1 : 0)) || !TakeScore(score, played)) return false;
        blows--;
        if (isSkill) skillsUsed++;
        else struck++;
        return true;
    }

    /// <summary>Takes a score, unless it is impossible.</summary>
    public bool TakeScore(uint score, long played)
    {
        if (!IsPossible(score, played)) return false;
        (Score, scoredAt) = (score, played);
        return true;
    }

    public bool Finish(ReqPvpGameResult result, long played)
    {
        if (Result != null || !IsPossible(result.Score, played) || result.Perfect + result.Great + result.Cool > TurnsPerSecond * played) return false;
        (Result, Score) = (result, result.Score);
        return true;
    }

    /// <summary>Scores shrink only when the board freezes, which may have happened several times since the last one.</summary>
    private bool IsPossible(uint score, long played)
    {
        var freezes = 1 + (played - scoredAt) / FreezeSeconds;
        return score >= Math.Floor(Score * Math.Pow(FreezeKeeps, freezes)) && limits.Allow(played, score, struck, skillsUsed);
    }
}
