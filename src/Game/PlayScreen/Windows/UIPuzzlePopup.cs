using GameLib.Puzzle;

namespace GameLib.PlayScreen;

/// <summary>The windows that interrupt a play: the question whether to leave it, and the choice that is left when it is lost.</summary>
public sealed class UIPuzzlePopup : UiPart
{
    /// <summary>The game screen that it belongs to.</summary>
    public required PuzzleGamePresenter main { get; init; }

    public UIPuzzleExit exitPopup { get; private set; } = null!;

    public UIPuzzleGameOver gameOver { get; private set; } = null!;

    public void PopupEnter(EPuzzlePopupType _popup_type)
    {
        if (_popup_type != EPuzzlePopupType.GameOver)
        {
            exitPopup.Set(_popup_type);
            return;
        }
        var play = PuzzleManager.instance;
        main.gameOperator_.GameFail((count, price, add, sale, bombs) =>
        {
            // The player may have left or restarted before the answer.
            if (IsAlive && play.state.CurrentValue == EPuzzleState.GameOver) gameOver.Set(count, price, add, sale, bombs);
        });
    }

    public void DisablePopup()
    {
        exitPopup.Hidden();
        gameOver.Hidden();
    }

    protected override void Build()
    {
        gameOver = this.AddPart(new UIPuzzleGameOver { main = main }).Fill().Hidden();
        exitPopup = UIPuzzleExit.Of(main);
    }
}
