/*
 * Adds the shops' own questions to the shared popup by passing them on to its general methods.
 */
using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Shops;

public static class ShopPopups
{
    extension(UIMainPopup popup)
    {
        /// <summary>A question about the tailor's work, with the player's benefits below it.</summary>
        public void SetPopupBenefit(string _text, Action? _yes_callback, Action? _no_callback, bool _is_assembly) =>
            popup.SetPopup<PopupBenefits>(_text, _yes_callback, _no_callback, benefits => benefits.Set(_is_assembly));

        // Turns the package id into a name for the overload that takes a text. The last argument
        // is null, as this form takes no callback for a refusal.
        public void SetPopupInAppBuy(int _pack_id, EPresentType _currency, int _price, Action? _yes_callback) =>
            popup.SetPopupInAppBuy(InAppDataTable.GetInAppName(_pack_id), _currency, _price, _yes_callback, null);
    }
}
