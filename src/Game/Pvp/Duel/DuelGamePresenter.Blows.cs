using GameLib.Net;
using GameLib.PlayScreen;
using GameLib.Puzzle;
using GameLib.Wire;
using R3;

namespace GameLib.Pvp;

/// <summary>Blows and dance times of the two players.</summary>
public partial class DuelGamePresenter
{
    /// <summary>How long dance time lasts, in whole seconds, since a float is too coarse for the server's clock.</summary>
    private const long DUEL_DANCE_TIME = (long)DanceActuator.Seconds;

    /// <summary>The time between two reports of the score to the opponent.</summary>
    private const float ScorePauseSeconds = 1;

    private Routine? otherDanceTimeCoroutingCrt;

    private void FollowBlows()
    {
        var blows = puzzleMgr_.pvpController_;
        blows.OnPlayerAttackAsObservable().Subscribe(this, static (blow, game) => game.SendAttack(blow)).AddTo(this);
        puzzleMgr_.perfSkillActuator_.OnPerfSkillActivatedAsObservable()
            .Subscribe(blows, static (_, blows) => blows.SpecialAttack((byte)EPvpAttackType.Special)).AddTo(this);
        pvpDuel_.live.On<AckPvpGamePlayerAttack>(TakeAttack).AddTo(this);
        pvpDuel_.live.On<AckPvpOtherDanceTime>(dance =>
        {
            otherDanceTimeCoroutingCrt?.Stop();
            otherDanceTimeCoroutingCrt = Start(OtherDanceTimePlay(dance.When));
        }).AddTo(this);
        Start(TellScore());
    }

    /// <summary>Sends each new score, even while there are no blows that could carry it.</summary>
    private IEnumerator<Wait> TellScore()
    {
        var told = 0;
        while (true)
        {
            yield return Wait.RealSeconds(ScorePauseSeconds);
            if (!hasBegun || isOver || puzzleMgr_.curScore.Value == told) continue;
            told = puzzleMgr_.curScore.Value;
            Tell(0, (byte)EPvpAttackType.Normal);
        }
    }

    private void Tell(int blocks, byte type) => pvpDuel_.live.Send(new ReqPvpGamePlayerAttack(
        0, (byte)blocks, type, (uint)puzzleMgr_.curScore.Value, (ushort)BlockManager.instance.impedimentCount));

    private void SendAttack(PlayerAttackInfo blow)
    {
        if (isOver) return;
        Tell(blow.blockCount, blow.attackType);
        puzzleMgr_.pvpController_.PlayAttackFx(blow.attackStartPoint, oneVsOneHud.OpponentSpot with { Z = 0 }, blow.attackDuration);
        Object.After(blow.attackDuration, () => oneVsOneHud.ShowBlow(isMine: true));
    }

    private void TakeAttack(AckPvpGamePlayerAttack blow)
    {
        if (blow.Fr != GetOneVsOneOtherInfo() && blow.Fr >= 0) return;
        if (SockClient.IsMe(blow.To) && blow.HasBlocks() && puzzleMgr_.state.CurrentValue is not (EPuzzleState.Freeze or EPuzzleState.Unfreeze))
        {
            var kind = blow.Skill != 0 ? EPvpAttackType.Special : EPvpAttackType.Normal;
            puzzleMgr_.pvpController_.PlayerDamaged(new SDamageInfo(blow.Fr, kind, blow.Match, oneVsOneHud.OpponentSpot with { Z = 0 }));
            oneVsOneHud.ShowBlow(isMine: false);
            if (blow.Skill != 0)
            {
                HUD.PlaySkillFx(_is_player_skill: false);
                PuzzleWorld.instance.PlayOtherSkillFx();
            }
        }
        RefreshOtherScore((int)Math.Min(blow.Score, int.MaxValue));
    }

    /// <summary>Shows the player's dance time, and tells the opponent when it begins. Its end isn't sent, since every dance time lasts equally long.</summary>
    private void Dance(bool isOn)
    {
        if (isOn) PuzzleWorld.instance.PlayDanceTimeFx(true);
        else PuzzleWorld.instance.StopDanceTimeFx(true);
        if (isOn) pvpDuel_.live.Send(new ReqPvpPlayerDanceTime(ANetManager.Instance.unixTimeStamp));
    }

    /// <summary>Shows the opponent's dance time. Both games end it in the same second.</summary>
    private IEnumerator<Wait> OtherDanceTimePlay(long when)
    {
        PuzzleWorld.instance.PlayDanceTimeFx(false);
        yield return Wait.Seconds(Math.Clamp(when + DUEL_DANCE_TIME - ANetManager.Instance.unixTimeStamp, 0, DUEL_DANCE_TIME));
        PuzzleWorld.instance.StopDanceTimeFx(false);
    }

    private void EndDances()
    {
        otherDanceTimeCoroutingCrt?.Stop();
        PuzzleWorld.instance.StopDanceTimeFx(true);
        PuzzleWorld.instance.StopDanceTimeFx(false);
    }
}
