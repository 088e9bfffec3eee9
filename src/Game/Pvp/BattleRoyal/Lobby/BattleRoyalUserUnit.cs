/*
 * Shows one seat of the party and switches its parts to fit the seat's state: the invitation
 * button, the wait for an answer, or the seated player with name, record and avatar. Every change
 * goes through the SetState overload that takes the enum; the one that takes a server code
 * translates it first and then sets the crown. That central method also starts the follow-up work,
 * loading a new player's details or running an invitation. Answers from the server can arrive
 * late, so the number in shown tells whether they still fit the seat.
 */
using GameLib.Avatar;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.Puzzle;
using GameLib.Social;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>A seat of a party: who sits there, or the way to ask somebody.</summary>
public sealed class BattleRoyalUserUnit(BattleRoyalUserController controller, BattleRoyalRoom room, sbyte slot) : UiPart
{
    /// <summary>After this time the invitation is withdrawn.</summary>
    private const float LongestInvitationSeconds = 25;

    private AvatarWindow avatar = null!;
    private UiBox userInfoPanel = null!, invitingPanel = null!;
    private Image roomMaster = null!, ready = null!, playing = null!;
    private Label txtNick = null!, txtFirstCount = null!, txtKoCount = null!, txtInvitingUserNick = null!;
    private Button btnInvitation = null!, btnUserInfo = null!, btnEmotion = null!, btnBan = null!;
    /// <summary>
    /// The player whose details were last asked for, or null when nobody is seated. It keeps a mere
    /// change of state, such as Idle to Ready, from loading the same player again.
    /// </summary>
    private long? shown;

    /// <summary>
    /// Is 0 while the seat is empty; during an invitation it is already the invited player's
    /// number.
    /// </summary>
    public long sn { get; private set; }

    /// <summary>
    /// Starts as None, not Empty, so the seat offers no invitation button until a first state has
    /// been set.
    /// </summary>
    public EBattleRoyalUserState state { get; private set; } = EBattleRoyalUserState.None;

    private static long Me => PlayerInfo.Instance.playerSN;

    private bool IsMine => sn == Me;

    /// <summary>Sets the state that the server's code stands for.</summary>
    public void SetState(long _sn, sbyte _code)
    {
        var isMaster = _code is 9 or 10;
        // The master has to be known before the state is set, since that step asks the controller
        // whether to show the invitation and kick buttons.
        if (isMaster) controller.SetRoomMaster(_sn);
        // Codes 9 and 10 are the master's forms of 0 and 2: 9 gives Idle with a crown, 10 gives
        // Playing with a crown. An unknown code keeps the present state but still takes the new
        // player number.
        SetState(_sn, _code switch
        {
            -1 => EBattleRoyalUserState.Empty,
            0 or 9 => EBattleRoyalUserState.Idle,
            1 => EBattleRoyalUserState.Ready,
            2 or 10 => EBattleRoyalUserState.Playing,
            _ => state,
        });
        // Comes last and only for server codes. A change made through the enum overload leaves the
        // crown of a seated player as it was.
        roomMaster.Shown(isMaster);
    }

    public void SetState(long _sn, EBattleRoyalUserState _state)
    {
        Object.CancelTweens();
        // Has to be worked out before state is overwritten. A player back from a battle may have a
        // new record, which is then fetched although the player is the same.
        var isBack = state == EBattleRoyalUserState.Playing && _state is EBattleRoyalUserState.Idle or EBattleRoyalUserState.Ready;
        (sn, state) = (_state == EBattleRoyalUserState.Empty ? 0 : _sn, _state);
        var isSeated = state is not (EBattleRoyalUserState.Empty or EBattleRoyalUserState.Inviting or EBattleRoyalUserState.None);
        // While Matching, the avatar stays but the name panel and the buttons go, so nobody can be
        // kicked or looked up during the search.
        var isApproachable = isSeated && state != EBattleRoyalUserState.Matching;
        if (!isSeated) roomMaster.Hidden();
        btnInvitation.Shown(state == EBattleRoyalUserState.Empty && controller.IsRoomMaster());
        invitingPanel.Shown(state == EBattleRoyalUserState.Inviting);
        userInfoPanel.Shown(isApproachable);
        avatar.Shown(isSeated);
        ready.Shown(state == EBattleRoyalUserState.Ready);
        playing.Shown(state == EBattleRoyalUserState.Playing);
        btnEmotion.Shown(isApproachable && IsMine);
        btnUserInfo.Shown(isApproachable && !IsMine);
        btnBan.Shown(isApproachable && !IsMine && controller.IsRoomMaster());
        // Forgetting the player here makes the details load afresh if the same person sits down
        // again.
        if (!isSeated) shown = null;
        if (isSeated && shown != sn) ShowPlayer(sn);
        else if (isBack) FindRecord(sn);
        if (state == EBattleRoyalUserState.Inviting) Invite();
    }

    /// <summary>Gives up asking somebody to this seat.</summary>
    public void Withdraw()
    {
        // The cancellation must go out first, because setting the seat to Empty turns sn into 0.
        room.BattleRoyalInviteCancel(sn, slot);
        SetState(sn, EBattleRoyalUserState.Empty);
    }

    /// <summary>
    /// Without an avatar controller the motion is skipped.
    /// </summary>
    public void SetUserMotion(int _motion_id) => avatar.Frame.avatarController_?.PlayAvatarMotion(AvatarMotionDataTable.GetAvatarMotion(_motion_id));

