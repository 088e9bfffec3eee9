using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

public partial class PuzzleGamePresenter
{
    private const float FastForward = 10;

    /// <summary>The distance between the buttons below the result, and their height.</summary>
    private const float ButtonStep = 261, ButtonHeight = 38;

    private Button goHomeButton = null!, goNextButton = null!, goMainButton = null!, goTailorButton = null!, skipBonusButton = null!, settingButton = null!;
    private UiBox setting = null!;
    private UIPuzzleNextStage nextStage = null!;
    private Image fastForwardFx = null!;

    /// <summary>Offers the played stage once more. Its callback runs when the player declines.</summary>
    public Action<Action?> offerAgain { get; init; } = static _ => { };

    public Action<int> offerStage { get; init; } = static _ => { };

    /// <summary>The speed at which the play goes on when the question whether to leave it is closed.</summary>
    public float Speed => itemShop.Object.IsShown ? 0 : fastForwardFx.Object.IsShown ? FastForward : 1;

    public bool CanRestart => PlayerInfo.Instance.puzzle.kind.CanRestart;

    /// <summary>Whether the player can make new clothes at once. After the very last stage, the feast on the map comes first.</summary>
    private static bool IsTailorOffered => PlayerInfo.Instance.puzzle is { kind.IsOnMap: true } play
        && play.previousLastClearStage != PuzzleDataTable.GetPuzzleMaxStage()
        && MenuGate.TailorShop.IsOpen && PlayerInfo.Instance.inventory.isAssemblyPossibleBlueprint;

    public void ShowNextButton(bool _show)
    {
        var player = PlayerInfo.Instance.puzzle;
        // A lesson goes on in the menu, so the next stage isn't offered while one runs.
        goNextButton.Shown(_show && player.kind.IsOnMap && !TutorialManager.isTutorialProgress
            && puzzleMgr_.levelId.Value < PuzzleDataTable.GetPuzzleMaxStage() && !PuzzleDataTable.TryLastStage(player.normal.stage));
        goMainButton.Shown(_show);
        goTailorButton.Shown(_show && IsTailorOffered);
        // Two buttons share the middle; the next stage has it for itself.
        var step = goNextButton.Object.IsShown ? ButtonStep : goTailorButton.Object.IsShown ? ButtonStep / 2 : 0;
        goMainButton.At(Anchor.Bottom, UIPuzzleResult.Aside - step, ButtonHeight);
        goTailorButton.At(Anchor.Bottom, UIPuzzleResult.Aside + step, ButtonHeight);
    }

    public void ShowOpsionButton(bool _show)
    {
        settingButton.Shown(_show);
        goHomeButton.Shown(_show);
        if (!_show) setting.Hidden();
    }

    public override void ConfirmToGoHome()
    {
        PutItemBack();
        World.Clock.Scale = 0;
        if (PlayerInfo.Instance.puzzle.kind.LeaveQuestion is { } question) popup.PopupEnter(question);
    }

    public void ReturnToMain()
    {
        ReportLeft();
        PuzzleWorld.instance.OnExit();
        puzzleMgr_.matchHinter_.TurnOff();
        var kind = PlayerInfo.Instance.puzzle.kind;
        var isBackToMap = kind.IsOnMap && TutorialManager.IsRoadDone() && ANetManager.Instance.isOnline && !CommonModulesInstance.instance.isPuzzleAtGotoTailorShop;
        CommonModulesInstance.OpenScene(isBackToMap ? ESCENE_TYPE.PUZZLE_ENTRY : kind.WayOut, this.Stay);
    }

    /// <summary>Leaves for the license center, where an exam waits.</summary>
    public void GoToExam()
    {
        PlayerInfo.Instance.puzzle.gameType = EPuzzlePlayType.License;
        ReturnToMain();
    }

    /// <summary>Offers the same stage again. It can't simply restart, since the server must permit each play, except on the show stage of the story.</summary>
    public void Restart()
    {
        if (!ANetManager.Instance.isOnline || puzzleMgr_.levelId.Value == PuzzleManager.ShowStage)
        {
            GoNextStage();
            return;
        }
        if (!HasEnded) World.Clock.Scale = 0;
        ReportLeft();
        // The play waits until the player has decided.
        offerAgain(HasEnded ? null : ConfirmToGoHome);
    }

    /// <summary>Reports a stage left after the first move as lost: the server counts losses, and helps after some.</summary>
    private void ReportLeft()
    {
        var isBegun = !HasEnded && puzzleMgr_.accumTurns.CurrentValue > 0 && puzzleMgr_.levelId.Value != PuzzleManager.ShowStage;
        if (isBegun && PlayerInfo.Instance.puzzle.kind.IsOnMap && ANetManager.Instance.isOnline) gameOperator_.GameFail(null);
    }

    private void GoToNextStage()
    {
        if (ANetManager.Instance.isOnline) offerStage(puzzleMgr_.levelId.Value + 1);
        else nextStage.Set(puzzleMgr_.levelId.Value + 1);
    }

    private void BuildButtons()
    {
        goHomeButton = HUD.buttonPlace.AddButton("hud_pause").At(Anchor.Right).Size(66, 66).OnTap(() =>
        {
            if (CanPause) ConfirmToGoHome();
        });
        (settingButton, setting) = HUD.buttonPlace.AddSettings(Anchor.Left);
        settingButton.OnTap(() => PutItemBack(), null);
        // It answers clicks anywhere, as a player who has just won has the mouse over the board.
        skipBonusButton = HUD.buttonPlace.AddIconButton("fast", true).Named("Skip bonus").At(Anchor.Right).Size(66, 66).Hidden().OnTap(SkipBonus).Reach(-4000);
        fastForwardFx = HUD.buttonPlace.AddImage("icon_fast").At(Anchor.Right).Size(48, 48).Untouchable().Hidden();
        // Where the button that begins the next stage will be.
        goNextButton = this.AddPrimary("UI_NEXT_STAGE").Named("Next stage").At(Anchor.Bottom, UIPuzzleResult.Aside, ButtonHeight - 6).Size(300, 92).Hidden().OnTap(GoToNextStage);
        goMainButton = this.AddSecondary("UI_LEAVE").Named("Btn_GoMain").Size(190, 80).Hidden().OnTap(Leave);
        goTailorButton = this.AddSecondary("puzzle_tailor").Named("Tailor").Size(190, 80).Hidden().OnTap(() =>
        {
            CommonModulesInstance.instance.isPuzzleAtGotoTailorShop = true;
            Leave();
        });
    }

    private void Leave()
    {
        goNextButton.IsInteractable = goMainButton.IsInteractable = goTailorButton.IsInteractable = false;
        if (PlayerInfo.Instance.puzzle.kind.IsOnMap) ChapterEnd.Tell(puzzleMgr_.levelId.Value, ReturnToMain);
        else ReturnToMain();
    }

    private void SkipBonus()
    {
        skipBonusButton.Hidden();
        fastForwardFx.Shown(true);
        World.Clock.Scale = Speed;
    }

    private void EndFastForward()
    {
        skipBonusButton.Hidden();
        fastForwardFx.Hidden();
        World.Clock.Scale = Speed;
    }
}
