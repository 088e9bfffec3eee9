namespace GameLib.Wire;

/// <summary>An item out of a pack, and how rare it is.</summary>
public record struct SPackObtain(int grade, SObtain obtain);
