using System.Numerics;
using GameLib.Foundation;
using GameLib.Player;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>Blows and lives: the player's go to the server, and everybody's come back from it.</summary>
public partial class BattleRoyalPresenter
{
    private const float OtherFlight = 1;

    /// <summary>How long the warning stays for a player who makes no move and may be looking elsewhere.</summary>
    private const float IdleWarningSeconds = 5;

    /// <summary>The numbers of players left that are announced.</summary>
    private static readonly int[] aliveFxPlayCondition = [40, 30, 20, 10, 5, 3, 2];

    private readonly Queue<Vector3> attackStartPoints = new();
    private GainCall aliveCountFx = null!, shuffleFx = null!, idleFx = null!;
    private Shout koBonusFx = null!;
    private PuzzleBattleRoyalTeaseFx teaseFx = null!;

    public List<long> playerKills { get; } = [];

    /// <summary>Whether the player is out for having made no move.</summary>
    public bool isOutForIdling { get; private set; }

    public bool CheckPlayerToKo(long sn) => playerKills.Contains(sn);

    public void AddUserKill(long sn)
    {
        if (!playerKills.Contains(sn)) playerKills.Add(sn);
    }

    public void PlayKoBonusFx()
    {
        // The last one's knockout is the victory, which has a call of its own.
        if (puzzleMgr_.state.CurrentValue != EPuzzleState.Result) HUD.announcer.Call(koBonusFx);
    }

    private static byte Life => (byte)puzzleMgr_.shuffleLifeCnt.CurrentValue;

    private static byte Obstacles => (byte)Math.Min(BlockManager.instance.impedimentCount, byte.MaxValue);

    private static string NameOf(long sn) => OtherInfo.instance.GetDirectOtherInfo(sn).avatar.nick;

    private void BuildCalls()
    {
        aliveCountFx = HUD.AddCall(new GainCall(42, width: UIPuzzleCommonHud.CallWidth));
        koBonusFx = HUD.AddCall(new Shout("word_ko", 0.5f));
        shuffleFx = HUD.AddCall(new GainCall(32, lines: 2, UIPuzzleCommonHud.CallWidth));
        // A shuffled board needs no effect of its own: the call about the lost life announces it, too.
        PuzzleLooks.instance.shuffleFx = null;
        idleFx = HUD.AddCall(new GainCall(28, lines: 2, UIPuzzleCommonHud.CallWidth, IdleWarningSeconds));
        teaseFx = HUD.AddCall(new PuzzleBattleRoyalTeaseFx());
    }

    private void FollowBlows()
    {
        var blows = puzzleMgr_.pvpController_;
        blows.OnPlayerAttackAsObservable().Subscribe(this, static (blow, game) => game.SendAttack(blow)).AddTo(this);
        blows.OnPlayerDamagedAsObservable().Where(static hit => hit.harassment > 0)
            .Subscribe(this, static (hit, game) => game.ShowTease(hit.opponentSn)).AddTo(this);
        blows.lastAttacker.Where(static attacker => attacker > 0 && attacker != Me)
            .Subscribe(static attacker => pvpBattleRoyal.live.Send(new SndBattleRoyalHpState(Life, Obstacles, attacker))).AddTo(this);
        puzzleMgr_.accumUsedMoves.Where(static moves => moves > 0).Subscribe(this, static (_, game) =>
        {
            pvpBattleRoyal.live.Send(TcpMsgID.SND_BATTLEROYAL_MOVE);
            game.HUD.announcer.TakeBack(game.idleFx);
        }).AddTo(this);
        pvpBattleRoyal.live.On<RcvBattleRoyalIdle>(Take).AddTo(this);
        pvpBattleRoyal.live.On<RcvBattleRoyalAttack>(Take).AddTo(this);
        pvpBattleRoyal.live.On<RcvBattleRoyalHpState>(Take).AddTo(this);
    }

    private void SendAttack(PlayerAttackInfo blow)
    {
        if (puzzleMgr_.state.CurrentValue is EPuzzleState.Dead or EPuzzleState.Result) return;
        var isSkill = blow.attackType != 0;
        if (!isSkill) attackStartPoints.Enqueue(blow.attackStartPoint);
        var isSent = pvpBattleRoyal.live.client.isConnected;
        pvpBattleRoyal.live.Send(new SndBattleRoyalAttack((byte)blow.blockCount, blow.attackType, Life, Obstacles, 1));
        if (isSkill) hud.UpdateSkillUseUI(isSent);
    }

    private static void ReportDeath() => pvpBattleRoyal.live.Send(new SndBattleRoyalHpState(0, Obstacles, puzzleMgr_.pvpController_.lastAttacker.CurrentValue));

    private void Take(RcvBattleRoyalAttack news)
    {
        foreach (var blow in news.Attacks ?? [])
        {
            UpdateUserSlots(blow.Fr, Math.Max((byte)1, blow.Life), blow.Box, false);
            if (blow.Fr == Me) ShowOwn(blow);
            else if (blow.To == Me) Suffer(blow);
            else if (puzzleMgr_.state.CurrentValue == EPuzzleState.Result) return;
            else if (hud.TryGetUserSlotPos(blow.Fr, out var start) && hud.TryGetUserSlotPos(blow.To, out var to))
                puzzleMgr_.pvpController_.PlayOtherAttackFx(start with { Z = 0 }, to with { Z = 0 }, OtherFlight);
        }
    }

