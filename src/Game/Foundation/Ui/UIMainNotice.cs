namespace GameLib.Foundation;

/// <summary>A short notice that disappears by itself and blocks no touches.</summary>
public sealed class UIMainNotice : SharedWindow
{
    private NoticeLook confirmNotice = null!, hintNotice = null!;
    private Action? endCallback_;

    /// <summary>The place that the notice is about. Null while the player is on the way to the next place: then it is about that one.</summary>
    private Stay? place;

    public override bool PassesBy => true;

    public string text => Shown?.Text ?? "";

    private NoticeLook? Shown => confirmNotice.Object.IsVisible ? confirmNotice : hintNotice.Object.IsVisible ? hintNotice : null;

    /// <summary>Shows a notice, in place of one that still shows, whose callback never runs.</summary>
    /// <returns>
    /// How long the notice can be read. Code that goes on after it should wait for that time itself, and not for the callback, which
    /// doesn't run if the notice is replaced.
    /// </returns>
    public float Set(ENoticeType _type, string _notice, Action? _callback = null, float? _seconds = null)
    {
        Shown?.Stop();
        Object.IsShown = true;
        endCallback_ = _callback;
        var here = place = Ways.instance.IsUnderWay ? null : Ways.instance.Here;
        here?.WhenLeft(() =>
        {
            if (place == here) ForceExit();
        });
        return (_type == ENoticeType.Hint ? hintNotice : confirmNotice).Play(_notice, _seconds, End);
    }

    /// <summary>Closes the notice at once and runs its callback.</summary>
    public void Skip()
    {
        if (Shown is not { } notice) return;
        notice.Stop();
        End();
    }

    public override void ForceExit()
    {
        Shown?.Stop();
        base.ForceExit();
    }

    protected override void Build()
    {
        // Confirmations are at the very top, since a window often opens with them, and its title must stay free. Hints answer a touch, so they are
        // near the middle, below the text of lessons.
        confirmNotice = this.AddPart(new NoticeLook("panel_notice", "icon_check", Anchor.Top, -6));
        hintNotice = this.AddPart(new NoticeLook("panel_notice_urgent", "icon_info", Anchor.Center, 130));
    }

    private void End()
    {
        Object.IsShown = false;
        endCallback_?.Invoke();
    }
}
