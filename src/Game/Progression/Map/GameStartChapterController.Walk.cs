using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.Progression;

/// <summary>After a stage was won for the first time: the stamp falls, and the avatar goes on to the next one.</summary>
public partial class GameStartChapterController
{
    /// <summary>Raised when the avatar sets out and when it has arrived.</summary>
    public event Action<bool>? WalkChanged;

    /// <summary>How long the avatar takes to leave a stage. It takes half as long to arrive at the next.</summary>
    private const float WarpSeconds = 1.5f;

    /// <summary>When the sound of coming and going pops.</summary>
    private const float PopSeconds = 0.42f;

    /// <summary>How long the avatar is seen on the golden stage before the praise covers it.</summary>
    private const float ProudSeconds = 1.8f;

    /// <summary>How long the next chapter's record is waited for.</summary>
    private const float RecordTimeoutSeconds = 5;

    /// <summary>Whether the avatar is moving. Meanwhile the map takes no touches.</summary>
    public bool IsWalking
    {
        get;
        private set
        {
            field = value;
            this.Group().IsInteractable = !value;
            WalkChanged?.Invoke(value);
        }
    }

    private IEnumerator<Wait> StageClearMovement()
    {
        var won = Record.previousLastClearStage;
        Record.previousLastClearStage = -1;
        IsWalking = true;
        chapterCenter.AvatarTrickActive(false);
        yield return Wait.Until(static () => CommonUIInstance.instance is { isSceneLoading: false, IsFading: false });
        var isTold = false;
        ChapterEnd.Tell(won, () => isTold = true);
        yield return Wait.Until(() => isTold);
        GameStartMain.ShowBar();
        yield return Wait.Seconds(0.4f);
        chapterCenter.RefreshPlayerAvatarPos(won);
        chapterCenter.AvatarTrickActive(true);
        if (chapterCenter.PlayClearTackTween(won)) yield return Wait.Seconds(GameStartChapterStage.StampSeconds);
        yield return Wait.For(Teleport(false, WarpSeconds - GameStartChapterCenter.TrickSeconds));
        yield return Wait.Seconds(GameStartChapterCenter.TrickSeconds);
        if (won == PuzzleDataTable.GetPuzzleMaxStage())
        {
            WinToken(won);
        }
        else if (PuzzleDataTable.TryLastStage(won))
        {
            yield return Wait.For(Start(GoToNextChapter(won)));
        }
        else
        {
            chapterCenter.RefreshPlayerAvatarPos(won + 1);
            yield return Wait.For(Start(Arrive()));
        }
    }

    private IEnumerator<Wait> GoToNextChapter(int won)
    {
        ChapterEnd.MarkCelebrated();
        var isOver = false;
        chapterCenter.PlayChapterClearFx(() => isOver = true);
        yield return Wait.Until(() => isOver);
        // The next chapter's record was asked for when the stage was won, and may still be on its way.
        var next = PuzzleDataTable.ConvertPuzzleStageToChapter(won) + 1;
        var end = World.Clock.RealTime + RecordTimeoutSeconds;
        yield return Wait.Until(() => Record.lastChapter >= next || World.Clock.RealTime > end);
        var isCovered = false;
        CommonUIInstance.instance.SetFadeInOut(true, () => isCovered = true);
        yield return Wait.Until(() => isCovered);
        (lastStage, lastClearStage) = (Record.lastStage, Record.lastClearStage);
        SetCenterChapter(next);
        chapterCenter.AvatarTrickActive(false);
        CommonUIInstance.instance.RaiseCurtain();
        yield return Wait.For(Start(Arrive()));
    }

    private IEnumerator<Wait> Arrive()
    {
        yield return Wait.For(Teleport(true, WarpSeconds * 0.5f));
        IsWalking = false;
    }

    /// <summary>Lets the avatar come or go, with sparks and the pop of the sound, which rises until then.</summary>
    /// <param name="isComing">Whether the avatar comes.</param>
    /// <param name="seconds">How long it takes until then.</param>
    private IEnumerator<Wait> Teleport(bool isComing, float seconds)
    {
        yield return Wait.Seconds(seconds - PopSeconds);
        SoundManager.PlayOneShot(ESOUND_EFFECT.fx_NextStage);
        yield return Wait.Seconds(PopSeconds);
        chapterCenter.PlayTeleportFx();
        chapterCenter.AvatarTrickActive(isComing);
    }

    /// <summary>Called when the last stage of the game has been won.</summary>
    private void WinToken(int won)
    {
        World.Single<LocalStore>().Set(GameLocalDataKey.GetLocalDataKey(EGameLocalDataKey.MasterTokenObtainStage), won);
        masterTokenMovement.Set(isRegained =>
        {
            // Whoever accepted an invitation now would lose these windows, and the map would wait for them for ever.
            UIGameRoomInvitation.isInvitationAutoReject = true;
            if (!isRegained)
            {
                Praise();
                return;
            }
            var ui = CommonUIInstance.instance;
            ui.popup.SetMasterTokenPopup(EMasterTokenState.Exist, () =>
            {
                ContentInfo.Instance.masterChallenge.AddSeasonMasterStar(FNetProtocol.MasterChallengeInfo.StarsOfToken);
                RewardShow.Show(new Receipt(new SObtain(EPresentType.MASTER_STAR, FNetProtocol.MasterChallengeInfo.StarsOfToken)), Praise);
            });
        });

        void Praise()
        {
            Start(Teleport(true, PopSeconds));
            Object.After(PopSeconds + ProudSeconds, () =>
            {
                UIGameRoomInvitation.isInvitationAutoReject = IsWalking = false;
                allClearPop.Set();
            });
        }
    }
}
