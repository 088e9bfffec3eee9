/*
 * Keeps a limited number of chat lines; when one too many is in, the oldest leaves before Added
 * announces the new one.
 */
namespace GameLib.Social;

/// <summary>The last lines of a page, the oldest first.</summary>
public sealed class ChatMsgContainer(int most)
{
    private readonly Queue<SChatMsgInfo> lines = new();

    public event Action<SChatMsgInfo>? Added;

    public int Most => most;

    public IReadOnlyCollection<SChatMsgInfo> Lines => lines;

    public void PushMsgInQueue(SChatMsgInfo line)
    {
        lines.Enqueue(line);
        if (lines.Count > most) lines.Dequeue();
        Added?.Invoke(line);
    }

    /// <summary>
    /// Does not raise Added, so listeners hear nothing of it.
    /// </summary>
    public void Clear() => lines.Clear();
}
