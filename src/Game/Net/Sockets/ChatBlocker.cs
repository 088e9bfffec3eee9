namespace GameLib.Net;

/// <summary>Limits how fast the player can write in the chat.</summary>
public sealed class ChatBlocker
{
    /// <summary>How many lines may be sent within the check interval. One more leads to a pause.</summary>
    private const int SEND_FREQ_LIMIT_COUNT = 3;

    private const double SEND_FREQ_CHECK_INTERVAL = 6, SEND_BLOCK_TIME = 15;

    private readonly Queue<double> sent = new();
    private double blockedUntil;

    /// <summary>Raised with the whole seconds that are left of the pause whenever a line is held back.</summary>
    public event Action<float>? OnChatBlocked;

    // Real time, because puzzles slow the game's time down.
    private static double Now => World.Current.Clock.RealTime;

    public bool IsChatBlocked => Now < blockedUntil;

    /// <summary>Whether the player may say something now; if so, it counts as said.</summary>
    public bool TrySendChat()
    {
        if (!IsChatBlocked)
        {
            while (sent.TryPeek(out var first) && Now - first >= SEND_FREQ_CHECK_INTERVAL) sent.Dequeue();
            sent.Enqueue(Now);
            if (sent.Count <= SEND_FREQ_LIMIT_COUNT) return true;
            sent.Clear();
            blockedUntil = Now + SEND_BLOCK_TIME;
        }
        OnChatBlocked?.Invoke((float)Math.Ceiling(blockedUntil - Now));
        return false;
    }
}
