namespace GameLib;

/// <summary>The last word when nothing else works: a message and a way on.</summary>
public sealed class UISystemPopup : UiPart
{
    private Label txtMsg = null!;
    private Action? confirmCallback_;

    public Button btnConfirm { get; private set; } = null!;

    public void Set(string _msg, Action? _callback)
    {
        (txtMsg.Text, confirmCallback_) = (_msg, _callback);
        Object.IsShown = true;
    }

    protected override void Build()
    {
        this.AddBlocker();
        var panel = this.AddImage("panel_popup").Size(640, 320);
        txtMsg = panel.AddLabel("", 28).Fill(new Margins(40, 40, 40, 110));
        btnConfirm = panel.AddButton("button_primary", LanguageDefs.GetLanguageUIByKey("UI_CONFIRM")).At(Anchor.Bottom, 0, 30).Size(220, 72)
            .OnClick(() => confirmCallback_?.Invoke());
    }
}
