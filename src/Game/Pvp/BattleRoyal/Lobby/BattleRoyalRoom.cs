/*
 * Keeps the lobby in step with the party's server: requests go out through the base class, and the
 * OnRecv methods pass the answers on to the seats, the two panels and the lobby. Begin asks for
 * the party; the first answer opens the lobby, later ones refresh it. From OnRecvStartMatching
 * until Release or OnRecvCancelMatching, isAllMatching_ keeps room info and ready messages from
 * changing the seats. The lobby has to assign home and matching before Begin, because the first
 * answer uses both.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Menu;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The party: who sits where, as its server says.</summary>
public sealed class BattleRoyalRoom : NetRoomPresenter, IWaitingRoom
{
    /// <summary>
    /// The first three tell why somebody left; Unable is a reason for declining an invitation and
    /// is compared with that code alone.
    /// </summary>
    private const sbyte Left = 0, Kicked = 1, Disconnected = -1, Unable = 2;

    /// <summary>
    /// Indexed by seat. Each room info replaces it, and an entry in between overwrites a single
    /// seat.
    /// </summary>
    private long[] joinUserSnArray_ = [];
    /// <summary>
    /// initLoad marks that the first room info has opened the lobby. isSendEndGame_ limits the
    /// report of a finished battle to one, until the next start clears it.
    /// </summary>
    private bool initLoad, isSendEndGame_;

    public required BattleRoyalMain main { get; init; }

    public BattleRoyalHome home { get; set; } = null!;

    public BattleRoyalMatching matching { get; set; } = null!;

    public PvpFriendInvitation friendInvitation { get; set; } = null!;

    public BattleRoyalEmotionViewer emotionViewer { get; set; } = null!;

    public sbyte roomType { get; private set; }

    public long roomId { get; private set; }

    public sbyte roomState { get; private set; }

    /// <summary>Whether the party is on its way into a battle.</summary>
    public bool isAllMatching_ { get; private set; }

    private static PvpBattleRoyal pvpBattleRoyal_ => CommonModulesInstance.instance.pvpBattleRoyal;

    private BattleRoyalUserController userController => main.userController;

    public void BattleRoyalInviteToRoom(long _to_sn, int _slot) => InviteToRoom(_to_sn, roomType, roomId, (sbyte)_slot);

    public void BattleRoyalInviteCancel(long _to_sn, int _slot) => InviteCancel(_to_sn, roomType, roomId, (sbyte)_slot);

    public bool Asks(long friend) => userController.IsInviting(friend);

    /// <summary>
    /// Leaving must not break up a party or a running search, so the player has to be alone and not
    /// matched.
    /// </summary>
    public bool CanLeaveFor(long friend) => !isAllMatching_ && userController.IsAlone();

    public void LeaveForFriend() => main.LeaveForFriend();

    public bool IsJoinUser(long _sn) => joinUserSnArray_.Contains(_sn);

    /// <summary>Asks for the party, once there is a screen to show it on.</summary>
    public void Begin() => Object.After(0, TakeRoomInfo);

    /// <summary>Called when the battle doesn't take place, so that the seats may change again.</summary>
    public void Release()
    {
        // Cleared before the party is asked for again, since the answer would otherwise leave the
        // seats as they were during the search.
        isAllMatching_ = false;
        // A guest gives up just their own battle; the master's cancelling goes to the whole party.
        if (userController.IsRoomMaster()) CancelMatching();
        EndGamePlay();
        TakeRoomInfo();
    }

    protected override void OnDestroy()
    {
        var connector = CommonModulesInstance.instance.netRoomConnector;
        // Another lobby may have registered itself by now, and its entry must stay.
        if (connector.waitingRoom == this) connector.waitingRoom = null;
    }

    protected override void OnRecvTakeRoomInfo(sbyte _room_type, long _room_id, sbyte _state, long[] _users, sbyte[] _ready_states)
    {
        (roomType, roomId, roomState) = (_room_type, _room_id, _state);
        pvpBattleRoyal_.roomType = (ENetRoomType)_room_type;
        // During a search the seats keep their matching state, while the room's data, the member
        // list and the button texts below are still updated.
        if (!isAllMatching_)
        {
            userController.SetUserState(_users, _ready_states);
            // Back from a battle: the party may be matched again.
            if (!isSendEndGame_ && (roomState == 1 || userController.GetMyState() == EBattleRoyalUserState.Playing))
            {
                // Set before asking again, because the answer comes back into this method. If it
                // still reported a battle, the two would call for each other without end.
                isSendEndGame_ = true;
                EndGamePlay();
                TakeRoomInfo();
            }
        }
        joinUserSnArray_ = _users;
        home.SetMatchingState();
        matching.SetMatchingState();
        // Everything above runs with each answer, everything below just once, as it opens the
        // lobby and starts its schedule check.
        if (initLoad) return;
        initLoad = true;
        // An invitation can take the player to another party only from here on: before, it isn't known who would be left behind.
        CommonModulesInstance.instance.netRoomConnector.waitingRoom = this;
        main.RoomInfoSettingComplete();
    }

    protected override void OnRecvRoomOtherEntry(long _other_sn, sbyte _entry_slot)
    {
        // An entry that comes before the first room info finds an empty array and is skipped here;
        // the next room info brings the full list.
        if (_entry_slot >= 0 && _entry_slot < joinUserSnArray_.Length) joinUserSnArray_[_entry_slot] = _other_sn;
        userController.OtherEntry(_other_sn, _entry_slot);
    }

    protected override void OnRecvReadyState(long _sn, sbyte _slot, sbyte _ready_state)
    {
        if (!isAllMatching_) userController.OtherReady(_sn, _slot, _ready_state);
        home.SetMatchingState();
    }

    protected override void OnRecvTakeMotion(long _sn, int _motion_id) => userController.OtherMotion(_sn, _motion_id);

    /// <summary>
    /// The battle's number, address and payment are stored before connecting, so that they are in
    /// place when the connection is made. Clearing isSendEndGame_ lets the end of this new battle
    /// be reported once.
    /// </summary>
    protected override void OnRecvStartMatching(string _game_serv_addr, long _game_no)
    {
        (isAllMatching_, isSendEndGame_) = (true, false);
        (pvpBattleRoyal_.battleRoyalNo, pvpBattleRoyal_.battleRoyalAddress) = (_game_no, _game_serv_addr);
        userController.RefreshUnitState(EBattleRoyalUserState.Matching);
        pvpBattleRoyal_.usingHaertType = home.usingHeartType;
        pvpBattleRoyal_.PvPClientConnectToServer(EPuzzlePlayType.BattleRoyal, 0);
    }

    protected override void OnRecvCancelMatching()
    {
        // Lowered first, so that the room info requested below can set the seats again after the
        // lobby has closed the search.
        isAllMatching_ = false;
        main.MatchingCancel();
        TakeRoomInfo();
    }

    protected override void OnRefused()
    {
        // The home panel locks the start button when the master starts. A refusal has to unlock
        // it, unless the search is already running.
        home.CanStart = !isAllMatching_;
        TakeRoomInfo();
    }

    protected override void OnRecvRoomLeave(long _sn, sbyte _slot, sbyte _exit_code)
    {
        // The player's own departure closes the lobby, whatever the reason, so no seats are
        // updated afterwards.
        if (OtherInfo.IsPlayerSn(_sn))
        {
            main.OnExit();
            if (_exit_code == Kicked) MenuGate.Notice("SYS_NOTICE_BATTLE_ROYAL_ROOM_KICK");
            // A server that shuts down sends this code, instead of falling silent.
            if (_exit_code == Disconnected) CommonUIInstance.instance.popup.SetPopup(LanguageDataTable.GetSystemLanguage("SYS_POPUP_NETWORK_TIMEOUT_WAITING_GAME_OUT"));
            return;
        }
        // Empties the seat at once; the room info requested next then brings the server's full
        // picture.
        userController.OtherLeave(_sn, _slot);
        TakeRoomInfo();
        // Codes not listed here give null, and the seat empties without a notice.
        var notice = _exit_code switch
        {
            Left => "SYS_NOTICE_OTHER_LEAVE",
            Kicked => "SYS_NOTICE_OTHER_KICK",
            Disconnected => "SYS_NOTICE_OTHER_DISCONNECT",
            _ => null,
        };
        if (notice != null) OtherInfo.instance.GetOtherInfo(_sn, other => MenuGate.Notice(notice, other.avatar.nick));
    }

    protected override void OnRecvDeclineRoomInvitation(long _fr_sn, string _fr_nick, sbyte _reject_code)
    {
        // A player who is on the way to that friend needs no notice.
        if (!main.isCalledAway) MenuGate.Notice(_reject_code == Unable ? "SYS_NOTICE_NOT_INVITATION_STATUS" : "SYS_NOTICE_TURN_DOWN_INVITATION", _fr_nick);
        // Runs even without a notice, so that the seat stops waiting for this friend in either
        // case.
        userController.RefreshInvitationState(0, _fr_sn, EBattleRoyalUserState.Empty);
    }
}
