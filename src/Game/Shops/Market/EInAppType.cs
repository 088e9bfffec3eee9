/*
 * Tells four kinds of purchase apart, numbered from 0 in this order.
 */
namespace GameLib.Shops;

public enum EInAppType
{
    SeasonPathPremium,
    ItemShopPackage,
    Upgradepackage,
    BuyRuby,
}
