namespace GameLib.Engine;

/// <summary>
/// What everything drawn on this object and below it has in common: the tint multiplies, so that it can be faded as one,
/// and the order is added. Groups within groups add up.
/// </summary>
public sealed class DrawGroup : Appearance;
