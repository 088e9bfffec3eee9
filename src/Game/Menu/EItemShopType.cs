namespace GameLib;

/// <summary>The shelves of the item shop.</summary>
public enum EItemShopType
{
    BlackMarket,
    RankoinShop,
    ItemShop,
    PackageShop,
}
