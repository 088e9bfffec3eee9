namespace GameLib;

public enum EItemShopType
{
    BlackMarket,
    RankoinShop,
    ItemShop,
    PackageShop,
}
