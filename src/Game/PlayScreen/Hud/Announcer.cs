using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>
/// Calls big words out one at a time, since nobody reads two at once: first those over the board, and then how the last
/// turn is rated.
/// </summary>
public sealed class Announcer : Component
{
    private readonly Queue<(Shout Word, ESOUND_EFFECT? Voice)> calls = [];
    private Shout? rating, current;
    private Routine? speech;

    public void Call(Shout word, ESOUND_EFFECT? voice = null)
    {
        calls.Enqueue((word, voice));
        Speak();
    }

    /// <summary>Only the latest rating is worth waiting for.</summary>
    public void Rate(Shout word)
    {
        rating = word;
        Speak();
    }

    protected override void OnHide()
    {
        calls.Clear();
        rating = null;
        current?.Hidden();
    }

    private void Speak()
    {
        if (speech is { IsRunning: true } && current is { Object.IsShown: true }) return;
        speech?.Stop();
        speech = Start(CallOut());
    }

    private IEnumerator<Wait> CallOut()
    {
        while (calls.Count > 0 || rating != null)
        {
            // A turn is rated just before it is praised.
            if (calls.Count == 0) yield return Wait.Frame;
            if (calls.TryDequeue(out var call)) current = call.Word;
            else (current, rating) = (rating, null);
            if (current == null) yield break;
            current.Hidden().Shown(true);
            if (call.Voice is { } voice) SoundManager.PlayOneShot(voice);
            yield return Wait.Until(() => current is not { Object.IsShown: true });
        }
    }
}
