/*
 * Fills the start window for normal, licence, event and master stages and starts their plays. Each
 * of the four Set methods for a kind of stage stores the start button's action in
 * puzzleGameStart_. That action locks the buttons and asks the server, and only an accepted begin
 * leads to EnterPlay, which opens the puzzle scene or goes on within it. A normal stage can also
 * be paid for with a film, whose outcome comes back through the OnRewardedVideo methods. A path
 * that ends without a play has to unlock the buttons or close the window.
 */
using GameLib.Foundation;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Shops;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>The start button's action for each kind of stage.</summary>
public partial class UIMainGameStart
{
    internal const int FirstMaster = GameConfiguration.MASTER_CHALLENGE_IDX;

    /// <summary>How long the player sees that the play is on.</summary>
    private const float AcceptedSeconds = 1.8f;

    /// <summary>
    /// Set once SetNormal hooks into the advert's timer. The timer's callback does nothing while
    /// this is false.
    /// </summary>
    private bool hasHook;

    private static SPuzzleGameInfo Record => PlayerInfo.Instance.puzzle;

    private static CommonUIInstance Ui => CommonUIInstance.instance;

    private static AdsCondition? FreeRetry => AdsManager.instance.GetAdsConditionByKey(EAdsKey.FREE_STAGE_TRY_AGAIN);

    /// <summary>
    /// Needs exactly 0 hearts, so a negative count doesn't qualify, and a missing advert condition
    /// counts as no.
    /// </summary>
    private static bool CanRetryFree => PlayerInfo.Instance.monetary.heart == 0 && FreeRetry is { isTimer: false };

    /// <summary>Offers to repeat the last stage.</summary>
    public void SetAgain(Action? _declined)
    {
        var play = PlayerInfo.Instance.puzzle;
        // Master stages are passed on with FirstMaster added, and an event's stage is looked up by
        // the event's number. Any other kind of play repeats the normal stage.
        if (play.gameType == EPuzzlePlayType.MasterChallenge) Set(FirstMaster + play.masterChallenge.stage, 0, play.masterChallenge.stageRule);
        else if (play.gameType == EPuzzlePlayType.Event) Set(EventStageDataTable.GetStageInfoFromIdx(play.evt.evNo).stageId, play.evt.evNo, EChallengeRule.None);
        else Set(play.normal.stage, 0, EChallengeRule.None);
        // Comes after Set, and null leaves declined as it is then.
        if (_declined != null) declined = _declined;
    }

    /// <summary>Enters the play that the server has accepted.</summary>
    public void NormalGamePlay()
    {
        Close(isBegun: true);
        Begin();
    }

