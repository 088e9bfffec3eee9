namespace GameLib;

/// <summary>Holds back whoever floods the chat.</summary>
public sealed class ChatBlocker
{
    /// <summary>More lines than this within the time lead to a pause. Times are in seconds.</summary>
    private const int SEND_FREQ_LIMIT_COUNT = 3;

    private const double SEND_FREQ_CHECK_INTERVAL = 6, SEND_BLOCK_TIME = 15;

    private readonly Queue<double> sent = new();
    private double blockedUntil;

    /// <summary>Raised with the seconds that are left of the pause whenever a line is held back.</summary>
    public event Action<float>? OnChatBlocked;

    /// <summary>Whether the player may say something now; if so, it counts as said.</summary>
    public bool TrySendChat()
    {
        var now = World.Current.Clock.RealTime;
        while (sent.TryPeek(out var first) && now - first > SEND_FREQ_CHECK_INTERVAL) sent.Dequeue();
        if (now >= blockedUntil)
        {
            sent.Enqueue(now);
            if (sent.Count <= SEND_FREQ_LIMIT_COUNT) return true;
            sent.Clear();
            blockedUntil = now + SEND_BLOCK_TIME;
        }
        OnChatBlocked?.Invoke((float)(blockedUntil - now));
        return false;
    }
}
