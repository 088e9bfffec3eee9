namespace GameLib.LocalServer;

internal static class Deliveries
{
    /// <summary>Puts into the inbox what has become due: a day's part of packages, and unclaimed rewards of ended missions and contests.</summary>
    public static void Deliver(Call call)
    {
        Packages.Deliver(call);
        DailyMissionRequests.Renew(call);
        TimeMissionRequests.Renew(call);
        SeasonPathRequests.Renew(call);
        ContestRequests.Deliver(call);
    }
}
