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

        public bool HasRubies(int price, Action? told = null)
        {
            if (money.t >= price) return true;
            var message = InternalSystemLanguage.GetInternalSystemLanguage("INTERNAL_NET_ERROR_MSG_{0}".With(ApiError.NotEnoughRubies));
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
