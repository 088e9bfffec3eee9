namespace GameLib.Engine;

/// <summary>
/// A tint and an order for everything drawn on this object and below it: the tint multiplies, so that it can be faded as one,
/// and the order is added. Groups within groups add up.
/// </summary>
public sealed class DrawGroup : Appearance;
