using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>One side of a duel. Scores and blows beyond what a board can give are refused.</summary>
internal sealed class Duellist(long player, DuelLimits limits)
{
    /// <summary>
    /// How many blows a player may strike at once, and per second in the long run. A rainbow bomb that meets other bombs gives up to
    /// fifteen, and as many may arrive together after a pause of the network.
    /// </summary>
    private const float BlowsAtOnce = 30, BlowsPerSecond = 1;

    /// <summary>How many turns per second can be rated at most.</summary>
    private const int TurnsPerSecond = 1;

    /// <summary>The share of the score that a player keeps when the board freezes.</summary>
    private const double FreezeKeeps = 0.7;

    /// <summary>The least time that a freeze and the new deal take.</summary>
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

    /// <summary>The changes that the result has made to the player's record.</summary>
    public Changes Changes { get; set; }

    /// <summary>When the last dance time ends.</summary>
    public long DancesUntil { get; set; }

    public void Step(float seconds) => blows = Math.Min(BlowsAtOnce, blows + BlowsPerSecond * seconds);

    /// <summary>Takes a blow, unless it comes too soon or the score behind it is impossible.</summary>
    /// <param name="score">The score that the player claims.</param>
    /// <param name="played">Seconds since the play began.</param>
    /// <param name="isSkill">Whether the player's skill strikes, rather than removed blocks.</param>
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

    /// <summary>Whether a score can be true. It only shrinks when the board freezes, which may have happened several times since the last one.</summary>
    private bool IsPossible(uint score, long played)
    {
        var freezes = 1 + (played - scoredAt) / FreezeSeconds;
        return score >= Math.Floor(Score * Math.Pow(FreezeKeeps, freezes)) && limits.Allow(played, score, struck, skillsUsed);
    }
}
