using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>How invented players judge a contest entry.</summary>
internal static class Verdict
{
    /// <summary>How many dancers an invented player compares. Places are converted as if every vote had compared that many.</summary>
    public const int Dancers = 16;

    /// <summary>The time between two invented players who judge an entry.</summary>
    public const int PauseSeconds = Calendar.SecondsOfADay / 3;

    /// <summary>The sum of grades from which an outfit can't get better.</summary>
    private const int Splendid = 18;

    /// <summary>The stars for the best, the middle and the last third in a style contest.</summary>
    private static readonly float[] style = [5, 4, 2];

    /// <param name="contest">The contest.</param>
    /// <param name="place">The place, from 0.</param>
    /// <param name="count">How many were compared.</param>
    public static float Stars(Contest contest, int place, int count) =>
        contest.Type == Contest.Style ? style[place * style.Length / count] : 5f - 4f * place / Math.Max(1, count - 1);

    /// <summary>The place that an invented player gives, from 0. Any outfit may come first, and splendid clothes do so more often.</summary>
    /// <param name="call">The request.</param>
    /// <param name="entry">The entry that is judged.</param>
    /// <param name="luck">An evenly distributed random number from 0 to below 1.</param>
    public static int Of(Call call, SContestEntry entry, float luck)
    {
        var look = entry.avatar;
        // A manipulated game could put one garment in every place.
        int[] worn = [look.h, look.j, look.p, look.s, look.r, look.u, look.g, look.n, look.c, look.w, look.t];
        // A costume counts for each place that it covers.
        var grades = worn.Distinct().Select(id => call.Rules.Parts.GetValueOrDefault(id)).Sum(static part => part.dGrade * part.Parts_FromSet.Length);
        var splendour = Math.Min(1f, grades / (float)Splendid);
        return (int)(Dancers * MathF.Pow(luck, 1 + 2 * splendour));
    }
}
