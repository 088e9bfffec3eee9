namespace GameLib.Foundation;

/// <summary>A short notice that disappears by itself and blocks no touches.</summary>
public sealed class UIMainNotice : SharedWindow
{
    private NoticeLook confirmNotice = null!, hintNotice = null!;
    private Action? endCallback_;

    /// <summary>The place that it speaks of; null for the next one, which the player is on the way to.</summary>
    private Stay? place;

    public override bool PassesBy => true;

    public string text => Shown?.Text ?? "";

    private NoticeLook? Shown => confirmNotice.Object.IsVisible ? confirmNotice : hintNotice.Object.IsVisible ? hintNotice : null;

    /// <summary>Takes the place of a notice that still shows; the callback of that one never runs.</summary>
    /// <returns>How long it can be read. What follows it belongs to the place, and not to the notice, which may have to give way.</returns>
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
        // What is confirmed often opens a window, whose title stays free. A hint answers a touch, and lessons speak above it.
        confirmNotice = this.AddPart(new NoticeLook("panel_notice", "icon_check", Anchor.Top, -6));
        hintNotice = this.AddPart(new NoticeLook("panel_notice_urgent", "icon_info", Anchor.Center, 130));
    }

    private void End()
    {
        Object.IsShown = false;
        endCallback_?.Invoke();
    }
}
