namespace GameLib;

/// <summary>Reminds the player of the game while it is closed, as far as the player agrees. A desktop needs none yet.</summary>
public sealed class NotificationCore
{
    /// <summary>Names this device to a service for remote messages. There is none.</summary>
    public static string fcmToken => "";

    public bool isNotification { get; set; }

    public bool isNightNotification { get; set; }

    /// <summary>0 for no messages, 2 for messages by day, 3 by day and night.</summary>
    public int GetPushState() => !isNotification ? 0 : isNightNotification ? 3 : 2;
}
