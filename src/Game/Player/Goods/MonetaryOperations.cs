namespace GameLib;

/// <summary>
/// What the player does with money. The names for the balances are the game's; the record keeps the server's. Whoever
/// changes a balance here has told the missions and the bar with the player's money.
/// </summary>
public static class MonetaryOperations
{
    private static SQuest Quest => PlayerInfo.Instance.quest;

    extension(SMonetary money)
    {
        public int den
        {
            get => money.d;
            set
            {
                if (value > money.d) Quest.AddQuestMissionCount(EMissionType.ObtainDen, value - money.d, true);
                else if (value < money.d) Quest.AddQuestMissionCount(EMissionType.UseDen, money.d - value, true);
                money.d = value;
                CommonUIInstance.instance.RefreshMoney();
            }
        }

        /// <summary>Rubies.</summary>
        public int aToken
        {
            get => money.t;
            set
            {
                if (value < money.t) Quest.AddQuestMissionCount(EMissionType.UseToken, money.t - value, true);
                money.t = value;
                CommonUIInstance.instance.RefreshMoney();
            }
        }

        public int heart
        {
            get => money.h;
            set
            {
                var play = PlayerInfo.Instance.puzzle.gameType;
                if (value < money.h && play is EPuzzlePlayType.Normal or EPuzzlePlayType.WorldBoss or EPuzzlePlayType.MasterChallenge)
                    Quest.AddQuestMissionCount(EMissionType.PuzzleChallenge, money.h - value, true);
                money.h = value;
                CommonUIInstance.instance.RefreshMoney();
            }
        }

        /// <summary>Whether the player can pay; who can't is told.</summary>
        public bool HasRubies(int price, Action? told = null)
        {
            if (money.t >= price) return true;
            var message = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_{0}".With(ApiError.NotEnoughRubies));
            CommonUIInstance.instance.popup.SetPopup(message, told);
            return false;
        }

        public void SpendItem(EPuzzleItemType item) => money.gItems[(int)item] = Math.Max(0, money.gItems[(int)item] - 1);

        /// <summary>Takes a price that came as a reward does.</summary>
        public void UseMonetary(SObtain use)
        {
            var kind = use.Kind;
            if (kind is EPresentType.DEN or EPresentType.RUBY or EPresentType.RANKOIN) money.UseMonetaryFromPrice(kind, Math.Abs(use.giftValue));
        }

        /// <summary>Pays what so many of a kind cost, in the currency that they are sold for.</summary>
        public void UseMonetaryFromCount(EPresentType type, int qty)
        {
            var (currency, price) = GamePriceInfo.GetPriceInfo(type, qty);
            if (currency is EPresentType.DEN or EPresentType.RUBY) money.UseMonetaryFromPrice(currency, price);
        }

        /// <summary>How much there is of a currency; nothing of what is none.</summary>
        public int BalanceOf(EPresentType type) => type switch
        {
            EPresentType.DEN => money.d,
            EPresentType.RUBY => money.t,
            EPresentType.RANKOIN => money.rsc,
            EPresentType.SUPPORT_PACK => money.sp,
            >= EPresentType.STYLE_PACK and <= EPresentType.EVENT_PACK_03 => money.fs,
            EPresentType.PARTS_EXCHANGE_VOUCHER => money.voucher,
            EPresentType.PACK_MILEAGE => money.mileage,
            _ => 0,
        };

        /// <summary>Takes from the balance of a currency. Whether it suffices has been asked before.</summary>
        public void UseMonetaryFromPrice(EPresentType type, int price)
        {
            switch (type)
            {
                case EPresentType.DEN: money.den -= price; break;
                case EPresentType.RUBY: money.aToken -= price; break;
                case EPresentType.RANKOIN: money.rsc -= price; break;
                case EPresentType.SUPPORT_PACK: money.sp -= price; break;
                case >= EPresentType.STYLE_PACK and <= EPresentType.EVENT_PACK_03: money.fs -= price; break;
                case EPresentType.PARTS_EXCHANGE_VOUCHER: money.voucher -= price; break;
            }
        }

        /// <summary>Pays if the player can.</summary>
        public bool TryUserMonetary(EPresentType type, int qty)
        {
            var (currency, price) = GamePriceInfo.GetPriceInfo(type, qty);
            var canPay = currency == EPresentType.RUBY && money.t >= price || currency == EPresentType.DEN && money.d >= price;
            if (canPay) money.UseMonetaryFromPrice(currency, price);
            return canPay;
        }
    }
}
