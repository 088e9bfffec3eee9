namespace GameLib.Pvp;

/// <summary>Floats names up from its own area, one after another, however many are told at once.</summary>
/// <param name="pause">Between two names, in seconds.</param>
/// <param name="popSeconds">How long each takes to come to rest.</param>
public sealed class BattleRoyalJoinNickFactory(float pause, float popSeconds) : UiPart
{
    /// <summary>Texts that have faded, for the next names.</summary>
    private readonly Stack<UIHintText> idle = [];

    private readonly Queue<string> waiting = new();
    private Routine? rotation;

    public void Enqueue(string text)
    {
        waiting.Enqueue(text);
        if (Object.IsVisible && rotation is not { IsRunning: true }) rotation = Start(Rotate());
    }

    public void Clear()
    {
        StopRoutines();
        waiting.Clear();
    }

    private IEnumerator<Wait> Rotate()
    {
        while (waiting.TryDequeue(out var text))
        {
            if (!idle.TryPop(out var floating)) floating = this.AddBox("Place").AddPart(new UIHintText(rise: 180, size: 1.35f)).Size(Box.Width, Box.Height);
            floating.Set(text, popSeconds, () =>
            {
                floating.Hidden();
                idle.Push(floating);
            });
            yield return Wait.Seconds(pause);
        }
    }
}
