/*
 * Loads the wardrobe and the tailor's shop into the player's data. SetInventoryInfo starts both
 * loads without waiting for one before the other, while SetTailorShopInfo can also be called alone
 * to refresh the shop.
 */
using GameLib.Net;
using GameLib.Player;

namespace GameLib.Shops;

public static class TailorLoading
{
    extension(PlayerInfo player)
    {
        public void SetInventoryInfo(Action? callback)
        {
            // Both loads share this callback, so each has to call it, even after a failure, or the
            // caller's never runs.
            var both = PlayerInfo.OnLastCall(2, callback);
            player.SetWardrobeInfo(both);
            player.SetTailorShopInfo(both);
        }

        /// <summary>The callback runs even after an error, so that the player can always leave the shop.</summary>
        public void SetTailorShopInfo(Action? callback) => ANetManager.GetStyleShopInfo((_, answer) =>
        {
            if (answer != null)
            {
                // The second function loads the shop again with null, as the caller's callback
                // runs below in any case.
                player.pages.Tailor.Take(() =>
                {
                    player.inventory.SetFabric(answer.fabric, answer.requisition);
                    player.inventory.SetTailorShopSlot(answer.slots);
                    (player.inventory.blueprint, player.inventory.instantComplete) = (answer.blueprint, answer.bpt);
                }, () => player.SetTailorShopInfo(null));
            }
            callback?.Invoke();
        });
    }
}
