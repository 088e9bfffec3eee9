using GameLib.Puzzle;
using GameLib.Wire;

namespace GameLib.LocalServer;

/// <summary>A duel from the first player's arrival to the result. When one side drops out, the other isn't left waiting.</summary>
internal sealed partial class DuelMatch(ServerWorld world, ENetRoomType type, byte stage) : Match(world, type)
{
    /// <summary>
    /// How long the server waits for a friend to accept, for a player whom it called itself, for boards to load, and for the final scores.
    /// The last is longer than a lost connection stays unnoticed.
    /// </summary>
    private const float FriendWaitSeconds = 30, CallWaitSeconds = 10, LoadingWaitSeconds = 60, ScoreWaitSeconds = 14;

    /// <summary>The most obstacles that a blow and a skill bring.</summary>
    private const int StrongestBlow = 1, StrongestSkill = 2;

    private readonly List<Duellist> sides = [];

    private EDuelConnectState state = EDuelConnectState.MatchRegist;
    private long playFrom, playUntil;

    /// <summary>For how many seconds one side has been ready and the other hasn't.</summary>
    private float lag;

    protected override bool IsPlayed => state == EDuelConnectState.PuzzlePlay;

    private bool IsFriendly => Type == ENetRoomType.Duel_Friendly;

    /// <summary>Whether every side that is still connected has sent its final score.</summary>
    private bool AreScoresIn => sides.TrueForAll(static side => side.Result != null || !side.IsHere);

    private long Played => Now - playFrom;

    /// <summary>Adds a player whom the server calls in. Only to be used before the match opens, as its timer reads the sides.</summary>
    public void Seat(long player)
    {
        sides.Add(NewSide(player));
        Grant(player, -1);
    }

    /// <summary>Removes a player who was called and isn't coming, so that nobody waits for them.</summary>
    public override void Withdraw(long player) => Do(() =>
    {
        base.Withdraw(player);
        if (state == EDuelConnectState.MatchRegist && sides.RemoveAll(side => side.Player == player && !side.IsHere) > 0) MeetSomebodyElse();
        return true;
    });

    protected override bool CanInvite(long host, int seat) => IsFriendly && state == EDuelConnectState.MatchRegist && SideOf(host) is { IsHere: true };

    protected override bool IsAlone(long player) => sides.TrueForAll(side => side.Player == player);

    protected override bool Entered(long player, byte fee)
    {
        if (state != EDuelConnectState.MatchRegist) return false;
        var seated = SideOf(player);
        if (seated != null) sides.Remove(seated);
        if (!TryPay(player, IsFriendly ? MatchFee.Free : fee, out var side))
        {
            MeetSomebodyElse();
            return false;
        }
        sides.Add(side);
        if (!IsFriendly && sides.Count < 2) SeatResident(player);
        if (sides.Count < 2 || !sides.TrueForAll(static one => one.IsHere)) Tell(player, State());
        else Meet();
        return true;
    }

    protected override bool Take(long player, IChatActPacket packet)
    {
        if (SideOf(player) is not { } side) return false;
        switch (packet)
        {
            case SndMsgBase { MsgId: TcpMsgID.REQ_PVP_GAME_STATE }:
                Tell(player, State());
                return true;
            case SndMsgBase { MsgId: TcpMsgID.REQ_PVP_GAME_CANCEL } when state == EDuelConnectState.MatchRegist:
                Leave(side, EDuelConnectState.MatchingCancel);
                return true;
            case SndMsgBase { MsgId: TcpMsgID.REQ_PVP_GAME_READY } when state == EDuelConnectState.MatchSuccess:
                side.IsLoaded = true;
                Load();
                return true;
            case ReqPvpGamePlayerAttack blow when state == EDuelConnectState.PuzzlePlay && Played >= -1:
                return Strike(side, blow);
            // The blow was struck at the last moment, and arrives after the time was up.
            case ReqPvpGamePlayerAttack when state == EDuelConnectState.PuzzleEnd:
                return true;
            case ReqPvpPlayerDanceTime when state == EDuelConnectState.PuzzlePlay && Now >= side.DancesUntil:
                Dance(side);
                return true;
            case ReqPvpGameResult result when state == EDuelConnectState.PuzzleEnd:
                if (!side.Finish(result, Played)) return false;
                if (AreScoresIn) Finish();
                return true;
            default:
                return false;
        }
    }

    protected override void Left(long player)
    {
        if (SideOf(player) is not { } side) return;
        side.IsHere = false;
        switch (state)
        {
            case EDuelConnectState.MatchRegist:
                Leave(side, EDuelConnectState.MatchWaitingTimeOut);
                break;
            case EDuelConnectState.MatchSuccess when !HasStoodStill:
                Replace(side);
                break;
            case EDuelConnectState.MatchSuccess:
            case EDuelConnectState.PuzzlePlay when Played < 0 || HasStoodStill:
            case EDuelConnectState.PuzzleEnd when side.Result == null && HasStoodStill:
                // If the server stood still, the connection was lost because of that, and nobody has given up.
                CallOff(HasStoodStill ? EDuelConnectState.Nothing : EDuelConnectState.LoadingTimeOut);
                break;
            case EDuelConnectState.PuzzlePlay:
                side.HasGivenUp = true;
                playUntil = Now;
                if (Here.Count == 0) Enter(EDuelConnectState.PuzzleEnd);
                break;
        }
        // No player is left to wait for. If the window was closed at home, the server ends, too, and no later step could book the defeat.
        if (state == EDuelConnectState.PuzzleEnd && Here.Count == 0) Finish();
    }

