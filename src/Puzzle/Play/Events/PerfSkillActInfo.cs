namespace GameLib.Puzzle;

/// <summary>The player has used a performance skill.</summary>
public readonly record struct PerfSkillActInfo;
