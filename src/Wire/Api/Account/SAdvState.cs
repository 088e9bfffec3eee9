namespace GameLib.Wire;

/// <summary>When a film can be watched again.</summary>
public record struct SAdvState(int advNo, long nextTs);
