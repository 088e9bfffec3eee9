namespace GameLib.Puzzle;

/// <summary>Ordinary hits pass it by; only a power block's shot reaches it.</summary>
public interface IUnbreakable;
