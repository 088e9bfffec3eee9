namespace GameLib;

/// <summary>What was in a pack, and how rare it is.</summary>
public record struct SPackObtain(int grade, SObtain obtain);
