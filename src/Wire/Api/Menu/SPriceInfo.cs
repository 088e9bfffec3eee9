namespace GameLib.Wire;

/// <summary>The price of a quantity of goods. Kinds and currencies are the server's codes.</summary>
public record struct SPriceInfo(int id, int qty, int currency, int price);
