namespace GameLib;

/// <summary>Sells event tickets. Empty as yet.</summary>
public sealed class UIMainEventTicketBuy : SharedWindow;
