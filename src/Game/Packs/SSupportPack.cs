using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Packs;

/// <summary>The packs on sale, the sets that their clothes belong to, and how far the player has collected them.</summary>
public sealed class SSupportPack
{
    public enum EPackAlignmentType
    {
        Recommend,
        Special,
    }

    private const int PartsInSet = 4, SetsInPack = 1000, Rewarded = 1;

    /// <summary>The player's clothes when the sets were last asked for.</summary>
    private int[] partsOfState = [];

    /// <summary>How many sets were rewarded. An answer that is older than the last reward doesn't know of it.</summary>
    private int claims;

    /// <summary>The present event packs. <see cref="prevEvent"/> holds older ones that are still sold.</summary>
    public List<SEventPack> currEvent { get; private set; } = [];

    public List<SEventPack> prevEvent { get; private set; } = [];

    public List<SEventPack> basicPack { get; private set; } = [Basic()];

    /// <summary>The packs on the chosen page.</summary>
    public List<SEventPack> alignmentPackList { get; private set; } = [];

    public SEventPackSet[] eventPackSetList { get; private set; } = [];

    public List<SEventPackSetAttainState> setAttainState { get; private set; } = [];

    public int selectSetId { get; set; }

    /// <summary>The selected pack, by the server's code.</summary>
    public int selectPackId { get; set; }

    /// <summary>Whether the last pack brought something that the player didn't have.</summary>
    public bool isNewItem { get; set; }

    // Callbacks of the open window.
    public Action<int>? selectSet { get; set; }

    public Action<int>? selectLeftTab { get; set; }

    public Action? refresh { get; set; }

    /// <summary>Whether a complete set waits for its reward. Those of a pack that is away wait until it is sold again.</summary>
    public bool IsEventPackSetReward => currEvent.Concat(prevEvent).Any(pack => IsSetRewardWaiting(pack.id));

    public bool HasEnded => currEvent.Concat(prevEvent).Any(static pack => pack.toTs > 0 && pack.toTs <= ANetManager.Instance.unixTimeStamp);

    private static LocalStore Store => World.Current.Single<LocalStore>();

    /// <summary>Fetches the packs and the player's sets. The callback runs when both are there.</summary>
    public void RequestEventPackSchedule(Action? callback)
    {
        var both = PlayerInfo.OnLastCall(2, callback);
        ANetManager.GetEventPackSchedule(answer =>
        {
            if (answer == null) return;
            currEvent = answer.curr;
            prevEvent = answer.prev;
            basicPack = [Basic()];
            both();
        });
        RequestEventPackSetAttainState(both);
    }

    /// <param name="callback">Runs in any case: without an answer the player goes on with what was known.</param>
    public void RequestEventPackSetAttainState(Action? callback)
    {
        var claimed = claims;
        int[] parts = [.. PlayerInfo.Instance.inventory.parts];
        ANetManager.GetEventPackSetAttainState(states =>
        {
            if (claimed != claims)
            {
                RequestEventPackSetAttainState(callback);
                return;
            }
            if (states != null) (setAttainState, partsOfState) = (states, parts);
            callback?.Invoke();
        });
    }

    /// <summary>Asks for the sets again when the player's clothes have changed: they don't only come out of packs.</summary>
    public void RenewSets(Action? callback)
    {
        if (!PlayerInfo.Instance.inventory.parts.SequenceEqual(partsOfState)) RequestEventPackSetAttainState(callback);
    }

    public void RealignmentFromTabType(EPackAlignmentType type) => alignmentPackList = type switch
    {
        EPackAlignmentType.Recommend => [.. currEvent, .. basicPack],
        EPackAlignmentType.Special => [.. currEvent, .. prevEvent],
        _ => [],
    };

    public bool IsSetRewardWaiting(int packId) =>
        setAttainState.Exists(state => state.setId / SetsInPack == packId && state.rewarded == 0 && EventPackDataTable.IsSetRewardAll(state.setId, state.state));

    public bool TryRecommendNewTack() => currEvent.Exists(static pack => TryNewTack(pack.id));

    public bool TrySpecialNewTack() => prevEvent.Exists(static pack => TryNewTack(pack.id));

    /// <summary>Whether a pack is marked as new. Those that are always there never are.</summary>
    public static bool TryNewTack(int packId) =>
        (EPresentType)packId is not (EPresentType.SUPPORT_PACK or EPresentType.STYLE_PACK) && !IsSeen(packId);

    public bool IsSelectPackID(int id) => id == selectPackId;

    public bool IsSelectSetID(int id) => id == selectSetId;

