/*
 * Lets the player watch an advert in return for a continue. Offer shows the button at once or when
 * the advert's timer ends, and Leave withdraws it. A tap asks for confirmation, then Watch locks
 * the window's buttons and starts the video with this part as its listener. The video's outcome
 * comes back through the IRewardVideo methods, which either ask for the continue or unlock the
 * buttons.
 */
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.PlayScreen;

/// <summary>Offers a continue for an advert, whenever the server has one.</summary>
/// <param name="choose">Enables or disables the window's buttons.</param>
/// <param name="go">Asks for the continue.</param>
public sealed class FreeContinue(Action<bool> choose, Action go) : UiPart, IRewardVideo
{
    private const EAdsKey Key = EAdsKey.FREE_STAGE_BUY_MOVES;

    private Label gain = null!;

    public Button btnFree { get; private set; } = null!;

    private static AdsManager Adverts => AdsManager.instance;

    /// <summary>Offers it now, or as soon as the wait is over.</summary>
    public void Offer()
    {
        var isTimed = MyPuzzleLevel.instance.gameMode == EGameMode.TimeLimit;
        gain.Text = LanguageDataTable.GetUILanguage(isTimed ? "puzzle_over_time_more" : "puzzle_over_moves_more").With(isTimed ? AdvertContinue.Seconds : AdvertContinue.Moves);
        var condition = Adverts.GetAdsConditionByKey(Key);
        condition?.SetFinishedTimer(() => this.Shown(true));
        Adverts.SetActiveAdsCondition(Key, _is_active: true, _is_clear: false);
        // Hidden while the timer runs, until the callback above shows it, and also when there is
        // no condition for this key.
        this.Shown(condition is { isTimer: false });
    }

    public void Leave()
    {
        this.Hidden();
        Adverts.SetActiveAdsCondition(Key, _is_active: false, _is_clear: true);
    }

    /// <summary>
    /// Doesn't unlock the buttons that Watch has locked; that is left to the code behind the
    /// continue.
    /// </summary>
    public void OnRewardedVideoSuccess(string _type, double _amount) => go();

    public void OnRewardedVideoFailed() => choose(true);

    public void OnAdsTimerError()
    {
        // Unlocks the buttons as after a failed video, then checks the timer again, since the
        // offer may have to wait.
        choose(true);
        this.Shown(Adverts.GetAdsConditionByKey(Key) is { isTimer: false });
    }

    protected override void Build()
    {
        btnFree = this.AddPrimary("").Fill().OnTap(() => CommonUIInstance.instance.popup.SetPopup(
            LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_FREE_STAGE_MOVE_BUY"), Watch, null));
        btnFree.AddImage("icon_video").Untouchable().At(0, 16).Size(42, 42);
        gain = btnFree.AddLabel("", Styles.Button with { Size = 21 }).Along(Edge.Bottom, 34, new Margins(8, 0, 8, 14));
        gain.MinSize = 13;
    }

    private void Watch()
    {
        // The confirmation has to close first, as it would otherwise stay open over the video.
        CommonUIInstance.instance.popup.CloseWindow();
        choose(false);
        Adverts.ShowRewardVideo(Key, this);
    }
}
