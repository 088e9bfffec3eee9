namespace GameLib;

/// <summary>Tells the player that the stages end here for now. Empty as yet.</summary>
public sealed class MainUIPrototype : SharedWindow;
