/*
 * Wraps the shops' messages in static methods on ANetManager, each of which sends one request and
 * cuts the answer down to what its caller needs. Purchases that bring a list of goods share
 * Obtains, which gets a function that picks the list from the answer.
 */
using GameLib.Net;
using GameLib.Player;
using GameLib.Wire;
using static GameLib.Net.ANetManager;
using static GameLib.Wire.FNetProtocol;

namespace GameLib.Shops;

/// <summary>Requests for purchases with the game's currencies. <see cref="Purchase"/> books the price and the goods.</summary>
public static class ShopRequests
{
    extension(ANetManager)
    {
        // The second number is 0 if there is no answer, so the caller has to look at the code
        // before using it.
        public static void BuyEventTicket(int _buy_count, int _price, Action<int, int> _callback) =>
            Ask(new BuyEventTicket.Req(_buy_count, _price), (code, answer) => _callback(code, answer?.evt ?? 0));

        // Only the code comes back; the caller has to remember what it asked for.
        public static void BuyHeart(int _price, Action<int> _callback) => Ask(new BuyHeart.Req(_price), (code, _) => _callback(code));

        /// <summary>The callback gets what was bought, or zeros.</summary>
        public static void MonetaryExchange(int _id, int _qty, int _price, Action<SObtain> _callback) =>
            Ask(new MonetaryExchange.Req(_id, _qty, _price), (code, _) => _callback(code == 0 ? new SObtain { giftType = _id, giftValue = _qty } : default));

        // Sends the package id alone, without a price. The callback has to cope with null.
        public static void InAppBuyAsRuby(int _pack_id, Action<List<SObtain>?> _callback) =>
            AskWithAllErrors(new InAppBuyAsRuby.Req(_pack_id), Obtains<InAppBuyAsRuby.Ack>(static answer => answer.obtains, _callback));

        // Null stands for a failure and an empty list for an answer without products. A code other
        // than 0 gives null even if an answer came with it.
        public static void GetInAppProducts(Action<List<SInAppProduct>?> _callback) =>
            Ask(new GetInAppProducts.Req(), (code, answer) => _callback(code == 0 ? answer?.products : null));

        // The code is dropped, so a missing answer is what tells the caller of a failure.
        public static void GetBlackMarketList(Action<BlackMarketList.Ack?> _callback) => AskWithAllErrors(new BlackMarketList.Req(), (_, answer) => _callback(answer));

        public static void BuyBlackMarketItem(int _slot, long _to_ts, Action<List<SObtain>?> _callback) =>
            AskWithAllErrors(new BlackMarketBuy.Req(_slot, _to_ts), Obtains<BlackMarketBuy.Ack>(static answer => answer.obtains, _callback));

        /// <summary>Requests another list: 0 pays for it, 1 uses a watched advert.</summary>
        public static void ResetBlackMarket(int _adv, int _price, Action<BlackMarketReset.Ack?> _callback) =>
            Ask(new BlackMarketReset.Req(_adv, _price), (_, answer) => _callback(answer));

        public static void GetRankoinShopList(Action<RankoinShopList.Ack?> _callback) => AskWithAllErrors(new RankoinShopList.Req(), (_, answer) => _callback(answer));

        // Takes a product number where BuyBlackMarketItem takes a slot. Both are plain ints, so
        // the compiler won't notice a mix-up.
        public static void BuyRankoinShopItem(int _prod_no, long _to_ts, Action<List<SObtain>?> _callback) =>
            AskWithAllErrors(new RankoinShopBuy.Req(_prod_no, _to_ts), Obtains<RankoinShopBuy.Ack>(static answer => answer.obtains, _callback));
    }
}
