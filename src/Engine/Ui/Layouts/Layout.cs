namespace GameLib.Engine;

/// <summary>Arranges boxes before a frame is drawn, and only when something changed that matters to it.</summary>
public abstract class Layout : Component, IResized, IUi
{
    public UiBox Box { get; private set; } = null!;

    internal bool IsStale { get; private set; }

    public void Resized() => Invalidate();

    public void Invalidate()
    {
        if (IsStale || Object == null) return;
        IsStale = true;
        if (IsRunning) World.Single<Layouts>().Add(this);
    }

    internal void Settle()
    {
        if (!IsStale || !IsAlive) return;
        // Arranging changes the children, which would mark this layout as stale again; the flag, still set, prevents that.
        Arrange();
        IsStale = false;
    }

    protected abstract void Arrange();

    protected void Set<T>(ref T setting, T value)
    {
        setting = value;
        Invalidate();
    }

    protected override void OnAttach()
    {
        Box = Object.GetOrAdd<UiBox>();
        Object.ChildrenChanged += Invalidate;
        Invalidate();
    }

    protected override void OnShow()
    {
        if (IsStale) World.Single<Layouts>().Add(this);
    }

    protected override void OnDestroy() => Object.ChildrenChanged -= Invalidate;
}
