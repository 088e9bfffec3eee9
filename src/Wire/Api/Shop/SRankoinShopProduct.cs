namespace GameLib.Wire;

/// <summary>A thing in the ranking shop.</summary>
public record struct SRankoinShopProduct(int rscProdNo, long toTs, int price, int oType, int oValue);
