namespace GameLib.LocalServer;

internal static class MailNews
{
    /// <summary>Tells a connected player that a mail has come, as soon as it is booked.</summary>
    public static void TellOfMail(this Call call, long player) => call.Kept += () => call.World.Chat.Find(player)?.TellOfMail();
}
