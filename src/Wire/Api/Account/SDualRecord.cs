namespace GameLib.Wire;

/// <summary>Duels won and lost.</summary>
public record struct SDualRecord(int win, int lose);
