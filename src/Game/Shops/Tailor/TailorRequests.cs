/*
 * Sends the tailor's requests for sewing and taking apart, all through AskWithAllErrors. Callbacks
 * get the server's code along with the answer or a part of it, which can be null. Finishing a
 * blueprint, in time or at once, also counts for the quest here, so callers mustn't count it
 * again.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Shops;

public static class TailorRequests
{
    /// <summary>What finishing at once takes: a ticket, if there is one.</summary>
    public static EPresentType InstantFinishCurrency => PlayerInfo.Instance.inventory.IsExistInstantComplete()
        ? EPresentType.INSTANT_COMPLETE
        : GamePriceInfo.GetCurrency(EPresentType.BP_INSTANT_FINISH, AssemblyInstantFinish.BlockSeconds);

    extension(ANetManager)
    {
        public static void GetStyleShopInfo(Action<int, GetStyleShopInfo.Ack?> _callback) => AskWithAllErrors(new GetStyleShopInfo.Req(), _callback);

        public static void BlueprintAssembly(int _slot, int _bp_id, Action<int, BlueprintAssembly.Ack?> _callback) =>
            AskWithAllErrors(new BlueprintAssembly.Req(_slot, _bp_id), _callback);

        public static void BlueprintAssemblyComplete(int _slot, Action<int, BlueprintAssemblyComplete.Ack?> _callback) =>
            AskWithAllErrors(new BlueprintAssemblyComplete.Req(_slot), (code, answer) =>
            {
                // Counted before the callback, so that the caller already finds the quest brought
                // up to date. A failed request counts nothing.
                if (code == 0) PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.AssemblyBlueprint, 1, true);
                _callback(code, answer);
            });

        /// <summary>The callback gets the result, what was paid and what was made.</summary>
        public static void BlueprintAssemblyInstantFinish(int _slot, int _price, Action<int, SObtain, List<SObtain>?> _callback)
        {
            // Read before the request goes out. By the time of the answer the tickets may have
            // changed, and the property could then name another currency than the one used.
            var paidWith = (int)InstantFinishCurrency;
            AskWithAllErrors(new AssemblyInstantFinish.Req(_slot, _price), (code, answer) =>
            {
                if (code == 0) PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.AssemblyBlueprint, 1, true);
                var made = answer?.obtains;
                // The answer lists the payment among the goods, and the first entry of the
                // currency's type is taken for it. Without an answer, a list or such an entry this
                // is -1, and paid stays at its default.
                var at = made?.FindIndex(obtain => obtain.giftType == paidWith) ?? -1;
                var paid = at < 0 ? default : made![at];
                // Leaves only the goods, so that the payment isn't shown as something made: a
                // ticket and a dress become paid = ticket and made = dress. This changes the
                // answer's own list.
                if (at >= 0) made!.RemoveAt(at);
                _callback(code, paid, made);
            });
        }

        // Passes on just the list from the answer, or null if there is none, so the code is what
        // tells whether the cancelling worked.
        public static void BlueprintAssemblyCancel(int _slot, Action<int, List<SObtain>?> _callback) =>
            AskWithAllErrors(new AssemblyCancel.Req(_slot), (code, answer) => _callback(code, answer?.obtains));

        public static void PartsDisassembly(List<int> _parts_id, Action<int, PartsDisassembly.Ack?> _callback) =>
            AskWithAllErrors(new PartsDisassembly.Req(_parts_id), _callback);

        public static void TutorialBlueprintAssembly(int _slot, int _bp_id, Action<int, TutorialBlueprintAssembly.Ack?> _callback) =>
            AskWithAllErrors(new TutorialBlueprintAssembly.Req(_slot, _bp_id), _callback);

        // Takes the same ids as PartsDisassembly but answers with a type of its own, so the two
        // need separate callbacks.
        public static void TutorialPartsDisassembly(List<int> _parts_id, Action<int, TutorialClothesDisassembly.Ack?> _callback) =>
            AskWithAllErrors(new TutorialClothesDisassembly.Req(_parts_id), _callback);
    }
}
