namespace GameLib;

/// <summary>Reminds the player of the game while it is closed. A desktop needs none yet.</summary>
public sealed class NotificationCore;
