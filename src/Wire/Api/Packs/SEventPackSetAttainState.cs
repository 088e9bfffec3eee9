namespace GameLib.Wire;

/// <summary>The owned parts of a set, a bit each, and 1 once the set was rewarded.</summary>
public record struct SEventPackSetAttainState(int setId, int state, int rewarded);
