using GameLib.Foundation;

namespace GameLib.Net;

/// <summary>
/// Shows messages about the network one after the other. Other windows may replace the message box, so each message is
/// shown again until the player has closed it. Only then its callback runs.
/// </summary>
internal sealed class NetMessages(Component owner)
{
    private readonly Queue<(string Text, Action? Then)> waiting = new();
    private Routine? showing;

    public void Show(string text, Action? then = null)
    {
        waiting.Enqueue((text, then));
        if (showing is not { IsRunning: true }) showing = owner.Start(ShowAll());
    }

    public void Forget()
    {
        waiting.Clear();
        showing?.Stop();
    }

    private IEnumerator<Wait> ShowAll()
    {
        var popup = CommonUIInstance.instance.popup;
        while (waiting.TryPeek(out var message))
        {
            bool isOver = false, isRead = false;
            // The callback also runs when another message replaces this one. The box is open then, which tells that the player hasn't read this one.
            popup.SetPopup(message.Text, () => (isOver, isRead) = (true, !popup.Object.IsShown));
            yield return Wait.Until(() => isOver || !popup.Object.IsShown);
            if (isRead)
            {
                waiting.Dequeue();
                message.Then?.Invoke();
            }
            else
            {
                yield return Wait.Until(() => !popup.Object.IsShown);
            }
        }
    }
}
