using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Packs;

public static class PackRequests
{
    extension(ANetManager)
    {
        /// <param name="id">The server's code of the kind of pack.</param>
        /// <param name="cnt">How many, 1 or 10.</param>
        /// <param name="adv">1 if it is paid with a video advert.</param>
        /// <param name="price">The price that the player agreed to; 0 for an advert.</param>
        /// <param name="callback">Gets the packs' contents; null after an error.</param>
        public static void OpenSupprtPack(int id, int cnt, int adv, int price, Action<List<SPackObtain>?> callback) =>
            AskWithAllErrors(new SupportPackOpen.Req(id, cnt, adv, price), (code, answer) =>
            {
                if (code == 0) CountPacks(cnt);
                callback(answer?.packObtains);
            });

        /// <summary>Opens the packs that a lesson gives.</summary>
        public static void TutorialOpenSupprtPack(int _id, int _cnt, Action<int, List<SPackObtain>?> _callback) =>
            AskWithAllErrors(new TutorialSupportPackOpen.Req(_id, _cnt), (code, answer) =>
            {
                if (code == 0) CountPacks(_cnt);
                _callback(code, answer?.packObtains);
            });

        public static void GetEventPackSchedule(Action<EventPackSchedule.Ack?> callback) => Ask(new EventPackSchedule.Req(), (_, answer) => callback(answer));

        /// <summary>Exchanges mileage for a voucher.</summary>
        public static void ExchangePartsVoucher(int price, Action<List<SObtain>?> callback) =>
            Ask(new PackMileageExchange.Req(price), Obtains<PackMileageExchange.Ack>(static answer => answer.obtains, callback));

        /// <param name="callback">Runs with null after an error.</param>
        public static void GetEventPackSetAttainState(Action<List<SEventPackSetAttainState>?> callback) =>
            AskWithAllErrors(new EventPackSetAttainState.Req(), (_, answer) => callback(answer?.states));

        public static void RewardEventPackSetReward(int id, Action<List<SObtain>?>? callback) =>
            Ask(new EventPackSetReward.Req(id), Obtains<EventPackSetReward.Ack>(static answer => answer.obtains, callback));
    }

    /// <summary>Counts opened packs for the missions. Ten packs come with one for free.</summary>
    private static void CountPacks(int opened) => PlayerInfo.Instance.quest.AddQuestMissionCount(EMissionType.UseSupportPack, opened == 10 ? 11 : opened, true);
}
