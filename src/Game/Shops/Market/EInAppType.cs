namespace GameLib;

public enum EInAppType
{
    SeasonPathPremium,
    ItemShopPackage,
    Upgradepackage,
    BuyRuby,
}
