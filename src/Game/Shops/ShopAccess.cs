namespace GameLib;

public static class ShopAccess
{
    extension(CommonUIInstance ui)
    {
        public UIMainHeartBuy heartBuyWindow => ui.Window<UIMainHeartBuy>();

        public UIMainDenBuy denBuyWindow => ui.Window<UIMainDenBuy>();

        public UIMainEventTicketBuy eventTicketBuy => ui.Window<UIMainEventTicketBuy>();

        public UIMainClothBuy clothBuy => ui.Window<UIMainClothBuy>();

        public UIMainCollection collectionPop => ui.Window<UIMainCollection>();

        public UIMainInApp inApp => ui.Window<UIMainInApp>();
    }

    extension(ContentInfo content)
    {
        public SItemShop itemShop => content.Of<SItemShop>();

        public SAvatarShop avatarShop => content.Of<SAvatarShop>();

        public SInApp inApp => content.Of<SInApp>();
    }

    extension(PlayerInfo player)
    {
        public void SetInAppProduct(Action? callback)
        {
            ContentInfo.Instance.inApp.SetInit();
            ContentInfo.Instance.inApp.SetInAppProduct(callback);
        }
    }
}
