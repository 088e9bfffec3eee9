using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Net;
using GameLib.Player;
using GameLib.Progression;
using GameLib.Social;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>The lobby of the duels: the player's dancer, and beside it the way into a match or the wait for one.</summary>
public sealed class PvpDuelMain : MenuScreen
{
    private const float Side = 520;

    private DancerView avatar = null!;
    private UnknownRival rival = null!;
    private PvpDuelMatchingReady ready = null!;
    private PvpDuelMatchingProgress progress = null!;
    private PvpDuelFriendInvitation friendInvitation = null!;

    public PvpDuelRoom room { get; private set; } = null!;

    private static PvpDuel pvpDuel => CommonModulesInstance.instance.pvpDuel;

    /// <summary>Whether a friend has been chosen for a duel, but the match hasn't been made yet.</summary>
    private bool IsMakingRoom => room.currInvitationFriendSn != 0 && pvpDuel.duelState.Value != EDuelConnectState.MatchSuccess;

    /// <summary>Shows the search for an opponent, or the room that waits for a friend.</summary>
    public void Matching()
    {
        ready.OnExit();
        friendInvitation.OnExit();
        progress.Set();
        rival.StepForward();
        avatar.Controller?.PlayOnceAnim();
    }

    public void MatchingCancel()
    {
        pvpDuel.live.Disconnect();
        progress.Stop();
        rival.StepBack();
        ready.Set();
    }

    protected override void Build()
    {
        Object.Add(new ScreenPlace()).Show(EPuzzleWorldType.BasketBall);
        room = Object.Add(new PvpDuelRoom());
        this.AddFill(Colour.Parse("#1A0A3A")).Untouchable().Fill().Opacity(0.35f);
        AddHeader("title_pvp");
        Content.AddImage("glow").Untouchable().At(Anchor.Left, 0, 30).Size(470, 620).Tint(Colour.Parse("#FF4FA0")).Opacity(0.4f);
        Content.AddImage("glow").Untouchable().At(Anchor.Left, 50, -222).Size(380, 90).Tint(Colour.Parse("#FF8AC6"));
        var side = Content.AddBox("Side").Fill(new Margins(Side + 60, 6, 40, 24));
        ready = side.AddPart(new PvpDuelMatchingReady(this)).Fill().Hidden();
        progress = side.AddPart(new PvpDuelMatchingProgress(this)).Fill().Hidden();
        rival = Content.AddPart(new UnknownRival());
        avatar = Content.AddPart(new DancerView()).At(Anchor.Left, 10, 32).Size(460, 560).SlidesIn(-500, 0);
        avatar.Window.Angle = 168;
        Content.AddImage("word_vs").Untouchable().At(Anchor.Left, 330, -170).Size(150, 100).SpringsIn(0.2f).KeepsShape = true;
        friendInvitation = this.AddPart(new PvpDuelFriendInvitation(room)).Fill().Hidden();
        ready.friendInvitation = friendInvitation;
        room.asked = friendInvitation.OnExit;
    }

    protected override void OnStart()
    {
        ExpectBack(EPuzzlePlayType.PvP1_1);
        pvpDuel.BelongTo(this.Stay);
        var player = PlayerInfo.Instance;
        player.puzzle.gameType = EPuzzlePlayType.PvP1_1;
        player.puzzle.GameInfoInit(EPuzzlePlayType.PvP1_1);
        avatar.Show<EventTowerController>(player.avatar.GetAvatarInfo());
        ready.Set();
        // A player who came too late for a friend's duel was told so before the lobby opened.
        pvpDuel.ForgetEnd();
        pvpDuel.duelState.Subscribe(this, static (state, lobby) => lobby.Follow(state)).AddTo(this.Stay);
        // Not bound to the stay: that ends when a rival is found, but the lobby is still seen for a moment.
        pvpDuel.duelState.Where(static state => state == EDuelConnectState.MatchSuccess).Subscribe(this, static (_, lobby) => lobby.ShowRival()).AddTo(this);
        pvpDuel.live.state.Subscribe(this, static (state, lobby) =>
        {
            // Without the connection nobody would ever say that the match is off.
            if (state == LiveState.Lost && (lobby.progress.IsSearching || lobby.IsMakingRoom)) lobby.MatchingNothing("SYS_POPUP_SOCKET_CONNECT_FAIL");
        }).AddTo(this.Stay);
        // The server calls players into their match over the chat's connection. If that breaks, the server may have restarted and no longer know who
        // was waiting.
        CommonModulesInstance.instance.netChatClient.state.Subscribe(this, static (state, lobby) =>
        {
            if (state == SockClient.State.Disconnected && pvpDuel.isRankQueueRegist && lobby.progress.IsSearching && !pvpDuel.live.IsProcessing())
                lobby.MatchingNothing("SYS_POPUP_SOCKET_CONNECT_FAIL");
        }).AddTo(this.Stay);
        CommonUIInstance.instance.chatPresenter.mainChatPreview.Open(EChatChannelType.General);
        CommonUIInstance.instance.topMenu.Show(EMonetaryViewType.Heart, EHelpTabType.PvP);
        Ready();
    }

    protected override void Leave()
    {
        if (progress.IsSearching) progress.Cancel();
        else base.Leave();
    }

    private void Follow(EDuelConnectState state)
    {
        switch (state)
        {
            case EDuelConnectState.Nothing or EDuelConnectState.LoadingTimeOut:
                MatchingNothing("SYS_NOTICE_NONEXISTENT_GAME");
                break;
            case EDuelConnectState.MatchWaitingTimeOut:
                MatchingNothing("SYS_NOTICE_MATCH_WAITING_TIME_OUT");
                break;
            case EDuelConnectState.MatchingCancel:
                MatchingCancel();
                break;
            case EDuelConnectState.MatchRegist:
                Matching();
                if (pvpDuel.IsFriendly) room.DuelInviteToRoom();
                break;
        }
    }

    private void ShowRival()
    {
        // A friend's duel needs no search.
        if (!progress.IsSearching) Matching();
        progress.Catch();
        rival.Shine(pvpDuel.dualOtherSnList is [var found, ..] && pvpDuel.IsVipPlayer(found));
    }

    private void MatchingNothing(string why)
    {
        MatchingCancel();
        MenuGate.Notice(why);
    }
}
