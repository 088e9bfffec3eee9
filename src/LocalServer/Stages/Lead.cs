namespace GameLib.LocalServer;

/// <summary>
/// How far a player's wins are ahead of the time that they take others. A manipulated game could win every few seconds, all night, which
/// nobody can keep up for long.
/// </summary>
/// <param name="At">When the last win was counted, in seconds since 1970.</param>
/// <param name="Seconds">The lead that was left then.</param>
internal sealed record Lead(long At, int Seconds)
{
    private const string Name = "lead";

    /// <summary>The longest lead in seconds. Wins beyond it earn nothing.</summary>
    private const int MostSeconds = 20 * 60;

    /// <summary>How long an average win takes, as a multiple of the shortest known one. The time until the next play is added.</summary>
    private const float TimesBest = 1.5f;
    private const int BetweenSeconds = 15;

    /// <summary>Counts a won play of a level. Returns false when it earns nothing.</summary>
    public static bool Take(Call call, int level)
    {
        if (!call.World.IsShared) return true;
        var last = call.GetNote<Lead>(Name);
        // The clock may have been set back.
        var left = last == null || last.At > call.Now ? 0 : Math.Max(0, last.Seconds - (call.Now - last.At));
        var lead = (int)(left + TimesBest * call.Rules.BestPlay(level).seconds) + BetweenSeconds;
        if (lead > MostSeconds) return false;
        call.SetNote(Name, new Lead(call.Now, lead));
        return true;
    }
}
