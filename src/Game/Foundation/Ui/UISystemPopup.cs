using System.Numerics;

namespace GameLib.Foundation;

/// <summary>Shows an error when nothing else works. It stays until the player confirms.</summary>
public sealed class UISystemPopup : UiPart, IAnswersAlways
{
    private static readonly Vector4 ground = Colour.Parse("#2A1668");

    private MessagePanel mainPanel = null!;
    private Action? confirmCallback_;

    public Button btnConfirm { get; private set; } = null!;

    public string text => mainPanel.Text.Text;

    public void Set(string _msg, Action? _callback)
    {
        confirmCallback_ = _callback;
        Object.IsShown = true;
        mainPanel.Say(_msg);
        mainPanel.SpringOpen();
    }

    protected override void Build()
    {
        this.AddBlocker();
        // It must be readable even when the interface's own pictures are missing.
        if (World.Single<Skin>().Picture("panel_popup") == null) this.AddFill(ground).Size(680, 388);
        mainPanel = this.AddPart(new MessagePanel());
        btnConfirm = mainPanel.Buttons.AddPrimary("UI_CONFIRM").OnTap(() => confirmCallback_?.Invoke());
    }
}
