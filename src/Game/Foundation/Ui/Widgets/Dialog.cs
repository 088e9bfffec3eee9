namespace GameLib.Foundation;

/// <summary>A window over a darkened screen. The back key closes it, too.</summary>
public abstract class Dialog : SharedWindow
{
    protected WindowFrame Frame { get; private set; } = null!;

    public void Close() => Close(null);

    public override void ForceExit()
    {
        Frame.Object.CancelTweens();
        base.ForceExit();
    }

    /// <param name="then">Runs when it has gone.</param>
    protected void Close(Action? then) => Frame.SpringClosed(() =>
    {
        Object.IsShown = false;
        Closed();
    }, then);

    /// <param name="then">Runs when it is there.</param>
    protected void Open(Action? then = null)
    {
        Object.IsShown = true;
        Frame.SpringOpen(then);
    }

    protected WindowFrame AddFrame(string title, float width, float height)
    {
        this.AddBlocker();
        return Frame = this.AddWindow(title, width, height);
    }

    protected virtual void Closed() { }

    protected override void OnShow() => EscapeManager.PushEscape(Object.Id, Close);

    protected override void OnHide() => EscapeManager.RemoveEscape(Object.Id);
}
