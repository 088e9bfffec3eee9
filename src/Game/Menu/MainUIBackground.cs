namespace GameLib.Menu;

/// <summary>The empty area of the main menu, which passes its touches on.</summary>
public sealed class MainUIBackground : UiPart, IPressed, IDragged
{
    public event Action? touchDown, touchDrag, touchUp;

    void IPressed.Pressed(in Touch touch) => touchDown?.Invoke();

    void IPressed.Released(in Touch touch, bool isClick) => touchUp?.Invoke();

    void IDragged.Dragged(in Touch touch) => touchDrag?.Invoke();

    void IDragged.DragBegan(in Touch touch) { }

    void IDragged.DragEnded(in Touch touch) { }

    protected override void Build() => this.AddFill(default).Fill();
}
