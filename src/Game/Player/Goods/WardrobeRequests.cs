using GameLib.Net;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Player;

public static class WardrobeRequests
{
    extension(ANetManager)
    {
        public static void GetParts(Action<GetParts.Ack?> _callback) => Ask(new GetParts.Req(), (_, answer) => _callback(answer));

        public static void GetMotion(Action<List<int>?> _callback) => Ask(new GetMotion.Req(""), (_, answer) => _callback(answer?.owns));

        /// <summary>Without changes no request is sent, and the callback gets null.</summary>
        public static void PutOnClothes(List<SPutOn> _put_on, Action<PutOnClothes.Ack?>? _callback)
        {
            if (_put_on.Count == 0) _callback?.Invoke(null);
            else AskWithAllErrors(new PutOnClothes.Req([.. _put_on]), (_, answer) => _callback?.Invoke(answer));
        }

        /// <param name="_currency">The currency of the payment.</param>
        /// <param name="_price">The price of all parts together.</param>
        /// <param name="_apparel_type">Whether the parts are bought for good or rented.</param>
        /// <param name="_cloth_ids">The parts.</param>
        /// <param name="_callback">Gets the result and what was bought.</param>
        public static void BuyParts(
            EPresentType _currency, int _price, EPresentType _apparel_type, List<int> _cloth_ids, Action<int, List<SObtain>?> _callback) => AskWithAllErrors(
            new BuyParts.Req((int)_currency, _price, (int)_apparel_type, _cloth_ids), Obtains<BuyParts.Ack>(static answer => answer.obtains, _callback));
    }
}