    public void OnRewardedVideoSuccess(string _type, double _amount)
    {
        // Kept apart from the field, so that the answer is booked for the stage that was asked for
        // even if the window's stage changes meanwhile.
        var played = stage;
        // The 1 says that a film was watched, so PuzzleStart takes no heart.
        ANetManager.PuzzleStart(played, 1, code =>
        {
            if (code != 0)
            {
                FreeRetry?.isAdsCoin = false;
                Close();
                return;
            }
            AdsManager.instance.ResetAdsConditionByKey(EAdsKey.FREE_STAGE_TRY_AGAIN);
            SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_choice);
            Record.lastPlayStage = played;
            NormalGamePlay();
        });
    }

    /// <summary>
    /// Unlocks the buttons that AskForFilm locked before the film.
    /// </summary>
    public void OnRewardedVideoFailed() => SetButtons(true);

    public void OnAdsTimerError()
    {
        SetButtons(true);
        FreeRetry?.isAdsCoin = false;
        btnFree.Shown(CanRetryFree);
    }

    /// <summary>
    /// The last step of a normal start. NormalGamePlay calls it at once and TellStory hands it to
    /// LoadStory, so the advert is released on both ways.
    /// </summary>
    private void Begin()
    {
        EnterPlay();
        ReleaseAdvert();
    }

    private static void ReleaseAdvert() => AdsManager.instance.SetActiveAdsCondition(EAdsKey.FREE_STAGE_TRY_AGAIN, _is_active: false, _is_clear: true);

    /// <summary>From a menu this opens the puzzle scene; in that scene the next play begins at once.</summary>
    private void EnterPlay()
    {
        switch (CommonModulesInstance.instance.sceneType)
        {
            case ESCENE_TYPE.LAUNCHER or ESCENE_TYPE.MAIN or ESCENE_TYPE.PUZZLE_ENTRY:
                CommonModulesInstance.OpenScene(ESCENE_TYPE.INGAME, place);
                break;
            case ESCENE_TYPE.INGAME:
                // Goes on in the running scene without loading it again. If there is no presenter,
                // nothing happens.
                World.Current.Find<PuzzleGamePresenter>()?.GoNextStage();
                break;
        }
    }

    private void SetNormal()
    {
        var record = Record.GetStageInfo(stage);
        mainPanel.Title.Text = "STAGE {0}".With(stage);
        starScore.Shown(true).Lit = record.star;
        // Advice that is already set takes precedence over the help text.
        if (record.easy == 1) advice ??= LanguageDataTable.GetUILanguage("stage_help");
        ShowHeart();
        puzzleGameStart_ = BeginNormal;
        if (FreeRetry is not { } advert) return;
        advert.isAdsCoin = false;
        advert.IsActive = hasHook = true;
        // This is also called when the window shows another kind of stage, or none.
        advert.SetFinishedTimer(() =>
        {
            if (hasHook && stage is > 0 and < GameConfiguration.LICENSE_GAME_IDX && masterChallengeRule_ == EChallengeRule.None) btnFree.Shown(CanRetryFree);
        });
        // The free retry is for a stage that has been played with room to improve: 2 stars and a
        // score of 5000 qualify, 3 stars or a score of 0 don't.
        btnFree.Shown(record is { star: <= 2, score: > 0 } && CanRetryFree);
    }

    private void ShowHeart()
    {
        normalGame.Shown(true);
        heart.Shown(true);
        // A negative h shows as endless hearts; otherwise the play costs one.
        txtHeart.Text = PlayerInfo.Instance.monetary.h < 0 ? "∞" : "-1";
    }

    private void BeginNormal()
    {
        SetButtons(false);
        var played = stage;
        // The end of the stages is checked first, so a player who is past it and out of hearts
        // hears about new stages and not about hearts. Both checks deal with the window
        // themselves, so returning is enough.
        if (IsBeyondEnd() || !HasHeart()) return;
        if (!PuzzleDataTable.PuzzleLevelInfoExists(played))
        {
            SetButtons(true);
            return;
        }
        isAccepted = true;
        ANetManager.PuzzleStart(played, 0, code =>
        {
            if (code != 0)
            {
                Close();
                return;
            }
            Record.lastPlayStage = played;
            Celebrate(() => TellStory(PuzzleDataTable.GetStageScenarioEvent(played)));
        });
    }

    /// <summary>Whether the stage comes after the last one. Then the window closes, and the player learns that more stages are on the way.</summary>
    private bool IsBeyondEnd()
    {
        // With 200 stages, 200 itself passes and 201 ends here.
        if (stage <= PuzzleDataTable.GetPuzzleMaxStage()) return false;
        // Set before Close, so that it is in place when the window has gone.
        exitComplete_ = static () => Ui.prototype.Set();
        Close();
        return true;
    }

    private bool HasHeart()
    {
        // Only 0 counts as out of hearts; a negative count passes.
        if (PlayerInfo.Instance.monetary.heart != 0) return true;
        // The buttons stay locked until the player answers this message, which then closes the
        // window and leads to the hearts on sale.
        Shortage.SayOutOfHearts(() =>
        {
            SetButtons(true);
            exitComplete_ = static () => Ui.heartBuyWindow.Show();
            Close();
        });
        return false;
    }

    /// <summary>Shows for a moment that the play begins. In real time, since the window also opens over a paused play.</summary>
    private void Celebrate(Action then)
    {
        // A normal play is accepted by now, but a master play is only requested after the
        // celebration, so BeginMaster may have to take this back.
        isAccepted = true;
        Ui.topMenu.Refresh();
        startFx.Play();
        btnPlay.Throb(1.15f);
        SoundManager.PlayOneShot(ESOUND_EFFECT.contest_user_choice);
        Object.After(AcceptedSeconds, then).RealTime();
    }

    /// <summary>
    /// The server has accepted the play by now, so each branch has to end in Begin, directly or
    /// through NormalGamePlay. A story number of 0 means there is none. An unseen story is told
    /// without asking, and a seen one only if the player chooses it.
    /// </summary>
    private void TellStory(int story)
    {
        // Over a play that stands still, a story would stand still, too. It is told the next time.
        if (story == 0 || World.Clock.Scale == 0)
        {
            NormalGamePlay();
            return;
        }
        // The window lies above all scenes, so it would hide the story.
        void Tell()
        {
            Close(isBegun: true);
            // Passes Begin and not NormalGamePlay, because the window is closed already.
            CommonModulesInstance.instance.LoadStory(story, Begin);
        }
        if (!SeenStories.Has(story))
        {
            Tell();
            return;
        }
        // A player who tries a stage again at once isn't asked each time.
        if (CommonModulesInstance.instance.sceneType == ESCENE_TYPE.INGAME)
        {
            NormalGamePlay();
            return;
        }
        // The heart is paid, so the back key begins the play, too.
        Action play = () => Ui.popup.CloseWindow(NormalGamePlay);
        Ui.popup.SetChoice(LanguageDataTable.GetSystemLanguage("SYS_POPUP_STORY_PLAYING_QUESTION"),
            ("story_start", play), ("story_again", () => Ui.popup.CloseWindow(Tell)), play);
    }

    /// <summary>
    /// The film starts only after the player agrees. This window is passed along to get the
    /// outcome, and the stage is checked first so that no film is watched for one that can't be
    /// played.
    /// </summary>
    private void AskForFilm() => Ui.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_ADS_STAGE_TRY_AGAIN"), () => Ui.popup.CloseWindow(() =>
    {
        SetButtons(false);
        if (IsBeyondEnd()) return;
        if (PuzzleDataTable.PuzzleLevelInfoExists(stage)) AdsManager.instance.ShowRewardVideo(EAdsKey.FREE_STAGE_TRY_AGAIN, this);
        else SetButtons(true);
    }), Ui.popup.CloseWindow);

    private void SetLicense()
    {
        mainPanel.Title.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_UPGRADE_STAGE");
        txtMissionTitle.Shown(true).Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_STAGE_EN").With(Record.license.stage);
        puzzleGameStart_ = () =>
        {
            SetButtons(false);
            isAccepted = true;
            // No heart is asked for here. Enter handles both answers, so the buttons needn't be
            // unlocked.
            ANetManager.LicenseUpgradeStageBegin(code => Enter(code == 0));
        };
    }

    private void SetEvent(int index)
    {
        var row = EventStageDataTable.GetStageInfoFromIdx(index);
        eventGame.Shown(true);
        mainPanel.Title.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_EVENT_TOWN");
        txtMissionTitle.Shown(true).Text = EventStageDataTable.GetTitle(index);
        txtNeedEventTicket.Text = "x{0}".With(row.evtCost);
        var story = PuzzleDataTable.GetStageScenarioEvent(row.stageId);
        btnEventTownShowDialog.Shown(story != 0);
        opened_ = () =>
        {
            // TakeFirstLook stands first, so it is called even for a stage without a story.
            if (SEventTower.TakeFirstLook(row.stageId) && story != 0) Tell(story);
        };
        puzzleGameStart_ = () =>
        {
            SetButtons(false);
            isAccepted = true;
            ANetManager.PuzzleEventGameBegin(index, code =>
            {
                // Missing tickets are handled before Enter, which could otherwise send the player
                // to the main menu instead of the ticket window.
                if (code == ApiError.NoEventTicket)
                {
                    exitComplete_ = static () => Ui.eventTicketBuy.OnEnter();
                    Close();
                    return;
                }
                if (code == 0)
                {
                    // Has to be set before Enter, which may begin the play at once.
                    ContentInfo.Instance.eventTower.selectStageInfo = row;
                    Ui.topMenu.Refresh();
                }
                Enter(code == 0);
            });
        };
    }

    private void Tell(int story)
    {
        // Built at the first use and kept for the next.
        dialog ??= this.AddPart(new EventTowerDialog()).Fill().Hidden();
        dialog.SimpleDialogPreloading(story);
        dialog.Set();
    }

    /// <summary>
    /// Enters the play if the server has accepted it. Otherwise the window closes, and the player is back in the play that was to be
    /// repeated, or else in the main menu.
    /// </summary>
    private void Enter(bool isBegun)
    {
        if (isBegun) EnterPlay();
        if (isBegun || CommonModulesInstance.instance.sceneType == ESCENE_TYPE.INGAME)
        {
            Close(isBegun);
            return;
        }
        ForceExit();
        CommonModulesInstance.OpenScene(ESCENE_TYPE.MAIN, place);
    }

    private void SetMaster(EChallengeRule rule)
    {
        var season = ContentInfo.Instance.masterChallenge;
        masterChallengeRule_ = rule;
        mainPanel.Title.Text = "CHALLENGE {0}".With(season.currChallengeStaegId);
        // A stage the season doesn't hold shows no lit stars.
        masterStarScore.Shown(true).Lit = season.GetMasterChallengeStageInfo(season.currChallengeStaegId, out var record) ? record.star : 0;
        ShowHeart();
        advice = LanguageDataTable.GetUILanguage("stage_challenge_rule").With(SMasterChallenge.GetTitle(rule));
        // Remembered while the window is filled, so the start action can tell whether the season
        // has been replaced by the time of the tap.
        var bundle = season.bundle;
        puzzleGameStart_ = () =>
        {
            SetButtons(false);
            // A new season has other stages under the same numbers.
            if (season.bundle != bundle || season.HasEnded) ANetManager.Instance.NetCommunicatingError(ApiError.TooLate, () => Close());
            else if (HasHeart()) Celebrate(() => ANetManager.MasterStageBegin(isBegun => BeginMaster(isBegun, rule)));
        };
    }

    /// <summary>
    /// Runs after the celebration, when the window already looks as if the play were on. A refusal
    /// therefore takes back isAccepted and unlocks the buttons for another try, unless the season
    /// has ended.
    /// </summary>
    private void BeginMaster(bool isBegun, EChallengeRule rule)
    {
        if (!isBegun)
        {
            isAccepted = false;
            SetButtons(true);
            if (ContentInfo.Instance.masterChallenge.HasEnded) Close();
            return;
        }
        Record.GameInfoInit(EPuzzlePlayType.MasterChallenge);
        // These fields are written before EnterPlay, because MasterGameOperator.PlayGame reads the
        // stage and its rule from them.
        Record.masterChallenge.stage = stage;
        Record.masterChallenge.stageRule = rule;
        Record.masterChallenge.number = ContentInfo.Instance.masterChallenge.currChallengeStaegId;
        EnterPlay();
        Close(isBegun: true);
    }
}
