using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>How residents judge a contest entry.</summary>
internal static class Verdict
{
    /// <summary>How many are compared at a time.</summary>
    public const int Dancers = 3;

    /// <summary>Seconds between two residents who judge an entry.</summary>
    public const int Every = Calendar.Day / 3;

    /// <summary>The sum of grades from which an outfit always comes first.</summary>
    private const int splendid = 18;

    private static readonly float[] style = [5, 4, 2];

    public static float Stars(Contest contest, int place, int count) =>
        contest.Type == Contest.Style ? style[Math.Min(place, style.Length - 1)] : 5f - 4f * place / Math.Max(1, count - 1);

    /// <summary>The place that a resident gives. It depends on chance and on the grades of the clothes.</summary>
    public static int Of(Call call, SContestEntry entry, Random luck)
    {
        var look = entry.avatar;
        var grades = ((int[])[look.h, look.j, look.p, look.s, look.r, look.u, look.g, look.n, look.c, look.w, look.t]).Sum(id => call.Rules.Parts.GetValueOrDefault(id).dGrade);
        var impression = luck.Next(splendid) + grades;
        return impression >= splendid ? 0 : impression >= splendid / 2 ? 1 : 2;
    }
}
