namespace GameLib;

/// <summary>Readable names for the balances, whose fields have the server's short ones.</summary>
public static class Balances
{
    extension(SMonetary money)
    {
        public int den => money.d;

        /// <summary>Rubies.</summary>
        public int aToken => money.t;

        public int heart => money.h;

        /// <summary>Whether the player can pay a price in den or rubies. If not, a message says so.</summary>
        public bool CanPay(SObtain cost, Action? told = null)
        {
            if (money.BalanceOf(cost.Kind) >= cost.giftValue) return true;
            var error = cost.Kind == EPresentType.DEN ? ApiError.NotEnoughDen : ApiError.NotEnoughRubies;
            var message = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_{0}".With(error));
            CommonUIInstance.instance.popup.SetPopup(message, told);
            return false;
        }

        /// <summary>The balance of a currency; 0 for anything else.</summary>
        public int BalanceOf(EPresentType type) => type switch
        {
            EPresentType.DEN => money.d,
            EPresentType.RUBY => money.t,
            EPresentType.RANKOIN => money.rsc,
            EPresentType.SUPPORT_PACK => money.sp,
            >= EPresentType.STYLE_PACK and <= EPresentType.EVENT_PACK_03 => money.fs,
            EPresentType.PARTS_EXCHANGE_VOUCHER => money.voucher,
            EPresentType.PACK_MILEAGE => money.mileage,
            EPresentType.INSTANT_COMPLETE => PlayerInfo.Instance.inventory.instantComplete,
            _ => 0,
        };
    }
}
