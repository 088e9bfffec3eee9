/*
 * Gathers the handlers of all subjects into one RequestTable, by passing it to the AddTo method of
 * each. Table is built once and shared, while With builds a separate one and lets the caller
 * extend it.
 */
namespace GameLib.LocalServer;

/// <summary>Every request that the game sends, by subject.</summary>
internal static class AllRequests
{
    /// <summary>
    /// One object for all users, so anything added to it later would show up everywhere, including
    /// in the rehearsal that GameServer runs with it.
    /// </summary>
    public static RequestTable Table { get; } = Make();

    /// <summary>A new table with more requests, for a server that answers more than players' games ask.</summary>
    public static RequestTable With(Action<RequestTable> more)
    {
        // Starts from a fresh table, so the additions don't reach Table. They run last, when the
        // game's own requests are already in.
        var requests = Make();
        more(requests);
        return requests;
    }

    /// <summary>
    /// A new subject has to be called here to be part of both tables.
    /// </summary>
    private static RequestTable Make()
    {
        var requests = new RequestTable();
        AccountRequests.AddTo(requests);
        PlayerRequests.AddTo(requests);
        TutorialRequests.AddTo(requests);
        MenuRequests.AddTo(requests);

        PlayRequests.AddTo(requests);
        StageRequests.AddTo(requests);
        EventTowerRequests.AddTo(requests);
        LicenseRequests.AddTo(requests);
        MasterChallengeRequests.AddTo(requests);
        WorldBossRequests.AddTo(requests);

        ClosetRequests.AddTo(requests);
        TailorRequests.AddTo(requests);
        CollectionRequests.AddTo(requests);
        PackRequests.AddTo(requests);
        ShopRequests.AddTo(requests);
        Packages.AddTo(requests);
        BlackMarket.AddTo(requests);
        RankoinShop.AddTo(requests);

        QuestRequests.AddTo(requests);
        TimeMissionRequests.AddTo(requests);
        DailyMissionRequests.AddTo(requests);
        SeasonPathRequests.AddTo(requests);

        InboxRequests.AddTo(requests);
        FriendRequests.AddTo(requests);
        PlazaRequests.AddTo(requests);
        Vendor.AddTo(requests);
        ContestRequests.AddTo(requests);
        RankRequests.AddTo(requests);
        LiveRequests.AddTo(requests);
        DuelRequests.AddTo(requests);
        return requests;
    }
}
