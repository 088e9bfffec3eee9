namespace GameLib.Wire;

/// <summary>A rented part and when it goes back.</summary>
public record struct SClothRentInfo(int clothId, long ts);
