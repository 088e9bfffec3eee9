namespace GameLib.Wire;

/// <summary>
/// A record that travels as an array of its members: first the inherited one, then the constructor's in their order.
/// </summary>
public interface IWireArray;
