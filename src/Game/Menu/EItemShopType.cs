/*
 * Names the item shop's pages; GoToPlace picks BlackMarket unless its caller says otherwise.
 */
namespace GameLib.Menu;

public enum EItemShopType
{
    BlackMarket,
    RankoinShop,
    ItemShop,
    PackageShop,
}
