namespace GameLib;

/// <summary>Where a package is sold.</summary>
public enum EInAppType
{
    SeasonPathPremium,
    ItemShopPackage,
    Upgradepackage,
    BuyRuby,
}
