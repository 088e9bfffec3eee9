using GameLib.Foundation;
using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>
/// Calls big words out one at a time, since nobody reads two at once: first those over the board, and then how the last
/// turn is rated.
/// </summary>
public sealed class Announcer : Component
{
    private readonly List<(UiPart Words, Action Say)> calls = [];
    private Shout? rating;
    private UiPart? current;
    private Routine? speech;

    public bool IsCalling => current is { Object.IsShown: true };

    public void Call(Shout word, ESOUND_EFFECT? voice = null) => Call(word, () =>
    {
        word.Hidden().Shown(true);
        if (voice is { } known) SoundManager.PlayOneShot(known);
    });

    /// <summary>Queues words to be called out. If the same words still wait from an earlier call, that call is dropped.</summary>
    /// <param name="words">Have to hide themselves when they have been read.</param>
    /// <param name="say">Shows the words.</param>
    /// <param name="isWarning">Whether they warn of something to come, and so go before all that wait.</param>
    public void Call(UiPart words, Action say, bool isWarning = false)
    {
        calls.RemoveAll(call => call.Words == words);
        calls.Insert(isWarning ? 0 : calls.Count, (words, say));
        Speak();
    }

    /// <summary>Queues the rating of a turn in place of any that still waits, since only the latest matters.</summary>
    public void Rate(Shout word)
    {
        rating = word;
        Speak();
    }

    /// <summary>Removes words that are no longer true, whether they are shown or still wait.</summary>
    public void TakeBack(UiPart words)
    {
        calls.RemoveAll(call => call.Words == words);
        words.Hidden();
    }

    /// <summary>Hides the present words, and drops all that wait.</summary>
    public void Hush()
    {
        calls.Clear();
        rating = null;
        current?.Hidden();
    }

    protected override void OnHide() => Hush();

    private void Speak()
    {
        if (speech is { IsRunning: true } && IsCalling) return;
        speech?.Stop();
        speech = Start(CallOut());
    }

    private IEnumerator<Wait> CallOut()
    {
        while (calls.Count > 0 || rating != null)
        {
            // A turn's rating is queued just before its praise, which has to come first.
            if (calls.Count == 0) yield return Wait.Frame;
            if (calls.Count > 0)
            {
                var (words, say) = calls[0];
                calls.RemoveAt(0);
                current = words;
                say();
            }
            else
            {
                (current, rating) = (rating, null);
                current?.Hidden().Shown(true);
            }
            yield return Wait.Until(() => !IsCalling);
        }
    }
}