    /// <summary>
    /// When the sale of a present event pack ends; 0 if it doesn't. Also 0 for older packs: only their tabs tell how long they are still sold.
    /// </summary>
    public long GetEventPackEndTime(int packId) => currEvent.Find(pack => pack.id == packId).toTs;

    public (EPresentType Currency, int Price) GetEventPackCurrencyPrice(EPresentType pack, int count)
    {
        const int notForSale = 9999;
        var id = (int)pack;
        var found = currEvent.Concat(prevEvent).FirstOrDefault(row => row.id == id);
        return found.id == 0 ? (EPresentType.RUBY, notForSale) : ((EPresentType)found.currency, count * found.unitPrice);
    }

    /// <summary>Chooses the sets of the chosen pack for the player's sex.</summary>
    public void RealignmentEventPackSet()
    {
        var gender = PlayerInfo.Instance.avatar.GetGenderString();
        eventPackSetList = [.. EventPackDataTable.instance.tableEventPackSet.Where(set => set.setId / SetsInPack == selectPackId && set.gender == gender)];
    }

    public SEventPackSet GetEventPackSetInfo(int setId) => Array.Find(eventPackSetList, set => set.setId == setId);

    /// <summary>The parts of a set that the player has had.</summary>
    public bool[] TrySetAttainState(int setId)
    {
        var state = setAttainState.Find(row => row.setId == setId).state;
        return [.. Enumerable.Range(0, PartsInSet).Select(part => Has(state, part))];
    }

    public bool TrySetAttainRewarded(int setId) => setAttainState.Exists(row => row.setId == setId && row.rewarded == Rewarded);

    /// <summary>Takes a set's reward. The callback gets whether it came.</summary>
    public void RequestSetReward(int setId, Action<bool>? callback) => ANetManager.RewardEventPackSetReward(setId, obtains =>
    {
        if (obtains == null)
        {
            RequestEventPackSetAttainState(null);
            callback?.Invoke(false);
            return;
        }
        var at = setAttainState.FindIndex(row => row.setId == setId);
        if (at >= 0) setAttainState[at] = setAttainState[at] with { rewarded = Rewarded };
        claims++;
        refresh?.Invoke();
        Possessions.Receive(obtains, () => callback?.Invoke(true));
    });

    /// <summary>Opens packs. Their contents are the player's when the callback runs; it gets null when nothing was opened.</summary>
    /// <param name="cost">The price; null for a video advert.</param>
    public static void RequestPackOpen(EPresentType pack, int cnt, (EPresentType Currency, int Price)? cost, Action<List<SPackObtain>?> callback) =>
        ANetManager.OpenSupprtPack((int)pack, cnt, cost == null ? 1 : 0, cost?.Price ?? 0, cards =>
        {
            if (cards != null) Book(cards, cost != null ? [new SObtain(cost.Value.Currency, cost.Value.Price)] : []);
            callback(cards);
        });

    /// <summary>Opens a tutorial's free packs: one, or ten.</summary>
    public static void RequestTutorialPackOpen(EPresentType pack, int cnt, Action<bool, List<SPackObtain>?> callback) =>
        ANetManager.TutorialOpenSupprtPack((int)pack, cnt, (code, obtains) =>
        {
            // If the server has opened them already, the tutorial is over, or it would start again each time.
            if (code is 0 or ApiError.Refused)
                NetHelper.TutorialSave(cnt == 1 ? ETutorialNumbering.SupportPackFreeOpen : ETutorialNumbering.StylePackFreeOpen, null);
            if (code != 0) TutorialManager.ClearTutorial();
            else if (obtains != null) Book(obtains, []);
            callback(code == 0, code == 0 ? obtains : null);
        });

    /// <summary>Exchanges mileage for a voucher. The callback gets whether it went well.</summary>
    public static void RequestExchangePartsVoucher(Action<bool>? callback)
    {
        var cost = GamePriceInfo.CostOf(EPresentType.PARTS_EXCHANGE_VOUCHER, FNetProtocol.PackMileageExchange.Vouchers);
        Purchase.Run(done => ANetManager.ExchangePartsVoucher(cost.giftValue, done), cost, () => callback?.Invoke(true), () => callback?.Invoke(false));
    }

    private static void Book(List<SPackObtain> cards, List<SObtain> paid) =>
        Possessions.Instance.Book(new Receipt(paid, cards.ConvertAll(static card => card.obtain)));

    private static SEventPack Basic() => new() { id = (int)EPresentType.SUPPORT_PACK };

    private static bool IsSeen(int pack) => Store.Has(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.PackNewTack, pack));

    private static bool Has(int state, int part) => (state >> part & 1) != 0;
}
