/*
 * Keeps the seats of a battle party up to date and answers questions about who sits there and in
 * which state. Build makes one unit per seat and has to run before the rest, since the array
 * starts out with nulls. News of the whole room comes in through SetUserState and news of one seat
 * through Change, and both end by rebuilding the shared sameRoomUsers list. The units call back
 * here to set the room master or ask for them, so that number is held once for all seats.
 */
using GameLib.Foundation;
using GameLib.Live;
using GameLib.Player;
using GameLib.Wire;

namespace GameLib.Pvp;

/// <summary>The seats of a party.</summary>
public sealed class BattleRoyalUserController(BattleRoyalRoom room) : UiPart
{
    private const int Seats = RcvNetRoomTakeRoomInfo.Seats;

    private readonly BattleRoyalUserUnit[] units = new BattleRoyalUserUnit[Seats];
    private long roomMasterSn_;

    private static PvpBattleRoyal pvpBattleRoyal_ => CommonModulesInstance.instance.pvpBattleRoyal;

    private static long Me => PlayerInfo.Instance.playerSN;

    public bool IsRoomMaster() => roomMasterSn_ == Me;

    public void SetRoomMaster(long _sn) => roomMasterSn_ = _sn;

    public bool IsMyReady() => !IsRoomMaster() && GetMyState() == EBattleRoyalUserState.Ready;

    /// <summary>
    /// Empty seats and the player's own are passed over, and an open invitation doesn't count
    /// against the party. With one guest Ready and another Inviting this is true; with a guest
    /// still Idle it is false.
    /// </summary>
    public bool IsAllReady() => Array.TrueForAll(units, static unit =>
        unit.sn == 0 || unit.sn == Me || unit.state is EBattleRoyalUserState.Ready or EBattleRoyalUserState.Inviting);

    public EBattleRoyalUserState GetMyState() => Find(Me)?.state ?? EBattleRoyalUserState.Empty;

    public bool IsAlreadyInTheRoom(long _sn) => Find(_sn) != null;

    public bool IsInviting(long _sn) => Find(_sn)?.state == EBattleRoyalUserState.Inviting;

    public bool IsAnybodyPlaying() => Array.Exists(units, static unit => unit.state == EBattleRoyalUserState.Playing);

    /// <summary>Whether nobody else has a seat yet.</summary>
    public bool IsAlone() => Array.TrueForAll(units, static unit => unit.sn == 0 || unit.sn == Me || unit.state == EBattleRoyalUserState.Inviting);

    public void SetUserState(long[] _users, sbyte[] _codes)
    {
        // The master comes first, since the buttons of all seats depend on them.
        foreach (var i in Enumerable.Range(0, Math.Min(Seats, Math.Min(_users.Length, _codes.Length))).OrderByDescending(i => _codes[i]))
        {
            // An invited player keeps the seat until they answer.
            if (_users[i] != 0 || units[i].state != EBattleRoyalUserState.Inviting)
                units[i].SetState(_users[i], _codes[i]);
        }
        RefreshRoomUsers();
    }

    /// <summary>
    /// An invited player hasn't joined yet, so that seat is emptied and the invitation cancelled,
    /// while those who are seated take the new state.
    /// </summary>
    public void RefreshUnitState(EBattleRoyalUserState _state)
    {
        foreach (var unit in units)
        {
            if (unit.state == EBattleRoyalUserState.Inviting) unit.Withdraw();
            else if (unit.sn != 0) unit.SetState(unit.sn, _state);
        }
    }

    public void OtherEntry(long _sn, long _slot) => Change(_slot, unit => unit.SetState(_sn, EBattleRoyalUserState.Idle));

    public void OtherLeave(long _sn, long _slot) => Change(_slot, unit => unit.SetState(_sn, EBattleRoyalUserState.Empty));

    public void OtherReady(long _sn, long _slot, sbyte _code) => Change(_slot, unit => unit.SetState(_sn, _code));

    public void OtherMotion(long _sn, int _motion_id) => Find(_sn)?.SetUserMotion(_motion_id);

    /// <summary>Shows that somebody is invited to a seat, or that they no longer are.</summary>
    public void RefreshInvitationState(int _slot, long _sn, EBattleRoyalUserState _state)
    {
        if (_state == EBattleRoyalUserState.Inviting)
        {
            room.friendInvitation.OnExit();
            Change(_slot, unit => unit.SetState(_sn, _state));
        }
        else
        {
            Find(_sn)?.SetState(_sn, _state);
        }
    }

    protected override void Build()
    {
        for (var i = 0; i < Seats; i++) units[i] = this.AddPart(new BattleRoyalUserUnit(this, room, (sbyte)i)).Fill(new Rect(i / (float)Seats, 0, 1f / Seats, 1), Margins.Of(6, 4));
    }

    /// <summary>
    /// A slot out of range is dropped before it can index the array. The list of users is rebuilt
    /// after the change, because the change decides who belongs in it.
    /// </summary>
    private void Change(long slot, Action<BattleRoyalUserUnit> change)
    {
        if (slot is < 0 or >= Seats) return;
        change(units[slot]);
        RefreshRoomUsers();
    }

    /// <summary>
    /// Number 0 marks a free seat, so a search for 0 gives null and not the first free seat.
    /// </summary>
    private BattleRoyalUserUnit? Find(long sn) => Array.Find(units, unit => unit.sn == sn && sn != 0);

    /// <summary>
    /// Refills the same list object and leaves out invited players, who hold a seat but aren't in
    /// the room.
    /// </summary>
    private void RefreshRoomUsers()
    {
        pvpBattleRoyal_.sameRoomUsers.Clear();
        pvpBattleRoyal_.sameRoomUsers.AddRange(units.Where(static unit => unit.sn != 0 && unit.state != EBattleRoyalUserState.Inviting).Select(static unit => unit.sn).Distinct());
    }
}
