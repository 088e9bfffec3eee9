using GameLib.Foundation;
using GameLib.Live;
using GameLib.Net;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>
/// Leads a duel from the opening of the loading screen to the lobby. The server says when it begins and ends, and who has
/// won; the session and its clock are <see cref="PvpDuel"/>. Blows are in DuelGamePresenter.Blows, the end is in
/// DuelGamePresenter.End.
/// </summary>
public sealed partial class DuelGamePresenter : VersusPresenter
{
    /// <summary>The seconds left at which the leader shows off.</summary>
    private static readonly int[] cutIns = [50, 20];

    private UIPuzzleOneVsOneHud oneVsOneHud = null!;
    private PuzzlePVPWinningFx winningFx = null!;
    private PuzzleCountdown countDownFx = null!;
    private BannerCall freezeFx = null!;
    private PuzzlePVPTimer pvpTimer = null!;

    public ReactiveProperty<int> oneVsOneOtherScore_ { get; } = new(0);

    /// <summary>Whether the server ranked the player first, perhaps together with the opponent.</summary>
    public bool isPlayerWin_ { get; private set; }

    protected override PvpCore Match => pvpDuel_;

    protected override long PlayFrom => pvpDuel_.playStartTs;

    private static PvpDuel pvpDuel_ => CommonModulesInstance.instance.pvpDuel;

    /// <summary>The opponent, or 0 for none.</summary>
    public static long GetOneVsOneOtherInfo() => pvpDuel_.dualOtherSnList is [var opponent, ..] ? opponent : 0;

    public void RefreshOtherScore(int _score)
    {
        oneVsOneOtherScore_.Value = _score;
        oneVsOneHud.RefreshOtherScore(_score);
    }

    protected override void Build()
    {
        pvpTimer = Object.Add<PuzzlePVPTimer>();
        oneVsOneHud = HUD.AddRace(new UIPuzzleOneVsOneHud()).Collecting(HUD.Aside);
        HUD.MoveSkillAside();
        HUD.Placed += oneVsOneHud.PlaceSpots;
        countDownFx = HUD.boardCenterPos.AddPart(new PuzzleCountdown());
        freezeFx = HUD.AddFreezeCall();
        base.Build();
        winningFx = HUD.AddPart(new PuzzlePVPWinningFx { fxLoader_ = fxLoader }).Fill();
        BuildEnd();
    }

    protected override void OnStart()
    {
        base.OnStart();
        pvpDuel_.playDuelUntil.Subscribe(this, static (until, game) => game.pvpTimer.SetTimer(pvpDuel_.playStartTs, until)).AddTo(this);
        pvpTimer.timeCount.Subscribe(this, static (left, game) => game.ShowTime(left)).AddTo(this);
        puzzleMgr_.danceActuator_.ObserveDanceTime().Subscribe(this, static (isOn, game) => game.Dance(isOn)).AddTo(this);
        pvpDuel_.rivalReplaced.Subscribe(this, static (rival, game) => game.Meet(rival)).AddTo(this);
        FollowBlows();
        FollowEnd();
        PlayGame(MyPuzzleLevel.DuelLevelId(pvpDuel_.currDuelStage), isRoyal: false);
        winningFx.Prepare();
        oneVsOneHud.Set(OtherInfo.instance.GetDirectOtherInfo(GetOneVsOneOtherInfo()));
        // From now on the two players can chat.
        Chat.Open(EChatChannelType.Duel);
        Start(FollowLead());
    }

    protected override void OnShow() => World.Single<Display>().PauseChanged += OnPause;

    protected override void OnHide() => World.Single<Display>().PauseChanged -= OnPause;

    protected override void OnDestroy() => oneVsOneOtherScore_.Dispose();

    protected override void LoadFilm() => PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.Intro);

    protected override void TellReady() => pvpDuel_.live.Send(TcpMsgID.REQ_PVP_GAME_READY);

    protected override void PlayFilm(Action ended) => PuzzleWorld.instance.PlayVideo(ended);

    protected override void Begin() => puzzleMgr_.ToggleSwipeInput(!isOver);

    protected override void Enter(EPuzzleState state)
    {
        base.Enter(state);
        if (state == EPuzzleState.Freeze) freezeFx.Shown(true);
    }

    /// <summary>Shows the player who takes the place of an opponent who didn't load. This still happens behind the loading screen.</summary>
    private void Meet(SOtherInfo rival)
    {
        PuzzleWorld.instance.ResfreshAvatar();
        fxLoader.Dress(rival.avatar);
        PuzzleWorld.instance.LoadVideo(EPuzzleVideoType.Intro);
        HUD.UpdateHud();
        oneVsOneHud.Set(rival);
    }

    private void ShowTime(int left)
    {
        HUD.timeGame.RefreshTimeCount(left);
        if (!hasBegun || isOver) return;
        countDownFx.Count(left);
        if (left == 0) puzzleMgr_.ToggleSwipeInput(false);
        if (!cutIns.Contains(left)) return;
        var isBehind = puzzleMgr_.curScore.Value < oneVsOneOtherScore_.Value;
        winningFx.Show(isBehind ? GetOneVsOneOtherInfo() : Me, isBehind ? Me : GetOneVsOneOtherInfo());
    }

    /// <summary>Keeps the leader dancing in front. It looks only now and then, so that the two don't change places for every block.</summary>
    private IEnumerator<Wait> FollowLead()
    {
        const float pause = 2;
        while (true)
        {
            yield return Wait.Seconds(pause);
            if (isOver) continue;
            if (puzzleMgr_.curScore.Value < oneVsOneOtherScore_.Value) PuzzleWorld.instance.PlayerAvatarExit();
            else PuzzleWorld.instance.PlayerAvatarEnter();
        }
    }

    private void OnPause(bool isPaused)
    {
        if (!isPaused) pvpDuel_.live.Send(TcpMsgID.REQ_PVP_GAME_STATE);
    }
}
