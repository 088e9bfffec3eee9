namespace GameLib.Engine;

/// <summary>
/// A piece of the interface with behaviour: a screen, a popup, a row of a list. It builds what it consists of once,
/// from top to bottom, whether or not it is visible yet.
/// </summary>
public abstract class UiPart : Component, IUi
{
    public UiBox Box { get; private set; } = null!;

    protected virtual void Build() { }

    protected sealed override void OnAttach()
    {
        Box = Object.GetOrAdd<UiBox>();
        Build();
    }
}
