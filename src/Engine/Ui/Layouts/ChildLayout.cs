namespace GameLib.Engine;

/// <summary>Arranges the shown children within its own box.</summary>
public abstract class ChildLayout : Layout
{
    private Margins padding;
    private Anchor align = Anchor.TopLeft;

    public Margins Padding
    {
        get => padding;
        set => Set(ref padding, value);
    }

    /// <summary>Where the children stand when there is more room than they need.</summary>
    public Anchor Align
    {
        get => align;
        set => Set(ref align, value);
    }

    /// <summary>The box of a child that is arranged; null for one that is hidden or free.</summary>
    protected UiBox? Taken(int child) =>
        Object.Children[child] is { IsShown: true } at && at.Get<UiBox>() is { IsFree: false } box ? box : null;
}
