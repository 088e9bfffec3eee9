namespace GameLib.Wire;

/// <summary>A pack on sale for a time. Kinds and currencies are the server's codes.</summary>
public record struct SEventPack(int id, int currency, int unitPrice, long toTs);