    protected override void Step(float seconds)
    {
        foreach (var side in sides) side.Step(seconds);
        if (state == EDuelConnectState.MatchSuccess && sides.Exists(side => side.IsLoaded && side != resident)) lag += Math.Min(seconds, LongestStepSeconds);
        StepResident(seconds);
        switch (state)
        {
            case EDuelConnectState.MatchRegist when Waited > (IsFriendly ? FriendWaitSeconds : CallWaitSeconds):
                if (!IsFriendly && sides.RemoveAll(static side => !side.IsHere) > 0) MeetSomebodyElse();
                else CallOff(EDuelConnectState.MatchWaitingTimeOut);
                break;
            case EDuelConnectState.MatchSuccess when Waited > LoadingWaitSeconds || lag > LongestLagSeconds:
                if (sides.FindAll(static side => !side.IsLoaded) is [var late]) Replace(late);
                else CallOff(EDuelConnectState.LoadingTimeOut);
                break;
            case EDuelConnectState.PuzzlePlay when Now >= playUntil:
                Enter(EDuelConnectState.PuzzleEnd);
                break;
            case EDuelConnectState.PuzzleEnd when Waited > ScoreWaitSeconds || AreScoresIn:
                Finish();
                break;
            case EDuelConnectState.PuzzleResult when Here.Count == 0:
                Close();
                break;
        }
    }

    public override void Close()
    {
        base.Close();
        board?.Dispose();
        board = null;
    }

    protected override void Fail() => CallOff(EDuelConnectState.Nothing);

    private Duellist NewSide(long player, float bonus = 0) => new(player, new DuelLimits(World.Rules.BestDuel(stage), bonus));

    private Duellist? SideOf(long player) => sides.Find(side => side.Player == player);

    private Duellist Other(Duellist side) => sides[0] == side ? sides[1] : sides[0];

    private AckPvpGameState State() => new(
        Number, (byte)Type, (sbyte)state, Now, playUntil, sides.ToDictionary(static side => side.Player, static _ => true), vips, stage);

    private void Enter(EDuelConnectState next)
    {
        (state, Waited) = (next, 0);
        if (next == EDuelConnectState.PuzzleEnd) FinishResident();
        TellAll(State());
    }

    /// <summary>Cancels the duel and returns the fees.</summary>
    private void CallOff(EDuelConnectState reason)
    {
        GiveBack([.. sides]);
        Enter(reason);
        Close();
    }

    /// <summary>Removes a player who leaves before the two have met.</summary>
    private void Leave(Duellist side, EDuelConnectState reason)
    {
        if (IsFriendly)
        {
            CallOff(reason);
            return;
        }
        Tell(side.Player, State() with { State = (sbyte)reason });
        GiveBack(side);
        sides.Remove(side);
        MeetSomebodyElse();
    }

    /// <summary>Brings in an invented player when the opponent who was called isn't coming.</summary>
    private void MeetSomebodyElse()
    {
        if (sides.Count == 0)
        {
            Close();
            return;
        }
        if (IsFriendly) return;
        if (sides is not [{ IsHere: true } left]) return;
        SeatResident(left.Player);
        Meet();
    }

    /// <summary>Puts an invented player in the place of a side that never loads or is gone before the play. A missing friend is not replaced.</summary>
    private void Replace(Duellist late)
    {
        if (IsFriendly || resident != null)
        {
            CallOff(EDuelConnectState.LoadingTimeOut);
            return;
        }
        Tell(late.Player, State() with { State = (sbyte)EDuelConnectState.LoadingTimeOut });
        Dismiss(late.Player);
        GiveBack(late);
        sides.Remove(late);
        MeetSomebodyElse();
    }

    private void Meet()
    {
        lag = 0;
        // Any other invited players are too late.
        WithdrawAll();
        Enter(EDuelConnectState.MatchSuccess);
    }

    private void Load()
    {
        TellAll(new AckPvPGameDoneLoad([.. sides.Where(static side => side.IsLoaded).Select(static side => side.Player)]));
        if (!sides.TrueForAll(static side => side.IsLoaded)) return;
        playFrom = Now + DuelClock.UntilPlay;
        playUntil = playFrom + World.Rules.Economy.DuelSeconds;
        Enter(EDuelConnectState.PuzzlePlay);
    }

    private void Dance(Duellist side)
    {
        side.DancesUntil = Now + (long)DanceActuator.Seconds;
        Tell(Other(side).Player, new AckPvpOtherDanceTime(Now));
    }

    private bool Strike(Duellist side, ReqPvpGamePlayerAttack blow)
    {
        var (other, isSkill) = (Other(side), blow.Skill == (byte)EPvpAttackType.Special);
        if (blow.Skill > 1 || blow.Match > (isSkill ? StrongestSkill : StrongestBlow)
            || !(blow.HasBlocks() ? side.Strike(blow.Score, Played, isSkill) : side.TakeScore(blow.Score, Played)))
        {
            return false;
        }
        Tell(other.Player, new AckPvpGamePlayerAttack(side.Player, other.Player, blow.Match, blow.Skill, blow.Score, blow.Box));
        if (other == resident && blow.HasBlocks()) board?.Suffer(side.Player, (EPvpAttackType)blow.Skill, blow.Match);
        return true;
    }
}
