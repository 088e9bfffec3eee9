namespace GameLib;

/// <summary>What so many of a thing cost. Kinds and currencies are the server's codes.</summary>
public record struct SPriceInfo(int id, int qty, int currency, int price);
