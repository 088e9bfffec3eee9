/*
 * Declares the messages for buying parts, hearts, items and currency, and for the black market and
 * the ranking shop. The two shops are listed first, since a purchase there names a slot or product
 * number from the list instead of a price. Some answers are empty and others list what was
 * obtained, so a caller can't read the result of all purchases in the same way.
 */
namespace GameLib.Wire;

/// <summary>
/// Purchases with the game's own currencies. Each carries the price that the player agreed to; the server refuses any other with
/// <see cref="ApiError.PriceChanged"/>.
/// </summary>
public static partial class FNetProtocol
{
    /// <summary>Buys or rents parts; the kind sets for how long.</summary>
    public static class BuyParts
    {
        /// <summary>
        /// One currency, price and apparelType cover the whole clothIds list, so parts to be bought
        /// for different lengths of time need separate requests.
        /// </summary>
        [Command("buy/cloth")]
        public sealed record Req(int currency, int price, int apparelType, List<int> clothIds) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class BuyHeart
    {
        /// <summary>The hearts that one purchase gives.</summary>
        public const int Hearts = 5;

        [Command("buy/heart")]
        public sealed record Req(int price) : FReq<Ack>;

        /// <summary>
        /// Carries no amount; a caller that shows the gain has to take it from Hearts.
        /// </summary>
        public sealed record Ack : FAck;
    }

    public static class BuyPuzzleItem
    {
        [Command("buy/gItem")]
        public sealed record Req(int gItem, int qty, int price) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class MonetaryExchange
    {
        [Command("buy/exchange")]
        public sealed record Req(int id, int qty, int price) : FReq<Ack>;

        public sealed record Ack : FAck;
    }

    public static class InAppBuyAsRuby
    {
        [Command("buy/rubyPkg")]
        public sealed record Req(int pid) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class GetInAppProducts
    {
        [Command("iap/list")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Being listed doesn't mean that a package can be bought: state has to be 1, as 0 and
            /// -1 are listed too.
            /// </summary>
            public List<SInAppProduct> products = [];
        }
    }

    public static class BlackMarketList
    {
        [Command("bmk/list")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public SBlackMarket bmk;
            public List<SBlackMarketProduct> products = [];
        }
    }

    public static class BlackMarketBuy
    {
        /// <summary>
        /// A slot is only a place in the current list, and BlackMarketReset fills the places anew.
        /// If toTs is left out, 0 is sent.
        /// </summary>
        [Command("bmk/buy")]
        public sealed record Req(int slot, long toTs = 0) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }

    public static class BlackMarketReset
    {
        /// <summary>How often a player can pay for new goods in a day.</summary>
        public const int Most = 20;

        /// <summary>
        /// Most is compared with SBlackMarket.paid: at 17 paid lists, 3 remain for the day.
        /// </summary>
        [Command("bmk/reset")]
        public sealed record Req(int adv, int price) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            /// <summary>
            /// Both fields replace those from BlackMarketList, since old slots and the old paid
            /// count no longer hold.
            /// </summary>
            public SBlackMarket bmk;
            public List<SBlackMarketProduct> products = [];
        }
    }

    public static class RankoinShopList
    {
        [Command("scs/list")]
        public sealed record Req : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SRankoinShopProduct> products = [];
        }
    }

    public static class RankoinShopBuy
    {
        /// <summary>
        /// prodNo is the rscProdNo of a listed product. Here toTs belongs to the single product,
        /// whereas the black market has one for its whole list.
        /// </summary>
        [Command("scs/buy")]
        public sealed record Req(int prodNo, long toTs = 0) : FReq<Ack>;

        public sealed record Ack : FAck
        {
            public List<SObtain> obtains = [];
        }
    }
}
