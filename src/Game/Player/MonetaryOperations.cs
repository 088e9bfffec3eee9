namespace GameLib;

/// <summary>What the player does with money. The names for the balances are the game's; the record keeps the server's.</summary>
public static class MonetaryOperations
{
    extension(SMonetary money)
    {
        public int den
        {
            get => money.d;
            set => money.d = value;
        }

        /// <summary>Rubies.</summary>
        public int aToken
        {
            get => money.t;
            set => money.t = value;
        }

        public int heart
        {
            get => money.h;
            set => money.h = value;
        }

        /// <summary>Whether the player can pay; who can't is told.</summary>
        public bool HasRubies(int price, Action? told = null)
        {
            const int notEnough = -102;
            if (money.t >= price) return true;
            var message = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_{0}".With(notEnough));
            CommonUIInstance.instance.popup.SetPopup(message, told);
            return false;
        }

        public void SpendItem(EPuzzleItemType item) => money.gItems[(int)item] = Math.Max(0, money.gItems[(int)item] - 1);

        /// <summary>Pays what so many of a kind cost, in the currency that they are sold for.</summary>
        public void UseMonetaryFromCount(EPresentType type, int qty)
        {
            var price = GamePriceInfo.GetPriceToInt(type, qty);
            if (GamePriceInfo.GetCurrency(type, qty) == EPresentType.RUBY) money.aToken -= price;
            else if (GamePriceInfo.GetCurrency(type, qty) == EPresentType.DEN) money.den -= price;
        }
    }
}