    private void ShowOwn(SAttackInfo blow)
    {
        if (blow.Skill != 0)
        {
            hud.ShowAttackLog(true, false, NameOf(blow.To));
            hud.Shoot((ERoyalSkillType)blow.Skill, blow.To);
        }
        else if (hud.TryGetUserSlotPos(blow.To, out var target) && attackStartPoints.TryDequeue(out var origin))
        {
            puzzleMgr_.pvpController_.PlayAttackFx(origin, target with { Z = 0 }, 0.25f);
        }
    }

    private void Suffer(SAttackInfo blow)
    {
        if (puzzleMgr_.state.CurrentValue == EPuzzleState.Shuffle) return;
        if (blow.Skill != 0) hud.ShowAttackLog(false, false, NameOf(blow.Fr));
        if (!hud.TryGetUserSlotPos(blow.Fr, out var start)) return;
        hud.Flash(blow.Fr);
        puzzleMgr_.pvpController_.PlayerDamaged(new SDamageInfo(blow.Fr, blow.Skill != 0 ? EPvpAttackType.Special : EPvpAttackType.Normal, blow.Match, start with { Z = 0 }));
    }

    private void Take(RcvBattleRoyalIdle news)
    {
        isOutForIdling = news.Left == 0;
        if (isOutForIdling || puzzleMgr_.state.CurrentValue is EPuzzleState.Dead or EPuzzleState.Result) return;
        SoundManager.PlayOneShot(ESOUND_EFFECT.ingame_lastmission_alarm);
        HUD.announcer.Call(idleFx, () => idleFx.Say(LanguageDataTable.GetUILanguage("battle_idle").With(news.Left)));
    }

    private void Take(RcvBattleRoyalHpState news)
    {
        foreach (var row in news.UnderAttacks ?? [])
        {
            var isKnockedOut = row.Life == 0 && row.Attacker != row.Sn && !pvpBattleRoyal.deadUsers.Contains(row.Sn);
            // A player can be named as their own attacker, which is no knock-out.
            UpdateUserSlots(row.Sn, row.Life, row.Box, row.Attacker == Me && row.Sn != Me);
            // Counted after the update above, since a player who has just gone out leaves the crown to the next.
            if (isKnockedOut) hud.CountKnockOut(row.Attacker);
            if (row.Life > 0) continue;
            if (row.Sn == Me || puzzleMgr_.state.CurrentValue == EPuzzleState.Result) AskForResult();
            if (row.Sn == Me) continue;
            PuzzleWorld.instance.SetOtherDead(row.Sn);
            hud.KoUserEuqueue(NameOf(row.Sn));
        }
    }

    private void UpdateUserSlots(long sn, byte life, byte box, bool isKo)
    {
        var state = life switch
        {
            0 => isKo ? EBattleRoyalUserSlotState.Ko : EBattleRoyalUserSlotState.Dead,
            1 => EBattleRoyalUserSlotState.Danger,
            2 => EBattleRoyalUserSlotState.Warning,
            _ => EBattleRoyalUserSlotState.Idle,
        };
        // News of a blow may arrive after its striker has gone out.
        if (life > 0 && pvpBattleRoyal.deadUsers.Contains(sn)) return;
        hud.RefreshUserSlot(sn, state, box);
        if (life > 0 || pvpBattleRoyal.deadUsers.Contains(sn)) return;
        pvpBattleRoyal.battleRoyalAliveUsers.Remove(sn);
        pvpBattleRoyal.deadUsers.Add(sn);
        var alive = pvpBattleRoyal.battleRoyalAliveUsers.Count;
        hud.RefreshAliveCount(alive);
        if (puzzleMgr_.state.CurrentValue != EPuzzleState.Result && aliveFxPlayCondition.Contains(alive))
            HUD.announcer.Call(aliveCountFx, SayWhoIsLeft);
    }

    /// <summary>Shows that an opponent teases the player, unless another one is doing so already.</summary>
    private void ShowTease(long by)
    {
        if (!teaseFx.Object.IsShown) HUD.announcer.Call(teaseFx, () => teaseFx.Set(by));
    }

    /// <summary>Announces how many players are left. They are counted only now, as more may have gone out while the call waited.</summary>
    private void SayWhoIsLeft()
    {
        if (pvpBattleRoyal.battleRoyalAliveUsers.Count is > 1 and var alive)
            aliveCountFx.Say(LanguageDataTable.GetSystemLanguage("SYS_TEXT_BATTLE_ROYAL_ALIVE").With(alive));
    }

    /// <summary>Shows the lives left, and announces the shuffled board that has cost one.</summary>
    private void ShowLives(int lives)
    {
        hud.ShowLives(lives);
        if (lives <= 0 || puzzleMgr_.state.CurrentValue != EPuzzleState.Idle) return;
        HUD.announcer.Call(shuffleFx, () => shuffleFx.Say(
            $"{LanguageDataTable.GetSystemLanguage("SYS_TEXT_PUZZLE_SHUFFLE")}\n{LanguageDataTable.GetUILanguage("battle_lives").With(lives)}",
            lives == 1 ? HudStyles.Alarm : null));
    }
}
