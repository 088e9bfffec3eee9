/*
 * Adds shortcuts to the shops' windows and content as extension members, so that callers needn't
 * repeat the type and the layer. Each window property pairs a window type with the UiLayer entry
 * it is looked up by, and the two have to be changed together.
 */
using GameLib.Foundation;
using GameLib.Player;

namespace GameLib.Shops;

public static class ShopAccess
{
    extension(CommonUIInstance ui)
    {
        public UIMainHeartBuy heartBuyWindow => ui.Window<UIMainHeartBuy>(UiLayer.heartBuyWindow);

        public UIMainDenBuy denBuyWindow => ui.Window<UIMainDenBuy>(UiLayer.denBuyWindow);

        public UIMainEventTicketBuy eventTicketBuy => ui.Window<UIMainEventTicketBuy>(UiLayer.eventTicketBuy);

        public UIMainClothBuy clothBuy => ui.Window<UIMainClothBuy>(UiLayer.clothBuy);

        public UIMainCollection collectionPop => ui.Window<UIMainCollection>(UiLayer.collectionPop);

        public UIMainInApp inApp => ui.Window<UIMainInApp>(UiLayer.inApp);
    }

    extension(ContentInfo content)
    {
        public SItemShop itemShop => content.Of<SItemShop>();

        public SAvatarShop avatarShop => content.Of<SAvatarShop>();

        public SInApp inApp => content.Of<SInApp>();
    }

    extension(PlayerInfo player)
    {
        // Works on ContentInfo.Instance, so it makes no difference which player it is called on.
        // SetInit comes before the call that takes the callback.
        public void SetInAppProduct(Action? callback)
        {
            ContentInfo.Instance.inApp.SetInit();
            ContentInfo.Instance.inApp.SetInAppProduct(callback);
        }
    }
}
