namespace GameLib;

/// <summary>Asks whether to leave a play, and what to do when one is lost. Plain as yet: it uses the shared message box.</summary>
public sealed class UIPuzzlePopup : UiPart
{
    /// <summary>The game screen that it belongs to.</summary>
    public required PuzzleGamePresenter main { get; init; }

    public void PopupEnter(EPuzzlePopupType _popup_type)
    {
        if (_popup_type == EPuzzlePopupType.GameOver) main.gameOperator_.GameAbandon(main.ReturnToMain);
        else main.ReturnToMain();
    }

    public void DisablePopup(bool _is_avatar_init) { }
}
