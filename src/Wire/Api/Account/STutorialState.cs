namespace GameLib.Wire;

/// <summary>The finished tutorials, a bit each: see <see cref="ETutorialNumbering"/>.</summary>
public record struct STutorialState(int state);
