/*
 * Answers requests about collections of garments: the player's parts by place, the progress of
 * each collection, and rewards for complete ones. State and Reward both read the player's parts
 * through Owned and the rows for the player's sex through Rows, then measure each row with
 * Progress, which Reward compares with Goal. They share the claims under Benefits.Claim: Reward
 * makes them by row id, and State shows them as 1.
 */
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>Collections of garments. Each is rewarded once, when it is complete.</summary>
internal static class CollectionRequests
{
    /// <summary>
    /// The collectionType whose parts field names a place; for other types that field lists garment
    /// ids.
    /// </summary>
    private const int PartsOfAPlace = 1;

    public static void AddTo(RequestTable requests) => requests
        .On<FNetProtocol.CollectionCount.Req, FNetProtocol.CollectionCount.Ack>((call, _) => new() { summary = PartsCount.Of(Owned(call)) })
        .On<FNetProtocol.CollectionState.Req, FNetProtocol.CollectionState.Ack>(State)
        .On<FNetProtocol.CollectionReward.Req, FNetProtocol.CollectionReward.Ack>(Reward);

    private static FNetProtocol.CollectionState.Ack State(Call call, FNetProtocol.CollectionState.Req request)
    {
        var owned = Owned(call);
        return new() { state = [.. Rows(call).Select(row => new SCollectionState(row.id, Progress(call, row, owned), call.HasClaimed(Benefits.Claim, row.id) ? 1 : 0))] };
    }

    private static FNetProtocol.CollectionReward.Ack Reward(Call call, FNetProtocol.CollectionReward.Req request)
    {
        var owned = Owned(call);
        // Claim comes after the test of progress, so an incomplete collection isn't claimed. The
        // list is built at once because several queries below read it, and a lazy one would claim
        // again each time.
        List<SCollectionInfo> done = [.. Rows(call).Where(row => Progress(call, row, owned) >= Goal(row) && call.Claim(Benefits.Claim, row.id))];
        return new()
        {
            colIds = [.. done.Select(static row => row.id)],
            buffs = [.. done.GroupBy(static row => row.buffType).Select(static rows => new SCollectionBuff(rows.Key, rows.Sum(static row => row.buffValue)))],
            obtains = call.Give([.. done.Where(static row => row.bonusType != 0).Select(static row => new SObtain(row.bonusType, row.bonusValue))]),
        };
    }

    private static List<SAvatarParts> Owned(Call call) => [.. call.Belongings().Where(ItemNumber.IsPart).Select(id => call.Rules.Parts.GetValueOrDefault(id))];

    /// <summary>How many garments of a collection the player has. Rented ones count for sets, but not for collections by place.</summary>
    private static int Progress(Call call, SCollectionInfo row, List<SAvatarParts> owned) => row.collectionType == PartsOfAPlace
        ? owned.Count(part => part.parts == row.parts && part.dpType != PartsCount.Uncounted)
        : PartsOf(row).Count(part => call.Has(part));

    /// <summary>
    /// A set needs all its parts: "11,12,13" gives 3.
    /// </summary>
    private static int Goal(SCollectionInfo row) => row.collectionType == PartsOfAPlace ? row.value : PartsOf(row).Length;

    private static int[] PartsOf(SCollectionInfo row) => [.. row.parts.Split(',').Select(int.Parse)];

    private static List<SCollectionInfo> Rows(Call call)
    {
        var sex = call.Sex();
        return call.Rules.Rows<SCollectionInfo>("collection.tableCollection").FindAll(row => row.gender == "p" || row.gender == sex);
    }
}
