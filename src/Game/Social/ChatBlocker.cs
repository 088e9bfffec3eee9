namespace GameLib;

/// <summary>Holds back whoever floods the chat. Nobody can yet.</summary>
public sealed class ChatBlocker;
