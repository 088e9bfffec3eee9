namespace GameLib.Foundation;

/// <summary>Shows the text of its label letter by letter. Tags for colour and size never show half written.</summary>
public sealed class Typewriter : Component
{
    private const float LetterSeconds = 0.02f;

    private Label label = null!;

    public bool IsDone { get; private set; } = true;

    /// <summary>Starts typing a text, in which the two characters \\n stand for a line break.</summary>
    /// <param name="text">The text.</param>
    /// <param name="delay">In seconds, until the first letter.</param>
    public void Type(string text, float delay = 0)
    {
        StopRoutines();
        label.Text = text.Replace("\\n", "\n");
        label.Revealed = 0;
        IsDone = false;
        Start(Reveal(delay));
    }

    public void Complete()
    {
        StopRoutines();
        label.Revealed = int.MaxValue;
        IsDone = true;
    }

    protected override void OnAttach()
    {
        label = Object.Get<Label>()!;
        label.HasMarkup = true;
    }

    /// <summary>A text hidden half written is complete when it is shown again.</summary>
    protected override void OnHide() => Complete();

    private IEnumerator<Wait> Reveal(float delay)
    {
        yield return Wait.RealSeconds(delay);
        var began = World.Clock.RealTime;
        while (label.Revealed < label.Layout.LetterCount)
        {
            label.Revealed = (int)((World.Clock.RealTime - began) / LetterSeconds) + 1;
            yield return Wait.Frame;
        }
        Complete();
    }
}
