using GameLib.Foundation;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;

namespace GameLib.App;

/// <summary>Deletes an account after the player has typed a phrase to confirm it.</summary>
public sealed class OptionAccountDelete : Dialog
{
    private TextField txtInput = null!;
    private Button btnConfirm = null!, btnCancel = null!;

    /// <summary>Runs when the server has accepted the request and the player has read the confirmation.</summary>
    public Action? onAccountDeleted { get; init; }

    private static UIMainPopup Popup => CommonUIInstance.instance.popup;

    private static string Phrase => LanguageDataTable.GetSystemLanguage("SYS_TEXT_ACCOUNT_DELETE_CONFIRM");

    /// <summary>Explains the consequences, then asks for the phrase.</summary>
    public void Set() => Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ACCOUNT_DELETE_EXPLAIN"), () => Popup.CloseWindow(OnEnter), Popup.CloseWindow);

    public void OnEnter()
    {
        txtInput.Text = "";
        SetInteractable(true);
        Open();
        txtInput.Focus();
    }

    protected override void Build()
    {
        var frame = AddFrame("option_delete", 660, 400).OnClose(Close);
        var buttons = frame.AddButtonRow();
        frame.Content.AddLabel(LanguageDataTable.GetUILanguage("option_delete_type").With(Phrase), Styles.Body with { Size = 24 }).Along(Edge.Top, 70, new Margins(0, 18, 0, 0));
        txtInput = frame.Content.AddTextField(Phrase, Styles.Body).Along(Edge.Bottom, 68, new Margins(50, 0, 50, 16)).OnSubmit(_ => Confirm());
        btnCancel = buttons.AddPrimary("UI_CANCEL").OnTap(Close, ESOUND_EFFECT.button_Press);
        btnConfirm = buttons.AddSecondary("option_delete").OnTap(Confirm);
    }

    public void Confirm()
    {
        if (!btnConfirm.IsInteractable) return;
        if (txtInput.Text == Phrase) AccountDeleteConfirm();
        else Close(static () => Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_INPUT_INVALID_CHARACTERS")));
    }

    private void AccountDeleteConfirm()
    {
        SetInteractable(false);
        ANetManager.AccountDelete(code =>
        {
            SetInteractable(true);
            // The player has already been told why it was refused, and may try again.
            if (code == 0) Close(() => Popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_GAME_RESTRAT"), onAccountDeleted));
        });
    }

    private void SetInteractable(bool isOn) => btnConfirm.IsInteractable = btnCancel.IsInteractable = isOn;
}
