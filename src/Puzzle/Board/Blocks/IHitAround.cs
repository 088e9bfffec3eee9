namespace GameLib;

/// <summary>Damages its four neighbours when it is destroyed.</summary>
public interface IHitAround;
