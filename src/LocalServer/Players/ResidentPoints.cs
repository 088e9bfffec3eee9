using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>What residents, the invented players, earn in the rankings, play by play, as the days go by.</summary>
internal static class ResidentPoints
{
    /// <summary>
    /// Shape the curve of plays per day: half of the residents play twice, one in six plays six times, and the best of sixty about as much
    /// as somebody with two hours a day.
    /// </summary>
    private const float Few = 6, Steep = -0.4f;

    /// <summary>The points that one play may bring.</summary>
    private static readonly Dictionary<string, int[]> gains = new() { ["exp"] = [10, 40, 50, 60, 60], ["fp"] = [0, 0, 0, 0, 10], ["bsp"] = [0, 0, 0, 20] };

    /// <summary>The points of all residents from one date to another. Those of today grow until it ends.</summary>
    /// <param name="call">The request.</param>
    /// <param name="kind">"exp", "fp" or "bsp".</param>
    /// <param name="first">The first date that counts.</param>
    /// <param name="last">The last date that counts.</param>
    public static List<(long Player, int Points)> Of(Call call, string kind, DateOnly first, DateOnly last)
    {
        var (today, chances) = (call.Today(), gains[kind]);
        var second = call.Now - call.World.Clock.StartOf(today);
        return [.. ByKeenness(call, kind).Select(resident => (resident.Player, Points(resident.Player, resident.Usual)))];

        int Points(long resident, float usual)
        {
            var points = 0;
            for (var date = first; date <= last && date <= today; date = date.AddDays(1))
            {
                var day = new ResidentDay(resident, date);
                var plays = day.Plays(usual);
                if (date == today) plays = day.PlaysBy(second, plays);
                for (var play = 0; play < plays; play++) points += chances[(int)(day.Luck(kind, play) * chances.Length)];
            }
            return points;
        }
    }

    /// <summary>When a resident last played, or came by without playing.</summary>
    public static long LastPlay(Call call, long resident)
    {
        var usual = ByKeenness(call, "exp").First(one => one.Player == resident).Usual;
        var (today, yesterday) = (new ResidentDay(resident, call.Today()), new ResidentDay(resident, call.Today().AddDays(-1)));
        var (plays, midnight) = (today.Plays(usual), call.World.Clock.StartOf(today.Date));
        return midnight + today.Begin(plays) <= call.Now
            ? Math.Min(call.Now, midnight + today.End(plays))
            : call.World.Clock.StartOf(yesterday.Date) + yesterday.End(yesterday.Plays(usual));
    }

    /// <summary>The residents, the laziest first, with their plays on an average day. The higher their level, the more they play.</summary>
    private static IEnumerable<(long Player, float Usual)> ByKeenness(Call call, string kind)
    {
        var residents = Residents.By(call, kind == "fp" ? EPresentType.FASHION_POINT : EPresentType.EXP);
        // For duels the residents are shuffled, so that others lead that ranking than the one of the stages.
        if (kind == "bsp") residents = [.. residents.OrderBy(static resident => new ResidentDay(resident, default).Luck("duels"))];
        return residents.Select((resident, i) => (resident, Few * (MathF.Pow(1 - (i + 0.5f) / residents.Count, Steep) - 1)));
    }
}