    protected override void Build()
    {
        this.AddImage("panel_card").Untouchable().Fill().Opacity(0.55f);
        // As large as the card: the name lies over the shoes.
        avatar = this.AddPart(new AvatarWindow { Section = (0.18f, 1.53f) }).Fill(new Margins(3, 3, 3, 12)).Hidden();
        btnInvitation = this.AddIconButton("plus").Named("Invite").At(0, 20).Size(92, 92).OnTap(() => room.friendInvitation.Set(slot), rest: 10).Reach(new Margins(-54, 0, -54, -36)).Hidden();
        btnInvitation.AddLabel("", Styles.Small with { Size = 20 }).At(Anchor.Bottom, 0, -36).Size(200, 32).Say("battle_invite");
        invitingPanel = this.AddBox("Inviting").Fill().Hidden();
        invitingPanel.AddPart(new Spinner()).At(0, 40);
        txtInvitingUserNick = invitingPanel.AddLabel("", Styles.Body with { Size = 22 }).At(0, -50).Size(210, 60);
        invitingPanel.AddSecondary("duel_cancel").At(Anchor.Bottom, 0, 14).Size(150, 56).OnTap(Withdraw, ESOUND_EFFECT.button_Press);

        userInfoPanel = this.AddBox("Player").Along(Edge.Bottom, 70);
        userInfoPanel.AddWell().Untouchable().Fill(new Margins(6, -4, 6, 6));
        txtNick = userInfoPanel.AddLabel("", Styles.Heading with { Size = 24 }).Along(Edge.Top, 34, new Margins(10, 0, 10, 0)).AsName();
        var record = userInfoPanel.AddRow(8, Anchor.Center).Along(Edge.Bottom, 32, new Margins(6, 0, 6, 4));
        record.AddImage("icon_crown").Untouchable().Size(24, 24).Tint(Colour.Parse("#FFD66B"));
        txtFirstCount = record.AddLabel("", Styles.Small with { Size = 19 }).Fit(width: true);
        record.AddLabel("KO", Styles.Small with { Size = 19, Colour = Colour.Parse("#FF9A66") }).Fit(width: true);
        txtKoCount = record.AddLabel("", Styles.Small with { Size = 19 }).Fit(width: true);

        roomMaster = this.AddImage("icon_crown").Untouchable().At(Anchor.TopLeft, 8, -8).Size(40, 40).Tint(Colour.Parse("#FFD66B")).Hidden();
        ready = this.AddImage("word_ready").Untouchable().At(0, -44).Size(180, 70).Hidden();
        ready.KeepsShape = true;
        playing = this.AddImage("icon_play").Untouchable().At(0, -10).Size(80, 80).Hidden();
        // Shares place 0 with the info button below. The two never show together, as one needs the
        // player's own seat and the other somebody else's.
        btnEmotion = AddTool("smile", 0, () => room.emotionViewer.Set());
        btnUserInfo = AddTool("info", 0, () => CommonUIInstance.instance.userDetailInfo.Set(sn));
        btnBan = AddTool("cross", 1, AskToKick).Named("Kick");

        // Each place lies 58 below the one before, so place 1 has the offset -6 - 58 = -64.
        Button AddTool(string sign, int place, Action action) => this.AddIconButton(sign).At(Anchor.TopRight, -6, -6 - 58 * place).Size(52, 52).OnTap(action, rest: 10).Hidden();
    }

    protected override void OnDestroy()
    {
        // A seat that goes away while its invitation is open still has to cancel it; there is no
        // display left to update, so Withdraw isn't used.
        if (state == EBattleRoyalUserState.Inviting) room.BattleRoyalInviteCancel(sn, slot);
    }

    private void AskToKick()
    {
        // The number is kept from the moment of asking, since the seat may change hands while the
        // popup is open. Reading sn on confirmation could kick the wrong player.
        var (popup, who) = (CommonUIInstance.instance.popup, sn);
        popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_KICK_PLAYER").With(txtNick.Text), () => popup.CloseWindow(() => room.KickOutOfRoom(who, slot)), null);
    }

    private void ShowPlayer(long who)
    {
        // Set before the requests, because their answers are matched against it. The old texts are
        // emptied so that they don't stand beside the new player in the meantime.
        shown = who;
        txtNick.Text = txtFirstCount.Text = txtKoCount.Text = "";
        OtherInfo.instance.GetOtherInfo(this, () => shown ?? 0, other =>
        {
            txtNick.Text = other.avatar.nick;
            avatar.Frame.SetAsync<EventTowerController>(other.avatar, "AVATAR");
        });
        FindRecord(who);
    }

    private void FindRecord(long who)
    {
        // The player's own record is at hand in PlayerInfo; for others the server is asked.
        if (who == Me)
        {
            ShowRecord(PlayerInfo.Instance.detail.brRecord);
        }
        else
        {
            NetHelper.GetOtherDetailInfo(who, detail =>
            {
                // The answer is dropped if the seat is gone or shows somebody else by now.
                if (IsAlive && shown == who) ShowRecord(detail.brRecord);
            });
        }
    }

    private void ShowRecord(SBattleRoyalRecord record)
    {
        txtFirstCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REPEAT_COUNT").With(record.win);
        txtKoCount.Text = LanguageDataTable.GetSystemLanguage("SYS_TEXT_REPEAT_COUNT").With(record.ko);
    }

    /// <summary>
    /// Runs each time the state is set to Inviting. The name stays blank until the player's info
    /// arrives, and Withdraw is due after 25 seconds.
    /// </summary>
    private void Invite()
    {
        txtInvitingUserNick.Text = "";
        OtherInfo.instance.GetOtherInfo(this, () => sn, other => txtInvitingUserNick.Text = LanguageDataTable.GetUILanguage("battle_inviting").With(other.avatar.nick));
        Object.After(LongestInvitationSeconds, Withdraw);
    }
}
