using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>What residents, the invented players, achieve against the world boss as a week goes by.</summary>
internal static class ResidentFights
{
    /// <summary>The best possible fight of the weakest resident, as a multiple of the boss's target.</summary>
    private const float Weakest = 3.9f;

    /// <summary>
    /// The best possible fight of the strongest resident, as a multiple of the boss's target. A practised player gets nine times the
    /// target, and a good one is ahead of all residents in every fourth fight.
    /// </summary>
    private const float Strongest = 19.5f;

    /// <summary>How likely a resident is to fight on a day.</summary>
    private const float Often = 0.4f;

    /// <summary>The share of its best possible fight that a resident reaches on a bad day.</summary>
    private const float Worst = 0.5f;

    /// <summary>The best scores of the residents this week until now. Like players, they are only ranked if they have reached the target.</summary>
    public static List<(long Player, int Points)> Of(Call call, DateOnly week, int target)
    {
        var (today, midnight) = (call.Today(), call.World.Clock.StartOf(call.Today()));
        var residents = Residents.By(call, EPresentType.EXP);
        return [.. residents.Select((resident, i) => (Player: resident, Points: (int)(target * Strength(i) * Best(resident)))).Where(one => one.Points >= target)];

        float Strength(int place) => Weakest * MathF.Pow(Strongest / Weakest, (place + 0.5f) / residents.Count);

        float Best(long resident)
        {
            var best = 0f;
            for (var date = week; date < week.AddDays(Calendar.DaysOfAWeek) && date <= today; date = date.AddDays(1))
            {
                var day = new ResidentDay(resident, date);
                if (day.Luck("boss") < Often && (date < today || midnight + day.End(1) <= call.Now)) best = Math.Max(best, float.Lerp(Worst, 1, day.Luck("fight")));
            }
            return best;
        }
    }
}
