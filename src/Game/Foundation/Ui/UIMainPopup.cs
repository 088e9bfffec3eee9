namespace GameLib;

/// <summary>The one message box. Plain as yet: a message, and one button or two.</summary>
public sealed class UIMainPopup : SharedWindow
{
    private Label txt_MainText = null!;
    private Action? yes, no;

    public Button btnSingleOk { get; private set; } = null!;

    public Button btnDoubleOk { get; private set; } = null!;

    public Button btnDoubleCancel { get; private set; } = null!;

    public string text => txt_MainText.Text;

    public void SetPopup(string pText, Action? _callback = null) => Open(pText, false, _callback, null);

    public void SetPopup(string _text, Action? _yes_callback, Action? _no_callback) => Open(_text, true, _yes_callback, _no_callback);

    public void CloseWindow() => ForceExit();

    protected override void Build()
    {
        this.AddBlocker();
        var panel = this.AddImage("panel_popup").Size(640, 360);
        txt_MainText = panel.AddLabel("", 28).Fill(new Margins(40, 40, 40, 110));
        btnSingleOk = AddButton(0, () => Answer(yes));
        btnDoubleOk = AddButton(130, () => yes?.Invoke());
        btnDoubleCancel = AddButton(-130, () => no?.Invoke());

        Button AddButton(float x, Action action) =>
            panel.AddButton("button_primary", LanguageDefs.GetLanguageUIByKey(x < 0 ? "UI_CANCEL" : "UI_CONFIRM")).At(Anchor.Bottom, x, 30).Size(220, 72).OnClick(action);
    }

    private void Open(string text, bool isQuestion, Action? onYes, Action? onNo)
    {
        (txt_MainText.Text, yes, no) = (text, onYes, onNo);
        btnSingleOk.Shown(!isQuestion);
        btnDoubleOk.Shown(isQuestion);
        btnDoubleCancel.Shown(isQuestion);
        Object.IsShown = true;
    }

    private void Answer(Action? action)
    {
        CloseWindow();
        action?.Invoke();
    }
}
