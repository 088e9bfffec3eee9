namespace GameLib;

/// <summary>Shows the text of its label letter by letter. Tags for colour and size never show half written.</summary>
public sealed class Typewriter : Component
{
    private const float LetterSeconds = 0.02f;

    private Label label = null!;

    /// <summary>Whether the whole text is there.</summary>
    public bool IsDone { get; private set; } = true;

    /// <summary>Begins a text, in which two letters \\n stand for a new line.</summary>
    public void Type(string text)
    {
        StopRoutines();
        label.Text = text.Replace("\\n", "\n");
        IsDone = false;
        Start(Reveal());
    }

    /// <summary>Shows the rest at once.</summary>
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

    /// <summary>Who hides a text half written finds it whole later.</summary>
    protected override void OnHide() => Complete();

    private IEnumerator<Wait> Reveal()
    {
        var began = World.Clock.RealTime;
        while (label.Revealed < label.Layout.LetterCount || label.Revealed == int.MaxValue)
        {
            label.Revealed = (int)((World.Clock.RealTime - began) / LetterSeconds) + 1;
            yield return Wait.Frame;
        }
        Complete();
    }
}
