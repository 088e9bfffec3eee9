namespace GameLib.Engine;

/// <summary>The margins of a picture, in its own pixels, that keep their size when it is stretched as a panel.</summary>
public readonly record struct Border(int Left, int Top, int Right, int Bottom);
