namespace GameLib.Puzzle;

/// <summary>The opponent has used a skill.</summary>
public readonly record struct NpcSkillActInfo;
