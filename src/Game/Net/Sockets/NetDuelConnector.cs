namespace GameLib;

/// <summary>Finds the way into a duel. Nothing to do until there is a server.</summary>
public sealed class NetDuelConnector;
