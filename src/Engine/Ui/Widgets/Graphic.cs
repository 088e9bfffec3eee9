namespace GameLib.Engine;

/// <summary>Something drawn in a box.</summary>
public abstract class Graphic : Drawn, IUi, ITouchable
{
    public UiBox Box { get; private set; } = null!;

    /// <summary>Whether the pointer stops here, in place of reaching what lies below.</summary>
    public bool IsTouchable { get; set; }

    protected override void OnAttach() => Box = Object.GetOrAdd<UiBox>();
}
