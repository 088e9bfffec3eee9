namespace GameLib.Engine;

/// <summary>Cuts off what lies outside its box, for the eye and for the pointer.</summary>
public sealed class ClipBox : Mask, IUi
{
    public UiBox Box { get; private set; } = null!;

    public override Rect Area => Box.Area;

    protected override void OnAttach() => Box = Object.GetOrAdd<UiBox>();
}
