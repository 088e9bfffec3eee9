namespace GameLib.Wire;

/// <summary>The reward of a won battle: 1 it waits, 2 received.</summary>
public record struct SBootyState(int stage, int state);
