namespace GameLib.LocalServer;

internal static class Deliveries
{
    /// <summary>Puts into the inbox what time has brought: a day's part of packages, and the rewards of ended missions and contests that nobody took.</summary>
    public static void Deliver(Call call)
    {
        Packages.Deliver(call);
        DailyMissionRequests.Renew(call);
        TimeMissionRequests.Renew(call);
        SeasonPathRequests.Renew(call);
        ContestRequests.Deliver(call);
    }
}
