using R3;

namespace GameLib.Foundation;

/// <summary>Keeps a list scrolled to its newest line, unless the player has scrolled up. Then a button leads back down.</summary>
public sealed class UIViewAutoScroll : Component, IUpdated
{
    private ScrollView? scrollView;
    private UiBox content = null!;
    private bool doScroll_, autoToggleCheckEnabled = true;
    private int itemCount_;

    /// <summary>Leads back down; hidden while the list follows.</summary>
    public Button? scrollButton { get; init; }

    /// <summary>Whether the list follows new lines.</summary>
    public ReactiveProperty<bool> autoOn { get; } = new();

    /// <param name="_scrollView">The upright list.</param>
    /// <param name="_content">Its children are the lines.</param>
    public void Init(ScrollView _scrollView, UiBox _content)
    {
        (scrollView, content) = (_scrollView, _content);
        content.Object.ChildrenChanged += CountLines;
        scrollView.DragBegins.Subscribe(_ => autoToggleCheckEnabled = true).AddTo(this);
        autoOn.Subscribe(isOn =>
        {
            scrollButton?.Shown(!isOn && !autoToggleCheckEnabled);
            if (isOn) autoToggleCheckEnabled = false;
        }).AddTo(this);
        scrollButton?.Hidden().OnTap(() => Scrolling(true));
    }

    /// <summary>Called when a line was added, to scroll down to it.</summary>
    /// <param name="_forced">Whether to do so even if the player has scrolled up.</param>
    public void Scrolling(bool _forced)
    {
        if (_forced) autoOn.Value = true;
        doScroll_ = autoOn.Value;
    }

    public void Update()
    {
        if (scrollView == null) return;
        if (doScroll_) ScrollDown();
        // Scrolling by the wheel stops the automatic scrolling, too.
        autoToggleCheckEnabled |= World.Input.Wheel != 0;
        if (!autoToggleCheckEnabled) return;
        autoOn.Value = scrollView.Position <= FindLimit();
        scrollButton?.Shown(!autoOn.Value);
    }

    protected override void OnDestroy()
    {
        if (scrollView != null) content.Object.ChildrenChanged -= CountLines;
        autoOn.Dispose();
    }

    private void ScrollDown()
    {
        doScroll_ = false;
        scrollView!.Box.Relayout();
        scrollView.Position = 0;
    }

    private void CountLines()
    {
        var count = content.Object.Children.Count;
        if (count < itemCount_ && autoOn.Value) ScrollDown();
        itemCount_ = count;
    }

    /// <summary>
    /// The scroll position up to which the list counts as being at the bottom: half of the last line is visible. 0 is the bottom and 1 the top.
    /// </summary>
    private float FindLimit()
    {
        var lines = content.Object.Children;
        var hidden = scrollView!.Range.Y;
        return lines.Count > 0 && hidden > 0 ? 0.5f * lines[^1].Get<UiBox>()!.Height / hidden : 1;
    }
}
