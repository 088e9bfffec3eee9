/*
 * Sends the requests of the wardrobe and the tailor, from fetching and wearing clothes to
 * assembling blueprints and taking parts apart, with separate requests for the tutorials. Most
 * methods only shape the answer for their caller. Finished assemblies and opened support packs
 * also advance the local quest counts, before the callback runs, so that the caller already finds
 * them counted. Rewards are handed to the callback and not booked here.
 */
using static GameLib.FNetProtocol;

namespace GameLib;

/// <summary>The wardrobe, the tailor and their tutorials.</summary>
public partial class ANetManager
{
    /// <summary>The quantity under which finishing at once is priced.</summary>
    private const int InstantFinishQuantity = 300;

    private static SInventory Inventory => PlayerInfo.Instance.inventory;

    public static void GetParts(Action<GetParts.Ack?> _callback) => Ask(new GetParts.Req(), (_, answer) => _callback(answer));

    public static void GetMotion(Action<List<int>?> _callback) => Ask(new GetMotion.Req(""), (_, answer) => _callback(answer?.owns));

    /// <summary>Without any change nobody is asked.</summary>
    public static void PutOnClothes(List<SPutOn> _put_on, Action<PutOnClothes.Ack?>? _callback)
    {
        // Here the callback runs at once, before the method returns, and its null looks the same
        // as a request without an answer.
        if (_put_on.Count == 0) _callback?.Invoke(null);
        else Await(new PutOnClothes.Req([.. _put_on]), (_, answer) => _callback?.Invoke(answer));
    }

    public static void GetStyleShopInfo(Action<int, GetStyleShopInfo.Ack?> _callback) => Ask(new GetStyleShopInfo.Req(), _callback);

    /// <summary>
    /// The slot isn't a parameter: it is the one selected in the inventory at the moment of the
    /// call, so it must be selected first.
    /// </summary>
    public static void BlueprintAssembly(int _bp_id, Action<int, BlueprintAssembly.Ack?> _callback) =>
        Ask(new BlueprintAssembly.Req(Inventory.selectBpAssemblySlot_, _bp_id), _callback);

    public static void BlueprintAssemblyComplete(int _slot, Action<int, BlueprintAssemblyComplete.Ack?> _callback) =>
        Ask(new BlueprintAssemblyComplete.Req(_slot), (code, answer) =>
        {
            if (code == 0) Count(EMissionType.AssemblyBlueprint, 1);
            _callback(code, answer);
        });

    /// <summary>The callback gets the result, what was paid and what was made.</summary>
    public static void BlueprintAssemblyInstantFinish(int _slot, Action<int, SObtain, List<SObtain>?> _callback)
    {
        // Chosen before sending, because the inventory may have changed by the time the answer
        // comes. An instant-complete item takes precedence over the priced currency.
        var currency = Inventory.IsExistInstantComplete()
            ? EPresentType.INSTANT_COMPLETE
            : GamePriceInfo.GetCurrency(EPresentType.BP_INSTANT_FINISH, InstantFinishQuantity);
        var paidWith = (int)currency;
        Ask(new AssemblyInstantFinish.Req(_slot), (code, answer) =>
        {
            if (code == 0) Count(EMissionType.AssemblyBlueprint, 1);
            var made = answer?.obtains;
            // The answer lists payment and products together, so the payment is found by its type.
            // If the currency is RUBY and the list holds a part and then a RUBY entry, the index
            // is 1: that entry becomes the payment and the part stays. Only the first match is
            // taken out. Without an answer or a match the index is -1, the payment is a default
            // value and the list stays as it is.
            var at = made?.FindIndex(obtain => obtain.giftType == paidWith) ?? -1;
            var paid = at < 0 ? default : made![at];
            if (at >= 0) made!.RemoveAt(at);
            _callback(code, paid, made);
        });
    }

    /// <summary>
    /// Passes on what the server gives back for the cancelled assembly; the list is null without an
    /// answer.
    /// </summary>
    public static void BlueprintAssemblyCancel(int _slot, Action<int, List<SObtain>?> _callback) =>
        Ask(new AssemblyCancel.Req(_slot), (code, answer) => _callback(code, answer?.obtains));

    public static void PartsDisassembly(List<int> _parts_id, Action<int, PartsDisassembly.Ack?> _callback) =>
        Ask(new PartsDisassembly.Req(_parts_id), _callback);

    public static void TutorialBlueprintAssembly(int _bp_id, Action<int, TutorialBlueprintAssembly.Ack?> _callback) =>
        Ask(new TutorialBlueprintAssembly.Req(Inventory.selectBpAssemblySlot_, _bp_id), _callback);

    public static void TutorialPartsDisassembly(List<int> _parts_id, Action<int, TutorialClothesDisassembly.Ack?> _callback) =>
        Ask(new TutorialClothesDisassembly.Req(_parts_id), _callback);

    public static void TutorialOpenSupprtPack(int _id, int _cnt, Action<int, List<SPackObtain>?> _callback) =>
        Ask(new TutorialSupportPackOpen.Req(_id, _cnt), (code, answer) =>
        {
            // Only a count of exactly 10 earns the extra one: 9 counts as 9, 10 as 11 and 20 as
            // 20.
            if (code == 0) CountPacks(_cnt);
            _callback(code, answer?.packObtains);
        });

    /// <summary>Stores which tutorials are finished, all of them. The callback runs whatever the result.</summary>
    public static void TutorialSave(int _state, Action _callback) => Ask(new TutorialSave.Req(_state), (_, _) => _callback());

    private static void Count(EMissionType mission, int count) => PlayerInfo.Instance.quest.AddQuestMissionCount(mission, count, true);

    /// <summary>Ten packs come with one for free.</summary>
    private static void CountPacks(int opened) => Count(EMissionType.UseSupportPack, opened == 10 ? 11 : opened);
}
