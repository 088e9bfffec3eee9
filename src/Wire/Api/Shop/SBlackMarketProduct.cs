namespace GameLib.Wire;

/// <summary>A thing in the black market. Kinds and currencies are the server's codes.</summary>
public record struct SBlackMarketProduct(int slot, int currency, int price, int pType, int pValue, int sold);
