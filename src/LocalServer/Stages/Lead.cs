namespace GameLib.LocalServer;

/// <summary>
/// How far the wins of a player run ahead of the time that they take others. A changed game could win every few seconds, all night; no hand
/// keeps up such a pace for long.
/// </summary>
/// <param name="At">When the last win was counted, in seconds since 1970.</param>
/// <param name="Seconds">The lead that was left then.</param>
internal sealed record Lead(long At, int Seconds)
{
    private const string Name = "lead";

    /// <summary>What is won beyond that earns nothing.</summary>
    private const int MostSeconds = 20 * 60;

    /// <summary>What an average win takes: so many times the soonest one that is known, and the seconds from its end to the next play.</summary>
    private const float TimesBest = 1.5f;
    private const int BetweenSeconds = 15;

    /// <summary>Counts a won play of a level; false when it is one too many.</summary>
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
