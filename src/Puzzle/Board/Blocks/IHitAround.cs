namespace GameLib.Puzzle;

/// <summary>Damages its four neighbours when it is destroyed.</summary>
public interface IHitAround;
